/*
 * Plays the game in an offscreen window with a real renderer and checks what the share button of
 * the achievement dialog hands to its OnShare callback. A stored save lets the game start in its
 * main scene; once the art has loaded, the dialog is shown and shared from twice. The first round
 * must give one picture that exists on disk, the second must give none because its folder cannot
 * be made. The music is compared before, during and after the dialog.
 */
#include <SDL.h>
#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>
#include <thread>

#include "Common/GameAudio/AudioPlayer.h"
#include "Common/MVVMBase/MvvmRepo.h"
#include "Engine/Graphics/ArtPages.h"
#include "Engine/Graphics/Renderer.h"
#include "Engine/Graphics/Window.h"
#include "Engine/Input/Input.h"
#include "Engine/Interface/Interface.h"
#include "Engine/Physics/PhysicsWorld.h"
#include "Game/Game.h"
#include "Presentation/UI/Map/AchievementModal.h"
#include "tests/Game/ReturningPlayer.h"
#include "tests/TemporaryDataFolder.h"

namespace Larkspur::Game {
namespace {

using namespace Engine;
using Common::AudioPlayer;
using Presentation::UI::AchievementModal;

TEST(MedalSharing, GivesEachPostcardOnceAndNoneThatFailed) {
    RegisterComponentTypes();
    const TemporaryDataFolder folder;
    SDL_SetHint(SDL_HINT_VIDEODRIVER, "offscreen");
    Window window("Test", 320, 180);  // closes again: the other tests of the whole game play faster than art loads
    MainLoop loop;
    loop.Add<PhysicsWorld>();
    loop.Add<Input>();
    loop.Add<Interface>();
    loop.Add<Renderer>(window);
    const auto run = [&](float seconds) {
        // Even run(0.001f) makes one full step of 0.02 s, because the loop first compares 0 with
        // it; the waiting loops use this to go frame by frame.
        for (float time = 0; time < seconds; time += 0.02f) loop.Step(0.02f, false);  // only the postcard is drawn
    };
    StoreFirstSave();
    loop.scenes.Load("Game", SceneLoading::Single).Forget();
    run(3);
    while (ArtPage::IsLoadingAhead()) run(0.001f);
    run(1);
    const auto music = AudioPlayer::Instance().Music();

    std::vector<std::string> shared;
    auto& modal = *Common::MvvmRepo::GetModal<AchievementModal>();
    const auto share = [&] {
        // Both taps come before the next step, so they fall into one frame and may lead to only
        // one picture.
        for (int tap = 0; tap < 2; ++tap) modal.shareButton->onClick.Raise();
        // The button stays off while a picture is in the making; the limit of 5000 frames keeps a
        // stuck one from hanging the test.
        for (int frame = 0; frame < 5000 && !modal.shareButton->interactable; ++frame) {
            run(0.001f);
            std::this_thread::sleep_for(std::chrono::milliseconds(1));  // another thread packs the picture
        }
    };
    modal.InternalShow({.AchievementView = {.ChapterIndex = 2, .VehicleCosmeticData = Common::MvvmRepo::GameDesignConfig().CosmeticConfig.GetVehicleData({})},
                        .OnShare = [&](std::string picture, int chapter) { shared.push_back(picture + std::to_string(chapter)); }});
    run(0.5f);
    EXPECT_NE(AudioPlayer::Instance().Music(), music);
    share();
    ASSERT_EQ(shared.size(), 1u);
    // The callback appended the chapter, so a path ending in ".png" became ".png2"; without its
    // last character it must name an existing file.
    EXPECT_TRUE(shared[0].ends_with(".png2") && std::filesystem::exists(shared[0].substr(0, shared[0].size() - 1)));

    // The next line puts a plain file at log.txt, so no folder can be made beneath it and storing
    // fails.
    modal.screenshotTaker->screenshotFolderName = "log.txt/nowhere";
    std::ofstream(DataFolder() / "log.txt") << "in the way";
    share();
    EXPECT_EQ(shared.size(), 1u);
    EXPECT_TRUE(modal.shareButton->interactable);
    modal.Close();
    run(0.5f);
    EXPECT_EQ(AudioPlayer::Instance().Music(), music);
    Close();
}

}  // namespace
}  // namespace Larkspur::Game
