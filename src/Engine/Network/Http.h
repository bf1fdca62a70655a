#pragma once
// Asking web servers, without ever holding up the game: transfers run on a thread of their own, any number at once.
//
//   const auto answer = co_await HttpGet({"https://example.com/news"}, EndToken());
//   if (answer.IsSuccess()) Show(answer.body);
//
// Throws HttpError when there is no answer: no connection, an untrusted certificate, or none in time. Any answer counts, also "404".
#include <stdexcept>
#include <string>
#include <vector>

#include "Engine/Tasks/Task.h"

namespace Larkspur::Engine {

struct HttpRequest {
    std::string address;  // redirects are followed, but never from https to http
    double timeout = 10;  // real seconds for everything together; they also pass while the game is paused
    std::vector<std::string> headers = {};  // "Name: value"; a redirect to another server does not take a login along
};

struct HttpAnswer {
    int status = 0;
    std::string body;
    bool IsSuccess() const { return status >= 200 && status < 300; }
};

class HttpError : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;
};

/// A text as a part of an address, where some letters have a meaning of their own.
std::string EscapeForAddress(const std::string& text);

/// Ends on the main loop, at an update step. Cancelled, it drops the connection.
Task<HttpAnswer> HttpGet(HttpRequest request, CancellationToken token = {});

}  // namespace Larkspur::Engine
