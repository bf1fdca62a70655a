#pragma once
#include <map>
#include <optional>

#include "Core/Entities/NotificationMetadata.h"
#include "Persistence/Abstraction/IRepository.h"

namespace Larkspur::Persistence {

/// Remembers the notifications that the platform was asked to show, so that a later start of the game can cancel them. Each has a
/// preference of its own; another one lists their ids.
class NotificationRepository : public IRepository {
public:
    void Initialize(Core::ILocalFileStorage&, Core::IRemoteFileStorage&, Core::ILocalPrefsStorage& localPrefsStorage, Core::IOnlineDataStorage&) override {
        _localPrefsStorage = &localPrefsStorage;
    }

    void SaveMetadata(int notificationId, const Core::NotificationMetadata& metadata);
    std::optional<Core::NotificationMetadata> LoadMetadata(int notificationId);
    std::map<int, Core::NotificationMetadata> LoadAllMetadata();
    void ClearMetadata(int notificationId);
    void ClearAllMetadata();

    /// The earliest moment for never.
    Engine::DateTime GetLastEndlessPlayTime();

private:
    std::vector<std::string> LoadIds();
    void SaveIds(const std::vector<std::string>& ids);

    Core::ILocalPrefsStorage* _localPrefsStorage = nullptr;
};

}  // namespace Larkspur::Persistence
