#include "Engine/Network/OpenLink.h"

#include <SDL.h>

#include <algorithm>
#include <array>

#include "Engine/Basics/Log.h"
#include "Engine/Network/Http.h"

namespace Larkspur::Engine {
namespace {

LinkCapture* linkCapture = nullptr;

}  // namespace

bool OpenLink(const std::string& address) {
    constexpr std::array kinds{"https://", "http://", "mailto:"};
    if (std::ranges::none_of(kinds, [&](const char* kind) { return address.starts_with(kind); })) {
        LogWarning("[OpenLink] \"{0}\" is neither a page nor a mail", address);
        return false;
    }
    if (linkCapture) {
        linkCapture->opened.push_back(address);
        return true;
    }
    if (SDL_OpenURL(address.c_str()) == 0) return true;
    LogWarning("[OpenLink] {0} cannot be opened: {1}", address, SDL_GetError());
    return false;
}

std::string MailLink(const std::string& receiver, const std::string& subject) {
    return "mailto:" + EscapeForAddress(receiver) + "?subject=" + EscapeForAddress(subject);
}

LinkCapture::LinkCapture() { linkCapture = this; }
LinkCapture::~LinkCapture() { linkCapture = nullptr; }

}  // namespace Larkspur::Engine
