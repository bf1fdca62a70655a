#pragma once
// The pictures of the vans' skins. A skin is one drawing, or coloured layers below masks and outlines: a template under
// assets/templates/skins, whose origin is the road's middle below the van. Which, assets/skins.json says.
#include "Engine/Assets/Sprite.h"
#include "Engine/Scenes/Template.h"
#include "Shared/CosmeticItems.h"

namespace Larkspur::Common {

class SkinGenerator {
public:
    /// The van without wheels and rack. Throws std::out_of_range for a skin that assets/skins.json does not have.
    static Engine::Asset<Engine::Sprite> GetSkin(Shared::SkinItems skin);
    /// Paints layers into a picture of their own; it lives as long as somebody shows it.
    static Engine::Asset<Engine::Sprite> PutTogether(const Engine::Template& layers);
    /// The lid over the engine, cut out of a skin. Its joint is the hinge, which lies at this place above the road's middle.
    static Engine::Asset<Engine::Sprite> CutHood(const Engine::Sprite& skin);
    static constexpr Engine::Vector2 HoodHinge{159, 165};  // drawn pixels

    /// Every skin of assets/skins.json is there; throws DataError otherwise.
    static void Check();
};

}  // namespace Larkspur::Common
