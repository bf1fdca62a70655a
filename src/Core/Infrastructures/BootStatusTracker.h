#pragma once
// How far the start of each outside service has come: for whoever looks into a slow or failed start. Nothing in the game reads it.
#include <map>
#include <optional>
#include <string>

#include "Engine/Basics/Enum.h"
#include "Engine/Time/DateTime.h"

namespace Larkspur::Core {

DEFINE_ENUM(BootStatus, Pending = 0, Started = 1, Instantiated = 2, Initializing = 3, Finished = 4, Failed = 5)

struct BootItem {
    std::string Name;
    std::string Category;
    BootStatus Status = BootStatus::Pending;
    Engine::DateTime StartTime;  // local, like the end
    std::optional<Engine::DateTime> EndTime;
    std::optional<std::string> ErrorMessage;
};

/// One for the whole process, by the names of the adapters' classes. A name that was not registered is ignored.
class BootStatusTracker {
public:
    /// Forgets everything.
    static void Initialize();
    static void RegisterInfrastructure(const std::string& name);
    static void MarkStarted(const std::string& name);
    static void MarkInitializing(const std::string& name);
    static void MarkFinished(const std::string& name);
    static void MarkFailed(const std::string& name, std::optional<std::string> errorMessage = {});

    static const std::map<std::string, BootItem>& Items();
};

}  // namespace Larkspur::Core
