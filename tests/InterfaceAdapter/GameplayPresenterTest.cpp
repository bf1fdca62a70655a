/*
 * Checks that the presenter passes the events of the services on to the view in the view's own
 * form. The presenter is bound to a locator that holds just four services, with no game loop and
 * no screens. The test raises an event on a service and looks at once at what came out of the
 * presenter, so the whole path is synchronous.
 */
#include "InterfaceAdapter/Run/GameplayPresenter.h"

#include <gtest/gtest.h>

#include "Application/Run/AirLessonService.h"
#include "Application/Run/GameplayService.h"
#include "Application/Shop/ShopService.h"
#include "Application/Shop/UserService.h"

namespace Larkspur::InterfaceAdapter {
namespace {

using Core::UserSoftCurrencies;

TEST(GameplayPresenter, TellsTheRoadWhatItShows) {
    Application::AppServiceLocator services;
    const auto run = std::make_shared<Application::GameplayService>();
    const auto user = std::make_shared<Application::UserService>();
    services.Register(run);
    services.Register(user);
    services.Register(std::make_shared<Application::AirLessonService>());
    services.Register(std::make_shared<Application::ShopService>());
    GameplayPresenter presenter;
    // Comes after every Register, since the presenter takes its services from the locator here.
    presenter.InternalBindDependencies(services);

    std::vector<int> balances;
    presenter.onUserCoinsValueChanged.Subscribe(balances, [&](int balance) { balances.push_back(balance); });
    // All three currencies report the same 120, so a single entry in balances shows that the other
    // two were held back.
    for (const auto currency : {UserSoftCurrencies::Gem, UserSoftCurrencies::Coin, UserSoftCurrencies::Star}) user->onSoftCurrencyChange.Raise(currency, 120);
    EXPECT_EQ(balances, std::vector{120});

    // Both handlers write into one string, which checks the order of the events along with their
    // contents.
    std::string story;
    presenter.onStuntRewarded.Subscribe(story, [&](const ViewStuntReward& reward) { story += Engine::Format("{0} {1} {2}; ", reward.Type, reward.Coins, reward.IsCombo); });
    presenter.onFlagReached.Subscribe(story, [&](const std::string& label) { story += label; });
    run->onStuntRewarded.Raise({.Type = Core::StuntType::BackFlip, .Coins = 15, .IsCombo = true});
    run->onFlagReached.Raise("250 m");
    EXPECT_EQ(story, "BackFlip 15 True; 250 m");

    run->onStuntLanded.Raise({});  // nobody listens
}

}  // namespace
}  // namespace Larkspur::InterfaceAdapter
