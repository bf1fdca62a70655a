#pragma once
#include "Presentation/UI/Modals/TipModal.h"

namespace Larkspur::Presentation::UI {

struct ShardTipModalConfig : Common::ModalConfig {};

/// Four shards make an item.
struct ShardTipModal : TipModal<ShardTipModalConfig> {
    using Config = ShardTipModalConfig;
    DESCRIBE_DERIVED(ShardTipModal, TipModal)
};

}  // namespace Larkspur::Presentation::UI
