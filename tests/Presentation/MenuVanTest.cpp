/*
 * Dresses the van of the menu in one set of cosmetics after another and reads back its sprites,
 * trail and animator state. It covers full and partial sets as well as the shake after an upgrade.
 */
#include <gtest/gtest.h>

#include "Engine/ComponentList.h"
#include "Engine/Scenes/MainLoop.h"
#include "Presentation/ComponentList.h"
#include "Presentation/UI/Wardrobe/UIVehicle.h"

namespace Larkspur::Presentation::UI {
namespace {

using namespace Engine;

TEST(MenuVanTest, WearsWhatItIsGiven) {
    Engine::RegisterComponentTypes(ComponentTypes::Get());
    Presentation::RegisterComponentTypes(ComponentTypes::Get());
    MainLoop loop;
    auto& van = *Instantiate(*Asset<Template>("van/portrait")).GetComponent<UIVehicle>();
    const auto trails = [&] { return van.trailContainer->Children().size(); };

    const Shared::VehicleCosmeticData taxi{.Skin = Shared::SkinItems::Taxi, .Wheel = "wheels/taxi", .Topper = "toppers/taxi", .Trail = "trails/taxi",
                                           .Cabin = "van/engine-bay", .Arial = "toppers/taxi-stem"};
    van.SetAllCosmetics(taxi);
    van.SetAllCosmetics(taxi, false, true);
    EXPECT_EQ(van.skin->sprite.Name() + " " + van.topper->sprite.Name() + " " + van.backWheel->sprite.Name(), "bodywork/taxi toppers/taxi wheels/taxi");
    EXPECT_EQ(van.interior->sprite.Name(), "van/engine-bay");
    // The set was put on twice, so a second trail would be here if the first were not replaced or
    // kept.
    EXPECT_EQ(trails(), 1u);
    EXPECT_TRUE(van.trailContainer->IsActive());

    van.SetAllCosmetics({.Skin = Shared::SkinItems::Flames}, true);
    // With this flag an empty field leaves the part as it is: the topper remains, while the skin
    // changes and the trail is hidden.
    EXPECT_EQ(van.skin->sprite.Name() + " " + van.topper->sprite.Name(), "bodywork/flames toppers/taxi");
    EXPECT_FALSE(van.trailContainer->IsActive());
    // Hiding the container leaves its child in place; an empty trail removes it.
    van.SetTrail({});
    EXPECT_EQ(trails(), 0u);

    loop.Run(0.1f);
    van.ShakeOnUpgrade();
    loop.Run(0.1f);
    EXPECT_EQ(van.vehicleAnimator->State(), "Shaking");
    // Nobody asks for it, but the shake must run out within a second and return to waiting.
    loop.Run(1);
    EXPECT_EQ(van.vehicleAnimator->State(), "Waiting");
}

}  // namespace
}  // namespace Larkspur::Presentation::UI
