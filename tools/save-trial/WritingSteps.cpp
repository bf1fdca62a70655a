/*
 * Counts the program's calls that open, write, sync, close, link, unlink and rename files, and
 * makes trouble at one chosen call. Each wrapper goes through TakeStep, which there either kills
 * the process or has the wrapper return -1. The write, fsync and close wrappers also keep
 * unsyncedFiles, from which EndProcess learns what to empty when the power fails.
 */
#include "WritingSteps.h"

#include <fcntl.h>
#include <unistd.h>

#include <cerrno>
#include <csignal>
#include <cstdio>
#include <map>

extern "C" {
int __real_open(const char* path, int flags, ...);
ssize_t __real_write(int file, const void* bytes, size_t count);
int __real_fsync(int file);
int __real_close(int file);
int __real_link(const char* path, const char* name);
int __real_unlink(const char* path);
int __real_rename(const char* path, const char* name);
}

namespace {

Trouble trouble{};
// Counting starts at 1, so a troubleStep of 0 lets every call through.
int troubleStep = 0, step = 0;
std::map<int, int> unsyncedFiles;  // each with a second descriptor, for it may be closed by the time the power fails

[[noreturn]] void EndProcess() {
    if (trouble == Trouble::PowerFails) {
        for (const auto& [file, second] : unsyncedFiles) {
            if (ftruncate(second, 0) != 0) std::perror("a text cannot be cut");
        }
    }
    // SIGKILL cannot be caught, so no handler, destructor or buffer flush tidies up first.
    raise(SIGKILL);
    _exit(1);
}

/// False when the step is to fail.
bool TakeStep() {
    if (++step != troubleStep) return true;
    if (trouble != Trouble::StepFails) EndProcess();
    errno = ENOSPC;
    return false;
}

}  // namespace

void SetTrouble(Trouble newTrouble, int atStep) {
    trouble = newTrouble;
    troubleStep = atStep;
    step = 0;
}

bool HasMetTrouble() { return step >= troubleStep; }

extern "C" {

int __wrap_open(const char* path, int flags, ...) { return TakeStep() ? __real_open(path, flags, 0666) : -1; }

ssize_t __wrap_write(int file, const void* bytes, size_t count) {
    if (!unsyncedFiles.contains(file)) unsyncedFiles[file] = dup(file);
    // TakeStep may not return, so the half must be written before it: of 101 bytes, 50.
    const bool isNow = step + 1 == troubleStep;
    if (isNow && __real_write(file, bytes, count / 2) < 0) std::perror("half a text cannot be written");
    return TakeStep() ? __real_write(file, bytes, count) : -1;
}

int __wrap_fsync(int file) {
    if (!TakeStep()) return -1;
    unsyncedFiles.erase(file);
    return __real_fsync(file);
}

int __wrap_close(int file) {
    const bool isDone = TakeStep();
    if (auto entry = unsyncedFiles.extract(file)) {  // the number may soon be another file's
        // Negative keys never meet a real descriptor: file 5 with second 7 moves to -7, still to
        // be cut.
        entry.key() = -entry.mapped();
        unsyncedFiles.insert(std::move(entry));
    }
    __real_close(file);  // a failed close closes too
    return isDone ? 0 : -1;
}

int __wrap_link(const char* path, const char* name) { return TakeStep() ? __real_link(path, name) : -1; }
int __wrap_unlink(const char* path) { return TakeStep() ? __real_unlink(path) : -1; }
int __wrap_rename(const char* path, const char* name) { return TakeStep() ? __real_rename(path, name) : -1; }

}  // extern "C"
