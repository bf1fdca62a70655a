/*
 * Plays sounds through an output that records instead of using speakers, and judges them by the
 * samples that come out. The fixture owns the loop, the output and one source; Record and Loudness
 * both move the loop forward, so each measurement also uses up playing time. The tests cover exact
 * playback, volume and pitch, mixer groups, limits on sounds played together, and soft stops. The
 * last one uses the ordinary output without a device.
 */
#include <gtest/gtest.h>

#include <cstdlib>

#include "Engine/Audio/AudioOutput.h"
#include "Engine/Audio/AudioSource.h"
#include "Engine/Basics/Log.h"

namespace Larkspur::Engine {
namespace {

// Set while the program's globals are initialised, ahead of the test bodies. The 1 overwrites a
// value already in the environment.
const int noSpeakers = setenv("ALSOFT_DRIVERS", "none", 1);  // before the sound library starts

/// A source whose sound is recorded.
struct AudioTest : testing::Test {
    MainLoop loop;
    AudioOutput& output = loop.Add<AudioOutput>(AudioOutput::Target::Recording);
    AudioSource& source = SceneObject::Create("Source").AddComponent<AudioSource>();

    std::vector<Vector2> Record(float seconds) {
        // Throws away what was recorded earlier, so the result holds just the coming seconds.
        output.TakeRecording();
        loop.Run(seconds);
        return output.TakeRecording();
    }
    /// The mean loudness of what comes next.
    float Loudness(float seconds) {
        // This is the root of the mean square of the left channel. The time must be long enough to
        // yield a sample, or the division is 0 / 0.
        float sum = 0;
        const auto samples = Record(seconds);
        for (const auto& sample : samples) sum += sample.x * sample.x;
        return std::sqrt(sum / static_cast<float>(samples.size()));
    }
};

std::vector<StereoSample> Decoded(const Asset<Sound>& sound) {
    SoundFile file(sound->file);
    return file.Read(file.Length());
}

TEST_F(AudioTest, PlaysFilesSampleForSampleAndLoopsWithoutAGap) {
    for (const char* name : {"driving/engine-loop", "music/intro"}) {  // one from memory, one that is read while it plays
        source.clip = name;
        source.loop = true;
        source.Play();
        const auto expected = Decoded(name);
        // One second more than the clip lasts, so the seam of the loop is within what is compared.
        const auto heard = Record(static_cast<float>(source.clip->seconds) + 1);
        source.Stop();
        loop.Run(0.1f);
        constexpr std::size_t lag = 48;  // the limiter looks a millisecond ahead
        float furthest = 0;
        for (std::size_t index = lag; index < heard.size(); ++index) {
            // The remainder wraps round to the start of the file: heard[48] is held against
            // expected[0], and so is the sample one full clip later.
            const auto& sample = expected[(index - lag) % expected.size()];
            furthest = std::max({furthest, std::abs(heard[index].x - sample[0] / 32768.0f), std::abs(heard[index].y - sample[1] / 32768.0f)});
        }
        EXPECT_LT(furthest, 0.001f) << name;
    }
}

TEST_F(AudioTest, FollowsVolumePitchAndSnapshots) {
    source.clip = "driving/engine-loop";
    source.loop = true;
    source.Play();
    const float full = Loudness(1);
    source.volume = 0.5f;
    source.group = "Music";
    const float music = MixerFile::Get().groups.at("Music").volume;
    // Lets the new volume and group settle, so the old level does not enter the mean.
    loop.Run(0.1f);
    EXPECT_NEAR(Loudness(1) / full, 0.5f * music, 0.02f);

    loop.time.scale = 0;
    Asset<MixerSnapshot>("MusicMuted")->TransitionTo(1);
    // Halfway through a one-second transition the volume is half. Game time stands still here, so
    // the mixer must follow real time.
    loop.Run(0.5f);
    EXPECT_NEAR(output.mixer.VolumeOf("Music"), music / 2, 1e-3f);
    loop.Run(0.6f);
    EXPECT_EQ(Loudness(0.5f), 0);
    EXPECT_EQ(output.mixer.VolumeOf("Voice"), 1);
    Asset<MixerSnapshot>("SfxMuted")->TransitionTo(0);
    EXPECT_EQ(output.mixer.VolumeOf("Voice"), 0);
    EXPECT_EQ(output.mixer.VolumeOf("Music"), music);

    source.loop = false;
    source.pitch = 2;
    source.Play();
    // At pitch 2 the clip lasts half as long. This stops 0.1 seconds before its end; the 0.05 and
    // 0.15 that follow end 0.1 seconds after it.
    loop.Run(static_cast<float>(source.clip->seconds) / 2 - 0.1f);
    EXPECT_TRUE(source.IsPlaying());
    EXPECT_GT(Loudness(0.05f), 0);
    loop.Run(0.15f);
    EXPECT_FALSE(source.IsPlaying());
    EXPECT_EQ(Loudness(0.1f), 0);
}

TEST_F(AudioTest, NeverClipsAndLimitsHowManySoundTogether) {
    const auto play = [&](int times) {
        for (int time = 0; time < times; ++time) source.PlayOnce("driving/knock-wood-1");
    };
    play(10);
    EXPECT_LE(std::ranges::max(Record(0.5f), {}, &Vector2::x).x, 1);

    // Quiet enough to keep the limiter out of the comparison. Equal sounds started together add up
    // in step, so the ratio of loudness is the number that were let through.
    source.volume = 0.1f;
    source.group = "Parcels";
    play(1);
    const float one = Loudness(0.5f);
    play(10);
    EXPECT_NEAR(Loudness(0.5f) / one, MixerFile::Get().groups.at("Parcels").atOnce, 0.1f);

    source.group = "Interface";
    source.PlayOnce("ui/lucky-bramble-spin");  // the wheel whirrs on, however often its pegs click
    for (int peg = 0; peg < 10; ++peg) source.PlayOnce("ui/reel-stop-sfx");
    loop.Run(1);
    EXPECT_GT(Loudness(0.5f), 0);
}

TEST_F(AudioTest, LowersTheMusicWhileSomebodySpeaks) {
    const float music = output.mixer.VolumeOf("Music");
    source.group = "Voice";
    source.PlayOnce("hero/master-bramble-driving-lovely-weather");
    loop.Run(0.3f);
    EXPECT_NEAR(output.mixer.VolumeOf("Music"), 0.7f * music, 1e-3f);
    loop.Run(3);
    EXPECT_EQ(output.mixer.VolumeOf("Music"), music);
}

TEST_F(AudioTest, PausesAndStopsWithoutACrack) {
    // Finds the largest jump between neighbouring samples. A cut in the middle of a wave would
    // show as a jump well above those of the sound itself, which is what the factor 1.5 guards
    // against.
    const auto steepest = [](const std::vector<Vector2>& samples) {
        float most = 0;
        for (std::size_t index = 1; index < samples.size(); ++index) most = std::max(most, std::abs(samples[index].x - samples[index - 1].x));
        return most;
    };
    source.clip = "driving/engine-loop";
    source.loop = true;
    source.Play();
    const float usual = steepest(Record(0.5f));
    source.Pause();
    EXPECT_FALSE(source.IsPlaying());
    EXPECT_LT(steepest(Record(0.1f)), usual * 1.5f);
    EXPECT_EQ(Loudness(0.5f), 0);
    source.volume = 0;  // as loud as it is now, and not as it was
    source.Resume();
    EXPECT_EQ(Loudness(0.5f), 0);
    source.volume = 1;
    loop.Run(0.5f);
    source.Object().SetActive(false);
    EXPECT_LT(steepest(Record(0.2f)), usual * 1.5f);
    EXPECT_EQ(Loudness(0.2f), 0);
    source.Object().SetActive(true);
    // Switching the object off stops the sound for good; switching it on does not resume it.
    EXPECT_FALSE(source.IsPlaying());
}

TEST_F(AudioTest, DoesWithoutDamagedFiles) {
    const LogCapture log;
    source.PlayOnce("no/such-sound");
    EXPECT_TRUE(log.Has(LogLevel::Error, "no/such-sound"));
    source.PlayOnce("driving/engine-loop");
    EXPECT_GT(Loudness(0.1f), 0);
}

TEST(AudioOutput, KeepsTimeWithoutADevice) {
    MainLoop loop;
    LogCapture log;
    loop.Add<AudioOutput>();
    // The missing device is reported once, and the final check shows that playing on adds no
    // further lines.
    EXPECT_EQ(log.Count(LogLevel::Warning), 1);
    auto& source = SceneObject::Create("Source").AddComponent<AudioSource>();
    const Asset<Sound> sound = "gameplay/count-down";
    source.PlayOnce(sound);
    loop.Run(static_cast<float>(sound->seconds) - 0.1f);
    EXPECT_TRUE(source.IsPlaying());
    loop.Run(0.2f);
    EXPECT_FALSE(source.IsPlaying());
    EXPECT_EQ(log.Lines().size(), 1u);
}

}  // namespace
}  // namespace Larkspur::Engine
