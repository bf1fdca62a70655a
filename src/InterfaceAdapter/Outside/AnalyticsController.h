#pragma once
#include "InterfaceAdapter/Abstraction/AppController.h"

namespace Larkspur::InterfaceAdapter {

/// Reports what the player does in the interface.
class AnalyticsController : public AppController {
public:
    void ReportHookSeen(std::string hook);
    void NewDesignEvent(const std::vector<std::string>& hierarchy);
    void NewDesignEvent(float value, const std::vector<std::string>& hierarchy);
};

}  // namespace Larkspur::InterfaceAdapter
