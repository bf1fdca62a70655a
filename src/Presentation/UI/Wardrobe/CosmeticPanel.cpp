/*
 * Runs the wardrobe panel: tabs choose a kind of cosmetic, groups show its items by rarity, and a
 * click on an item equips it. Drawing rests on two fields, the snapshot _cosmetics and the open
 * tab _cosmeticType, and each method that changes one of them calls UpdateUI afterwards. Equip
 * hands the item to the controller and leaves the snapshot alone, so the snapshot shows the change
 * only after another UpdatePanel. The last methods find an item for the tutorial and scroll to it.
 */
#include "Presentation/UI/Wardrobe/CosmeticPanel.h"

#include "Common/GameAudio/AudioPlayer.h"
#include "Core/Infrastructures/AnalyticsConstants.h"
#include "Engine/Basics/Busy.h"
#include "Engine/Graphics/ArtPages.h"
#include "Engine/Math/Random.h"
#include "InterfaceAdapter/Outside/AnalyticsController.h"
#include "InterfaceAdapter/Wardrobe/CustomizeController.h"
#include "Presentation/UI/Components/ScrollToItem.h"
#include "Presentation/UI/Wardrobe/ShardTipModal.h"

namespace Larkspur::Presentation::UI {

using namespace Engine;
using namespace InterfaceAdapter;
using Common::AudioPlayer;
using Common::HeroSoundType;
using Common::UISoundType;
using Shared::CosmeticType;
namespace WardrobeEvents = Core::AnalyticsConstants::CustomizationScreen;

namespace {

/// What sets a kind apart.
struct Kind {
    CosmeticType type;
    UISoundType sound;
    // Pointers to functions, called only when an event is sent, so the table itself can be
    // constexpr.
    Core::AnalyticsConstants::EventPath (*press)(), (*show)();
    int defaultItem;
};
// The order counts: TryGetTutorialCosmetic goes through the kinds from top to bottom.
constexpr Kind kinds[] = {
    {CosmeticType::Toppers, UISoundType::EquipTopper, WardrobeEvents::ToppersTabPress, WardrobeEvents::ToppersTabShow, static_cast<int>(Shared::TopperItems::DefaultTopper)},
    {CosmeticType::Skins, UISoundType::EquipSkin, WardrobeEvents::PaintsTabPress, WardrobeEvents::PaintsTabShow, static_cast<int>(Shared::SkinItems::DefaultSkin)},
    {CosmeticType::Wheels, UISoundType::EquipWheel, WardrobeEvents::WheelsTabPress, WardrobeEvents::WheelsTabShow, static_cast<int>(Shared::WheelItems::DefaultWheel)},
    {CosmeticType::Trails, UISoundType::EquipTrail, WardrobeEvents::TrailsTabPress, WardrobeEvents::TrailsTabShow, static_cast<int>(Shared::TrailItems::DefaultTrail)},
};
// The type has to be in the table, because the result of the search is dereferenced at once.
// CosmeticType::None has no row.
const Kind& KindOf(CosmeticType type) { return *std::ranges::find(kinds, type, &Kind::type); }

}  // namespace

void CosmeticPanel::OnInitialize() {
    for (const auto& tab : tabButtons) tab->onClick.Subscribe(*this, &CosmeticPanel::SelectTab);
    for (const auto& group : groups) group->onItemClick.Subscribe(*this, &CosmeticPanel::Equip);
    shardTipButton->onClick.Subscribe(*this, [] {
        GetController<AnalyticsController>()->NewDesignEvent(WardrobeEvents::HelpButtonPress());
        ShowModal<ShardTipModal>(ShardTipModalConfig());
    });
}

const std::vector<CosmeticsGroupView>& CosmeticPanel::GroupsOf(CosmeticType cosmeticType) const {
    switch (cosmeticType) {
        case CosmeticType::Wheels: return _cosmetics.Wheels;
        case CosmeticType::Toppers: return _cosmetics.Toppers;
        case CosmeticType::Trails: return _cosmetics.Trails;
        // Takes Skins and any value without a case of its own.
        default: return _cosmetics.Skins;
    }
}

// Replaces the whole snapshot but keeps the open tab and does not set the scroll position.
void CosmeticPanel::UpdatePanel(ViewCosmeticGroups cosmetics) {
    _cosmetics = std::move(cosmetics);
    UpdateUI();
}

// Opens the Skins tab quietly: unlike SelectTab, it sends no analytics and does not raise
// onCosmeticTypeChanged.
void CosmeticPanel::ResetTabs() {
    _cosmeticType = CosmeticType::Skins;
    UpdateUI();
    scrollView->SetNormalizedPosition({0, 1});
}

void CosmeticPanel::SelectTab(CosmeticType cosmeticType) {
    // A press on the tab that is already open ends here, so it neither counts in the analytics nor
    // moves the list.
    if (cosmeticType == _cosmeticType) return;
    _cosmeticType = cosmeticType;
    auto& analytics = *GetController<AnalyticsController>();
    analytics.NewDesignEvent(KindOf(cosmeticType).press());
    analytics.NewDesignEvent(KindOf(cosmeticType).show());
    // Raised after the new type is stored but before UpdateUI, so at this point the groups have
    // not yet been given the new kind.
    onCosmeticTypeChanged.Raise(cosmeticType);
    UpdateUI();
    scrollView->SetNormalizedPosition({0, 1});
}

void CosmeticPanel::UpdateUI() {
    for (const auto& tab : tabButtons) {
        tab->SetSelected(tab->CosmeticType == _cosmeticType);
        // Each tab is judged by its own kind, so a new wheel is marked even while the skins are
        // open.
        tab->notifyObject->SetActive(std::ranges::any_of(GroupsOf(tab->CosmeticType), &CosmeticsGroupView::AnyNewItem));
    }
    const auto& views = GroupsOf(_cosmeticType);
    if (views.empty()) return;  // nothing has been fetched yet
    // The snapshot needs a view for the rarity of each group on the panel, because the result of
    // the search is dereferenced at once.
    for (const auto& group : groups) group->UpdateUI(*std::ranges::find(views, group->Rarity, &CosmeticsGroupView::Rarity), _cosmeticType);
    RevealIcons().Forget();
}

/// The small pictures lie on many pages of art. Read all at once, they would hold up the game: each appears when its page is there.
Task<> CosmeticPanel::RevealIcons() {
    // Each run takes a new number and compares it after each wait for an icon's page. If run 4 is
    // waiting when UpdateUI starts run 5, run 4 finds 5 in _reveal and stops, so it cannot show
    // icons that the newer run has hidden.
    const int reveal = ++_reveal;
    std::vector<Ref<Image>> icons;
    for (const auto& group : groups) {
        for (const auto& item : group->Items()) icons.push_back(item->iconImage);
    }
    // A loop of its own, ahead of the waits: hidden one by one in the next loop, later icons would
    // stay visible until their turn.
    for (const auto& icon : icons) icon->SetEnabled(false);
    for (const auto& icon : icons) {
        if (icon->sprite) co_await ArtPage::LoadAhead({icon->sprite->texture.get()});
        if (reveal != _reveal) co_return;
        // The Ref is tested again because the image may have gone during the wait.
        if (icon) icon->SetEnabled(true);
    }
    co_await ArtPage::LoadAhead(Image::TexturesOf(Object()));  // the next kind may show more than this one, such as shards
}

// ---- dressing

void CosmeticPanel::Equip(CosmeticType cosmeticType, int item) {
    auto& wardrobe = *GetController<CustomizeController>();
    switch (cosmeticType) {
        case CosmeticType::Wheels: wardrobe.EquipWheel(static_cast<Shared::WheelItems>(item)).Forget(); break;
        case CosmeticType::Toppers: wardrobe.EquipTopper(static_cast<Shared::TopperItems>(item)).Forget(); break;
        case CosmeticType::Trails: wardrobe.EquipTrail(static_cast<Shared::TrailItems>(item)).Forget(); break;
        default: wardrobe.EquipSkin(static_cast<Shared::SkinItems>(item)).Forget();
    }
    // The equip tasks above are not awaited, so a listener may hear of this before the change is
    // complete.
    onEquipAnyItem.Raise();
    AudioPlayer::Instance().PlayUISoundEffect(KindOf(cosmeticType).sound);
    if (!_isHeroSpeaking) Comment().Forget();
}

/// He finishes what he says before he says something else.
Task<> CosmeticPanel::Comment() {
    constexpr HeroSoundType comments[] = {HeroSoundType::MasterBrambleEquipCosmeticPerfect, HeroSoundType::MasterBrambleEquipCosmeticThanks,
                                          HeroSoundType::MasterBrambleEquipCosmeticVeryNice};
    constexpr double secondsOfSpeech = 1.2;
    // Marks him as speaking until the delay is over. An item equipped half a second into the 1.2
    // seconds still goes to the controller and plays its sound, but gets no comment.
    const Busy speaking(_isHeroSpeaking);
    // The 3 has to follow the length of comments.
    AudioPlayer::Instance().PlayHeroSoundEffect(comments[Randomness().Integer(3)]);
    co_await Delay(secondsOfSpeech, Clock::Unscaled);
}

// ---- the lesson

std::optional<CosmeticPanel::TutorialCosmetic> CosmeticPanel::TryGetTutorialCosmetic() const {
    std::optional<TutorialCosmetic> first;
    for (const auto& kind : kinds) {
        for (const auto& group : GroupsOf(kind.type)) {
            for (const auto& view : group.Items) {
                // Only an item that is owned, not worn and not the default of its kind will do.
                if (!view.IsOwned || view.IsEquipped || view.Item == kind.defaultItem) continue;
                // A new item ends the search at once, while an older one is only remembered. With
                // an old topper and a new trail to choose from, the trail wins although toppers
                // come first in the table.
                if (view.IsNew) return TutorialCosmetic{kind.type, view.Item};
                if (!first) first = {kind.type, view.Item};
            }
        }
    }
    return first;
}

// Compares item numbers and not kinds, and sees only the tiles that the groups hold now. The tab
// of the item's kind should therefore be open before the call.
UICosmeticItem* CosmeticPanel::FindItem(int item) const {
    for (const auto& group : groups) {
        const auto found = std::ranges::find(group->Items(), item, [](const auto& tile) { return tile->Item(); });
        if (found != group->Items().end()) return found->Get();
    }
    return nullptr;
}

// The target is taken by value, so the coroutine keeps its own Ref while it is suspended.
Task<> CosmeticPanel::ScrollTo(Ref<UICosmeticItem> target, float seconds) {
    co_await ScrollToItem(*scrollView, Rectangle::Of(target->Object()), {.seconds = seconds, .ease = Ease::SineInOut, .clock = Clock::Unscaled});
}

}  // namespace Larkspur::Presentation::UI
