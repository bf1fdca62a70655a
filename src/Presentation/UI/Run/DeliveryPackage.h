#pragma once
#include "Engine/Interface/Image.h"

namespace Larkspur::Presentation::UI {

/// A parcel as a picture.
class DeliveryPackage : public Engine::Component {
public:
    Engine::Ref<Engine::Image> image;
    DESCRIBE(DeliveryPackage, image)

    void UpdateUI(Engine::Asset<Engine::Sprite> sprite) { image->sprite = std::move(sprite); }
};

}  // namespace Larkspur::Presentation::UI
