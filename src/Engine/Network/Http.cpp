/*
 * Runs GET requests on one background thread that drives a curl multi handle, and lets a coroutine
 * wait for each answer. HttpGet puts a Transfer into a locked queue and wakes the thread, which
 * gives it a curl handle, gathers the body and sets isDone; the coroutine polls that flag and then
 * takes the answer or throws. Both sides hold the Transfer through a shared_ptr, so either may let
 * go first. While the thread runs, curl_multi_wakeup is the one call that others make on the multi
 * handle.
 */
#include "Engine/Network/Http.h"

#include <curl/curl.h>

#include <atomic>
#include <map>
#include <mutex>
#include <thread>

#include "Engine/Tasks/FrameWait.h"

namespace Larkspur::Engine {
namespace {

/// What the main loop and the network's thread share. The answer belongs to the thread until isDone.
struct Transfer {
    explicit Transfer(HttpRequest request) : request(std::move(request)) {}
    // curl does not copy the header list, so it has to outlive the handle that uses it. EndIf
    // keeps to this: it cleans the handle up before the map lets go of the Transfer.
    ~Transfer() { curl_slist_free_all(headers); }
    Transfer(const Transfer&) = delete;
    const HttpRequest request;
    HttpAnswer answer;
    std::string error;
    // isDone is set after the answer or the error is written, so whoever reads true may read those
    // as well. isAbandoned carries word the other way, from the waiting side to the thread.
    std::atomic<bool> isDone = false, isAbandoned = false;
    curl_slist* headers = nullptr;
};
using SharedTransfer = std::shared_ptr<Transfer>;

class NetworkThread {
public:
    static NetworkThread& Get() {
        static NetworkThread thread;
        return thread;
    }

    void Start(SharedTransfer transfer) {
        {
            const std::lock_guard guard(_lock);
            _newOnes.push_back(std::move(transfer));
        }
        // Without this the thread could sleep in its poll for up to a second before it looks at
        // the queue. A wakeup that comes before the poll is not lost; it ends the next one at
        // once.
        curl_multi_wakeup(_transfers);
    }
    void Abandon(Transfer& transfer) {
        transfer.isAbandoned = true;
        curl_multi_wakeup(_transfers);
    }

private:
    NetworkThread() {
        curl_global_init(CURL_GLOBAL_DEFAULT);
        _transfers = curl_multi_init();
        // Started after the multi handle exists, because Run uses it right away.
        _thread = std::thread([this] { Run(); });
    }
    ~NetworkThread() {
        _isClosing = true;
        curl_multi_wakeup(_transfers);
        // Run removes its remaining handles on the way out, so the thread has to end before the
        // multi handle is cleaned up.
        _thread.join();
        curl_multi_cleanup(_transfers);
    }

    void Run() {
        while (!_isClosing) {
            TakeNewOnes();
            int running = 0;
            curl_multi_perform(_transfers, &running);
            FinishEndedOnes();
            // Sleeps until a socket has something, a timer of curl is due, a wakeup arrives or a
            // second has passed.
            curl_multi_poll(_transfers, nullptr, 0, 1000, nullptr);
            EndIf([](const Transfer& transfer) { return transfer.isAbandoned.load(); });
        }
        EndIf([](const Transfer&) { return true; });
    }

    void TakeNewOnes() {
        std::vector<SharedTransfer> newOnes;
        {
            // Swapping the queue out keeps the lock short, so that Start does not wait while
            // handles are being set up.
            const std::lock_guard guard(_lock);
            newOnes.swap(_newOnes);
        }
        for (auto& transfer : newOnes) {
            CURL* handle = curl_easy_init();
            const auto& request = transfer->request;
            const bool isSecure = request.address.starts_with("https:");
            curl_easy_setopt(handle, CURLOPT_URL, request.address.c_str());
            for (const auto& header : request.headers) transfer->headers = curl_slist_append(transfer->headers, header.c_str());
            curl_easy_setopt(handle, CURLOPT_HTTPHEADER, transfer->headers);
            curl_easy_setopt(handle, CURLOPT_PROTOCOLS_STR, "https,http");
            curl_easy_setopt(handle, CURLOPT_REDIR_PROTOCOLS_STR, isSecure ? "https" : "https,http");
            curl_easy_setopt(handle, CURLOPT_FOLLOWLOCATION, 1L);
            curl_easy_setopt(handle, CURLOPT_MAXREDIRS, 5L);
            // Seconds become whole milliseconds: 10 gives 10000. curl takes 0 as no limit.
            curl_easy_setopt(handle, CURLOPT_TIMEOUT_MS, static_cast<long>(request.timeout * 1000));
            curl_easy_setopt(handle, CURLOPT_NOSIGNAL, 1L);
            curl_easy_setopt(handle, CURLOPT_QUICK_EXIT, 1L);  // a name server that hangs must not hold up others, or the game's end
            // A plain pointer is enough here, since _running holds the Transfer until its handle
            // is cleaned up.
            curl_easy_setopt(handle, CURLOPT_WRITEDATA, transfer.get());
            curl_easy_setopt(handle, CURLOPT_WRITEFUNCTION, &NetworkThread::TakeBody);
            curl_multi_add_handle(_transfers, handle);
            _running[handle] = std::move(transfer);
        }
    }

    // curl calls this on the network's thread, possibly many times for one answer. Returning less
    // than it handed over would make curl fail the transfer.
    static std::size_t TakeBody(const char* data, std::size_t size, std::size_t count, void* transfer) {
        static_cast<Transfer*>(transfer)->answer.body.append(data, size * count);
        return size * count;
    }

    void FinishEndedOnes() {
        int left = 0;
        // A message is valid only until its handle is removed, so this loop just marks transfers
        // as done and EndIf removes them afterwards.
        while (const auto* message = curl_multi_info_read(_transfers, &left)) {
            if (message->msg != CURLMSG_DONE) continue;
            CURL* handle = message->easy_handle;
            const auto result = message->data.result;
            auto& transfer = *_running.at(handle);
            if (result == CURLE_OK) {
                long status = 0;
                curl_easy_getinfo(handle, CURLINFO_RESPONSE_CODE, &status);
                transfer.answer.status = static_cast<int>(status);
            } else {
                transfer.error = curl_easy_strerror(result);
            }
            // Has to come last: from here on the waiting coroutine may move the answer away.
            transfer.isDone = true;
        }
        EndIf([](const Transfer& transfer) { return transfer.isDone.load(); });
    }

    void EndIf(bool (*isOver)(const Transfer&)) {
        std::erase_if(_running, [&](const auto& entry) {
            const auto& [handle, transfer] = entry;
            if (!isOver(*transfer)) return false;
            curl_multi_remove_handle(_transfers, handle);
            curl_easy_cleanup(handle);
            return true;
        });
    }

    CURLM* _transfers = nullptr;
    std::map<CURL*, SharedTransfer> _running;  // for the thread alone
    std::mutex _lock;
    std::vector<SharedTransfer> _newOnes;
    std::atomic<bool> _isClosing = false;
    std::thread _thread;
};

}  // namespace

std::string EscapeForAddress(const std::string& text) {
    constexpr std::string_view plain = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789-_.@";
    constexpr std::string_view digits = "0123456789ABCDEF";
    std::string escaped;
    for (const char letter : text) {
        // A plain char can be negative, which would give a wrong index into the digits. The UTF-8
        // bytes of "é", 195 and 169, become "%C3%A9".
        const auto byte = static_cast<unsigned char>(letter);
        if (plain.find(letter) != std::string_view::npos) escaped += letter;
        else escaped += {'%', digits[byte / 16], digits[byte % 16]};
    }
    return escaped;
}

Task<HttpAnswer> HttpGet(HttpRequest request, CancellationToken token) {
    const auto transfer = std::make_shared<Transfer>(std::move(request));
    NetworkThread::Get().Start(transfer);
    // Its destructor runs on each way out of the coroutine, also by an exception, and tells the
    // thread to drop an unfinished transfer. It is declared after the shared pointer, so the
    // Transfer still lives at that moment.
    const struct Abandonment {
        Transfer& transfer;
        ~Abandonment() {
            if (!transfer.isDone) NetworkThread::Get().Abandon(transfer);
        }
    } whenNobodyWaitsAnyMore{*transfer};
    co_await WaitUntil([transfer] { return transfer->isDone.load(); }, token);
    if (!transfer->isDone) throw Cancelled();  // there is no main loop to wait for it
    if (!transfer->error.empty()) throw HttpError(transfer->error);
    co_return std::move(transfer->answer);
}

}  // namespace Larkspur::Engine
