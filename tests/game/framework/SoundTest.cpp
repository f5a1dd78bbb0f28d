/*
 * Plays sounds through the sound component of a running game and checks who gets an agent, who is
 * refused and when an agent is free again. PlaySound answers with an id while the sound still
 * loads, so the tests wait before they judge the outcome. An id of 0 means that nothing was begun.
 */
#include "game/framework/GameManager.h"
#include "game/framework/sound/SoundComponent.h"
#include "game/framework/sound/SoundExtension.h"
#include "tests/GameUnderTest.h"

namespace {

class SoundTest : public GameUnderTest {
protected:
    SoundTest()
    {
        Wait(0.1f);
        Sound().AddSoundGroup("Test", 2);
        SoundExtension::StopMusic();
    }

    static SoundComponent& Sound() { return GameManager::Sound(); }
    // True only when both agents of the group are busy; a single sound that plays still gives
    // false.
    static bool IsHeard() { return !Sound().GetSoundGroup("Test")->HasAvailableSoundAgent(); }

    int Play(int priority, const std::string& name = "PlinketOpen")
    {
        PlaySoundParams params;
        // Without the loop a sound could end by itself and free its agent in the middle of a test.
        params.loop = true;
        params.priority = priority;
        return Sound().PlaySound(name, "Test", params);
    }
};

TEST_F(SoundTest, every_sound_of_the_game_exists)
{
    for (SoundType type : AllOf<SoundType>())
        if (type != SoundType::None)
            EXPECT_TRUE(engine.assets.Has(AssetKind::Sound, ToText(type))) << ToText(type);
}

TEST_F(SoundTest, the_less_important_makes_room_when_sounds_arrive_together)
{
    int ids[] = {Play(1), Play(5), Play(3)}; // all still load: none is refused
    Wait(0.2f);
    // Three were loaded for two agents, and priority 1 gave way to 5 and 3. Afterwards even 9 is
    // refused, since it does not push out sounds that already play.
    EXPECT_FALSE(Sound().StopSound(ids[0]));
    EXPECT_EQ(Play(9), 0) << "no agent is free";
    EXPECT_TRUE(Sound().StopSound(ids[1]));
    EXPECT_TRUE(Sound().StopSound(ids[2]));
    EXPECT_FALSE(IsHeard());
}

TEST_F(SoundTest, one_stopped_while_it_loads_is_never_heard)
{
    int first = Play(0);
    EXPECT_TRUE(Sound().IsLoadingSound(first));
    EXPECT_TRUE(Sound().StopSound(first));
    Wait(0.2f);
    EXPECT_FALSE(Sound().StopSound(first));
}

TEST_F(SoundTest, copies_that_begin_at_once_are_heard_as_one)
{
    for (bool areBothHeard : {false, true}) {
        for (int copy = 0; copy < 3; ++copy)
            EXPECT_NE(Sound().PlaySound("WIN", "Test"), 0);
        Wait(0.1f);
        // The first three copies take one agent and leave the other free; three more, begun later,
        // take the second.
        EXPECT_EQ(IsHeard(), areBothHeard) << "there are two agents";
    }
}

TEST_F(SoundTest, a_paused_sound_keeps_its_agent)
{
    Sound().AddSoundGroup("Single", 1);
    PlaySoundParams params;
    params.loop = true;
    const int id = Sound().PlaySound("PlinketOpen", "Single", params);
    auto isFree = [] { return Sound().GetSoundGroup("Single")->HasAvailableSoundAgent(); };
    Wait(0.2f);
    Sound().PauseSound(id, 0.1f);
    Wait(0.3f);
    EXPECT_FALSE(isFree());
    Sound().ResumeSound(id, 0.1f);
    Wait(0.3f);
    EXPECT_FALSE(isFree());
    Sound().StopSound(id, 0.1f);
    EXPECT_FALSE(isFree()) << "it fades";
    Wait(0.3f);
    EXPECT_TRUE(isFree());
}

TEST_F(SoundTest, music_goes_on_until_another_track)
{
    int first = SoundExtension::PlayMusic("Lava_Bgm");
    EXPECT_NE(first, 0);
    // Here 0 means that the track already plays, not that it failed.
    EXPECT_EQ(SoundExtension::PlayMusic("Lava_Bgm"), 0);
    Wait(0.2f);
    EXPECT_NE(SoundExtension::PlayMusic("Christmas_Bgm"), 0);
    Wait(0.2f);
    EXPECT_FALSE(Sound().IsLoadingSound(first));
    SoundExtension::MuteMusic(true);
    EXPECT_EQ(SoundExtension::PlayMusic("Lava_Bgm"), 0);
}

} // namespace
