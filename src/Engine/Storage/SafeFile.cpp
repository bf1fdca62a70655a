/*
 * Replaces files through one queue and one writing thread, and reads them back with the backup as
 * second choice. Write puts a job into FileWriter, whose thread runs ReplaceFile and then records
 * the outcome in the SafeFile under the writer's lock, where Flush waits for it. Read notes the
 * paths it could not use, and the next ReplaceFile renames them before it puts the new text in
 * place. The sealing functions work on texts alone and leave it to the callers to combine them
 * with files.
 */
#include "Engine/Storage/SafeFile.h"

#include <fcntl.h>
#include <openssl/evp.h>
#include <unistd.h>

#include <algorithm>
#include <cerrno>
#include <condition_variable>
#include <deque>
#include <mutex>
#include <stdexcept>
#include <system_error>
#include <thread>
#include <utility>

#include "Engine/Assets/Files.h"
#include "Engine/Basics/Format.h"

namespace Larkspur::Engine {

namespace fs = std::filesystem;

namespace {

constexpr const char* unfinished = ".new";

std::string BackupOf(const std::string& path) { return path + ".bak"; }

[[noreturn]] void ThrowFileError(int error, const std::string& path) { throw std::system_error(error, std::generic_category(), path); }

/// Gives the file's present content a second name; on a file system that knows no second names, it is copied.
bool KeepUnder(const std::string& path, const std::string& name) {
    if (link(path.c_str(), name.c_str()) == 0) return true;
    std::error_code error;
    // ENOENT means that there is no file yet, hence nothing to keep; other errors lead to the
    // copy.
    return errno != ENOENT && fs::copy_file(path, name, error);
}

void WriteToDisk(const std::string& path, std::string_view text) {
    const int file = open(path.c_str(), O_WRONLY | O_CREAT | O_TRUNC | O_CLOEXEC, 0666);
    if (file < 0) ThrowFileError(errno, path);
    int error = 0;
    // write may take only a part: after 10 of 25 bytes, the next round offers the remaining 15. An
    // interrupted call is repeated.
    while (!text.empty() && !error) {
        const auto count = write(file, text.data(), text.size());
        if (count >= 0) text.remove_prefix(static_cast<std::size_t>(count));
        else if (errno != EINTR) error = errno;
    }
    if (!error && fsync(file) != 0) error = errno;
    // The file is closed even after an error, but the first error is the one reported.
    if (close(file) != 0 && !error) error = errno;
    if (error) ThrowFileError(error, path);
}

/// Makes sure that new names in a folder survive a power cut.
void SyncFolderOf(const std::string& path) {
    // A rename is recorded in the folder, so syncing the file alone would not keep it.
    const auto folder = fs::path(path).parent_path();
    const int file = open(folder.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC);
    if (file < 0) ThrowFileError(errno, folder);
    const int error = fsync(file) == 0 || errno == EINVAL ? 0 : errno;  // some file systems need no such call and refuse it
    close(file);
    if (error) ThrowFileError(error, folder);
}

void PutAside(const std::string& path) {
    std::string name = path + ".damaged";
    // The names run ".damaged", ".damaged-2", ".damaged-3", so earlier ones are not overwritten.
    for (int number = 2; fs::exists(name); ++number) name = Format("{0}.damaged-{1}", path, number);
    if (rename(path.c_str(), name.c_str()) != 0 && errno != ENOENT) ThrowFileError(errno, path);
}

/// At every moment one of the file and its backup holds a complete text: the backup is replaced only when the new text is safe.
void ReplaceFile(const std::string& path, std::string_view text, std::vector<std::string>& unreadable) {
    fs::create_directories(fs::path(path).parent_path());
    // The process number keeps two processes from writing into the same unfinished file. The
    // ending must stay last, since RemoveLeftovers goes by the extension.
    const std::string fresh = Format("{0}.{1}{2}", path, getpid(), unfinished);
    const std::string previous = path + ".old";
    try {
        WriteToDisk(fresh, text);
        // A path leaves the list only after its rename. If one fails, the exception keeps it for
        // the next attempt, and the file is not replaced.
        for (; !unreadable.empty(); unreadable.pop_back()) PutAside(unreadable.back());
        // A name left by an interrupted run would make both link and copy_file fail.
        unlink(previous.c_str());
        // False when there is no present file, for example because it was just put aside; the
        // existing backup then stays.
        const bool hasPrevious = KeepUnder(path, previous);
        if (rename(fresh.c_str(), path.c_str()) != 0) ThrowFileError(errno, path);
        SyncFolderOf(path);
        if (hasPrevious) rename(previous.c_str(), BackupOf(path).c_str());
    } catch (...) {
        unlink(fresh.c_str());
        throw;
    }
}

}  // namespace

/// The writing thread.
class FileWriter {
public:
    // Holds a reference, so the SafeFile must outlive its job; its destructor flushes for that
    // reason.
    struct Job {
        SafeFile& file;
        std::string text;
        std::function<void(const std::exception*)> onWritten;
    };

    /// It never ends: files may be written until the process itself does.
    static FileWriter& Get() {
        // Never deleted, because the detached thread may still use the lock and the queue while
        // statics are destroyed.
        static auto& writer = *new FileWriter;
        return writer;
    }

    void Add(Job job) {
        {
            const std::lock_guard guard(lock);
            // If A is being written and B waits, a new C takes B's place in the queue. Both
            // callbacks then get the outcome of C, and the count of unwritten jobs stays at 2.
            const auto waiting = std::ranges::find(_jobs, &job.file, [](const Job& each) { return &each.file; });
            if (waiting != _jobs.end()) {
                waiting->text = std::move(job.text);
                waiting->onWritten = [older = std::move(waiting->onWritten), newer = std::move(job.onWritten)](const std::exception* error) {
                    older(error);
                    newer(error);
                };
                return;
            }
            ++job.file._unwritten;
            _jobs.push_back(std::move(job));
            // The thread starts with the first job and blocks on the lock until Add lets go of it.
            if (!std::exchange(_isRunning, true)) std::thread([this] { Run(); }).detach();
        }
        _hasChanged.notify_all();
    }

    // Must not be called from a file's own onWritten: the count drops only after that callback
    // returns, so the writing thread would wait for itself.
    bool WaitFor(const SafeFile& file) {
        std::unique_lock guard(lock);
        _hasChanged.wait(guard, [&] { return file._unwritten == 0; });
        return file._isSafe;
    }

    void WaitForAll() {
        std::unique_lock guard(lock);
        // The job being written has already left the queue, so an empty queue alone is not enough.
        _hasChanged.wait(guard, [this] { return _jobs.empty() && !_isWriting; });
    }

    std::mutex lock;

private:
    void Run() {
        std::unique_lock guard(lock);
        while (true) {
            _hasChanged.wait(guard, [this] { return !_jobs.empty(); });
            const auto job = std::move(_jobs.front());
            _jobs.pop_front();
            _isWriting = true;
            // Writing without the lock lets others add jobs while the disk is busy.
            guard.unlock();
            const bool isSafe = Write(job);
            guard.lock();
            _isWriting = false;
            job.file._isSafe = isSafe;
            --job.file._unwritten;
            _hasChanged.notify_all();
        }
    }

    static bool Write(const Job& job) {
        try {
            ReplaceFile(job.file._path, job.text, job.file._unreadable);
        } catch (const std::exception& error) {
            job.onWritten(&error);
            return false;
        }
        job.onWritten(nullptr);
        return true;
    }

    std::condition_variable _hasChanged;
    std::deque<Job> _jobs;
    bool _isRunning = false;  // from the first text on
    bool _isWriting = false;
};

bool SafeFile::Exists(const fs::path& path) {
    std::error_code error;
    return fs::exists(path, error) || fs::exists(BackupOf(path), error);
}

void SafeFile::RemoveLeftovers(const fs::path& folder) {
    std::error_code error;
    for (fs::recursive_directory_iterator entry(folder, error), end; !error && entry != end; entry.increment(error)) {
        if (entry->path().extension() == unfinished) unlink(entry->path().c_str());
    }
}

bool SafeFile::Read(const std::function<void(const std::string&)>& read, const std::function<void(const std::exception&)>& onFailure) {
    // The writing thread uses the file and the list of unreadable paths, so both must be at rest
    // before they are touched here.
    Flush();
    _unreadable.clear();
    const auto tryToRead = [&](const std::string& path) {
        try {
            // A missing file is no failure: onFailure is not called, and the backup is tried next.
            if (!fs::exists(path)) return false;
            read(ReadFile(path));
            return true;
        } catch (const std::exception& error) {
            _unreadable.push_back(path);
            onFailure(error);
            return false;
        }
    };
    return tryToRead(_path) || tryToRead(BackupOf(_path));
}

void SafeFile::Write(std::string text, std::function<void(const std::exception*)> onWritten) {
    FileWriter::Get().Add({*this, std::move(text), std::move(onWritten)});
}

void SafeFile::FlushAll() { FileWriter::Get().WaitForAll(); }
bool SafeFile::Flush() const { return FileWriter::Get().WaitFor(*this); }

// ------------------------------------------------------------- sealed texts

std::string Checksum(std::string_view text) {
    unsigned char sum[32];
    if (EVP_Digest(text.data(), text.size(), sum, nullptr, EVP_sha256(), nullptr) != 1) throw std::runtime_error("a checksum cannot be made");
    std::string digits;
    // Each byte gives two digits, the high half first: 165 becomes "a5".
    for (const auto byte : sum) digits.append({"0123456789abcdef"[byte >> 4], "0123456789abcdef"[byte & 15]});
    return digits;
}

std::string Seal(std::string_view text) { return Checksum(text).append("\n").append(text); }

std::string Unseal(std::string_view sealed) {
    // The seal takes 65 characters, 64 digits and a line break. The minimum keeps substr from
    // throwing on a shorter text, which then fails the comparison.
    const auto text = sealed.substr(std::min<std::size_t>(sealed.size(), 65));
    if (sealed.substr(0, 65) != Checksum(text) + "\n") throw std::runtime_error("the file is damaged");
    return std::string(text);
}

namespace {

// The end piece already opens the next member's name, so it takes the place of the record's own
// start.
constexpr std::string_view recordStart = "{\n  \"", checksumStart = "{\n  \"Checksum\": \"", checksumEnd = "\",\n  \"";

}  // namespace

std::string SealRecord(const std::string& json) {
    // An empty record or one without this indentation does not match and is returned without a
    // checksum.
    if (!json.starts_with(recordStart)) return json;
    return std::string(checksumStart).append(Checksum(json)).append(checksumEnd).append(json, recordStart.size());
}

/// The checksum's name fills the cipher's first block: a text that has lost it, or any other piece, is no longer a record or fails here.
std::string UnsealRecord(const std::string& sealed) {
    if (!sealed.starts_with(checksumStart)) return sealed;
    const auto end = checksumStart.size() + 64;
    // Puts the original start back before the remainder, which restores the exact text that was
    // summed. A text cut off within the seal adds nothing here and fails below.
    const auto json = std::string(recordStart).append(sealed, std::min(sealed.size(), end + checksumEnd.size()));
    if (sealed.substr(0, end + checksumEnd.size()) != std::string(checksumStart).append(Checksum(json)).append(checksumEnd)) {
        throw std::runtime_error("the record is damaged");
    }
    return json;
}

}  // namespace Larkspur::Engine
