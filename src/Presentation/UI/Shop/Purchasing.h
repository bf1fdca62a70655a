#pragma once
// Every way to a purchase, the same on every screen.
#include "Application/Shop/GemsForCoins.h"
#include "Application/Shop/ShopService.h"

namespace Larkspur::Presentation::UI {

/// Hears of each purchase that the player wants, before it begins.
using PurchaseReporter = std::function<void(Core::ShopItems)>;

/// From any button to a product: one purchase at a time, behind a dialog when it takes long. Says what came of it: what has come in, a pack of
/// gems for those who lack them, or that a film could not be shown. Boxes open by themselves. `report` hears of the product and of that pack.
Engine::Task<Application::PurchaseResult> Buy(Core::ShopItems item, PurchaseReporter report = {});

/// Coins are missing for something else than a product: may gems stand for them? Who lacks those as well is offered coins for gems, or gems for a
/// film, and the answer is no.
Engine::Task<bool> AskForGemsInstead(Application::GemsForCoins gems);

/// Too few gems: here are some for a film. Ends when the player has them, or does not want them.
Engine::Task<> OfferGems(PurchaseReporter report = {});

}  // namespace Larkspur::Presentation::UI
