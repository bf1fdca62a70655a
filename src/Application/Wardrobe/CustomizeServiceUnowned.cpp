// What the player does not own yet.
#include "Application/Wardrobe/CustomizeService.h"
#include "Shared/NotYet.h"

namespace Larkspur::Application {

using namespace Engine;
using Shared::NotYet;
using Shared::Rarity;

template <class TItem>
Task<std::vector<TItem>> CustomizeService::GetUnownedByRarity(Rarity) { return NotYet(); }
template <class TItem>
Task<TItem> CustomizeService::FindRandomUnowned(std::optional<Rarity>) { return NotYet(); }
Task<std::string> CustomizeService::FindRandomUnownedIdByRarity(Rarity) { return NotYet(); }

// Each use instantiates both member templates for one item type. The list below has the four kinds
// that CustomizeService works with; a further kind needs a line of its own there, before the macro
// is undefined.
#define FOR_EACH_KIND(TItem)                                                                   \
    template Task<std::vector<TItem>> CustomizeService::GetUnownedByRarity<TItem>(Rarity);     \
    template Task<TItem> CustomizeService::FindRandomUnowned<TItem>(std::optional<Rarity>);
FOR_EACH_KIND(Shared::SkinItems)
FOR_EACH_KIND(Shared::TopperItems)
FOR_EACH_KIND(Shared::TrailItems)
FOR_EACH_KIND(Shared::WheelItems)
#undef FOR_EACH_KIND

}  // namespace Larkspur::Application
