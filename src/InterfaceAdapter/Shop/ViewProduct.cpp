#include "InterfaceAdapter/Shop/ViewProduct.h"

#include <stdexcept>

namespace Larkspur::InterfaceAdapter {

std::string ViewProduct::Description() const {
    const auto amountOf = [](const std::string& amount, const char* unit) { return amount.empty() ? amount : amount + unit; };
    using enum Core::ShopItems;
    switch (ShopItem) {
        case GemPack1: case GemPack2: case GemPack3: case GemPack4: case GemPack5: case GemPack6:
        case NewGemPack1: case NewGemPack2: case NewGemPack3: return amountOf(GemsAmount, " gems");
        case CoinPack1: case CoinPack2: case CoinPack3: return amountOf(CoinAmount, " coins");
        case StarterPack: return "Starter Pack";
        case SpenderPack: return "Spender Pack";
        case VipPack: return "Vip Pack";
        case SecondClassPack: return "Second Class Pack";
        case VipPass: return "Vip Route";
        case NoAds: return "Remove All Ads";
        case FreeBox: case NewFreeBox: return "Free Box";
        case MechanicToolBox: return "Tool Box";
        case DecoratorToolBox: return "Paint Box";
        case PileOfBoxes: return "Pile of Boxes";
        case StackOfBoxes: return "Stack of Boxes";
        case MountainOfBoxes: return "Mount of Boxes";
        case NewCommonBox: return "Common Box";
        case NewRareBox: return "Rare Box";
        case NewEpicBox: return "Epic Box";
        case NewMoppetBox: return "Moppet Box";
        case BramblesOffer: return "Bramble Offer";
        case MagicOffer: return "Magic Offer";
        case StarterOffer: return "Starter Offer";
        case ExclusiveGarageHalloween: return "Exclusive Garage Halloween";
        case ExclusiveGarageChristmas: return "Exclusive Garage Christmas";
        case ExclusiveGarageEgypt: return "Exclusive Garage Egypt";
        case ExclusiveGarageTurkey: return "Exclusive Garage Turkey";
        case ExclusiveGarageUnitedKingdom: return "Exclusive Garage United Kingdom";
        case ExclusiveGarageUnitedStates: return "Exclusive Garage United States";
        case StarterPackModal1: return "Starter Pack Modal 1";
        case StarterPackModal2: return "Starter Pack Modal 2";
        case StarterPackModal3: return "Starter Pack Modal 3";
        default: throw std::out_of_range("a product without a name: " + Engine::EnumName(ShopItem));
    }
}

}  // namespace Larkspur::InterfaceAdapter
