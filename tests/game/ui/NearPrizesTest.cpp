/*
 * Counts the NearPrize widgets that TopSureQuitPanel shows, before and after three prize sources
 * are registered.
 */
#include "game/rewards/NextPrize.h"
#include "game/ui/GameUIComponent.h"
#include "game/ui/screens/NearPrize.h"
#include "tests/GameUnderTest.h"

namespace {

class NearPrizesTest : public GameUnderTest {
protected:
    size_t Told()
    {
        Wait(0.3f);
        GameManager::UI().ShowUIForm("TopSureQuitPanel");
        Wait(1);
        // The widgets are counted while the panel is still up, a second after it was asked for.
        const size_t told = GameManager::UI().GetUIForm("TopSureQuitPanel")->GetAllBelow<NearPrize>().size();
        GameManager::UI().HideUIForm("TopSureQuitPanel");
        return told;
    }
};

TEST_F(NearPrizesTest, who_leaves_is_told_of_what_is_nearly_theirs)
{
    EXPECT_EQ(Told(), 0u);
    const Registration far = NextPrize::Sources.Add(0, "far", [] { return NextPrize{0.5f, "Coin"}; });
    const Registration near = NextPrize::Sources.Add(0, "near", [] { return NextPrize{0.8f, "Coin"}; });
    const Registration unseen = NextPrize::Sources.Add(0, "unseen", [] { return NextPrize{0.9f}; });
    // Three sources are registered by now, yet a single entry is expected: 0.5 along is too far
    // off, and the 0.9 one names no reward.
    EXPECT_EQ(Told(), 1u);
}

} // namespace
