/*
 * Holds the shared tools of the bakers: spreading jobs over threads, writing compressed files and
 * hashing what a result depends on. InParallel returns after all threads have ended, so a job may
 * refer to the caller's local variables.
 */
#include "Baking.h"

#include <zstd.h>

#include <atomic>
#include <exception>
#include <fstream>
#include <mutex>
#include <thread>
#include <vector>

#define STB_RECT_PACK_IMPLEMENTATION
#include <stb/stb_rect_pack.h>
#undef STB_RECT_PACK_IMPLEMENTATION

#include "Engine/Data/Value.h"

void InParallel(std::size_t count, const std::function<void(std::size_t)>& job) {
    std::atomic<std::size_t> next = 0;
    std::exception_ptr error;
    std::mutex errorLock;
    std::vector<std::thread> threads;
    // The number of cores may be reported as 0, and then no job would run at all.
    for (unsigned core = 0; core < std::max(1u, std::thread::hardware_concurrency()); ++core) {
        threads.emplace_back([&] {
            // Each index is handed out once. A failed job does not stop the others: the rest still
            // run before the error is thrown.
            for (std::size_t index = next++; index < count; index = next++) {
                try {
                    job(index);
                } catch (...) {
                    const std::lock_guard guard(errorLock);
                    if (!error) error = std::current_exception();
                }
            }
        });
    }
    for (auto& thread : threads) thread.join();
    if (error) std::rethrow_exception(error);
}

void WritePacked(const std::filesystem::path& file, std::span<const char> bytes) {
    std::vector<char> packed(ZSTD_compressBound(bytes.size()));
    packed.resize(ZSTD_compress(packed.data(), packed.size(), bytes.data(), bytes.size(), 3));
    std::ofstream out(file, std::ios::binary);
    out.write(packed.data(), static_cast<std::streamsize>(packed.size()));
    if (!out.flush()) throw Larkspur::Engine::DataError(file.string(), "", "cannot be written");
}

void Fingerprint::Add(std::string_view text) {
    for (const char c : text) _hash = (_hash ^ static_cast<unsigned char>(c)) * 1099511628211u;
    // No byte has the value 0x100, so this marks the end of a text: "ab", "c" and "a", "bc" give
    // different hashes.
    _hash = (_hash ^ 0x100) * 1099511628211u;
}

std::string Fingerprint::Text() const { return std::to_string(_hash); }
