/*
 * Spreads numbered jobs over forked processes and gathers their results through memory that they
 * share. The parent maps a counter and an array of results, forks the workers and waits for them;
 * each worker takes the next number from the counter until none is left. A worker that fails makes
 * the whole call throw.
 */
#pragma once
// Many drives at once. There is one game a process, so each of them gets its own.
#include <sys/mman.h>
#include <sys/wait.h>
#include <unistd.h>

#include <atomic>
#include <cstdio>
#include <new>
#include <stdexcept>
#include <type_traits>
#include <vector>

namespace Larkspur::Tools {

/// What `job(0)` to `job(count - 1)` return, in that order. Whatever they change otherwise is lost.
template <class TJob>
auto DoAtOnce(int count, int processes, TJob job) {
    using Result = decltype(job(0));
    // Results cross as plain bytes; a type that owns memory, such as a string, would leave that
    // memory in the worker.
    static_assert(std::is_trivially_copyable_v<Result>);
    // The last term leaves room for alignment: with a counter of 4 bytes, 100 doubles get 4 + 800
    // + 8 bytes and lie from 8 to 808.
    const auto size = sizeof(std::atomic<int>) + static_cast<std::size_t>(count) * sizeof(Result) + alignof(Result);
    void* shared = mmap(nullptr, size, PROT_READ | PROT_WRITE, MAP_SHARED | MAP_ANONYMOUS, -1, 0);
    if (shared == MAP_FAILED) throw std::runtime_error("there is no memory for so many drives");
    auto& next = *new (shared) std::atomic<int>(0);
    auto* results = reinterpret_cast<Result*>(static_cast<char*>(shared) + std::max(sizeof(next), alignof(Result)));
    // Otherwise each worker would inherit the buffered output and print it again.
    std::fflush(nullptr);
    std::vector<pid_t> workers;
    for (int worker = 0; worker < std::min(processes, count); ++worker) {
        const auto id = fork();
        // With fewer workers than asked for, those that exist take the remaining jobs too.
        if (id < 0) break;
        if (id > 0) {
            workers.push_back(id);
            continue;
        }
        try {
            for (int index = next++; index < count; index = next++) results[index] = job(index);
            std::fflush(nullptr);
            _exit(0);
        } catch (const std::exception& error) {
            std::fprintf(stderr, "error: %s\n", error.what());
            _exit(1);
        }
    }
    bool areAllDone = !workers.empty() || count == 0;
    for (const auto worker : workers) {
        int status = 0;
        waitpid(worker, &status, 0);
        areAllDone = areAllDone && status == 0;
    }
    std::vector<Result> all(results, results + count);
    munmap(shared, size);
    if (!areAllDone) throw std::runtime_error("a drive broke off");
    return all;
}

}  // namespace Larkspur::Tools
