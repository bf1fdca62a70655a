/*
 * Works out which cosmetics the player can still get and draws from them at random. List leaves
 * out what he owns and what is in _taken; the constructor fills _taken from the boxes that wait,
 * and each successful draw adds to it, so the same object does not draw an item twice.
 */
#include "Application/Rewards/CosmeticGifts.h"
#include "Engine/Math/Random.h"

namespace Larkspur::Application {

using namespace Core;
using namespace Engine;
using Shared::CosmeticType;
using Shared::Rarity;

namespace {

// The list must not be empty. Both draws return early when there are no kinds, and List never puts
// in an empty kind.
template <class T>
const T& DrawFrom(const std::vector<T>& list) { return list[static_cast<std::size_t>(Randomness().Integer(static_cast<int>(list.size())))]; }

}  // namespace

MissingCosmetics::MissingCosmetics(ICosmeticConfig& catalogue, UserData& user) : _catalogue(catalogue), _user(user) {
    const auto take = [this](const auto& items) { _taken.insert(_taken.end(), items.begin(), items.end()); };
    // Only whole cosmetics count as taken. One that merely has shards in a waiting box can still
    // be drawn.
    for (const auto& box : user.Resources.ReadyToClaimLootBoxes) {
        take(box.SkinRewards);
        take(box.TopperRewards);
        take(box.TrailRewards);
        take(box.WheelRewards);
    }
}

std::vector<std::vector<CosmeticItem>> MissingCosmetics::List(const std::vector<Rarity>& rarities, std::optional<CosmeticType> kind) const {
    std::vector<std::vector<CosmeticItem>> kinds;
    const auto add = [&]<class TItem>(TItem) {
        if (kind && *kind != Shared::KindOf(TItem())) return;
        const auto& owned = _user.Cosmetics.GetOwnedCosmetics<TItem>();
        std::vector<CosmeticItem> missing;
        for (const auto& set : _catalogue.SetsOf<TItem>()) {
            if (std::ranges::find(rarities, set.Rarity) == rarities.end()) continue;
            for (const auto& cosmetic : set.Elements) {
                const bool isOwned = std::ranges::find(owned, cosmetic.Item) != owned.end();
                if (!isOwned && std::ranges::find(_taken, CosmeticItem(cosmetic.Item)) == _taken.end()) missing.push_back(cosmetic.Item);
            }
        }
        // A kind with nothing missing is dropped, or a draw could land on an empty list.
        if (!missing.empty()) kinds.push_back(std::move(missing));
    };
    add(Shared::SkinItems());
    add(Shared::TopperItems());
    add(Shared::TrailItems());
    add(Shared::WheelItems());
    return kinds;
}

std::optional<CosmeticItem> MissingCosmetics::Draw(const std::vector<Rarity>& rarities, std::optional<CosmeticType> kind) {
    const auto kinds = List(rarities, kind);
    if (kinds.empty()) return {};
    // Picks a kind first, then an item in it. With 1 skin and 9 trails missing, the first choice
    // is between two kinds, not ten items.
    return _taken.emplace_back(DrawFrom(DrawFrom(kinds)));
}

std::optional<CosmeticItem> MissingCosmetics::DrawNearest(Rarity rarity) {
    const auto kinds = List({rarity}, {});
    if (kinds.empty()) return {};
    const auto shards = [this](const CosmeticItem& cosmetic) {
        return std::visit([this](auto item) { return _user.Shards.GetCosmeticShardsAmount(item); }, cosmetic);
    };
    // The most shards count only within the kind that was picked. On a tie, also when all have
    // none, max_element takes the first in catalogue order.
    return _taken.emplace_back(*std::ranges::max_element(DrawFrom(kinds), {}, shards));
}

}  // namespace Larkspur::Application
