/*
 * Plays real sounds on a device that renders into memory, where Update moves the sound on by
 * exactly the seconds it is given. The tests therefore know to the millisecond where a source
 * should be, and read from Unheard how loud the last stretch was. They follow one source through
 * playing, pausing, looping, fading and mixing, and through the change or loss of its device.
 */
#include "engine/audio/AudioDevice.h"
#include "engine/audio/AudioGroup.h"
#include "engine/audio/AudioSource.h"
#include "tests/BakedContent.h"

#include <AL/alc.h>
#include <AL/alext.h>
#include <gtest/gtest.h>
#include <optional>

namespace {

// The game's own sounds, on the device that nobody hears.
class AudioTest : public testing::Test {
protected:
    static std::shared_ptr<const std::string> Ogg(const std::string& name)
    {
        return BakedContent().assets.LoadData(AssetKind::Sound, name);
    }

    AudioTest()
    {
        effect = AudioClip::Load(Ogg("WIN"));
        music = AudioClip::Load(Ogg("Casual Game Music 01"));
    }

    // The samples of both sides lie in turn, left first, so the walk starts at the side and takes
    // steps of two.
    int Loudest(int side) const // 0 left, 1 right
    {
        int loudest = 0;
        for (size_t i = static_cast<size_t>(side); i < device->Unheard().size(); i += 2)
            loudest = std::max(loudest, std::abs(device->Unheard()[i]));
        return loudest;
    }

    // Optional, so that a test can replace the device or take it away while the source lives on.
    std::optional<AudioDevice> device{true};
    std::shared_ptr<const AudioClip> effect; // some seconds
    std::shared_ptr<const AudioClip> music;  // a minute
    AudioSource source;
};

} // namespace

TEST_F(AudioTest, an_effect_ends_by_itself_and_can_be_played_again)
{
    source.SetClip(effect);
    for (int i = 0; i < 2; ++i) {
        source.Play();
        // Stops 0.1 seconds short of the end; the next 0.2 seconds pass over it. The second round
        // shows that Play starts from the beginning again.
        device->Update(effect->Length() - 0.1);
        EXPECT_TRUE(source.IsPlaying());
        device->Update(0.2);
        EXPECT_FALSE(source.IsPlaying());
        EXPECT_FALSE(source.IsPaused());
    }
}

TEST_F(AudioTest, what_is_paused_keeps_its_place)
{
    // A short and a long clip have to behave alike. Time runs from 0.2 to 0.5, stands still for
    // the 100 seconds of the pause, and goes on to 0.6.
    for (const auto& clip : {effect, music}) {
        source.SetClip(clip);
        source.SetTime(0.2f);
        source.Play();
        device->Update(0.3);
        source.Pause();
        device->Update(100);
        EXPECT_TRUE(source.IsPaused());
        EXPECT_NEAR(source.Time(), 0.5, 0.001);
        source.Resume();
        device->Update(0.1);
        EXPECT_NEAR(source.Time(), 0.6, 0.001);
        source.Pause();
        // A new place set during the pause counts when the source resumes: 0.9 + 0.1 = 1.
        source.SetTime(0.9f);
        EXPECT_NEAR(source.Time(), 0.9, 0.001);
        source.Resume();
        device->Update(0.1);
        EXPECT_NEAR(source.Time(), 1, 0.001);
    }
}

TEST_F(AudioTest, music_goes_round_without_losing_a_beat)
{
    source.SetClip(music);
    source.SetLoop(true);
    source.Play();
    // Two whole rounds of the one-minute clip and 1.5 seconds more, all in a single update.
    // Without the loop only 58.5 seconds are left, so the 60 below reach the end.
    device->Update(2 * 60 + 1.5);
    EXPECT_NEAR(source.Time(), 1.5, 0.001);
    source.SetLoop(false);
    device->Update(60);
    EXPECT_FALSE(source.IsPlaying());
}

TEST_F(AudioTest, music_goes_on_while_a_frame_takes_long)
{
    // Draws samples straight from OpenAL without calling Update, as a loudspeaker does while the
    // game is stuck in a frame. What is heard then must have been queued beforehand.
    const auto playOnWithoutTheGame = [](double seconds) {
        ALCdevice* loudspeaker = alcGetContextsDevice(alcGetCurrentContext());
        const auto count = static_cast<size_t>(seconds * AudioDevice::SilentRate);
        std::vector<int16_t> heard(2 * count);
        // The function belongs to an extension of OpenAL, so it is asked for by name.
        reinterpret_cast<LPALCRENDERSAMPLESSOFT>(alcGetProcAddress(loudspeaker, "alcRenderSamplesSOFT"))(
            loudspeaker, heard.data(), static_cast<ALCsizei>(count));
    };
    source.SetClip(music);
    source.Play();
    // No update has come yet, so Play itself must have queued this much.
    playOnWithoutTheGame(0.9);
    EXPECT_NEAR(source.Time(), 0.9, 0.01) << "the first frame";
    device->Update(3);
    playOnWithoutTheGame(1.7);
    // 0.9 + 3 + 1.7 = 5.6 seconds, of which only the 3 went through Update.
    EXPECT_NEAR(source.Time(), 5.6, 0.01) << "a later one";
}

TEST_F(AudioTest, what_is_stopped_fades_so_that_it_does_not_click)
{
    source.SetClip(music);
    source.Play();
    device->Update(1);
    source.Stop();
    EXPECT_FALSE(source.IsPlaying());
    // Five milliseconds after the stop the fade can still be heard, although the source no longer
    // counts as playing.
    device->Update(0.005);
    EXPECT_GT(Loudest(0), 500);
    // The first of these may still hold the end of the fade; only the second has to be silent.
    device->Update(0.05);
    device->Update(0.05);
    EXPECT_LE(Loudest(0), 1);
}

TEST_F(AudioTest, while_the_app_sleeps_no_sound_ends)
{
    source.SetClip(effect);
    source.Play();
    device->Update(0.5);
    device->SetPaused(true);
    device->Update(100);
    // An effect of a few seconds would be long over after 100, had the pause not held it at 0.5.
    EXPECT_TRUE(source.IsPlaying());
    device->SetPaused(false);
    device->Update(0.1);
    EXPECT_NEAR(source.Time(), 0.6, 0.001);
}

TEST_F(AudioTest, volume_and_mute_of_source_and_group_work_together)
{
    AudioGroup group("Music");
    source.SetGroup(&group);
    source.SetClip(music);
    // Each measure starts at the same place in the music, so that only the volume can make a
    // difference. The second update pushes the gentle change out of what Loudest reads.
    auto loudness = [&] {
        source.SetTime(0);
        source.Play();
        device->Update(0.03); // a new volume is reached gently, so that it never clicks
        device->Update(0.09);
        return Loudest(0);
    };
    const int full = loudness();
    EXPECT_GT(full, 500);
    source.SetVolume(3);
    group.SetVolume(0.5f);
    // The volumes are multiplied: 3 * 0.5 = 1.5. A source may thus be louder than 1.
    EXPECT_NEAR(loudness(), full * 1.5, full * 0.05);
    group.SetMute(true);
    EXPECT_LE(loudness(), 1);
    group.SetMute(false);
    source.SetMute(true);
    EXPECT_LE(loudness(), 1);
}

TEST_F(AudioTest, pan_moves_an_effect_to_one_side)
{
    source.SetClip(effect);
    source.SetPan(-1);
    source.Play();
    device->Update(0.09);
    EXPECT_GT(Loudest(0), 4 * Loudest(1));
}

TEST_F(AudioTest, sounds_go_on_when_the_loudspeaker_changes)
{
    source.SetClip(music);
    source.SetLoop(true);
    source.Play();
    device->Update(10);
    device->Reopen();
    device->Update(1);
    EXPECT_TRUE(source.IsPlaying());
    // The source goes on from its place on the reopened device: 10 + 1 = 11.
    EXPECT_NEAR(source.Time(), 11, 0.01);
    source.SetClip(effect); // whose buffer went with the old one
    source.SetLoop(false);
    source.Play();
    device->Update(0.05);
    EXPECT_GT(Loudest(0), 100);
}

TEST_F(AudioTest, a_device_serves_again_after_one_that_came_and_went)
{
    device.emplace(true); // nobody has waited for it yet
    // The later device is gone before the sound is played, so the source made after it has to find
    // the first device again.
    std::optional<AudioDevice> later{true};
    AudioSource ofLater;
    later.reset();
    AudioSource own;
    own.SetClip(effect);
    own.Play();
    device->Update(0.05);
    EXPECT_TRUE(own.IsPlaying());
    EXPECT_GT(Loudest(0), 100);
}

TEST_F(AudioTest, without_a_device_or_a_sound_nothing_plays_and_nothing_breaks)
{
    EXPECT_EQ(AudioClip::Load(std::make_shared<const std::string>("no sound at all")), nullptr);
    source.Play();
    EXPECT_FALSE(source.IsPlaying());
    source.SetClip(effect);
    source.Play();
    // The source was playing and must now answer calmly without a device, as must Play and
    // SetTime.
    device.reset();
    EXPECT_FALSE(source.IsPlaying());
    source.Play();
    source.SetTime(0.5f);
    EXPECT_FALSE(source.IsPlaying());
}
