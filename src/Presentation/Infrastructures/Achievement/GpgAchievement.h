/*
 * Unlocks achievements on the platform's service once the sign-in has been settled. BindDependency
 * has to come before Initialize, which waits for the authentication to finish and opens the
 * service only if that succeeded. UnlockAchievement relies on this outcome and reports to the
 * player through a callback.
 */
#pragma once
#include "Core/Infrastructures/Authentication.h"
#include "Core/Infrastructures/Platform.h"
#include "Engine/Basics/Log.h"
#include "Engine/Tasks/FrameWait.h"
#include "Services/Achievements.h"

namespace Larkspur::Presentation::Infrastructures {

/// Hands achievements to the platform, if the player was signed in there when the game started.
class GpgAchievement : public Core::IAchievement {
public:
    /// `tell`: the player, of one that he has not had before.
    GpgAchievement(std::function<std::shared_ptr<Services::Achievements>()> open, std::function<void(const std::string& id)> tell)
        : _open(std::move(open)), _tell(std::move(tell)) {}
    void BindDependency(Core::IAuthentication& authentication) override { _authentication = &authentication; }

    // The wait has no time limit. The sign-in is looked at once, so a later one does not open the
    // service within this run of Initialize.
    Engine::Task<> Initialize() override {
        co_await Engine::WaitUntil([this] { return _authentication->IsInitializeFinished(); });
        if (_authentication->IsInitialized()) _platform = _open();
        FinishInitialization(_platform != nullptr);
    }

    Engine::Task<bool> UnlockAchievement(std::string completedDeliveryAchievementId) override {
        if (!IsInitialized()) {
            Engine::LogError("The social system has not been initialized.");
            co_return false;
        }
        const auto answer = co_await _platform->Unlock(completedDeliveryAchievementId);
        // Only a fresh unlock is told to the player; any other answer except Failed still counts
        // as success, but silently.
        if (answer == Services::UnlockAnswer::IsUnlocked) _tell(completedDeliveryAchievementId);
        co_return answer != Services::UnlockAnswer::Failed;
    }

private:
    std::function<std::shared_ptr<Services::Achievements>()> _open;
    std::function<void(const std::string&)> _tell;
    // Null until the service was opened; initialization succeeds only when it is set.
    std::shared_ptr<Services::Achievements> _platform;
    Core::IAuthentication* _authentication = nullptr;
};

}  // namespace Larkspur::Presentation::Infrastructures
