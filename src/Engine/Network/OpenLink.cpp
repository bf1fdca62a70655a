#include "Engine/Network/OpenLink.h"

#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

#include <algorithm>
#include <array>
#include <cstring>

#include "Engine/Basics/Log.h"
#include "Engine/Network/Http.h"
#include "Engine/Tasks/FrameWait.h"

namespace Larkspur::Engine {
namespace {

LinkCapture* linkCapture = nullptr;

/// What a program says at its end: 0 if all went well.
Task<int> EndOf(pid_t program) {
    int status = 0;
    co_await WaitUntil([&] { return waitpid(program, &status, WNOHANG) != 0; });
    co_return status;
}

}  // namespace

Task<bool> OpenLink(std::string address) {
    constexpr std::array kinds{"https://", "http://", "mailto:"};
    if (std::ranges::none_of(kinds, [&](const char* kind) { return address.starts_with(kind); })) {
        LogWarning("[OpenLink] \"{0}\" is neither a page nor a mail", address);
        co_return false;
    }
    if (linkCapture) {
        linkCapture->opened.push_back(address);
        co_return true;
    }
    std::string opener = "xdg-open";  // the desktop's own: it knows the player's browser and mail program
    char* const arguments[]{opener.data(), address.data(), nullptr};
    pid_t process = 0;
    if (const int error = posix_spawnp(&process, arguments[0], nullptr, nullptr, arguments, environ); error != 0) {
        LogWarning("[OpenLink] {0} cannot be opened, as {1} does not start: {2}", address, opener, std::strerror(error));
        co_return false;
    }
    try {
        const int status = co_await WithTimeout(EndOf(process), 5, Clock::Real);
        if (status == 0) co_return true;
        LogWarning("[OpenLink] Nothing here opens {0}", address);
        co_return false;
    } catch (const TimedOut&) {
        co_return true;  // on some desktops it ends only with the browser that it has opened
    }
}

std::string MailLink(const std::string& receiver, const std::string& subject) {
    return "mailto:" + EscapeForAddress(receiver) + "?subject=" + EscapeForAddress(subject);
}

LinkCapture::LinkCapture() { linkCapture = this; }
LinkCapture::~LinkCapture() { linkCapture = nullptr; }

}  // namespace Larkspur::Engine
