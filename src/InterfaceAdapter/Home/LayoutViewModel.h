#pragma once
#include <string>

#include "Common/MVVMBase/Presenter.h"

namespace Larkspur::InterfaceAdapter {

/// The top bar's balances: numbers to count with, and how they read ("1,240").
struct LayoutViewModel : Common::ViewModel {
    int Coins = 0, Gems = 0;
    std::string CoinAmount, GemAmount;
};

}  // namespace Larkspur::InterfaceAdapter
