#pragma once
#include <string>
#include <vector>

#include "Shared/Simulation/StackData.h"

namespace Larkspur::Core {

/// The stacks of parcels that levels carry.
struct StackConfig {
    std::vector<Shared::StackData> Stacks;
    DESCRIBE(StackConfig, Stacks)

    /// Null for an id that no stack has.
    const Shared::StackData* GetStackByID(const std::string& id) const {
        const auto found = std::ranges::find(Stacks, id, &Shared::StackData::id);
        return found == Stacks.end() ? nullptr : &*found;
    }
};

}  // namespace Larkspur::Core
