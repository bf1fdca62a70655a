#pragma once
#include "InterfaceAdapter/Abstraction/AppController.h"

namespace Larkspur::InterfaceAdapter {

/// Leaves breadcrumbs: what the player saw and pressed before something went wrong.
class CrashlyticsController : public AppController {
public:
    void LogScreen(const std::string& screenName);
    void LogModal(const std::string& modalName);
    void LogScreenButton(const std::string& screenName, const std::string& buttonName);
    void LogModalButton(const std::string& modalName, const std::string& buttonName);
};

}  // namespace Larkspur::InterfaceAdapter
