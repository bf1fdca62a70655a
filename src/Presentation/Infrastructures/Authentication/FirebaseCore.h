#pragma once
#include <functional>

#include "Core/Infrastructures/Authentication.h"
#include "Engine/Basics/Enum.h"

namespace Larkspur::Presentation::Infrastructures {

DEFINE_ENUM(DependencyStatus, Available, UnavailableDisabled, UnavailableMissing, UnavailableOther)

/// Looks once whether the cloud can be used here. Its stand-in lives on this device and is always there.
class FirebaseCore : public Core::IFirebaseCore {
public:
    using Check = std::function<Engine::Task<DependencyStatus>()>;
    explicit FirebaseCore(Check checkDependencies = []() -> Engine::Task<DependencyStatus> { co_return DependencyStatus::Available; })
        : _checkDependencies(std::move(checkDependencies)) {}
    Engine::Task<> Initialize() override;

private:
    Check _checkDependencies;
};

}  // namespace Larkspur::Presentation::Infrastructures
