#include "Common/SkinGenerator/SkinGenerator.h"

#include "Engine/Assets/Files.h"

namespace Larkspur::Common {

using namespace Engine;
using Shared::SkinItems;

namespace {

using SkinsData = std::map<std::string, Asset<Sprite>>;  // by the items' names

const SkinsData& Skins() {
    static const auto skins = ReadAuthored<SkinsData>(ReadAuthoredFile("skins.json"), "assets/skins.json");
    return skins;
}

}  // namespace

Asset<Sprite> SkinGenerator::GetSkin(SkinItems skin) { return Skins().at(EnumName(skin)); }

Asset<Sprite> SkinGenerator::CutHood(SkinItems skin) {
    constexpr Rect hood{159, 130, 62, 38};  // drawn pixels, from the road's middle below the van
    const auto& whole = *GetSkin(skin);
    const Vector2 joint = whole.size * whole.pivot;  // from the lower left of the drawing
    const float scale = whole.area.width / whole.size.x;
    auto cut = std::make_shared<Sprite>(whole);
    const float top = whole.size.y - (joint.y + hood.y + hood.height);
    cut->area = {whole.area.x + (joint.x + hood.x) * scale, whole.area.y + top * scale, hood.width * scale, hood.height * scale};
    cut->size = {hood.width, hood.height};
    cut->pivot = {(HoodHinge.x - hood.x) / hood.width, (HoodHinge.y - hood.y) / hood.height};
    if (whole.texture) cut->UseTexture(whole.texture);
    return Asset<Sprite>(cut);
}

void SkinGenerator::Check() {
    for (const auto& [name, sprite] : Skins()) {
        if (!EnumFromName<SkinItems>(name)) throw DataError("assets/skins.json", name, "there is no such skin");
    }
    for (const auto skin : EnumValues<SkinItems>()) {
        if (!Skins().contains(EnumName(skin))) throw DataError("assets/skins.json", EnumName(skin), "is missing");
    }
}

}  // namespace Larkspur::Common
