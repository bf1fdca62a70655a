/*
 * Makes the sprite of a skin from its entry in skins.json: a drawing is handed out as it is, while
 * layers are instantiated, rendered once by a camera made for it, and read back into a texture.
 * CutHood takes such a sprite and finds its piece from the pivot, which therefore has to lie at
 * the road's middle. Check compares the table with the enum in both directions, so that GetSkin
 * finds each skin.
 */
#include "Common/SkinGenerator/SkinGenerator.h"

#include "Engine/Assets/Files.h"
#include "Engine/Graphics/ArtPages.h"
#include "Engine/Graphics/Camera.h"
#include "Engine/Graphics/Drawable.h"
#include "Engine/Graphics/Window.h"
#include "Engine/Scenes/Layers.h"
#include "Engine/Scenes/SceneObject.h"

namespace Larkspur::Common {

using namespace Engine;
using Shared::SkinItems;

namespace {

/// One of the two.
struct Skin {
    Asset<Sprite> drawing;
    Asset<Template> layers;
    DESCRIBE(Skin, drawing, layers)
};
using SkinsData = std::map<std::string, Skin>;  // by the items' names

const SkinsData& Skins() {
    // Read at the first call and kept from then on. If reading throws, the next call tries again.
    static const auto skins = ReadAuthored<SkinsData>(ReadAuthoredFile("skins.json"), "assets/skins.json");
    return skins;
}

}  // namespace

Asset<Sprite> SkinGenerator::GetSkin(SkinItems skin) {
    const auto& found = Skins().at(EnumName(skin));
    // Nothing is kept here: each call for a layered skin renders a new texture.
    return found.layers ? PutTogether(*found.layers) : found.drawing;
}

Asset<Sprite> SkinGenerator::PutTogether(const Template& layers) {
    constexpr float seen = 5.12f;            // units in both directions: room for every van
    constexpr Vector2 middle{0, 1.4f};
    constexpr int highScreen = 1440;         // lines, above which skins need twice as many pixels
    const int size = Window::ScreenSize().y > highScreen ? 2048 : 1024;
    const int studio = LayerNumber("Skin");  // where no other camera looks

    auto& skin = Instantiate(layers);
    // The camera draws this one layer only, so a part left on its own layer would be missing from
    // the picture.
    for (auto* part : skin.GetComponentsInChildren<Drawable>()) part->Object().layer = studio;
    auto& camera = SceneObject::Create("SkinCamera").AddComponent<Camera>();
    camera.Object().SetPosition({middle.x, middle.y, -20});
    camera.size = seen / 2;
    camera.layers.mask = 1u << studio;
    camera.background = Colour{0, 0, 0, 0};
    camera.target = std::make_shared<RenderTexture>(size, size);
    camera.Render();
    auto texture = std::make_shared<Texture>(camera.target->Read(), ArtPage::Levels);
    camera.Object().DestroyNow();
    // Gone at once, because the next skin is put on the same layer at the same place and would
    // have this one in its picture.
    skin.DestroyNow();
    const auto side = static_cast<float>(size);
    // The pivot is the template's origin, not the picture's centre: 0.5 - 1.4 / 5.12 is about
    // 0.227, or 232 of 1024 lines from below. At 1024 / 5.12 = 200 pixels per unit, or 400 for the
    // large size, the van stays equally big.
    return MakeSprite(std::move(texture), {0, 0, side, side}, {0.5f - middle.x / seen, 0.5f - middle.y / seen}, side / seen);
}

Asset<Sprite> SkinGenerator::CutHood(const Sprite& whole) {
    constexpr Rect hood{159, 130, 62, 38};  // drawn pixels, from the road's middle below the van
    const Vector2 joint = whole.size * whole.pivot;  // from the lower left of the drawing
    // Texture pixels for each drawn pixel; 0.5 when the sprite is stored at half size.
    const float scale = whole.area.width / whole.size.x;
    auto cut = std::make_shared<Sprite>(whole);
    // The hood is measured upwards, the area downwards from the top. With a height of 1024 and the
    // joint at 232, the top is 1024 - (232 + 130 + 38) = 624.
    const float top = whole.size.y - (joint.y + hood.y + hood.height);
    cut->area = {whole.area.x + (joint.x + hood.x) * scale, whole.area.y + top * scale, hood.width * scale, hood.height * scale};
    cut->size = {hood.width, hood.height};
    // Gives (159 - 159) / 62 = 0 and (165 - 130) / 38, about 0.92: the left edge, close to the
    // top.
    cut->pivot = {(HoodHinge.x - hood.x) / hood.width, (HoodHinge.y - hood.y) / hood.height};
    if (whole.texture) cut->UseTexture(whole.texture);
    return Asset<Sprite>(cut);
}

void SkinGenerator::Check() {
    for (const auto& [name, skin] : Skins()) {
        if (!EnumFromName<SkinItems>(name)) throw DataError("assets/skins.json", name, "there is no such skin");
        // True when both are there as well as when both are absent: an entry has exactly one of
        // them.
        if (!skin.drawing == !skin.layers) throw DataError("assets/skins.json", name, "needs a drawing, or layers");
    }
    for (const auto skin : EnumValues<SkinItems>()) {
        if (!Skins().contains(EnumName(skin))) throw DataError("assets/skins.json", EnumName(skin), "is missing");
    }
}

}  // namespace Larkspur::Common
