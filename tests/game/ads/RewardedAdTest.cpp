/*
 * Asks for a rewarded ad on behalf of a component and notes which of its callbacks come, and when.
 * The asker writes words into a string of the fixture, and Heard hands them over and empties it,
 * so a check sees only what has come since the one before.
 */
#include "game/ads/RewardedAd.h"

#include "game/ui/GameUIComponent.h"
#include "tests/GameUnderTest.h"

namespace {

// Whoever wants to offer an ad.
class Asker : public Component {
public:
    void Ask() { RewardedAd::Ask(this, "Test", &Asker::Earned, &Asker::NotShown); }
    void Earned() { *heard += "earned "; }
    void NotShown() { *heard += "not shown "; }
    void Ready(bool isReady) { *heard += isReady ? "ready " : "none "; }

    // Belongs to the fixture, so a callback after the asker's end could still be noted.
    std::string* heard = nullptr;

    FIELDS(Asker, Component)
};

class RewardedAdTest : public GameUnderTest {
protected:
    RewardedAdTest() { asker->heard = &heard; }

    std::string Heard() { return std::exchange(heard, ""); }

    std::string heard;
    Ref<Asker> asker = engine.scene.Root().AddChild("Asker").Add<Asker>();
};

TEST_F(RewardedAdTest, is_earned_when_the_ad_is_over)
{
    asker->Ask();
    Play("until AdScreen");
    EXPECT_EQ(Heard(), "");
    Play("tap AdScreen/Close_Btn; wait 1");
    EXPECT_EQ(Heard(), "earned ");
}

// Nobody leaves the screen that the reward is for, also when the ad before has just ended.
TEST_F(RewardedAdTest, covers_the_screen_until_it_comes)
{
    for (int ad = 0; ad < 2; ++ad) {
        asker->Ask();
        Play("until AdScreen");
        EXPECT_TRUE(GameManager::UI().IsShown("AdsCanvasPanel"));
        Play("tap AdScreen/Close_Btn; wait 0.7");
        EXPECT_EQ(Heard(), "earned ");
        EXPECT_FALSE(GameManager::UI().IsShown("AdsCanvasPanel"));
    }
}

// It can be gone by the time the screen is covered.
TEST_F(RewardedAdTest, is_not_shown_when_it_has_gone_meanwhile)
{
    asker->Ask();
    // There is an ad when it is asked for, and the line goes only 0.2 seconds later, so the
    // refusal comes from the second look.
    Play("wait 0.2; offline; wait 1");
    EXPECT_EQ(Heard(), "not shown ");
}

TEST_F(RewardedAdTest, is_not_shown_without_a_line)
{
    Wait(0.1f);
    // Watching answers at once, hence two words for two calls. The change below is told once: the
    // same watcher is not entered twice.
    RewardedAd::Watch({asker.Get(), &Asker::Ready});
    RewardedAd::Watch({asker.Get(), &Asker::Ready});
    EXPECT_EQ(Heard(), "ready ready ");
    Play("offline; wait 0.1");
    EXPECT_EQ(Heard(), "none ");
    asker->Ask();
    EXPECT_EQ(Heard(), "") << "not within the call";
    Wait(0.1f);
    EXPECT_EQ(Heard(), "not shown ");
}

TEST_F(RewardedAdTest, tells_nobody_who_has_gone)
{
    asker->Ask();
    // Destroyed between the question and the end of the ad, so neither callback may run.
    asker->Destroy();
    Play("tap AdScreen/Close_Btn; wait 1");
    EXPECT_EQ(Heard(), "");
}

} // namespace
