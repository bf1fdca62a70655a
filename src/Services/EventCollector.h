#pragma once
// Whoever collects what a game reports about itself.
#include <filesystem>
#include <string>

#include "Engine/Data/Value.h"
#include "Engine/Tasks/Task.h"

namespace Larkspur::Services {

class EventCollector {
public:
    virtual ~EventCollector() = default;
    /// Gives whether it is there at all.
    virtual Engine::Task<bool> Start() = 0;
    virtual void Add(const std::string& event, const Engine::Value::Record& parameters) = 0;
    /// Something that goes for all further events, such as the group that the player belongs to.
    virtual void SetProperty(const std::string& name, const std::string& value) = 0;
};

/// Writes them down for whoever wants to know how the game is played: a line for each, at the end of a text file. When a session starts with
/// a file that has grown too large, that one is kept beside it as "NAME-before", in place of an older one.
class EventFile : public EventCollector {
public:
    explicit EventFile(std::filesystem::path path, std::uintmax_t largestSize = 4'000'000);
    Engine::Task<bool> Start() override { co_return true; }
    void Add(const std::string& event, const Engine::Value::Record& parameters) override;
    void SetProperty(const std::string& name, const std::string& value) override { Add("player", {{name, value}}); }

private:
    std::filesystem::path _path;
    bool _hasFailed = false;
};

}  // namespace Larkspur::Services
