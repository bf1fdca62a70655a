#pragma once
#include <vector>

#include "Engine/Scenes/SceneObject.h"

namespace Larkspur::Presentation::UI::HierarchyUtils {

/// The deepest object that is each of these or stands above it; none when they have none in common.
inline Engine::SceneObject* FindCommonAncestor(const std::vector<Engine::SceneObject*>& nodes) {
    const auto isAbove = [](const Engine::SceneObject* ancestor, const Engine::SceneObject* node) {
        while (node && node != ancestor) node = node->Parent();
        return node != nullptr;
    };
    auto* common = nodes.empty() ? nullptr : nodes.front();
    for (const auto* node : nodes) {
        while (common && !isAbove(common, node)) common = common->Parent();
    }
    return common;
}

}  // namespace Larkspur::Presentation::UI::HierarchyUtils
