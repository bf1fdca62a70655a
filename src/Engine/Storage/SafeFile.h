#pragma once
// A file of the player's data that cannot be lost. A new text is written beside the old one, brought to the disk, and only then put in
// its place; the old one stays as a backup. So a crash, a full disk or a power cut leaves the old text or the new one, complete, and a
// damaged file has the backup behind it.
//
// Bringing a text to the disk takes 10 ms and more. One thread does it for all files. Of the texts that wait for it, only the newest of
// each file is written.
#include <exception>
#include <filesystem>
#include <functional>
#include <string>
#include <string_view>
#include <vector>

namespace Larkspur::Engine {

class SafeFile {
public:
    explicit SafeFile(const std::filesystem::path& path) : _path(path) {}
    /// Waits for the disk.
    ~SafeFile() { Flush(); }
    SafeFile(const SafeFile&) = delete;

    /// Whether there is something to read: the file or its backup.
    static bool Exists(const std::filesystem::path& path);

    /// Removes the half-written texts of processes that are gone, from this folder and those in it. For who alone writes there.
    static void RemoveLeftovers(const std::filesystem::path& folder);

    /// Hands the text to `read`. When that throws, `onFailure` hears of it and the backup has its turn. False when there is nothing, or
    /// nothing that can be read. What could not be read may hold a player's progress all the same: the next Write first gives it another
    /// name, or else writes nothing.
    bool Read(const std::function<void(const std::string& text)>& read, const std::function<void(const std::exception&)>& onFailure);

    /// Waits for the disk as well, for all files. A game that is stepped faster than real time leaves it behind otherwise.
    static void FlushAll();

    /// Starts to replace the text. `onWritten` gets the error, or nothing when this text or a newer one is safe; it runs on the writing thread.
    void Write(std::string text, std::function<void(const std::exception* error)> onWritten);

    /// Waits until everything written so far is on the disk. False when the last text did not get there.
    bool Flush() const;

private:
    friend class FileWriter;
    const std::string _path;
    std::vector<std::string> _unreadable;  // for the writing thread while there is something unwritten
    // what follows is for the holder of the writing thread's lock
    bool _isSafe = true;
    int _unwritten = 0;
};

/// 64 hexadecimal digits (SHA-256).
std::string Checksum(std::string_view text);
/// Puts a checksum before a text, so that a single changed digit does not go unnoticed.
std::string Seal(std::string_view text);
/// The text without it; throws std::runtime_error when they do not fit.
std::string Unseal(std::string_view sealed);
/// The same for an indented JSON record, which gets the checksum as its first member.
std::string SealRecord(const std::string& json);
/// The record without it. One that never had a checksum passes as it is.
std::string UnsealRecord(const std::string& sealed);

}  // namespace Larkspur::Engine
