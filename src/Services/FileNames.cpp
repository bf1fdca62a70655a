/*
 * Keeps ASCII letters, digits, '_' and '-' and writes other bytes as '%' and two hex digits, so
 * "a.b" becomes "a%2Eb".
 */
#include "Services/FileNames.h"

#include "Engine/Storage/SafeFile.h"

namespace Larkspur::Services {

std::string FileNameOf(std::string_view id) {
    constexpr std::size_t longest = 150;
    std::string name = id.empty() ? "%" : "";
    for (const unsigned char c : id) {
        if ((c >= '0' && c <= '9') || (c >= 'A' && c <= 'Z') || (c >= 'a' && c <= 'z') || c == '_' || c == '-') name += static_cast<char>(c);
        else name.append({'%', "0123456789ABCDEF"[c >> 4], "0123456789ABCDEF"[c & 15]});
    }
    // The checksum covers the whole id, to tell apart long ones that begin alike.
    if (name.size() > longest) name = name.substr(0, longest) + "~" + Engine::Checksum(id);
    return name;
}

}  // namespace Larkspur::Services
