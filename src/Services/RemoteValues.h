#pragma once
// Values that the game's makers change from afar: texts by name.
#include <filesystem>
#include <map>
#include <string>
#include <vector>

#include "Engine/Basics/Event.h"
#include "Engine/Tasks/Task.h"

namespace Larkspur::Services {

class RemoteValues {
public:
    using Table = std::map<std::string, std::string>;
    virtual ~RemoteValues() = default;

    /// There is something new to activate. With an error there is not.
    Engine::Event<const std::vector<std::string>& /*keys*/, const std::string& /*error*/> onUpdated;

    /// What counts now.
    virtual const Table& Active() const = 0;
    virtual Engine::Task<> Fetch() = 0;
    /// From now on the last fetched values count.
    virtual Engine::Task<> Activate() = 0;
};

/// Two files on this device: what the game ships with, and over it what somebody tries out. The second may be changed while the game runs.
/// On is 1 or true, off 0 or false; a key that is taken out keeps its value until the next start.
class FileRemoteValues : public RemoteValues {
public:
    FileRemoteValues(std::filesystem::path shipped, std::filesystem::path changed);
    const Table& Active() const override { return _active; }
    Engine::Task<> Fetch() override;
    Engine::Task<> Activate() override;

private:
    /// Looks once a second.
    static Engine::Task<> Watch(std::weak_ptr<FileRemoteValues*> self);
    void Look();
    /// False when it cannot be read: an editor may be in the middle of writing it.
    bool Read(const std::filesystem::path& path);

    std::filesystem::path _shipped, _changed;
    std::filesystem::file_time_type _changedAt;
    Table _fetched, _active;
    std::shared_ptr<FileRemoteValues*> _self = std::make_shared<FileRemoteValues*>(this);  // ends the watch
};

}  // namespace Larkspur::Services
