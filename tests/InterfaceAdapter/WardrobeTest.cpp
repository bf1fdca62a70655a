/*
 * Sets up a user's cosmetics directly and checks how the wardrobe shows and changes them. Each
 * test starts its own game through GameAdapters, alters the user and only then fetches
 * UpgradeViewModel, whose wheel and skin groups are flattened by AllOf and searched by Find. The
 * second test goes through CustomizeController and compares the text of what was refreshed before
 * it fetches the model again.
 */
#include "InterfaceAdapter/Wardrobe/CustomizeController.h"
#include "tests/InterfaceAdapter/GameAdapters.h"

namespace Larkspur::InterfaceAdapter {
namespace {

using namespace Shared;

/// Of all rarities.
std::vector<CosmeticView> AllOf(const std::vector<CosmeticsGroupView>& groups) {
    std::vector<CosmeticView> items;
    for (const auto& group : groups) items.insert(items.end(), group.Items.begin(), group.Items.end());
    return items;
}

// Throws instead of giving an empty view, so that a missing item fails the test under its own
// name. The view is returned by value because the list from AllOf is a temporary.
template <class TItem>
CosmeticView Find(const std::vector<CosmeticsGroupView>& groups, TItem item) {
    for (const auto& view : AllOf(groups)) {
        if (view.As<TItem>() == item) return view;
    }
    throw std::out_of_range("not in the wardrobe: " + Engine::EnumName(item));
}

TEST(Wardrobe, ShowsWhatIsOwnedNewAndBegun) {
    GameAdapters game;
    game.Start();
    auto& user = game.User();
    user.Cosmetics.AddToOwnedCosmetics(WheelItems::Wood);
    user.Shards.IncreaseCosmeticShards(WheelItems::Tank, 3);

    const auto groups = game.Fetch<UpgradeViewModel>().CosmeticGroups;
    EXPECT_TRUE(groups.AnyNewWheel());
    EXPECT_FALSE(groups.AnyNewSkin());
    for (const auto& group : groups.Wheels) EXPECT_TRUE(group.AnyNewItem) << Engine::EnumName(group.Rarity);
    const auto wood = Find(groups.Wheels, WheelItems::Wood), tank = Find(groups.Wheels, WheelItems::Tank);
    EXPECT_TRUE(wood.IsNew && wood.IsOwned && !wood.IsEquipped);
    // An owned wheel counts as fully gathered, although no shards were added for it.
    EXPECT_EQ(wood.GatheredShard, wood.MaxShared);
    // Three shards alone make a wheel neither new nor owned.
    EXPECT_TRUE(!tank.IsNew && !tank.IsOwned);
    EXPECT_EQ(tank.GatheredShard, 3);
    EXPECT_EQ(Find(groups.Wheels, WheelItems::Bling).GatheredShard, 0);

    EXPECT_EQ(AllOf(groups.Skins).size(), Engine::EnumValues<SkinItems>().size());
    for (const auto& skin : AllOf(groups.Skins)) EXPECT_TRUE(skin.Icon) << Engine::EnumName(skin.As<SkinItems>());
}

TEST(Wardrobe, DressesTheVanInWhatIsOwned) {
    GameAdapters game;
    game.Start();
    game.User().Cosmetics.AddToOwnedCosmetics(WheelItems::Wood);
    auto& wardrobe = game.Controller<CustomizeController>();

    // The user does not own this skin, so it is refused and nothing is refreshed. The text
    // "Upgrade " further down therefore comes from the wheel alone.
    EXPECT_FALSE(game.Await(wardrobe.EquipSkin(SkinItems::Flames)));
    EXPECT_EQ(game.TakeRefreshed(), "");
    EXPECT_TRUE(game.Await(wardrobe.EquipWheel(WheelItems::Wood)));
    EXPECT_EQ(game.TakeRefreshed(), "Upgrade ");

    const auto model = game.Fetch<UpgradeViewModel>();
    const auto wood = Find(model.CosmeticGroups.Wheels, WheelItems::Wood);
    // Equipping also takes the new mark away, and with it the mark of all wheels.
    EXPECT_TRUE(wood.IsEquipped && !wood.IsNew);
    EXPECT_EQ(model.CurrentCarCosmetics.Wheel, wood.Icon);
    EXPECT_FALSE(model.CosmeticGroups.AnyNewWheel());
}

}  // namespace
}  // namespace Larkspur::InterfaceAdapter
