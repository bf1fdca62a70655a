/*
 * Feeds the top bar: Fetch turns the player's coins and gems into numbers and finished texts,
 * while reminders from the notification service pass through as an event, their wording being
 * asked for separately by key.
 */
#include "InterfaceAdapter/Home/LayoutPresenter.h"

#include "Application/Outside/NotificationService.h"
#include "Application/Shop/UserService.h"
#include "Engine/Text/Texts.h"

namespace Larkspur::InterfaceAdapter {

using namespace Engine;

void LayoutPresenter::Initialize() { Relay(Service<Application::NotificationService>().onReceived, onReminder); }

Task<std::string> LayoutPresenter::GetReminderText(std::string key) { return Service<Application::NotificationService>().GetTextNow(std::move(key)); }

Task<LayoutViewModel> LayoutPresenter::Fetch() {
    const auto userData = co_await Service<Application::UserService>().FetchUserData();
    const auto& resources = userData->Resources;
    // Numbers and texts come from the same read of the user data, so they agree.
    co_return LayoutViewModel{.Coins = resources.Coins,
                              .Gems = resources.Gems,
                              .CoinAmount = FormatForPlayer("{0:N0}", resources.Coins),
                              .GemAmount = FormatForPlayer("{0:N0}", resources.Gems)};
}

}  // namespace Larkspur::InterfaceAdapter
