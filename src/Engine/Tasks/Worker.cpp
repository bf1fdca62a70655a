/*
 * Runs functions on worker threads that share one queue, then hands the follow-up of each to the
 * main loop. The lock guards the queue and the closing flag.
 */
#include <array>
#include <condition_variable>
#include <deque>
#include <mutex>
#include <thread>

#include "Engine/Scenes/MainLoop.h"
#include "Engine/Tasks/Task.h"

namespace Larkspur::Engine {
namespace {

/// Two threads that take jobs in order. What is still queued when the process ends is dropped.
class WorkerThreads {
public:
    WorkerThreads() {
        // Started in the body, when the lock, the queue and the flag already exist.
        for (auto& thread : _threads) thread = std::thread([this] { Run(); });
    }
    ~WorkerThreads() {
        {
            const std::lock_guard guard(_lock);
            _isClosing = true;
        }
        _hasWork.notify_all();
        for (auto& thread : _threads) thread.join();
    }
    void Add(std::function<void()> job) {
        {
            const std::lock_guard guard(_lock);
            _jobs.push_back(std::move(job));
        }
        _hasWork.notify_one();
    }

private:
    void Run() {
        std::unique_lock guard(_lock);
        while (true) {
            _hasWork.wait(guard, [this] { return _isClosing || !_jobs.empty(); });
            // Asked before the queue, so closing drops waiting jobs; one already running is
            // finished, and the destructor's join waits for it.
            if (_isClosing) return;
            const auto job = std::move(_jobs.front());
            _jobs.pop_front();
            // Released while the job runs, so that others can add and take jobs.
            guard.unlock();
            job();
            guard.lock();
        }
    }

    std::mutex _lock;
    std::condition_variable _hasWork;
    std::deque<std::function<void()>> _jobs;
    std::array<std::thread, 2> _threads;
    bool _isClosing = false;
};

}  // namespace

void PostToWorker(std::function<void()> work, std::function<void()> thenOnMainLoop) {
    static WorkerThreads threads;
    threads.Add([work = std::move(work), then = std::move(thenOnMainLoop)]() mutable {
        // An exception leaving it would end the process, so the work must catch its own.
        work();
        PostToMainLoop(std::move(then));
    });
}

}  // namespace Larkspur::Engine
