/*
 * Reads the settings on the first call and keeps them; if that throws, the next call tries again.
 */
#include "Common/Utilities/Settings.h"

#include "Engine/Assets/Files.h"
#include "Engine/Data/Reading.h"

namespace Larkspur::Common {

const Settings& Settings::Get() {
    static const auto settings = Engine::ReadAuthored<Settings>(Engine::ReadAuthoredFile("settings.json"), "assets/settings.json");
    return settings;
}

}  // namespace Larkspur::Common
