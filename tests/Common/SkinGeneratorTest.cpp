#include "Common/SkinGenerator/SkinGenerator.h"

#include <gtest/gtest.h>

#include "Engine/ComponentList.h"
#include "tests/Engine/PictureTaking.h"

namespace Larkspur::Common {
namespace {

using namespace Engine;

/// Paint of 1.6 x 1 units below a mask that is 0.8 high, and a small sign on top, 1.2 above the road.
Template MakeLayers(const std::string& signColour) {
    return {"tests/skin", ParseJson(R"({ "children": [
        { "position": [0, 1.2], "SpriteMask": { "sprite": "van/frame" } },
        { "position": [0, 1.2], "scale": 10, "SpriteRenderer": { "sprite": "effects/confetti-1", "maskInteraction": "VisibleInsideMask", "sortingOrder": 1 } },
        { "position": [0, 1.2], "scale": 3, "SpriteRenderer": { "sprite": "effects/confetti-1", "colour": ")" + signColour + R"(", "sortingOrder": 2 } } ] })", "skin")};
}

TEST(SkinGenerator, PutsColouredLayersTogether) {
    Engine::RegisterComponentTypes(ComponentTypes::Get());
    MainLoop loop;
    loop.Add<Renderer>(SharedWindow());
    loop.scenes.Create("Run");
    const auto red = SkinGenerator::PutTogether(MakeLayers("#FF0000"));
    loop.scenes.Unload("Run");  // pictures outlive the scene in which they were made
    loop.scenes.Create("Menu");
    const auto black = SkinGenerator::PutTogether(MakeLayers("#000000"));
    EXPECT_TRUE(loop.scenes.Find("Menu")->Roots().empty());

    const auto colourAt = [](const Asset<Sprite>& skin, Vector2 place) {  // units from the road's middle
        const auto size = skin->WorldSize();
        const float x = skin->pivot.x + place.x / size.x, y = 1 - skin->pivot.y - place.y / size.y;
        return skin->texture->Read(static_cast<int>(x * skin->area.width), static_cast<int>(y * skin->area.height), 1, 1).pixels[0];
    };
    constexpr std::uint32_t tomato = 0xFF3A57E4;
    for (const auto& [skin, sign] : {std::pair{red, 0xFF0000E4u}, {black, 0xFF000000u}}) {
        EXPECT_EQ(colourAt(skin, {0, 1.2f}), sign);
        EXPECT_EQ(colourAt(skin, {0.6f, 1.3f}), tomato);
        EXPECT_EQ(colourAt(skin, {0.6f, 1.65f}), 0u);  // painted, but not inside the mask
        EXPECT_EQ(colourAt(skin, {1.2f, 1.2f}), 0u);
    }
    EXPECT_THROW(SkinGenerator::GetSkin(static_cast<Shared::SkinItems>(13)), std::out_of_range);
}

}  // namespace
}  // namespace Larkspur::Common
