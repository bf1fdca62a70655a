/*
 * Packs sprites of one colour into sheets and reads their pixels back, in full and in half size,
 * then hands the packer input that it must refuse. Sprites are added under a name, Process builds
 * the sheets, GetSprite looks up the results, and Dispose empties the packer for the next round.
 */
#include "Common/SpriteSheets/SpriteAssetPacker.h"

#include <gtest/gtest.h>

#include "tests/Engine/PictureTaking.h"

namespace Larkspur::Common {
namespace {

using namespace Engine;

/// One colour all over, cut from the middle of a larger texture.
Asset<Sprite> MakePlainSprite(int width, int height, std::uint32_t colour) {
    // The border of one pixel keeps another colour, so copying from beside the sprite's area would
    // show.
    Picture picture(width + 2, height + 2);
    for (int y = 1; y <= height; ++y) {
        for (int x = 1; x <= width; ++x) picture.At(x, y) = colour;
    }
    return MakeSprite(std::make_shared<Texture>(picture), {1, 1, static_cast<float>(width), static_cast<float>(height)});
}

TEST(SpriteAssetPacker, KeepsEverySpritesPixels) {
    MainLoop loop;
    SharedWindow();
    auto& packer = SceneObject::Create("Packer").AddComponent<SpriteAssetPacker>();
    packer.m_textureSize = 64;
    int completed = 0;
    packer.OnProcessCompleted.Subscribe(completed, [&] { ++completed; });
    for (const bool isHD : {true, false}) {
        for (std::uint32_t number = 0; number < 7; ++number) {  // at most three fit on a sheet in full size
            // Each number has its own colour, so sprites that were mixed up would show too.
            packer.AddSpriteToPack(MakePlainSprite(40, 20, 0xFF000000 | (number + 1) * 0x10), std::to_string(number));
        }
        packer.Process(isHD);
        std::vector<Texture*> sheets;
        for (std::uint32_t number = 0; number < 7; ++number) {
            const auto sprite = packer.GetSprite(std::to_string(number));
            const auto& area = sprite->area;
            EXPECT_EQ(area.width, isHD ? 40 : 20);
            EXPECT_EQ(area.height, isHD ? 20 : 10);
            const auto picture = sprite->texture->Read(static_cast<int>(area.x), static_cast<int>(area.y), static_cast<int>(area.width), static_cast<int>(area.height));
            for (const auto pixel : picture.pixels) ASSERT_EQ(pixel, 0xFF000000 | (number + 1) * 0x10);
            if (std::ranges::find(sheets, sprite->texture.get()) == sheets.end()) sheets.push_back(sprite->texture.get());
        }
        // In full size a sheet of 64 takes one sprite of 40 across and three rows of 20, which
        // makes 3 + 3 + 1. At 20 x 10 all seven fit on one.
        EXPECT_EQ(sheets.size(), isHD ? 3u : 1u);
        packer.Dispose();
        EXPECT_FALSE(packer.GetSprite("0"));
    }
    EXPECT_EQ(completed, 2);
}

TEST(SpriteAssetPacker, RefusesWhatItCannotPack) {
    MainLoop loop;
    auto& packer = SceneObject::Create("Packer").AddComponent<SpriteAssetPacker>();
    packer.m_textureSize = 64;
    packer.AddSpriteToPack(MakePlainSprite(64, 64, 1), "as large as the sheet");
    EXPECT_THROW(packer.Process(true), std::length_error);
    // Drops the refused sprite, so that the next Process fails for the equal names alone.
    packer.Dispose();
    packer.AddSpriteToPack(MakePlainSprite(4, 4, 1), "twice");
    // Adding a name again is accepted; it is Process that refuses it.
    packer.AddSpriteToPack(MakePlainSprite(4, 4, 1), "twice");
    EXPECT_THROW(packer.Process(true), std::invalid_argument);
    EXPECT_FALSE(packer.GetSprite("twice"));
}

}  // namespace
}  // namespace Larkspur::Common
