#pragma once
// The one place through which the game leads out of itself: a page in the player's browser, or a new mail.
#include <string>
#include <vector>

#include "Engine/Tasks/Task.h"

namespace Larkspur::Engine {

/// Takes https:, http: and mailto: only. Tells the log and returns false for anything else, or when the device has nothing that opens it.
Task<bool> OpenLink(std::string address);

/// A new mail with this subject.
std::string MailLink(const std::string& receiver, const std::string& subject);

/// While it lives, links are kept here instead of being opened.
class LinkCapture {
public:
    LinkCapture();
    ~LinkCapture();
    LinkCapture(const LinkCapture&) = delete;

    std::vector<std::string> opened;
};

}  // namespace Larkspur::Engine
