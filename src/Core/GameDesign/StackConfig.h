#pragma once
#include <algorithm>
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
    /// Each kind of parcel once, from the bottom to the top; none for an id that no stack has.
    std::vector<Shared::PackageType> GetPackageTypesOfStack(const std::string& stackId) const {
        std::vector<Shared::PackageType> types;
        if (const auto* stack = GetStackByID(stackId)) {
            for (const auto type : stack->packages) {
                if (std::ranges::find(types, type) == types.end()) types.push_back(type);
            }
        }
        return types;
    }
};

}  // namespace Larkspur::Core
