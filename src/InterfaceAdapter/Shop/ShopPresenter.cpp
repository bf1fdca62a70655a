#include "InterfaceAdapter/Shop/ShopPresenter.h"

#include "Shared/NotYet.h"

namespace Larkspur::InterfaceAdapter {

using namespace Engine;
using Shared::NotYet;

void ShopPresenter::Initialize() { NotYet(); }

Task<ShopViewModel> ShopPresenter::Fetch() { return NotYet(); }

Task<ViewFreeBox> ShopPresenter::GetFreeBoxData() { return NotYet(); }

}  // namespace Larkspur::InterfaceAdapter
