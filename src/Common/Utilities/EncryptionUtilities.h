#pragma once
// The cipher of protected files: AES-128 in ECB mode with PKCS#7 padding over UTF-8 text, as Base64 text.
// Safe on any thread.
#include <string>
#include <string_view>

namespace Larkspur::Common::EncryptionUtilities {

/// The key is the first 16 bytes of a text; by default the one of the settings. Both throw std::invalid_argument for a shorter one.
std::string EncryptData(std::string_view toEncrypt, std::string_view key);
std::string EncryptData(std::string_view toEncrypt);
/// Throws std::runtime_error for text that is not Base64, or was written with another key, or is damaged.
std::string DecryptData(std::string_view toDecrypt, std::string_view key);
std::string DecryptData(std::string_view toDecrypt);

}  // namespace Larkspur::Common::EncryptionUtilities
