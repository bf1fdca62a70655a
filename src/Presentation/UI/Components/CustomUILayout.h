#pragma once
#include "Engine/Interface/Rectangle.h"

namespace Larkspur::Presentation::UI {

/// Keeps each side of its rectangle at a share of the parent, counted from the upper left.
class CustomUILayout : public Engine::Component {
public:
    float leftAnchor = 0, rightAnchor = 1, topAnchor = 0, bottomAnchor = 1;
    DESCRIBE(CustomUILayout, leftAnchor, rightAnchor, topAnchor, bottomAnchor)

    void OnEnabled() override {
        auto& box = Engine::Rectangle::Of(Object());
        box.SetAnchors({leftAnchor, 1 - bottomAnchor}, {rightAnchor, 1 - topAnchor});
        box.SetOffsets({}, {});
    }
};

}  // namespace Larkspur::Presentation::UI
