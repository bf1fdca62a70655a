#pragma once
#include "Application/Shop/GemsForCoins.h"
#include "Application/Shop/ShopService.h"

namespace Larkspur::Presentation::UI {

/// The way from any button to a product: one purchase at a time, behind a dialog when it takes long. Whoever lacks gems is offered some, and
/// reads it when a film could not be shown.
Engine::Task<Application::PurchaseResult> Buy(Core::ShopItems item);
/// Coins are missing for something else than a product: may gems stand for them? Who lacks those as well is offered some, and the answer is no.
Engine::Task<bool> AskForGemsInstead(Application::GemsForCoins gems);
/// "Too few gems": here are some for a film. Shows what came in.
Engine::Task<> OfferGems();

}  // namespace Larkspur::Presentation::UI
