#pragma once
#include "Presentation/UI/Modals/StandInModal.h"

namespace Larkspur::Presentation::UI {

struct ShardTipModalConfig : Common::ModalConfig {};

/// Four shards make an item.
struct ShardTipModal : StandInModal<ShardTipModalConfig> {
    using Config = ShardTipModalConfig;
    DESCRIBE_DERIVED(ShardTipModal, StandInModal)
};

}  // namespace Larkspur::Presentation::UI
