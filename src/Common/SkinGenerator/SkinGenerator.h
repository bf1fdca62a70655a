#pragma once
// The pictures of the vans' skins. A skin is one drawing, baked sharper than other art; its hood is cut out of it, so that it can open.
#include "Engine/Assets/Sprite.h"
#include "Shared/CosmeticItems.h"

namespace Larkspur::Common {

class SkinGenerator {
public:
    /// The van without wheels and rack. Throws std::out_of_range for a skin that assets/skins.json does not have.
    static Engine::Asset<Engine::Sprite> GetSkin(Shared::SkinItems skin);
    /// The lid over the engine. Its joint is the hinge, which lies at this place above the road's middle below the van.
    static Engine::Asset<Engine::Sprite> CutHood(Shared::SkinItems skin);
    static constexpr Engine::Vector2 HoodHinge{159, 165};  // drawn pixels

    /// Every skin of assets/skins.json is there; throws DataError otherwise.
    static void Check();
};

}  // namespace Larkspur::Common
