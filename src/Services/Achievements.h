#pragma once
// Honours that the platform keeps for the player, each under an id.
#include <filesystem>
#include <string>
#include <vector>

#include "Engine/Basics/Describe.h"
#include "Engine/Storage/SafeFile.h"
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
    explicit FileAchievements(const std::filesystem::path& path);
    Engine::Task<UnlockAnswer> Unlock(std::string id) override;

private:
    struct Content {
        std::vector<std::string> Unlocked;
        DESCRIBE(Content, Unlocked)
    };
    Content _content;
    Engine::SafeFile _file;
};

}  // namespace Larkspur::Services
