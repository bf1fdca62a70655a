/*
 * Holds the process's one table of component types, made at the first Get(); unknown names find
 * null.
 */
#include "Engine/Scenes/ComponentTypes.h"

namespace Larkspur::Engine {

ComponentTypes& ComponentTypes::Get() {
    static ComponentTypes types;
    return types;
}

const ComponentType* ComponentTypes::Find(const std::string& name) const {
    const auto found = _types.find(name);
    return found == _types.end() ? nullptr : &found->second;
}

}  // namespace Larkspur::Engine
