/*
 * Plans local reminders and follows what becomes of them. On start the metadata stored by the last
 * run is loaded and reported on, then wiped once the platform is ready, and a new set is planned
 * from the player's present state. Metadata lives both in a map and in the repository under the id
 * that the platform gave, and the two are changed together. Texts come from GetText, both when
 * planning and when a reminder comes due during play, so an outdated one can be dropped.
 */
#include "Application/Outside/NotificationService.h"

#include "Application/Locators/AppServiceLocator.h"
#include "Core/Infrastructures/Analytics.h"
#include "Core/Infrastructures/Authentication.h"
#include "Core/Infrastructures/Storage.h"
#include "Engine/Basics/Log.h"
#include "Engine/Tasks/FrameWait.h"
#include "Engine/Text/Texts.h"
#include "Persistence/Repositories/NotificationRepository.h"
#include "Persistence/Repositories/PreferenceRepository.h"

namespace Larkspur::Application {

using namespace Core;
using namespace Engine;
using Persistence::NotificationRepository;

namespace {

// These keys are stored with the metadata and sent to analytics, so a renamed key no longer
// matches the reminders that an earlier run has stored.
constexpr auto dailyReward = "DailyReward", newDelivery = "1DayRetention", comeBack = "3DayRetention", leaderboard = "EndlessLeaderboard";

/// "Ada, your parcels ..." or "Your parcels ..."
std::string Address(const std::string& name, std::string text) {
    if (!name.empty()) return name + ", " + text;
    // Only a plain letter from a to z is raised; text that begins with anything else, such as an
    // accented letter in UTF-8, stays as it is.
    if (!text.empty() && text.front() >= 'a' && text.front() <= 'z') text.front() = static_cast<char>(text.front() - 'a' + 'A');
    return text;
}

}  // namespace

// The order matters: both checks read the metadata of the last run, and
// WaitAndScheduleNotifications clears it, so that comes last. It is left to run on its own, and
// start-up does not wait for it.
void NotificationService::OnInitialize() {
    _localNotification = Infrastructures().Get<ILocalNotification>();
    _timeProvider = Infrastructures().Get<ITimeProvider>();
    _scheduledNotifications = Repositories().Get<NotificationRepository>()->LoadAllMetadata();
    LogInformation("[NotificationService] Service initialized, loaded {0} notifications from storage", _scheduledNotifications.size());
    CheckNotificationFired();
    CheckNotificationLaunchOnStart();
    _localNotification->onReceived.Subscribe(*this, &NotificationService::OnForegroundNotificationReceived);
    WaitAndScheduleNotifications().Forget();
}

// ---- what has become of the last ones

void NotificationService::CheckNotificationFired() {
    const auto now = _timeProvider->LocalNow();
    for (const auto& [id, notification] : _scheduledNotifications) {
        // A reminder whose time has passed counts as sent; the platform is not asked whether it
        // really appeared.
        if (notification.ScheduledTime <= now) Infrastructures().Get<IAnalytics>()->NewDesignEvent({"Notification", "Sent", notification.Key});
    }
}

void NotificationService::CheckNotificationLaunchOnStart() {
    // Empty when the game was not opened from a notification. Otherwise the id leads to the key
    // under which the opening is reported.
    const auto id = _localNotification->LaunchedFrom();
    if (!id) return;
    const auto found = _scheduledNotifications.find(*id);
    if (found == _scheduledNotifications.end()) LogWarning("[NotificationService] Could not find metadata for notification ID: {0}", *id);
    else Infrastructures().Get<IAnalytics>()->NewDesignEvent({"Notification", "Opened", found->second.Key});
}

void NotificationService::OnForegroundNotificationReceived(int id) {
    const auto found = _scheduledNotifications.find(id);
    if (found == _scheduledNotifications.end()) return;
    // A copy, because Forget erases the entry that found points to. Forgetting it also keeps the
    // next start from counting it as sent again.
    const auto notification = found->second;
    Forget(id);
    ShowIfStillTrue(notification).Forget();
}

/// Much has happened since it was planned.
Task<> NotificationService::ShowIfStillTrue(NotificationMetadata notification) {
    // The planned text is replaced by today's. When that is empty, the reminder is neither counted
    // as sent nor raised to listeners.
    notification.Text = co_await GetTextNow(notification.Key);
    if (notification.Text.empty()) co_return;
    Infrastructures().Get<IAnalytics>()->NewDesignEvent({"Notification", "Sent", notification.Key});
    onReceived.Raise(notification);
}

Task<std::string> NotificationService::GetTextNow(std::string key) { co_return GetText(key, co_await GatherNotificationData()); }

void NotificationService::Forget(int id) {
    Repositories().Get<NotificationRepository>()->ClearMetadata(id);
    _scheduledNotifications.erase(id);
}

// ---- the next ones

Task<> NotificationService::WaitAndScheduleNotifications() {
    // Finished does not mean successful, hence the second question below. If the platform failed
    // to start, the stored metadata is left untouched.
    co_await WaitUntil([this] { return _localNotification->IsInitializeFinished(); });
    if (!_localNotification->IsInitialized()) co_return;
    // Metadata and pending notifications go together, so that nothing planned by the last run can
    // fire beside its replacement or be counted twice.
    Repositories().Get<NotificationRepository>()->ClearAllMetadata();
    _scheduledNotifications.clear();
    _localNotification->CancelNotification(ILocalNotification::AllNotifications);

    const auto data = co_await GatherNotificationData();
    // One or the other, never both: the reward at 9 if it can be claimed now, else the delivery at
    // 14.
    if (data.IsDailyRewardAvailable) ScheduleNotificationWithTracking(dailyReward, data, CalculateNextLocalTime(9), "channel_high");
    else ScheduleNotificationWithTracking(newDelivery, data, CalculateNextLocalTime(14), "channel_default");
    // Counted from midnight today, whatever the hour: a start on the 10th plans this for the 13th
    // at 18:00.
    ScheduleNotificationWithTracking(comeBack, data, _timeProvider->LocalNow().Date() + TimeSpan::FromDays(3) + TimeSpan::FromHours(18), "channel_low");
    if (data.HasPlayedEndless) ScheduleNotificationWithTracking(leaderboard, data, CalculateNextLocalTime(19), "channel_high");
}

std::string NotificationService::GetText(const std::string& key, const NotificationData& data) {
    const auto& texts = Texts::Get();
    const auto& name = data.PlayerName;
    if (key == dailyReward) return data.IsDailyRewardAvailable ? Address(name, texts("reminder_daily_reward")) : "";
    if (key == newDelivery) return Address(name, texts("reminder_delivery", data.NextCustomerName));
    // The space travels with the name, so that a guest's text has no gap where the name would
    // stand.
    if (key == comeBack) return texts("reminder_orders", name.empty() ? "" : " " + name);
    // Any key not named above is treated as the leaderboard's.
    return data.HasPlayedEndless ? texts("reminder_leaderboard") : "";
}

Task<NotificationService::NotificationData> NotificationService::GatherNotificationData() {
    // This general name stays when no further level exists or when gathering fails before a
    // customer is found.
    NotificationData data{.NextCustomerName = Texts::Get()("reminder_customer")};
    try {
        const auto user = co_await Repositories().Get<Persistence::UserRepository>()->Load();
        auto& authentication = *Infrastructures().Get<IAuthentication>();
        if (authentication.IsInitialized()) data.PlayerName = authentication.GetDisplayName();
        const auto& design = GameDesignConfig();
        const int gameLevel = user->Progress.GameLevel;
        // GameLevel serves as the index of the next level. With 40 levels the last index is 39, so
        // a player at 40 has no next customer.
        if (gameLevel < design.LevelConfig.LevelsCount()) {
            const auto& customer = design.LevelConfig.GetLevelByIndex(gameLevel)->CharacterName;
            data.NextCustomerName = Texts::Get()("Character_" + design.CharacterConfig.GetCharacterByName(customer).ID);
        }
        bool isChanged = false;
        data.IsDailyRewardAvailable = gameLevel >= design.CoreLoopConfig.DailyRewardMinGameLevel &&
                                      Repositories().Get<Persistence::DailyRewardRepository>()->Load().CanClaim(_timeProvider->UtcNow(), isChanged);
        const auto records = Repositories().Get<Persistence::EndlessRepository>()->Load();
        const auto weekEnd = design.ChallengeConfig.EndlessConfig.EndInLocal(_timeProvider->LocalNow());
        // A distance alone is not enough: the stored challenge end must equal the end of the
        // current week, or the record is from another one.
        data.HasPlayedEndless = records.BestEndlessDistance > 0 && records.LastEndChallengeTime == weekEnd;
    } catch (const std::exception& error) {
        // What was filled in before the failure is kept and the rest stays at its defaults, so
        // reminders are still planned.
        LogError("[NotificationService] Error gathering notification data: {0}", error);
    }
    co_return data;
}

// Compares whole hours: with a target of 9, a call at 8:59 gives today at 9:00, and one at 9:00
// exactly gives tomorrow.
DateTime NotificationService::CalculateNextLocalTime(int targetHour) const {
    const auto now = _timeProvider->LocalNow();
    return now.Date() + TimeSpan::FromHours(targetHour) + TimeSpan::FromDays(now.Hour() < targetHour ? 0 : 1);
}

// The platform has to schedule first, since it hands out the id under which the map and the
// repository then keep the metadata.
void NotificationService::ScheduleNotificationWithTracking(const std::string& key, const NotificationData& data, DateTime fireTime, const std::string& channel) {
    const auto text = GetText(key, data);
    const int id = _localNotification->ScheduleNotification(text, fireTime, channel);
    const NotificationMetadata notification{key, text, channel, fireTime, id};
    _scheduledNotifications[id] = notification;
    Repositories().Get<NotificationRepository>()->SaveMetadata(id, notification);
    LogInformation("[NotificationService] Scheduled notification: Key={0}, ID={1}, Time={2}, Channel={3}", key, id, fireTime.ToText("yyyy-MM-dd HH:mm"), channel);
}

// ---- the player's permission

Task<> NotificationService::RequestPermissionIfNeeded() {
    constexpr auto isAsked = "NotificationPermissionAsked";
    auto& preferences = *Infrastructures().Get<ILocalPrefsStorage>();
    if (preferences.GetInt(isAsked, 0) == 1) co_return;
    // Marked before the wait, so that a second call made meanwhile returns at once instead of
    // asking again.
    preferences.SetInt(isAsked, 1);
    co_await WaitUntil([this] { return _localNotification->IsInitializeFinished(); });
    co_await _localNotification->RequestPermission();
}

}  // namespace Larkspur::Application
