/*
 * Declares a thin service through which the user interface leaves its trail of visited screens,
 * modals and pressed buttons for crash reports.
 */
#pragma once
#include "Application/Abstraction/AppService.h"
#include "Core/Infrastructures/Analytics.h"

namespace Larkspur::Application {

/// Breadcrumbs: where the player was before something went wrong.
class CrashlyticsService : public AppService {
public:
    void LogScreen(const std::string& screenName);
    void LogModal(const std::string& modalName);
    void LogScreenButton(const std::string& screenName, const std::string& buttonName);
    void LogModalButton(const std::string& modalName, const std::string& buttonName);

protected:
    void OnInitialize() override;

private:
    // Set by OnInitialize and not owned here; null until then.
    Core::ICrashlytics* _crashlytics = nullptr;
};

}  // namespace Larkspur::Application
