/*
 * Accepts connections one after another on a thread of its own, reads each request up to the blank
 * line, notes it, and sends back what the handler returns. The noted requests are shared with the
 * test under a lock, while the listener and the hanging connections are touched by Close only
 * after the thread has ended. RunUntil is the other half: it steps the game on the caller's thread
 * while real time passes for the network.
 */
#pragma once
// A web server on this machine for tests: it answers every request with the text that the handler gives for its path, or never when
// that is empty.
#include <arpa/inet.h>
#include <sys/socket.h>
#include <unistd.h>

#include <functional>
#include <memory>
#include <mutex>
#include <string>
#include <thread>
#include <vector>

#include "Engine/Scenes/MainLoop.h"

namespace Larkspur {

/// A socket on a free port of this machine alone.
struct LocalListener {
    int socket, port;

    LocalListener() : socket(::socket(AF_INET, SOCK_STREAM, 0)) {
        // Keeps HTTP clients that heed this variable from sending the local requests to a proxy.
        // An earlier value is overwritten for the whole process.
        setenv("no_proxy", "127.0.0.1", 1);
        sockaddr_in place{.sin_family = AF_INET, .sin_port = 0, .sin_addr = {htonl(INADDR_LOOPBACK)}, .sin_zero = {}};
        socklen_t size = sizeof place;
        if (bind(socket, reinterpret_cast<sockaddr*>(&place), size) != 0 || listen(socket, 64) != 0) throw std::runtime_error("no local port");
        // With port 0 the system picks the number during bind, so it has to be read back.
        getsockname(socket, reinterpret_cast<sockaddr*>(&place), &size);
        port = ntohs(place.sin_port);
    }
    ~LocalListener() { close(socket); }
    LocalListener(const LocalListener&) = delete;
    std::string Address(const std::string& scheme, const std::string& path) const {
        return scheme + "://127.0.0.1:" + std::to_string(port) + path;
    }
};

class LocalServer {
public:
    // The handler is called on the server's thread, so whatever it shares with the test needs its
    // own protection. It returns the whole response, status line included, as Answer builds it.
    explicit LocalServer(std::function<std::string(const std::string& path)> handler)
        : _handler(std::move(handler)), _thread([this] { Serve(); }) {}
    ~LocalServer() { Close(); }
    LocalServer(const LocalServer&) = delete;

    std::string Address(const std::string& path) const { return _listener->Address("http", path); }
    /// From now on connections are refused.
    void Close() {
        // Makes a second call harmless, such as the destructor's after an explicit Close, when the
        // listener is already gone.
        if (!_thread.joinable()) return;
        // Wakes the thread that is blocked in accept, which then fails and ends the loop. The join
        // has to come before the listener is dropped, as Serve still uses it.
        shutdown(_listener->socket, SHUT_RDWR);
        _thread.join();
        _listener = nullptr;
        for (const int connection : _hanging) close(connection);
    }
    std::vector<std::string> Asked() const {
        const std::lock_guard guard(_lock);
        return _asked;
    }

    /// The last request, with its headers.
    std::string LastRequest() const {
        const std::lock_guard guard(_lock);
        return _lastRequest;
    }

    // A header passed in must bring its own line end, because the blank line follows directly. A
    // body of "hi" gives Content-Length: 2.
    static std::string Answer(const std::string& status, const std::string& body = "", const std::string& header = "") {
        return "HTTP/1.1 " + status + "\r\nContent-Length: " + std::to_string(body.size()) + "\r\nConnection: close\r\n" + header + "\r\n" + body;
    }

private:
    void Serve() {
        int connection;
        while ((connection = accept(_listener->socket, nullptr, nullptr)) >= 0) {
            std::string head;
            char part[1024];
            // A request may arrive in pieces, so reading goes on until the blank line, or until
            // the client closes or the read fails. A body is not waited for.
            for (ssize_t size; head.find("\r\n\r\n") == std::string::npos && (size = read(connection, part, sizeof part)) > 0;) {
                head.append(part, static_cast<std::size_t>(size));
            }
            // For "GET /a HTTP/1.1" start is 4 and the next space is at 6, which gives "/a".
            // Without any space, npos + 1 wraps to 0 and the whole head is taken.
            const auto start = head.find(' ') + 1;
            const auto path = head.substr(start, head.find(' ', start) - start);
            {
                // Noted before the handler runs, so that requests which are never answered are
                // listed too. The lock is released before the handler is called, which may thus
                // call Asked itself.
                const std::lock_guard guard(_lock);
                _asked.push_back(path);
                _lastRequest = head;
            }
            const auto answer = _handler(path);
            if (answer.empty()) {
                // Left open so that the client keeps waiting. Closing it here would look like a
                // failed request instead.
                _hanging.push_back(connection);
                continue;
            }
            // MSG_NOSIGNAL turns a client that has hung up into an error code. Without it SIGPIPE
            // could end the test process.
            if (send(connection, answer.data(), answer.size(), MSG_NOSIGNAL) < 0) perror("local server");
            close(connection);
        }
    }

    std::function<std::string(const std::string&)> _handler;
    std::unique_ptr<LocalListener> _listener = std::make_unique<LocalListener>();
    mutable std::mutex _lock;
    std::vector<std::string> _asked;
    std::string _lastRequest;
    std::vector<int> _hanging;
    // Declared last, so that the listener, the lock and the lists exist before Serve starts to use
    // them.
    std::thread _thread;
};

/// Lets the game run until something that needs real time has happened; false when it does not.
inline bool RunUntil(Engine::MainLoop& loop, const std::function<bool()>& hasHappened) {
    // Sleeps a millisecond per step, at least ten seconds in all before giving up. The condition
    // is asked first, so nothing is stepped when it already holds.
    for (int milliseconds = 0; milliseconds < 10'000 && !hasHappened(); ++milliseconds) {
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
        loop.Step(0.001f);
    }
    return hasHappened();
}

}  // namespace Larkspur
