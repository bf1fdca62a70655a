#include <gtest/gtest.h>

#include "Engine/Basics/Log.h"
#include "Engine/Graphics/ArtPages.h"
#include "Engine/Graphics/MeshRenderer.h"
#include "Engine/Graphics/SpriteRenderer.h"
#include "PictureTaking.h"

namespace Larkspur::Engine {
namespace {

constexpr std::uint32_t Red = 0xFF0000FF, Green = 0xFF00FF00, Blue = 0xFFFF0000;

Asset<Sprite> Square(std::uint32_t colour, float size) {
    Picture picture(1, 1);
    picture.pixels = {colour};
    return MakeSprite(std::make_shared<Texture>(picture), {0, 0, 1, 1}, {0.5f, 0.5f}, 1 / size);
}

SpriteRenderer& Show(Asset<Sprite> sprite, Vector3 place, int order = 0) {
    auto& object = SceneObject::Create("Sprite");
    object.SetLocalPosition(place);
    auto& renderer = object.AddComponent<SpriteRenderer>();
    renderer.sprite = std::move(sprite);
    renderer.sortingOrder = order;
    return renderer;
}

TEST(Drawing, LaysThingsInTheirOrder) {
    MainLoop loop;
    loop.Add<Renderer>(SharedWindow());
    Show(Square(Green, 2), {0, 0}, 1);
    Show(Square(Red, 4), {0, 0});
    Show(Square(Blue, 1), {-1, 0}, -5).sortingLayer = {SortingLayerNumber("Front")};
    Show(Square(Blue, 2), {2, 0, 1});             // deeper, so behind the red one
    Show(Square(Blue, 2), {2, 2, -1}).colour = {1, 1, 1, 0.4f};

    auto& ground = SceneObject::Create("Ground");  // solid, at z = 0.5
    ground.SetLocalPosition({0, -4, 0.5f});
    ground.SetLocalScale({10, 2, 1});
    auto& renderer = ground.AddComponent<MeshRenderer>();
    renderer.mesh = "quad";
    Material material{Square(Green, 1), {1, 1}, {}, {1, 1, 0, 1}};
    renderer.materials = {Asset<Material>(std::make_shared<Material>(material))};
    Show(Square(Red, 2), {-3, -3, 1}, 9);
    Show(Square(Red, 2), {3, -3, 0}, -9);

    const auto picture = TakePicture();
    const struct {
        float x, y;
        const char* colour;
    } table[] = {{0, 0, "#00FF00FF"}, {0, 1.5f, "#FF0000FF"}, {-1, 0, "#0000FFFF"}, {1.5f, 0, "#FF0000FF"}, {2.5f, 0, "#0000FFFF"},
                 {1.5f, 1.5f, "#990066FF"}, {2.5f, 2.5f, "#00006666"}, {-4, 4, "#00000000"},
                 {0, -4, "#00FF00FF"}, {-3, -2.5f, "#FF0000FF"}, {-3, -3.5f, "#00FF00FF"}, {3, -3.5f, "#FF0000FF"}};
    for (const auto& place : table) EXPECT_EQ(ColourAt(picture, place.x, place.y), place.colour) << place.x << ", " << place.y;
}

}  // namespace
}  // namespace Larkspur::Engine
