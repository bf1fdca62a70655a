#pragma once
// What the things of the game look like: pictures, colours and names, by the identifier of the thing. Views ask at the moment they draw:
//
//   image->sprite = Style<CurrencyStyle>().GetIcon(Core::UserSoftCurrencies::Gem);
//
// The entries are authored, a file in assets/styles for each style. The first one with a key counts. That there is one for everything
// that the game can bring, StyleRules.h checks.
#include <algorithm>
#include <stdexcept>

#include "Engine/Assets/Files.h"
#include "Engine/Data/Reading.h"

namespace Larkspur::Presentation::UI {

/// Read from the style's File at first use.
template <class TStyle>
const TStyle& Style() {
    static const auto style = [] {
        const auto file = std::string("styles/") + TStyle::File + ".json";
        return Engine::ReadAuthored<TStyle>(Engine::ReadAuthoredFile(file), "assets/" + file);
    }();
    return style;
}

template <class TItem, class TKey>
const TItem* FindEntry(const std::vector<TItem>& items, TKey TItem::*keyOf, const TKey& key) {
    const auto found = std::ranges::find(items, key, keyOf);
    return found == items.end() ? nullptr : &*found;
}

/// Throws std::out_of_range without an entry.
template <class TItem, class TKey>
const TItem& GetEntry(const std::vector<TItem>& items, TKey TItem::*keyOf, const TKey& key) {
    if (const auto* found = FindEntry(items, keyOf, key)) return *found;
    throw std::out_of_range(Engine::Format("there is no {0} for {1}", TItem::RecordName(), key));
}

}  // namespace Larkspur::Presentation::UI
