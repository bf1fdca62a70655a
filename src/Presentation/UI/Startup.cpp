/*
 * Builds the table that ties the classes of the interface to the templates they are shown with.
 * ListScreensAndModals fills one config from top to bottom: the layout around everything, the
 * screen to begin with, the screens, the modals and the overlay that goes with modals. Row takes
 * the class as a template argument and the path as plain text, so the compiler notices a wrong
 * class name but not a wrong path. Nothing is opened or shown here; whoever calls the function
 * gets the finished config and works with it.
 */
#include "Presentation/UI/Startup.h"

#include "Presentation/UI/Challenge/ChallengeModeModal.h"
#include "Presentation/UI/Challenge/EndlessLeaderboardScreen.h"
#include "Presentation/UI/Challenge/EndlessSkinRewardModal.h"
#include "Presentation/UI/Challenge/EndlessTutorialModal.h"
#include "Presentation/UI/Home/HomeScreen.h"
#include "Presentation/UI/MainLayout.h"
#include "Presentation/UI/Map/AchievementGalleryScreen.h"
#include "Presentation/UI/Map/AchievementModal.h"
#include "Presentation/UI/Map/MapScreen.h"
#include "Presentation/UI/Map/ReachedLevelModal.h"
#include "Presentation/UI/Map/TutorialOrderBoardModal.h"
#include "Presentation/UI/Map/UnreadyLostBoxesModal.h"
#include "Presentation/UI/Modals/BaseModal.h"
#include "Presentation/UI/Modals/ForceTutorialModal.h"
#include "Presentation/UI/Modals/LoadingModal.h"
#include "Presentation/UI/Modals/MessageModals.h"
#include "Presentation/UI/Outside/AdvertLoadingModal.h"
#include "Presentation/UI/Outside/LoveBrambleModals.h"
#include "Presentation/UI/Outside/RatingModal.h"
#include "Presentation/UI/Outside/UpdateModals.h"
#include "Presentation/UI/Rewards/DailyRewardModal.h"
#include "Presentation/UI/Rewards/LadderModal.h"
#include "Presentation/UI/Rewards/LootBoxModal.h"
#include "Presentation/UI/Rewards/LuckyBrambleModal.h"
#include "Presentation/UI/Rewards/RewardResultModal.h"
#include "Presentation/UI/Rewards/VipScreen.h"
#include "Presentation/UI/Run/BoosterSelectionModal.h"
#include "Presentation/UI/Run/DeliveryScreen.h"
#include "Presentation/UI/Run/ExitGamePlayModal.h"
#include "Presentation/UI/Run/GameplayScreen.h"
#include "Presentation/UI/Run/TutorialBoostersModal.h"
#include "Presentation/UI/Run/TutorialStoryModal.h"
#include "Presentation/UI/Settings/SettingsScreen.h"
#include "Presentation/UI/Shop/AdsRemovalModal.h"
#include "Presentation/UI/Shop/BoostersPurchaseModal.h"
#include "Presentation/UI/Shop/FreeCarUpgradeModal.h"
#include "Presentation/UI/Shop/GemConversionModal.h"
#include "Presentation/UI/Shop/LoadingPurchaseModal.h"
#include "Presentation/UI/Shop/NonConsumablePurchaseModal.h"
#include "Presentation/UI/Shop/NotEnoughResourceModal.h"
#include "Presentation/UI/Shop/OffersModal.h"
#include "Presentation/UI/Shop/ResourcePurchaseModals.h"
#include "Presentation/UI/Shop/ShopScreen.h"
#include "Presentation/UI/Wardrobe/ExclusiveGarageScreen.h"
#include "Presentation/UI/Wardrobe/LevelupModal.h"
#include "Presentation/UI/Wardrobe/ShardTipModal.h"
#include "Presentation/UI/Wardrobe/UpgradeScreen.h"

namespace Larkspur::Presentation::UI {

using Common::Row;

// Keeps no config between calls: each call fills a new one and hands it over by value, so a caller
// may change its own without touching another's. None of the fields is worked out from another, so
// the blocks below depend on each other only where a comment says so.
Common::MvvmRepo::Config ListScreensAndModals() {
    Common::MvvmRepo::Config config;
    // The layout is a single row in a field of its own and does not stand in ScreensDict, although
    // its path begins with "screens/" like those of the screens.
    config.MainLayout = Row<MainLayout>("screens/main-layout");
    // Only the type is given here, without a path. The path for HomeScreen stands in its row in
    // ScreensDict, so that row has to stay as long as this is the default, and another default
    // needs a row there too.
    config.DefaultScreenType = typeid(HomeScreen);
    // A path does not follow from the class name: UpgradeScreen goes with "screens/customize".
    // Renaming a class therefore leaves its path as it is, and a template that moves needs its new
    // path written here by hand. A new row also needs the header of its class among the includes.
    config.ScreensDict = {
        Row<HomeScreen>("screens/home"),
        Row<SettingsScreen>("screens/settings"),
        Row<ShopScreen>("screens/shop"),
        Row<VipScreen>("screens/vip"),
        Row<UpgradeScreen>("screens/customize"),
        Row<GameplayScreen>("screens/gameplay"),
        Row<DeliveryScreen>("screens/delivery"),
        Row<EndlessLeaderboardScreen>("screens/endless-leaderboard"),
        Row<ExclusiveGarageScreen>("screens/exclusive-garage"),
        Row<MapScreen>("screens/map"),
        Row<AchievementGalleryScreen>("screens/achievement-gallery"),
    };
    // Here too the paths are free: GenericSmallModal goes with "dialogs/small", MessageModal with
    // "dialogs/plain-message". Variants of a dialog are classes of their own with a row each, as
    // the three love-bramble ones show, and no class or path stands in the list twice.
    config.ModalsDict = {
        Row<ForceTutorialModal>("dialogs/force-tutorial"),
        Row<LoveBrambleModal>("dialogs/love-bramble"),
        Row<LoveBrambleYesModal>("dialogs/love-bramble-yes"),
        Row<LoveBrambleNoModal>("dialogs/love-bramble-no"),
        Row<RatingModal>("dialogs/rating"),
        Row<GenericSmallModal>("dialogs/small"),
        Row<GenericLargeModal>("dialogs/large"),
        Row<GenericLargeOverlayModal>("dialogs/generic-large-overlay"),
        Row<GenericErrorModal>("dialogs/error"),
        Row<ResourcePurchaseConfirmationModal>("dialogs/resource-purchase-confirmation"),
        Row<ResourcePurchasedModal>("dialogs/resource-purchased"),
        Row<TutorialOrderBoardModal>("dialogs/tutorial-order-board"),
        Row<TutorialStoryModal>("dialogs/tutorial-story"),
        Row<TutorialBoostersModal>("dialogs/tutorial-boosters"),
        Row<AppUpdateModal>("dialogs/app-update"),
        Row<SoftUpdateModal>("dialogs/soft-update"),
        Row<ForceUpdateModal>("dialogs/force-update"),
        Row<NotEnoughResourceModal>("dialogs/not-enough-resource"),
        Row<NonConsumablePurchaseModal>("dialogs/non-consumable-purchase"),
        Row<LoadingPurchaseModal>("dialogs/loading-purchase"),
        Row<BoosterSelectionModal>("dialogs/booster-selection"),
        Row<BoostersPurchaseModal>("dialogs/boosters-purchase"),
        Row<UnreadyLostBoxesModal>("dialogs/unready-lost-boxes"),
        Row<ReachedLevelModal>("dialogs/reached-level"),
        Row<AdsRemovalModal>("dialogs/ads-removal"),
        Row<AdvertLoadingModal>("dialogs/advert-loading"),
        Row<GemConversionModal>("dialogs/gem-conversion"),
        Row<DailyRewardModal>("dialogs/daily-reward"),
        Row<OffersModal>("dialogs/offers"),
        Row<EndlessTutorialModal>("dialogs/endless-tutorial"),
        Row<SmallTitleModal>("dialogs/small-title"),
        Row<LoadingModal>("dialogs/loading"),
        Row<EndlessSkinRewardModal>("dialogs/endless-skin-reward"),
        Row<LuckyBrambleModal>("dialogs/lucky-bramble"),
        Row<RewardResultModal>("dialogs/reward-result"),
        Row<ShardTipModal>("dialogs/shard-tip"),
        Row<LootBoxModal>("dialogs/loot-box"),
        Row<LadderModal>("dialogs/ladder"),
        Row<AchievementModal>("dialogs/achievement"),
        Row<FreeCarUpgradeModal>("dialogs/free-car-upgrade"),
        Row<ChallengeModeModal>("dialogs/challenge-mode"),
        Row<ExitGamePlayModal>("dialogs/exit-game-play"),
        Row<LevelupModal>("dialogs/levelup"),
        Row<MessageModal>("dialogs/plain-message"),
        Row<PositiveLargeModal>("dialogs/positive-large"),
    };
    // This class comes from Common and not from the game's own interface, so what is chosen here
    // is just the template it uses. It is no entry of ModalsDict, and its path lies under
    // "screens/".
    config.ModalOverlay = Row<Common::ModalOverlay>("screens/modal-overlay");
    config.InitialModalSortingOrder = 4;
    return config;
}

}  // namespace Larkspur::Presentation::UI
