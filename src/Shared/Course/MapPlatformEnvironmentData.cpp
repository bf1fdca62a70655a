/*
 * Works out how large a sprite is drawn and which rectangle it covers around its anchor.
 */
#include "Shared/Course/MapPlatformEnvironmentData.h"

namespace Larkspur::Shared {

using Engine::Vector2;

// The default dimensions (1, 0.5) with scale (3, 2) give (3, 0.5) for XOnly and (2, 1) for
// Smallest, which keeps the proportions.
Vector2 MapSpriteEnvironmentData::CalculateDimensions(Vector2 scale) const {
    const auto size = defaultDimensions;
    switch (scaling) {
        case ScalingType::XOnly: return {scale.x * size.x, size.y};
        case ScalingType::YOnly: return {size.x, scale.y * size.y};
        case ScalingType::Both: return scale * size;
        case ScalingType::XIndependent: return size * scale.x;
        case ScalingType::YIndependent: return size * scale.y;
        case ScalingType::Smallest: return size * std::min(scale.x, scale.y);
        case ScalingType::Largest: return size * std::max(scale.x, scale.y);
        case ScalingType::None: break;
    }
    return size;
}

// The position is where the anchor lies: at (10, 5) with size (4, 2), Centre and Top give a
// rectangle from (8, 3).
Engine::Rect MapSpriteEnvironmentData::GetRect(Engine::Vector3 position, Vector2 size) const {
    const float left = horizontalAnchor == HorizontalAnchorType::Right ? size.x : horizontalAnchor == HorizontalAnchorType::Centre ? size.x / 2 : 0;
    const float below = verticalAnchor == VerticalAnchorType::Top ? size.y : verticalAnchor == VerticalAnchorType::Centre ? size.y / 2 : 0;
    return {position.x - left, position.y - below, size.x, size.y};
}

}  // namespace Larkspur::Shared
