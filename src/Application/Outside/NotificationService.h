#pragma once
#include "Application/Abstraction/AppService.h"

namespace Larkspur::Application {

/// Reminds players who stay away of what waits for them.
class NotificationService : public AppService {
public:
    Engine::Task<> RequestPermissionIfNeeded();

protected:
    void OnInitialize() override;
};

}  // namespace Larkspur::Application
