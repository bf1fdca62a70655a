/*
 * Keeps one table of start-up records for the process, keyed by name. Registering puts in a fresh
 * pending record; each Mark call then finds it through one shared helper and changes it in place,
 * so registration has to come first. The order of the marks is not checked: the last call decides
 * the status.
 */
#include "Core/Infrastructures/BootStatusTracker.h"

namespace Larkspur::Core {
namespace {

std::map<std::string, BootItem>& BootItems() {
    static std::map<std::string, BootItem> items;
    return items;
}

template <class Change>
void ChangeBootItem(const std::string& name, Change change) {
    // Looks up with find, since operator[] would add an empty record for an unknown name.
    const auto found = BootItems().find(name);
    if (found != BootItems().end()) change(found->second);
}

}  // namespace

const std::map<std::string, BootItem>& BootStatusTracker::Items() { return BootItems(); }

void BootStatusTracker::Initialize() { BootItems().clear(); }

void BootStatusTracker::RegisterInfrastructure(const std::string& name) {
    // Registering a name again replaces its record, so old times and errors go.
    BootItems()[name] = {.Name = name, .Category = "Infrastructures"};
}

void BootStatusTracker::MarkStarted(const std::string& name) {
    ChangeBootItem(name, [](BootItem& item) {
        item.Status = BootStatus::Started;
        item.StartTime = Engine::DateTime::Now();
    });
}

void BootStatusTracker::MarkInitializing(const std::string& name) {
    ChangeBootItem(name, [](BootItem& item) { item.Status = BootStatus::Initializing; });
}

void BootStatusTracker::MarkFinished(const std::string& name) {
    ChangeBootItem(name, [](BootItem& item) {
        item.Status = BootStatus::Finished;
        item.EndTime = Engine::DateTime::Now();
    });
}

void BootStatusTracker::MarkFailed(const std::string& name, std::optional<std::string> errorMessage) {
    ChangeBootItem(name, [&](BootItem& item) {
        item.Status = BootStatus::Failed;
        item.EndTime = Engine::DateTime::Now();
        item.ErrorMessage = std::move(errorMessage);
    });
}

}  // namespace Larkspur::Core
