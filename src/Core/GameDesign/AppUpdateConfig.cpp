/*
 * Decides whether a newer version is out by turning the configured version and the running one
 * into lists of numbers and comparing these. Both questions of the header, forced and soft, end
 * here, so a text that cannot be compared prompts neither.
 */
#include "Core/GameDesign/AppUpdateConfig.h"

#include <charconv>
#include <optional>
#include <vector>

#include "Engine/Basics/ApplicationVersion.h"
#include "Engine/Basics/Log.h"

namespace Larkspur::Core {
namespace {

/// "1.4.2-beta" is 1, 4, 2. Nothing for a text that is no version.
std::optional<std::vector<int>> ParseVersion(std::string_view text) {
    text = text.substr(0, text.find('-'));
    std::vector<int> numbers;
    const char* next = text.data();
    for (const char* const end = next + text.size();; ++next) {
        int number = 0;
        const auto [rest, error] = std::from_chars(next, end, number);
        if (error != std::errc()) return std::nullopt;
        numbers.push_back(number);
        // Must come before the look at *rest, which may not be read at the end. After a dot the
        // loop steps past it, so "1.4." leaves nothing to parse and is rejected.
        if (rest == end) break;
        if (*rest != '.') return std::nullopt;
        next = rest;
    }
    return numbers.size() >= 2 && numbers.size() <= 4 ? std::optional(numbers) : std::nullopt;
}

}  // namespace

bool AppUpdateConfig::IsNewerVersionOut() const {
    if (UpdateLink.empty()) return false;  // a forced update would lock the player out
    const auto latest = ParseVersion(LatestVersion), current = ParseVersion(Engine::ApplicationVersion());
    if (!latest || !current) {
        Engine::LogWarning("\"{0}\" is no version that \"{1}\" could be compared with; no update is suggested", LatestVersion,
                           Engine::ApplicationVersion());
        return false;
    }
    // Compares number by number, so 1.10 is newer than 1.9, which a comparison of the texts would
    // get wrong.
    return *latest > *current;  // 1.2 is older than 1.2.0
}

}  // namespace Larkspur::Core
