#pragma once
// Colleagues from the post, against whom the player drives the weekly challenge.
#include <string>
#include <vector>

#include "Engine/Basics/Describe.h"
#include "Engine/Time/DateTime.h"
#include "Shared/CosmeticItems.h"

namespace Larkspur::Core {

struct PostDriver {
    std::string Name;  // nobody else has it
    std::string Land;  // its code; empty: a driver from nowhere in particular
    Shared::SkinItems Skin = Shared::SkinItems::DefaultSkin;
    std::vector<Engine::DayOfWeek> Days;  // on which he drives again and gets farther
    int Hour = 0;                         // from which on; he is back within two hours
    DESCRIBE(PostDriver, Name, Land, Skin, Days, Hour)
};

struct DriverConfig {
    int BestDistance = 0, WorstDistance = 0;  // at the end of a week; the others lie between, each by the same share ahead of the next
    std::vector<PostDriver> Drivers;          // the best first, though every week has its surprises
    DESCRIBE(DriverConfig, BestDistance, WorstDistance, Drivers)

    /// Null when nobody has this name.
    const PostDriver* Find(const std::string& name) const;
    /// How far each of them has come by now, in a week that ends then. They have driven once when it begins, and never lose what they have.
    std::vector<int> GetDistances(Engine::DateTime weekEnd, Engine::DateTime now) const;
    /// The place among them, from 1, of somebody who has come so far in a week that is over.
    int GetFinalPlace(Engine::DateTime weekEnd, int distance) const;
};

}  // namespace Larkspur::Core
