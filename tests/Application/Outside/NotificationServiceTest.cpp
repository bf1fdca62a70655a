/*
 * Checks which reminders the notification service plans, which it passes on when they come due
 * during play, and that it drops those whose reason is gone. A recording device is put into the
 * game before Start, because Start does the planning. The tests then read the planned texts, or
 * raise the device's onReceived with an id and watch what arrives at the service's own onReceived.
 */
#include "Application/Outside/NotificationService.h"

#include "Application/Rewards/LiveOpsService.h"
#include "Persistence/Repositories/NotificationRepository.h"
#include "Persistence/Repositories/PreferenceRepository.h"
#include "tests/Application/GameServices.h"

namespace Larkspur::Application {
namespace {

using namespace Engine;

/// The device's reminders, as texts with the time of each.
class StandInNotifications : public Core::ILocalNotification {
public:
    // Ids grow with each reminder and the map is sorted by them, so Planned() lists the texts in
    // the order in which they were scheduled.
    std::map<int, std::string> planned;
    int lastId = 0;

    Task<> Initialize() override {
        FinishInitialization(true);
        co_return;
    }
    int ScheduleNotification(const std::string& text, DateTime fireTime, const std::string&) override {
        // The first id is 1 and none is used again, not even after a cancellation. The tests rely
        // on this when they raise 1, 2 and 3.
        planned[++lastId] = fireTime.ToText("dd HH:mm ") + text;
        return lastId;
    }
    // erase returns a count and clear returns nothing, so the cast gives both branches the same
    // type.
    void CancelNotification(int id) override { id == AllNotifications ? planned.clear() : void(planned.erase(id)); }
    Task<> RequestPermission() override { co_return; }
};

// The game is not started here, since a test may first have to store a player or preferences that
// the planning should see.
struct NotificationsTest : testing::Test {
    NotificationsTest() { game.notifications = device; }
    std::vector<std::string> Planned() const {
        std::vector<std::string> texts;
        for (const auto& [id, text] : device->planned) texts.push_back(text);
        return texts;
    }

    GameServices game;
    std::shared_ptr<StandInNotifications> device = std::make_shared<StandInNotifications>();
};

TEST_F(NotificationsTest, NameWhatTrulyWaits) {
    game.Start();  // a guest on his first day, a Wednesday the 10th at noon
    EXPECT_EQ(Planned(), (std::vector<std::string>{"10 14:00 Granny Dandelion is waiting for a package! Deliver them and get coins!",
                                                   "13 18:00 Hey, you've got orders to deliver! Deliver packages and get coins!"}));
}

TEST_F(NotificationsTest, NameNobodyWhenAllHaveTheirParcels) {
    game.Start();
    // No customer is left to be named at this level, so the text has to fall back to a general
    // word without logging an error.
    game.User().Progress.GameLevel = game.design.levelConfig.LevelsCount();
    EXPECT_TRUE(game.Await(game.Get<NotificationService>().GetTextNow("1DayRetention")).starts_with("Customer is waiting"));
    EXPECT_FALSE(game.log.Has(LogLevel::Error, ""));
}

TEST_F(NotificationsTest, ThatComeDueInTheGameAreShownAndForgotten) {
    game.Start();
    std::vector<std::string> shown;
    game.Get<NotificationService>().onReceived.Subscribe(game.Get<NotificationService>(), [&](const Core::NotificationMetadata& notification) { shown.push_back(notification.Key); });
    device->onReceived.Raise(1);
    // The id has been used up by the first event, so the second changes nothing. Of the two
    // planned reminders one stays in the repository.
    device->onReceived.Raise(1);
    EXPECT_EQ(shown, std::vector<std::string>{"1DayRetention"});
    EXPECT_EQ(game.analytics.Take(), std::vector<std::string>{"Notification/Sent/1DayRetention"});
    EXPECT_EQ(game.GetRepository<Persistence::NotificationRepository>().LoadAllMetadata().size(), 1u);
}

/// The gift was claimed after its reminder had been planned, and the week of the last drive is long over.
TEST_F(NotificationsTest, SayNothingThatIsNoLongerTrue) {
    Core::UserData user;
    user.Progress.GameLevel = 12;
    game.files.Put("WXUserData", user);
    game.preferences.SetString("WX_Endless_Data", R"({"LastEndChallengeTime":"2027-03-15T00:00:00","BestEndlessDistance":500})");
    game.Start();
    // Level 12 and the stored drive bring a third reminder; a new guest gets two.
    ASSERT_EQ(Planned().size(), 3u);
    std::vector<std::string> shown;
    game.Get<NotificationService>().onReceived.Subscribe(game.Get<NotificationService>(), [&](const Core::NotificationMetadata& notification) { shown.push_back(notification.Key); });
    // The text is there before the claim, which proves that the claim is what empties it.
    EXPECT_NE(game.Await(game.Get<NotificationService>().GetTextNow("DailyReward")), "");
    game.Await(game.Get<LiveOpsService>().ClaimDailyReward(game.clock.utcNow));
    EXPECT_EQ(game.Await(game.Get<NotificationService>().GetTextNow("DailyReward")), "");  // as one that waits behind the gift's dialog asks
    device->onReceived.Raise(1);
    // This is three days after the LastEndChallengeTime stored above. Of the ids 1 to 3, one
    // reminder still holds true and gets through.
    game.clock.utcNow = DateTime(2027, 3, 18, 19);
    device->onReceived.Raise(2);
    device->onReceived.Raise(3);
    EXPECT_EQ(shown, std::vector<std::string>{"3DayRetention"});
}

}  // namespace
}  // namespace Larkspur::Application
