/*
 * Registers the component types of the presentation layer with the engine's type registry. They
 * come from two sources: the main layout, the screens and the modals bring their own registration
 * functions in the tables of ListScreensAndModals, while other components are added by name. A
 * screen or modal entered in those tables therefore needs no line here; a component outside them
 * needs its Add and the header that defines it.
 */
#include "Presentation/ComponentList.h"

#include "Presentation/Startup.h"
#include "Presentation/UI/Challenge/LeaderboardList.h"
#include "Presentation/UI/Components/BalanceCounter.h"
#include "Presentation/UI/Components/Boards.h"
#include "Presentation/UI/Components/ContainerMover.h"
#include "Presentation/UI/Components/CurveText.h"
#include "Presentation/UI/Components/CustomUILayout.h"
#include "Presentation/UI/Components/InputHandlers.h"
#include "Presentation/UI/Components/InterfaceSounds.h"
#include "Presentation/UI/Components/Rotators.h"
#include "Presentation/UI/Components/Stars.h"
#include "Presentation/UI/Home/HomeScreen.h"
#include "Presentation/UI/MainLayout.h"
#include "Presentation/UI/Map/AchievementModal.h"
#include "Presentation/UI/Map/ScreenshotTaker.h"
#include "Presentation/UI/Map/AchievementGalleryScreen.h"
#include "Presentation/UI/Map/MapPanel.h"
#include "Presentation/UI/Modals/OverlayButton.h"
#include "Presentation/UI/Outside/FilmScreen.h"
#include "Presentation/UI/Preview/TestScreen.h"
#include "Presentation/UI/Rewards/DailyRewardModal.h"
#include "Presentation/UI/Rewards/LadderModal.h"
#include "Presentation/UI/Rewards/LootBoxPanel.h"
#include "Presentation/UI/Rewards/LuckyBrambleModal.h"
#include "Presentation/UI/Rewards/UILostBox.h"
#include "Presentation/UI/Rewards/VipScreen.h"
#include "Presentation/UI/Run/BoosterButton.h"
#include "Presentation/UI/Run/CoinAnimationHelper.h"
#include "Presentation/UI/Run/DeliveryPackage.h"
#include "Presentation/UI/Run/DeliveryPanel.h"
#include "Presentation/UI/Run/DoubleCoinButtonHandler.h"
#include "Presentation/UI/Run/GameplayScreen.h"
#include "Presentation/UI/Screens/SplashScreen.h"
#include "Presentation/UI/Settings/SettingsPanel.h"
#include "Presentation/UI/Shop/OfferPanel.h"
#include "Presentation/UI/Shop/PriceButton.h"
#include "Presentation/UI/Shop/ProductContents.h"
#include "Presentation/UI/Shop/ShopTab.h"
#include "Presentation/UI/Startup.h"
#include "Presentation/UI/Story/UIPuppet.h"
#include "Presentation/UI/Wardrobe/CosmeticPanel.h"
#include "Presentation/UI/Wardrobe/ExclusiveGarageScreen.h"
#include "Presentation/UI/Wardrobe/UIVehicle.h"
#include "Presentation/UI/Wardrobe/UIVehicleLevelUpItem.h"

namespace Larkspur::Presentation {

void RegisterComponentTypes(Engine::ComponentTypes& types) {
    // The tables are held in a local value for the whole function, so the loops below can go
    // through them by reference.
    const auto interface = UI::ListScreensAndModals();
    interface.MainLayout.registerType(types);
    // Each entry carries a registerType that knows its concrete type, so this loop needs neither
    // the class nor its header.
    for (const auto& screen : interface.ScreensDict) screen.registerType(types);
    for (const auto& modal : interface.ModalsDict) modal.registerType(types);
    types.Add<GameDesign::Startup>();
    // Two types share this short name. Without a qualifier it means another Startup than the one
    // from GameDesign above, and both have to be registered.
    types.Add<Startup>();
    // From here on the types are template arguments, so a misspelt or removed class stops the
    // build at its line instead of going unnoticed until a scene needs it.
    types.Add<UI::BoosterButton>();
    types.Add<UI::BoosterHUDButton>();
    types.Add<UI::BoosterShopItem>();
    types.Add<UI::BoosterShopPanel>();
    // The order is only roughly alphabetical, so look for a type by its name, not by its place,
    // before adding it.
    types.Add<UI::BalanceCounter>();
    types.Add<UI::Boards>();
    types.Add<UI::ButtonAudio>();
    types.Add<UI::CoinAnimationHelper>();
    // Not to be confused with MapContainerMover further down: they are separate types, and each
    // has its own line.
    types.Add<UI::ContainerMover>();
    types.Add<UI::CosmeticPanel>();
    types.Add<UI::CosmeticTabButton>();
    types.Add<UI::CurveText>();
    types.Add<UI::CountrySelectionButton>();
    types.Add<UI::CustomUILayout>();
    types.Add<UI::DailyRewardDisplay>();
    types.Add<UI::DeliveryPackage>();
    types.Add<UI::DeliveryPanel>();
    types.Add<UI::DeliveryResultHandler>();
    types.Add<UI::DoubleCoinButtonHandler>();
    types.Add<UI::DoubleRewardDisplay>();
    types.Add<UI::FilmScreen>();
    types.Add<UI::GameplayStarSlot>();
    // The prefix is spelled HUD in some classes and Hud in others. C++ tells them apart, so copy
    // the spelling of the class and ignore case when searching.
    types.Add<UI::HUDAirLessonHint>();
    types.Add<UI::HudBoosters>();
    types.Add<UI::HUDBoosterTutorial>();
    types.Add<UI::HudCountdown>();
    types.Add<UI::HudEffects>();
    types.Add<UI::HudFlag>();
    types.Add<UI::HUDInputPedals>();
    types.Add<UI::HudPanel>();
    types.Add<UI::HudPedal>();
    types.Add<UI::HudRoute>();
    types.Add<UI::HudSpeedometer>();
    types.Add<UI::HUDStarTimer>();
    types.Add<UI::HUDStuntFeedback>();
    types.Add<UI::HUDWalletIndicators>();
    types.Add<UI::HomeCarPartButton>();
    types.Add<UI::HomeFreeBoxButton>();
    types.Add<UI::HomeNextUpgradeCard>();
    types.Add<UI::IntroComicPanel>();
    types.Add<UI::LanguageSelectionButton>();
    types.Add<UI::LadderItemDisplay>();
    types.Add<UI::LeaderboardItem>();
    types.Add<UI::LeaderboardList>();
    types.Add<UI::LootBoxPanel>();
    types.Add<UI::LuckyBrambleItemDisplay>();
    types.Add<UI::MedalDisplay>();
    types.Add<UI::ObjectRotator>();
    // Stands among the names with M, away from GarageItemDisplay, which is found near the cosmetic
    // items.
    types.Add<UI::GalleryItemButton>();
    types.Add<UI::MapContainerMover>();
    types.Add<UI::MapPanel>();
    types.Add<UI::MapPointerHandler>();
    types.Add<UI::NoticeStrip>();
    types.Add<UI::NumericInputHandler>();
    types.Add<UI::OfferPanel>();
    types.Add<UI::OutroPanel>();
    types.Add<UI::OverlayButton>();
    types.Add<UI::PausePanel>();
    types.Add<UI::PriceButton>();
    types.Add<UI::ProductContentsDisplay>();
    types.Add<UI::ReelItem>();
    types.Add<UI::RetryPanel>();
    types.Add<UI::ReviveAdsPanel>();
    types.Add<UI::ReviveCoinPanel>();
    types.Add<UI::SavePowerUpPanel>();
    // One of several reward displays, beside DailyRewardDisplay, DoubleRewardDisplay and
    // SingleRewardDisplay. An Add names a single type, so each of them is listed.
    types.Add<UI::RewardDisplay>();
    types.Add<UI::RewardStack>();
    types.Add<UI::ScreenshotTaker>();
    types.Add<UI::SettingsPanel>();
    types.Add<UI::FreeBoxShopItemDisplay>();
    types.Add<UI::ShopItemDisplay>();
    types.Add<UI::ShopItemValueDisplay>();
    types.Add<UI::ShopTab>();
    types.Add<UI::ShowsBalances>();
    types.Add<UI::SlotMachine>();
    types.Add<UI::SlotReel>();
    types.Add<UI::SoundToggleHandler>();
    types.Add<UI::SingleRewardDisplay>();
    types.Add<UI::SpinnerHandler>();
    types.Add<UI::SplashErrorPanel>();
    // Named here by hand, like FilmScreen and TestScreen, and not left to the loop over
    // ScreensDict.
    types.Add<UI::SplashScreen>();
    types.Add<UI::StarDisplay>();
    types.Add<UI::StarHandler>();
    types.Add<UI::StoryPlayer>();
    types.Add<UI::TestScreen>();
    types.Add<UI::UICosmeticGroup>();
    types.Add<UI::UICosmeticItem>();
    types.Add<UI::GarageItemDisplay>();
    types.Add<UI::UnlockedCarPanel>();
    types.Add<UI::UIChapter>();
    types.Add<UI::UIElementContinuousRotator>();
    types.Add<UI::UIElementRotator>();
    types.Add<UI::UILevelButton>();
    types.Add<UI::UILootBoxItem>();
    // Lost, not loot: UILostBox and UILootBoxItem above differ by little more than a letter, but
    // are different types.
    types.Add<UI::UILostBox>();
    types.Add<UI::UILostBoxButtonDisplay>();
    types.Add<UI::UIPuppet>();
    types.Add<UI::UIVehicle>();
    types.Add<UI::UIVehicleLevelUpItem>();
    types.Add<UI::ViewAudioPlayer>();
    types.Add<UI::VipPanel>();
    types.Add<UI::VipPassPanel>();
}

}  // namespace Larkspur::Presentation
