#pragma once
// Honours that the platform keeps for the player, each under an id.
#include <filesystem>
#include <string>
#include <vector>

#include "Engine/Storage/StoredRecord.h"
#include "Engine/Tasks/Task.h"

namespace Larkspur::Services {

enum class UnlockAnswer { Failed, IsUnlocked, WasUnlockedBefore };

class Achievements {
public:
    virtual ~Achievements() = default;
    /// An answer may be late, or never come.
    virtual Engine::Task<UnlockAnswer> Unlock(std::string id) = 0;
};

/// Keeps them in a file.
class FileAchievements : public Achievements {
public:
    explicit FileAchievements(const std::filesystem::path& path) : _content(path) {}
    Engine::Task<UnlockAnswer> Unlock(std::string id) override;

private:
    struct Content {
        std::vector<std::string> Unlocked;
        DESCRIBE(Content, Unlocked)
    };
    Engine::StoredRecord<Content> _content;
};

}  // namespace Larkspur::Services
