/*
 * Protects text with AES-128 in ECB mode through OpenSSL and writes the result as Base64.
 * Encrypting runs the cipher first and then encodes; decrypting goes the other way round. Failures
 * reach the caller as exceptions, never as an empty result. The overloads without a key use the
 * storageKey of the settings.
 */
#include "Common/Utilities/EncryptionUtilities.h"

#include <openssl/evp.h>

#include <memory>
#include <stdexcept>

#include "Common/Utilities/Settings.h"

namespace Larkspur::Common {
namespace {

// The length of an AES block, and with AES-128 that of the key as well.
constexpr std::size_t blockSize = 16;

/// Runs the cipher over the whole text; false when the padding is wrong.
bool RunCipher(bool isEncrypting, std::string_view input, std::string_view key, std::string& output) {
    // The cipher reads 16 bytes from the pointer without knowing the length, so a shorter key
    // would be read past its end. Of a longer key only the first 16 bytes count.
    if (key.size() < blockSize) throw std::invalid_argument("the key of protected files must have at least 16 bytes");
    const std::unique_ptr<EVP_CIPHER_CTX, decltype(&EVP_CIPHER_CTX_free)> cipher(EVP_CIPHER_CTX_new(), &EVP_CIPHER_CTX_free);
    const auto bytes = [](std::string_view text) { return reinterpret_cast<const unsigned char*>(text.data()); };
    // Padding adds 1 to 16 bytes: 5 become 16, and 16 become 32. One block more than the input is
    // therefore enough.
    output.resize(input.size() + blockSize);
    auto* out = reinterpret_cast<unsigned char*>(output.data());
    int length = 0, rest = 0;
    const bool isDone = EVP_CipherInit_ex(cipher.get(), EVP_aes_128_ecb(), nullptr, bytes(key), nullptr, isEncrypting) == 1 &&
                        EVP_CipherUpdate(cipher.get(), out, &length, bytes(input), static_cast<int>(input.size())) == 1 &&
                        EVP_CipherFinal_ex(cipher.get(), out + length, &rest) == 1;
    // Cuts the buffer to what was written. After a failure it is emptied, so that no
    // half-deciphered text gets out.
    output.resize(isDone ? static_cast<std::size_t>(length + rest) : 0);
    return isDone;
}

std::string ToBase64(std::string_view bytes) {
    // Each 3 bytes, or the rest of them, become 4 characters: 5 bytes give (5 + 2) / 3 * 4 = 8,
    // and 9 with the zero. The returned length leaves the zero out, and the resize removes it.
    std::string text((bytes.size() + 2) / 3 * 4 + 1, '\0');  // the library adds a final zero
    const int length = EVP_EncodeBlock(reinterpret_cast<unsigned char*>(text.data()), reinterpret_cast<const unsigned char*>(bytes.data()),
                                       static_cast<int>(bytes.size()));
    text.resize(static_cast<std::size_t>(length));
    return text;
}

std::string FromBase64(std::string_view text) {
    std::string bytes(text.size() / 4 * 3, '\0');
    // A length that is no multiple of 4 becomes -1 and ends in the same error as characters that
    // are not Base64.
    const int length = text.size() % 4 == 0 ? EVP_DecodeBlock(reinterpret_cast<unsigned char*>(bytes.data()), reinterpret_cast<const unsigned char*>(text.data()),
                                                              static_cast<int>(text.size()))
                                            : -1;
    if (length < 0 || static_cast<std::size_t>(length) != bytes.size()) throw std::runtime_error("protected text is not valid Base64");
    // The library counts padded places as bytes: 8 characters with one '=' at the end give 6, of
    // which the last is dropped to leave 5.
    for (std::size_t padding = 0; padding < 2 && text.ends_with('='); ++padding) {  // padded places decode to zeros
        text.remove_suffix(1);
        bytes.pop_back();
    }
    return bytes;
}

}  // namespace

std::string EncryptionUtilities::EncryptData(std::string_view toEncrypt, std::string_view key) {
    std::string bytes;
    if (!RunCipher(true, toEncrypt, key, bytes)) throw std::runtime_error("text cannot be encrypted");
    return ToBase64(bytes);
}

std::string EncryptionUtilities::DecryptData(std::string_view toDecrypt, std::string_view key) {
    std::string text;
    // The decoded bytes are a temporary that lives until RunCipher has returned, so the view on
    // them stays valid.
    if (!RunCipher(false, FromBase64(toDecrypt), key, text)) throw std::runtime_error("protected text is damaged or was written with another key");
    return text;
}

std::string EncryptionUtilities::EncryptData(std::string_view toEncrypt) { return EncryptData(toEncrypt, Settings::Get().storageKey); }
std::string EncryptionUtilities::DecryptData(std::string_view toDecrypt) { return DecryptData(toDecrypt, Settings::Get().storageKey); }

}  // namespace Larkspur::Common
