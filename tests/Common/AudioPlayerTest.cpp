/*
 * Plays music and phrases on the real AudioPlayer and moves time by hand to look at its sources in
 * the middle of a fade and after it. The fixture supplies a loop with a scene and takes the
 * player's music source, whose clip, volume and playing state the tests compare. Much of it is
 * about requests that cross a running fade, and about fades and phrases going on while the game's
 * time stands still.
 */
#include "Common/GameAudio/AudioPlayer.h"

#include <gtest/gtest.h>

#include "Common/Utilities/ComponentList.h"
#include "Engine/Audio/AudioOutput.h"
#include "Engine/Basics/Log.h"
#include "Engine/ComponentList.h"
#include "Engine/Scenes/MainLoop.h"

namespace Larkspur::Common {
namespace {

using namespace Engine;

class AudioPlayerTest : public testing::Test {
protected:
    static void SetUpTestSuite() {
        Engine::RegisterComponentTypes(ComponentTypes::Get());
        Common::RegisterComponentTypes(ComponentTypes::Get());
    }
    AudioPlayerTest() { loop.scenes.Create("Game"); }
    // The order of these members matters: the loop exists before Instance() is called, and music
    // is reached through player.
    MainLoop loop;
    AudioPlayer& player = AudioPlayer::Instance();
    AudioSource& music = *player.musicAudioSource;
};

TEST_F(AudioPlayerTest, ChangesMusicWithoutEverLosingItsVolume) {
    loop.time.scale = 0;  // as while a lesson is read
    // Read before any fade, as later the volume may be on its way down or up.
    const float authored = music.volume;
    player.PlayIntroMusic();
    loop.Run(2.5f);
    EXPECT_EQ(music.clip.Name(), "music/intro");
    for (int level = 0; level < 5; ++level) {  // asked for twice, as when a level loads faster than the fade
        player.PlayGamePlayMusic();
        loop.Run(0.4f);
        player.PlayGamePlayMusic();
        loop.Run(2.5f);
        EXPECT_EQ(music.clip.Name(), "music/gameplay-normal");
        EXPECT_EQ(music.volume, authored);
        player.PlayIntroMusic();
        // Leaves the fade unfinished, so the next round starts from a lowered volume. Were that
        // taken for the full volume, the music would grow quieter with each of the five rounds.
        loop.Run(0.4f);
    }
    loop.Run(2.5f);
    player.PlayGamePlayMusic();
    loop.Run(0.5f);
    player.PlayIntroMusic();  // back, while the old piece still fades out
    loop.Run(2.5f);
    EXPECT_EQ(music.clip.Name(), "music/intro");
    player.PlayGamePlayMusic();
    loop.Run(0.5f);
    // Stopping in mid-fade must also restore the volume, or the next piece would start too quiet.
    player.StopMusic();
    loop.Run(2.5f);
    EXPECT_FALSE(music.IsPlaying());
    EXPECT_EQ(music.volume, authored);
}

TEST_F(AudioPlayerTest, MakesRoomForPhrases) {
    const auto& phrase = *player.phraseAudioSource;
    player.PlayGamePlayMusic();
    loop.Run(2.5f);
    const float volume = music.volume;
    loop.time.scale = 0;  // as behind the card of a lost run
    // The music stops at once, and the second argument names the piece that follows the phrase.
    player.PlayPhrase("music/loss", MusicType::GameplayNormal);
    EXPECT_FALSE(music.IsPlaying());
    // After 5 seconds the phrase still plays, after 10 it has ended and the music is back, all
    // with the time scale at zero.
    loop.Run(5);
    EXPECT_TRUE(phrase.IsPlaying());
    loop.Run(5);
    EXPECT_TRUE(music.IsPlaying());
    EXPECT_EQ(music.volume, volume);
    loop.time.scale = 1;
    player.PlayPhrase("music/win", MusicType::Intro);
    loop.Run(1);
    // Asking for music cuts the phrase off and also cancels the intro that was to follow it. Ten
    // seconds later the gameplay piece must still be on.
    player.PlayGamePlayMusic();  // the player has gone on already
    EXPECT_FALSE(phrase.IsPlaying());
    loop.Run(10);
    EXPECT_EQ(music.clip.Name(), "music/gameplay-normal");
    EXPECT_TRUE(music.IsPlaying());
}

TEST_F(AudioPlayerTest, IsMutedFromTheFirstNoteOn) {
    const auto& mixer = loop.Add<AudioOutput>(AudioOutput::Target::Recording).mixer;
    player.SetMusicMuted(true);
    EXPECT_EQ(mixer.VolumeOf("Music"), 0);
    player.PlayIntroMusic();
    player.SetMusicMuted(false);
    // No frame has passed since the sound was allowed again, so the fade has not yet moved the
    // volume from zero.
    EXPECT_EQ(mixer.VolumeOf("Music"), 0);  // from now on it fades
}

TEST_F(AudioPlayerTest, SurvivesScenesAndKnowsEverySound) {
    loop.scenes.Unload("Game");
    EXPECT_EQ(&AudioPlayer::Instance(), &player);
    LogCapture log;
    const auto& sounds = SoundDatabase::Get();
    // The argument carries nothing but its type, from which the lambda takes the enumeration to
    // walk through.
    const auto checkAll = [&]<class TType>(TType) {
        for (const auto type : EnumValues<TType>()) EXPECT_TRUE(sounds.GetClip(type)) << EnumName(type);
    };
    checkAll(MusicType());
    checkAll(UISoundType());
    checkAll(GamePlaySoundType());
    checkAll(TutorialSoundType());
    checkAll(HeroSoundType());
    // Has to be looked at before the next lookup, which logs a warning on purpose.
    EXPECT_TRUE(log.Lines().empty());
    EXPECT_FALSE(sounds.GetClip(static_cast<UISoundType>(5)));
    EXPECT_TRUE(log.Has(LogLevel::Warning, "No AudioClip found for UISoundType: 5"));
}

}  // namespace
}  // namespace Larkspur::Common
