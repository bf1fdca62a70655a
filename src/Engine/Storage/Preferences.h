#pragma once
// Small values under names that last from one start of the game to the next: flags, counters, short texts. Every change is stored at
// once, with the care of SafeFile.
#include <optional>
#include <string>

#include "Engine/Data/Value.h"
#include "Engine/Storage/SafeFile.h"

namespace Larkspur::Engine {

class Preferences {
public:
    explicit Preferences(std::filesystem::path path);
    /// The game's own, in the player's data folder.
    static Preferences& Get();

    /// What is stored under the name, or nothing when there is no value of this type.
    std::optional<bool> GetBool(std::string_view name) const;
    std::optional<int> GetInt(std::string_view name) const;
    std::optional<std::string> GetString(std::string_view name) const;

    /// Replaces whatever is there, of any type.
    void Set(std::string_view name, Value value);
    void Delete(std::string_view name);

    /// Waits until every change is on the disk; false when it did not get there.
    bool Flush() const { return _file.Flush(); }

private:
    void Store();

    SafeFile _file;
    Value::Record _values;
};

}  // namespace Larkspur::Engine
