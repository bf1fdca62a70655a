#pragma once
#include "Persistence/Repositories/PreferenceRepository.h"
#include "Persistence/Repositories/UserRepository.h"

namespace Larkspur::Persistence {

/// The streak of daily rewards. It is a part of the save, so that a day is marked in the same write that brings its reward. Saves that
/// don't have it yet find it among the preferences.
class DailyRewardRepository : public PreferenceRepository<Core::DailyRewardData> {
public:
    DailyRewardRepository() : PreferenceRepository("UserDailyRewards") {}
    /// Before the first Load. The save must have been loaded by then.
    void KeepIn(UserRepository& users) { _users = &users; }

    Core::DailyRewardData Load() {
        const auto& stored = User()->LiveOps.DailyReward;
        return stored ? *stored : PreferenceRepository::Load();
    }
    void Save(const Core::DailyRewardData& data) {
        User()->LiveOps.DailyReward = data;
        _users->Save(User()).Forget();
    }

private:
    std::shared_ptr<Core::UserData> User() { return _users->Load().GetResult(); }

    UserRepository* _users = nullptr;
};

}  // namespace Larkspur::Persistence
