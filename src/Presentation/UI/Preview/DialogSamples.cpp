/*
 * Builds a list of dialogs that can be opened with made-up data, each entry holding a name, the
 * modal's type and a function that shows it. Building the list opens nothing: the config is made
 * and filled when an entry's function is called, and Open then hands it to the modal kept by
 * MvvmRepo. Sample is the general form, Message and Plain rest on it, and Waiting adds a timer
 * that hides the dialog again. Most buttons just write to the log. Some fills read the game design
 * config, which must therefore be available when such a sample is opened.
 */
#include "Presentation/UI/Preview/DialogSamples.h"

#include "Common/MVVMBase/MvvmRepo.h"
#include "Engine/Animation/Animate.h"
#include "Engine/Basics/Log.h"
#include "Presentation/UI/Challenge/ChallengeModeModal.h"
#include "Presentation/UI/Challenge/EndlessSkinRewardModal.h"
#include "Presentation/UI/Challenge/EndlessTutorialModal.h"
#include "Presentation/UI/Map/AchievementModal.h"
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
#include "Presentation/UI/Run/BoosterSelectionModal.h"
#include "Presentation/UI/Run/ExitGamePlayModal.h"
#include "Presentation/UI/Run/TutorialBoostersModal.h"
#include "Presentation/UI/Run/TutorialStoryModal.h"
#include "Presentation/UI/Shop/AdsRemovalModal.h"
#include "Presentation/UI/Shop/BoostersPurchaseModal.h"
#include "Presentation/UI/Shop/FreeCarUpgradeModal.h"
#include "Presentation/UI/Shop/GemConversionModal.h"
#include "Presentation/UI/Shop/LoadingPurchaseModal.h"
#include "Presentation/UI/Shop/NonConsumablePurchaseModal.h"
#include "Presentation/UI/Shop/NotEnoughResourceModal.h"
#include "Presentation/UI/Shop/OffersModal.h"
#include "Presentation/UI/Shop/ResourcePurchaseModals.h"
#include "Presentation/UI/Wardrobe/LevelupModal.h"
#include "Presentation/UI/Wardrobe/ShardTipModal.h"

namespace Larkspur::Presentation::UI {
namespace {

using Common::MvvmRepo;
using Core::ShopItems;
using Engine::Finished;

// Has no body because it is named just inside decltype. Passing a modal pointer lets the compiler
// find the Modal base and deduce its config type, so that ForceUpdateModal yields
// OneButtonWithAppVersionModalConfig without each sample having to name it.
template <class TConfig>
TConfig ConfigOf(const Common::Modal<TConfig>*);

/// What a sample's buttons do: they say in the log that they were pressed.
class Reporter {
public:
    explicit Reporter(std::string modal) : _modal(std::move(modal)) {}
    std::function<void()> operator()(const char* action) const {
        // The name is copied into the closure, which may outlive the Reporter that made it. The
        // action is kept as a bare pointer, so pass string literals. A modal called X with the
        // action "closed" logs "[X] closed".
        return [modal = _modal, action] { Engine::LogInformation("[{0}] {1}", modal, action); };
    }

private:
    std::string _modal;
};

// Shows one modal and returns the handle of this opening, which Waiting needs in order to learn
// whether it has ended. The fill gets the config by reference and a Reporter that already carries
// the modal's name.
template <class TModal, class TFill>
Common::ModalOpening Open(TFill fill) {
    // A new config for every opening, so nothing that an earlier showing was given or changed
    // carries over.
    decltype(ConfigOf(static_cast<TModal*>(nullptr))) config;
    const Reporter report(Engine::ShortTypeName(typeid(TModal)));
    // Set before the fill runs, so that every sample reports its closing and a fill can still put
    // its own handler in its place.
    config.OnClose = report("closed");
    fill(config, report);
    return MvvmRepo::GetModal<TModal>()->InternalShow(std::move(config));
}

// The suffix in what keeps several samples of one modal apart, as with ", one button" and ", two
// buttons" for GenericErrorModal. The fill is captured by value, because the returned entry is
// called long after this function has returned.
template <class TModal, class TFill>
DialogSample Sample(const char* what, TFill fill) {
    return {Engine::ShortTypeName(typeid(TModal)) + what, typeid(TModal), [fill] { return Open<TModal>(fill); }};
}

/// One that only says something, and perhaps asks.
template <class TModal>
DialogSample Message(const char* what, const char* title, const char* message, std::vector<ButtonConfig> buttons = {}) {
    // Everything is captured by copy, but title and message are pointers, so they too must be
    // literals. The config is auto because its type differs from modal to modal, and that is also
    // what allows the field checks below.
    return Sample<TModal>(what, [=](auto& config, const Reporter& report) {
        config.Title = title;
        config.Message = message;
        // Decided at compile time for each config type: one without the field skips the branch,
        // where a plain assignment would not compile. A modal with both custom buttons and confirm
        // or cancel handlers gets all of them wired.
        if constexpr (requires { config.CustomButtons; }) {
            config.CustomButtons = buttons;
            // The handlers go into the config's own copy of the buttons, so the captured list
            // stays as it was and the sample can be opened again. All the buttons log the same
            // word, and the log does not tell which of them was pressed.
            for (auto& button : config.CustomButtons) button.OnClick = report("answered");
        }
        if constexpr (requires { config.OnConfirm; }) config.OnConfirm = report("confirmed");
        if constexpr (requires { config.OnCancel; }) config.OnCancel = report("rejected");
    });
}

/// One without data.
template <class TModal>
DialogSample Plain() {
    // The fill is empty, yet Open has still set the closing report.
    return Sample<TModal>("", [](auto&, const Reporter&) {});
}

// Runs unawaited beside the dialog. The opening is taken by value and lives in the coroutine,
// while the modal is a reference and has to outlast the delay; Waiting passes the instance that
// MvvmRepo keeps.
Engine::Task<> HideLater(Common::IModal& modal, Common::ModalOpening opening) {
    constexpr double seconds = 3;
    co_await Engine::Delay(seconds, Engine::Clock::Unscaled);
    // Should this opening have ended early, the same modal may be showing again for another
    // reason. Asking the opening, not the modal, keeps a late timer from hiding that one.
    if (!opening.IsOver()) modal.Hide().Forget();
}

/// One that is hidden by whoever shows it.
template <class TModal>
DialogSample Waiting() {
    return {Engine::ShortTypeName(typeid(TModal)), typeid(TModal), [] {
                // The config turns closing off, so the hide started on the next line is what ends
                // this showing.
                const auto opening = Open<TModal>([](auto& config, const Reporter&) { config.IsClosable = false; });
                HideLater(*MvvmRepo::GetModal<TModal>(), opening).Forget();
                return opening;
            }};
}

// Shared by several samples, with empty handlers that Message fills in its copies.
const ButtonConfig no{"No", {}, ButtonStyle::No}, yes{"Yes", {}, ButtonStyle::Yes};

// The four boosters cover different states of a card: two unlocked and in stock, one locked with
// none, and one unlocked with none left. Keep that spread when changing the numbers.
void FillBoosterSelection(BoosterSelectionModalConfig& config, const Reporter& report) {
    using enum Shared::BoosterType;
    config.LevelName = "Level 1: Forest Adventure";
    config.LevelTargetTime = "50";
    config.RecordTime = "42";
    config.CollectedStarsCount = 2;
    config.Boosters = {{.BoosterType = StackFreeze, .CoinPrice = 45, .Count = 3, .IsUnlocked = true, .UnlockLevel = 5},
                       {.BoosterType = MonsterMini, .CoinPrice = 55, .Count = 0, .IsUnlocked = false, .UnlockLevel = 10},
                       {.BoosterType = JumpGlide, .CoinPrice = 65, .Count = 5, .IsUnlocked = true, .UnlockLevel = 3},
                       {.BoosterType = TurboBoost, .CoinPrice = 75, .Count = 0, .IsUnlocked = true, .UnlockLevel = 3}};
    // Only the answer to play is logged; a false one passes silently.
    config.OnUserResponse = [play = report("play")](bool isPlaying, const auto&) {
        if (isPlaying) play();
    };
    // The modal passes two arguments that a report cannot take, so these lambdas drop them.
    config.OnBoosterCoinPurchaseClick = [coins = report("coins")](auto, auto) { coins(); };
    config.OnBoosterAdPurchaseClick = [film = report("advertisement")](auto, auto) { film(); };
    config.ViewTrialVehicle = {.TrialVehicleCosmetics = MvvmRepo::GameDesignConfig().CosmeticConfig.GetTrialVehicleCosmeticData(0), .IsTrialVehicleAvailable = true};
    // The modal hands over a callback for the outcome. It is told true at once, though nothing is
    // granted here.
    config.OnClaimTrialVehicle = [claimed = report("trial")](const auto& answer) {
        claimed();
        answer(true);
    };
}

void FillDailyReward(DailyRewardModalConfig& config, const Reporter& report) {
    const auto coins = [](int amount) { return Core::CurrencyReward{Core::UserSoftCurrencies::Coin, amount}; };
    const auto gems = [](int amount) { return Core::CurrencyReward{Core::UserSoftCurrencies::Gem, amount}; };
    const std::vector<std::vector<Core::Reward>> gifts{{coins(100)}, {coins(200)}, {gems(10)}, {coins(50)}, {coins(200), gems(20)}, {coins(400), gems(40)}, {Core::LootBoxType::NewRareBox}};
    // Day 1 takes gifts[0] and day 7 takes gifts[6], so the list needs at least seven entries. Day
    // 5, for example, gets index 4: 200 coins and 20 gems. The same index is cast to RewardItems,
    // which ties each day to the enumerator of that value.
    for (int day = 1; day <= 7; ++day) {
        config.Rewards.push_back({.Day = day, .IsClaimed = day == 1, .Details = {static_cast<Core::RewardItems>(day - 1), gifts[static_cast<std::size_t>(day - 1)]}});
    }
    // With day 1 claimed and today at 3, day 2 is a past day left unclaimed, so the sample holds a
    // claimed, a missed, a current and several coming days.
    config.Today = 3;
    config.OnTodayRewardClaimed = report("claimed");
}

void FillLootBoxes(LootBoxModalConfig& config, const Reporter&) {
    // Taken from the design config so that the item and its icon belong together. Both at calls
    // throw if the entry is not there.
    const auto& skin = MvvmRepo::GameDesignConfig().CosmeticConfig.Skins.at(1).Elements.at(0);
    const InterfaceAdapter::ViewLootBox box{
        .ID = "sample",
        .LootBoxType = Core::LootBoxType::NewRareBox,
        .CurrencyRewards = {{Core::UserSoftCurrencies::Coin, 120, 1240}, {Core::UserSoftCurrencies::Gem, 5, 36}},
        .CosmeticRewards = {{.CosmeticView = {.CosmeticType = Shared::CosmeticType::Skins, .Item = static_cast<int>(skin.Item), .Icon = skin.SkinIcon,
                                              .GatheredShard = 1, .OwnedShared = 2, .MaxShared = 4, .Rarity = Shared::Rarity::Rare}}}};
    // The same box twice, ID included, to have more than one waiting.
    config.LootBoxesReadyToClaim = {box, box};
    // Matched by position to the members of LootBoxActions, so their order and number matter. Each
    // one finishes immediately with true and changes nothing.
    config.LootBoxActions = {[](auto) { return Finished(true); }, [](auto) { return Finished(true); }, [](auto) { return Finished(true); },
                             [](auto) { return Finished(true); }, [](auto) { return Finished(true); }};
}

void FillPrizeWheel(LuckyBrambleModalConfig& config, const Reporter&) {
    // Uses the configured prizes, so the wheel follows any change to the design config.
    for (const auto& reward : MvvmRepo::GameDesignConfig().LuckyBrambleConfig.RewardItems) config.Rewards.push_back({reward.Item, reward.Amount});
    // A fixed text that does not count down, however often the modal asks for it.
    config.OnTimer = [] { return Finished(std::string("3H 41M 0S")); };
    config.IsLuckyBrambleAvailable = [] { return Finished(true); };
    config.CoinAmount = [] { return Finished(1240); };
    config.GemAmount = [] { return Finished(36); };
    // One lambda serves four fields: its auto parameter accepts whatever kind of item each of them
    // asks about, and the answer is 2 every time.
    const auto shards = [](auto) { return Finished(2); };
    config.SkinShardAmount = shards;
    config.TrailShardAmount = shards;
    config.WheelShardAmount = shards;
    config.TopperShardAmount = shards;
}

void FillLadder(LadderModalConfig& config, const Reporter&) {
    for (const auto& step : MvvmRepo::GameDesignConfig().LadderConfig.RewardItems) {
        // The size is read before the element is added, so the indices run 0, 1, 2 in the order of
        // the config. The owned amount is the same 36 for every step, whatever its reward type.
        config.Rewards.push_back({.RewardType = step.RewardType, .Amount = step.Amount, .OwnedAmount = 36, .Index = static_cast<int>(config.Rewards.size()), .Id = step.Id});
    }
    // The second step is the current one, which leaves one step behind it; the config should hold
    // at least two.
    config.CurrentRewardIndex = 1;
    config.OnTimer = [] { return Finished(Engine::TimeSpan::FromHours(2)); };
}

// The modal's button calls OnConfirm and does not hide the dialog itself, so the handler made here
// logs first and then hides it through MvvmRepo. A fill that merely reported would leave the
// sample on the screen.
void FillForceUpdate(OneButtonWithAppVersionModalConfig& config, const Reporter& report) {
    config.AppVersion = "0.1.0";
    config.IsClosable = false;
    config.OnConfirm = [confirmed = report("confirmed")] {  // nothing else closes it
        confirmed();
        MvvmRepo::GetModal<ForceUpdateModal>()->Hide().Forget();
    };
}

// Either answer leads to a further dialog, so the whole branch can be walked through. The answers
// themselves are not logged, but the dialogs opened through Open still report their closing.
void FillLove(TwoButtonModalConfig& config, const Reporter&) {
    config.Title = "Do you Love Bramble?";
    config.OnConfirm = [] { Open<LoveBrambleYesModal>([](auto& next, const Reporter&) { next.Title = "Rate Bramble"; }); };
    config.OnCancel = [] {
        Open<LoveBrambleNoModal>([](auto& next, const Reporter&) {
            next.Title = "LET US KNOW";
            next.Message = "CONTACT SUPPORT TO TELL US WHAT YOU DON'T LIKE";
        });
    };
}

void FillPurchaseConfirmation(ResourcePurchaseConfirmationModalConfig& config, const Reporter& report) {
    config.Title = "Resource Purchase Modal";
    config.Message = "Do you want to buy Gem Pack1?";
    config.ShopItem = ShopItems::NewGemPack1;
    // Captures nothing, so it stays valid after the config of the first dialog is gone. Nothing is
    // bought; it merely opens the dialog that would follow a purchase.
    const auto buy = [] {
        Open<ResourcePurchasedModal>([](auto& next, const Reporter&) {
            next.Title = "Resource Purchase Modal";
            next.Message = "Item gem pack 1 has been purchased!";
            next.ShopItem = ShopItems::NewGemPack1;
        });
    };
    // The handlers are set here by hand because this sample goes through Sample and not Message.
    // "No" logs, while "Yes" shows its effect by opening the next dialog.
    config.CustomButtons = {{"No", report("rejected"), ButtonStyle::No}, {"Yes", buy, ButtonStyle::Ok}};
}

}  // namespace

// Entries come out in the order written here and are made anew on each call. For a new dialog take
// Message if title and message are enough, Plain if it needs no data, Waiting if its caller has to
// hide it, and Sample with a fill for the rest. DialogSample must be copyable, since a vector
// copies its elements out of a braced list.
std::vector<DialogSample> ListDialogSamples() {
    return {
        Message<GenericErrorModal>(", one button", "Error Modal", "This is test Error modal", {{"OK", {}, ButtonStyle::Ok}}),
        Message<GenericErrorModal>(", two buttons", "Error Modal", "This is test Error modal", {no, yes}),
        Message<GenericSmallModal>("", "Small Modal", "This is test show Small modal", {no, yes}),
        Message<GenericLargeModal>("", "Large Modal", "This is test show large modal", {no, yes}),
        Message<GenericLargeOverlayModal>("", "Large Overlay Modal", "This is test show large overlay modal"),
        Message<SmallTitleModal>("", "Small title", "A short message below it"),
        Message<PositiveLargeModal>("", "Well done", "Good news deserve a large card"),
        Sample<MessageModal>("",
                             [](auto& config, const Reporter&) {
                                 config.Title = "A plain message";
                                 config.Description = "With nothing but an OK";
                             }),
        Plain<ForceTutorialModal>(),
        Waiting<LoadingModal>(),
        Waiting<AdvertLoadingModal>(),
        Message<AppUpdateModal>("", "App Update", "Update is ready..."),
        Sample<SoftUpdateModal>("",
                                [](auto& config, const Reporter& report) {
                                    config.AppVersion = "0.1.0";
                                    config.OnConfirm = report("confirmed");
                                    config.OnCancel = report("rejected");
                                }),
        Sample<ForceUpdateModal>("", FillForceUpdate),
        Sample<LoveBrambleModal>("", FillLove),
        Message<LoveBrambleYesModal>("", "Rate Bramble", ""),
        Sample<RatingModal>("", [](auto& config, const Reporter&) { config.Stars = 3; }),
        Message<LoveBrambleNoModal>("", "LET US KNOW", "CONTACT SUPPORT TO TELL US WHAT YOU DON'T LIKE"),

        // ---- a run
        Sample<BoosterSelectionModal>("", FillBoosterSelection),
        Sample<BoostersPurchaseModal>("",
                                      [](auto& config, const Reporter& report) {
                                          config.Title = "Turbo flames";
                                          config.Message = "You are purchasing booster: Turbo flames!";
                                          config.Cost = "45";
                                          config.OnCoinPurchase = report("coins");
                                          config.OnAdsPurchase = report("advertisement");
                                      }),
        Plain<TutorialStoryModal>(),
        Plain<TutorialBoostersModal>(),
        Message<ExitGamePlayModal>("", "", ""),

        // ---- map and wardrobe
        Plain<TutorialOrderBoardModal>(),
        Plain<UnreadyLostBoxesModal>(),
        Sample<ReachedLevelModal>("", [](auto& config, const Reporter&) { config.Level = "7"; }),
        Sample<AchievementModal>("",
                                 [](auto& config, const Reporter& report) {
                                     // The empty braces ask for the vehicle data of a default key,
                                     // which the design config has to be able to answer.
                                     config.AchievementView = {.ChapterIndex = 3,
                                                               .VehicleCosmeticData = MvvmRepo::GameDesignConfig().CosmeticConfig.GetVehicleData({})};
                                     config.OnShare = [shared = report("shared")](const auto&, int) { shared(); };
                                 }),
        Plain<ShardTipModal>(),
        Sample<LevelupModal>("",
                             [](auto& config, const Reporter& report) {
                                 config.Level = "7";
                                 // The lookup may return null, in which case Unlockable keeps its
                                 // default and the dialog still opens.
                                 if (const auto* unlock = Style<UnlockablesStyle>().GetBoosterUnlock(Shared::BoosterType::StackFreeze)) config.Unlockable = *unlock;
                                 config.OnNext = report("next");
                             }),

        // ---- the shop
        Sample<NotEnoughResourceModal>("",
                                       [](auto& config, const Reporter& report) {
                                           config.Title = "Not Enough Gems";
                                           config.Message = "Get a pack now!";
                                           config.Description = "5 gems";
                                           config.Item = ShopItems::NewGemPack1;
                                           config.BannerTitle = "Popular";
                                           config.BannerValue = "25%";
                                           config.Price = "45";
                                           config.OnConfirm = report("confirmed");
                                       }),
        Sample<GemConversionModal>("",
                                   [](auto& config, const Reporter& report) {
                                       // The description, the gems and the coins are set
                                       // separately and must be kept in step by hand: 320 coins
                                       // for 16 gems is 20 coins a gem.
                                       config.Description = "320 coins needed";
                                       config.RequiredGems = "16";
                                       config.Coins = 320;
                                       config.OnConfirm = report("confirmed");
                                   }),
        Sample<FreeCarUpgradeModal>("",
                                    [](auto& config, const Reporter& report) {
                                        config.PartName = "Engine";
                                        config.Descriptions = "Drives faster";
                                        config.Level = 4;
                                        config.RequiredCoins = "350";
                                        // White and fully opaque; the colour comes with the
                                        // config, not from the modal.
                                        config.CoinTextColor = {1, 1, 1, 1};
                                        config.CarPartSprite = "icons/part-engine";
                                        config.OnUpgradeWithCoinClicked = report("coins");
                                        config.OnUpgradeWithAdClicked = report("advertisement");
                                    }),
        Sample<ResourcePurchaseConfirmationModal>("", FillPurchaseConfirmation),
        Sample<ResourcePurchasedModal>("",
                                       [](auto& config, const Reporter&) {
                                           config.Title = "Thank you!";
                                           config.Message = "500 gems";
                                           config.ShopItem = ShopItems::NewGemPack1;
                                       }),
        Sample<NonConsumablePurchaseModal>("",
                                           [](auto& config, const Reporter&) {
                                               config.Title = "Congratulations!";
                                               config.Message = "No advertisements";
                                               config.Type = NonConsumableType::RemoveAdd;
                                           }),
        Waiting<LoadingPurchaseModal>(),
        Sample<AdsRemovalModal>("",
                                [](auto& config, const Reporter& report) {
                                    config.CoinsText = "999";
                                    config.GemsText = "100";
                                    config.OnConfirm = report("confirmed");
                                }),
        Sample<OffersModal>("", [](auto& config, const Reporter&) { config.OfferItem = ShopItems::StarterPackModal1; }),

        // ---- rewards
        Sample<DailyRewardModal>("", FillDailyReward),
        Sample<LootBoxModal>("", FillLootBoxes),
        Sample<LuckyBrambleModal>("", FillPrizeWheel),
        Sample<RewardResultModal>("",
                                  [](auto& config, const Reporter&) {
                                      // The owned amount fits the other samples: the 1240 coins of
                                      // the loot box and the wheel plus the 250 gathered here make
                                      // 1490.
                                      config.GatheredAmount = 250;
                                      config.OwnedAmount = 1490;
                                      config.RewardSprite = "items/coin";
                                  }),
        Sample<LadderModal>("", FillLadder),

        // ---- the challenge
        Sample<EndlessTutorialModal>("", [](auto&, const Reporter&) {}),
        Message<EndlessSkinRewardModal>("", "", ""),
        Sample<ChallengeModeModal>("",
                                   [](auto& config, const Reporter& report) {
                                       // The two ways to play log different words, so the log
                                       // shows whether each button is wired to its own handler.
                                       config.CoinAmount = "100";
                                       config.OnChoosePlayCoin = report("coins");
                                       config.OnChoosePlayAds = report("advertisement");
                                   }),
    };
}

}  // namespace Larkspur::Presentation::UI
