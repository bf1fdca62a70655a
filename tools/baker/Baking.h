#pragma once
// What the bakers of art and of letters share.
#include <cstdint>
#include <filesystem>
#include <functional>
#include <span>
#include <string>

/// Runs a job for each index on all cores; the first error is thrown at the end.
void InParallel(std::size_t count, const std::function<void(std::size_t)>& job);

/// Writes bytes packed with zstd.
void WritePacked(const std::filesystem::path& file, std::span<const char> bytes);

/// A short text for everything that decides how something looks: when it changes, it is baked anew.
class Fingerprint {
public:
    void Add(std::string_view text);
    std::string Text() const;

private:
    std::uint64_t _hash = 14695981039346656037u;  // FNV-1a
};

/// Draws every letter of the fonts as a distance field, unless none has changed since the last time.
void BakeLetters(const std::filesystem::path& fonts, const std::filesystem::path& out);
