#pragma once
// Have their places among the repositories, and nothing to keep yet.
#include "Persistence/Abstraction/IRepository.h"

namespace Larkspur::Persistence {

class EmptyRepository : public IRepository {
public:
    void Initialize(Core::ILocalFileStorage&, Core::IRemoteFileStorage&, Core::ILocalPrefsStorage&, Core::IOnlineDataStorage&) override {}
};

class LegacyUserMissionsRepository : public EmptyRepository {};
class UINotificationRepository : public EmptyRepository {};

}  // namespace Larkspur::Persistence
