/*
 * Checks how cosmetics are owned, marked as new, equipped, looked up by id and drawn at random.
 * The tests go through CustomizeService and compare its answers with the game's design data and
 * with the live user data, which they also change directly to set up a collection. The number of
 * file writes serves as a measure of whether a call really changed something. Changes to the
 * design data are made before Start(), changes to the user after it.
 */
#include "Application/Wardrobe/CustomizeService.h"

#include <set>

#include "Application/Shop/UserService.h"
#include "tests/Application/GameServices.h"

namespace Larkspur::Application {
namespace {

using namespace Core;
using namespace Engine;
using namespace Shared;

/// Makes everything of a kind the player's, but these.
template <class TItem>
void OwnAllBut(UserData& user, std::set<TItem> missing) {
    // A reference into the user data, so clearing and filling it changes the collection itself.
    auto& owned = user.Cosmetics.GetOwnedCosmetics<TItem>();
    owned.clear();
    for (const auto item : EnumValues<TItem>()) {
        if (!missing.contains(item)) owned.push_back(item);
    }
}

TEST(CustomizeService, WearsWhatIsOwned) {
    GameServices game;
    game.Start();
    auto& wardrobe = game.Get<CustomizeService>();
    // Gives the writes since the last call: with last at 3 and the counter at 5 it returns 2 and
    // remembers 5. It has to be mutable because last lives in the lambda.
    auto writes = [&, last = game.files.writes]() mutable { return game.files.writes - std::exchange(last, game.files.writes); };

    EXPECT_FALSE(game.Await(wardrobe.EquipCosmetic(WheelItems::Wood)));
    // A refused change must not touch the save.
    EXPECT_EQ(writes(), 0);
    game.Await(wardrobe.AddToOwnedCosmetics(WheelItems::Wood));
    game.Await(wardrobe.AddToOwnedCosmetics(WheelItems::Wood));  // once is enough
    EXPECT_EQ(writes(), 1);
    EXPECT_TRUE(game.Await(wardrobe.GetCosmeticDto()).AnyNewCosmetics);

    EXPECT_TRUE(game.Await(wardrobe.EquipCosmetic(WheelItems::Wood)));
    EXPECT_TRUE(game.Await(wardrobe.EquipCosmetic(WheelItems::Wood)));
    // Equipping writes once and the repetition not at all. The same write also takes away the mark
    // of being new, as the next lines show.
    EXPECT_EQ(writes(), 1);
    const auto dto = game.Await(wardrobe.GetCosmeticDto());
    EXPECT_FALSE(dto.AnyNewCosmetics);
    EXPECT_EQ(dto.CurrentCosmeticData.Wheel, dto.WheelIcons.at(WheelItems::Wood));
    // The same object, not a copy: the dto refers to the live cosmetics of the user.
    EXPECT_EQ(dto.UserCosmetics.get(), &game.User().Cosmetics);
}

TEST(CustomizeService, KnowsTheWholeCatalogue) {
    GameServices game;
    std::erase_if(game.design.cosmeticConfig.Skins, [](const auto& set) { return set.Rarity == Rarity::Rare; });
    game.Start();
    const auto dto = game.Await(game.Get<CustomizeService>().GetCosmeticDto());
    // A rarity without any set keeps its entry with an empty list, so that at() does not throw for
    // it.
    EXPECT_EQ(dto.SkinsByRarity.size(), EnumValues<Rarity>().size());
    EXPECT_TRUE(dto.SkinsByRarity.at(Rarity::Rare).empty());
    EXPECT_FALSE(dto.SkinsByRarity.at(Rarity::Epic).empty());
    EXPECT_EQ(dto.SkinIcons.size(), EnumValues<SkinItems>().size());

    const auto& wardrobe = game.Get<CustomizeService>();
    EXPECT_EQ(wardrobe.TryGetItemById<WheelItems>(CosmeticId(WheelItems::Wood)), WheelItems::Wood);
    // An id carries its kind, so a wheel's id finds nothing among the trails.
    EXPECT_FALSE(wardrobe.TryGetItemById<TrailItems>(CosmeticId(WheelItems::Wood)));
    EXPECT_EQ(wardrobe.GetCosmeticTypeFromId(CosmeticId(WheelItems::Wood)), CosmeticType::Wheels);
    for (const auto* nothing : {"", "12", "Hats_3"}) EXPECT_EQ(wardrobe.GetCosmeticTypeFromId(nothing), CosmeticType::None) << nothing;
}

TEST(CustomizeService, DrawsOnlyWhatIsMissing) {
    GameServices game;
    game.Start();
    auto& wardrobe = game.Get<CustomizeService>();
    auto& user = game.User();
    const auto rarity = game.design.cosmeticConfig.GetRarity(WheelItems::Wood);
    OwnAllBut<SkinItems>(user, {});
    OwnAllBut<TopperItems>(user, {});
    OwnAllBut<TrailItems>(user, {});
    // Wood is now the one thing missing in all four kinds, which makes the random draws below
    // predictable.
    OwnAllBut<WheelItems>(user, {WheelItems::Wood});
    EXPECT_EQ(game.Await(wardrobe.FindRandomUnowned<WheelItems>()), WheelItems::Wood);
    EXPECT_EQ(game.Await(wardrobe.FindRandomUnowned<TopperItems>()), std::nullopt);
    EXPECT_EQ(game.Await(wardrobe.FindRandomUnownedIdByRarity(rarity)), CosmeticId(WheelItems::Wood));

    // Each kind is as likely as the others, however much of it is missing.
    user.Cosmetics.OwnedSkins.clear();
    int wheels = 0;
    constexpr int draws = 400;
    for (int draw = 0; draw < draws; ++draw) {
        // Wheels and skins are the two kinds with something missing, so a fair draw picks the
        // wheel half the time although several skins may compete with it.
        wheels += game.Await(wardrobe.FindRandomUnownedIdByRarity(rarity)) == CosmeticId(WheelItems::Wood);
    }
    // 200 are expected. The standard deviation is sqrt(400 * 0.5 * 0.5) = 10, so a margin of 60 is
    // six deviations and chance will hardly ever break the test.
    EXPECT_NEAR(wheels, draws / 2, 60);

    OwnAllBut<SkinItems>(user, {});
    OwnAllBut<WheelItems>(user, {});
    // With nothing left to find, the draw still gives an id: the first of the epic skins, whatever
    // rarity was asked for and although the player owns it.
    EXPECT_EQ(game.Await(wardrobe.FindRandomUnownedIdByRarity(rarity)), game.design.cosmeticConfig.FindSet<SkinItems>(Rarity::Epic)->Elements.front().Id());
}

/// Saves of other versions of the game may hold things that this one lacks.
TEST(CustomizeService, DressesTheVanInSpiteOfUnknownThings) {
    GameServices game;
    game.Start();
    auto& cosmetics = game.User().Cosmetics;
    // 9999 stands for a topper without an enumerator. It is put into the owned, the new and the
    // equipped ones, as each is treated in its own way.
    cosmetics.OwnedToppers = {static_cast<TopperItems>(9999)};
    cosmetics.NewToppers = cosmetics.OwnedToppers;
    cosmetics.EquippedTopper = static_cast<TopperItems>(9999);
    Persistence::UserRepository::EnsureUserDataIntegrity(game.User());  // as after every reading

    auto dto = game.Await(game.Get<CustomizeService>().GetCosmeticDto());
    EXPECT_EQ(dto.CurrentCosmeticData.Topper, dto.TopperIcons.at(TopperItems::DefaultTopper));
    // An unknown thing is still in the list of new ones but must not light the mark, since the
    // player could never look at it.
    EXPECT_FALSE(dto.AnyNewCosmetics);
    EXPECT_EQ(game.Await(game.Get<UserService>().FetchUserData())->Cosmetics.EquippedTopper, TopperItems::DefaultTopper);
    // The unknown topper is kept in the save and the default one is added behind it; nothing is
    // thrown away.
    EXPECT_EQ(cosmetics.OwnedToppers, (std::vector{static_cast<TopperItems>(9999), TopperItems::DefaultTopper}));
}

}  // namespace
}  // namespace Larkspur::Application
