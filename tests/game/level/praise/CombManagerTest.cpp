/*
 * Drives a CombManager in a bare form, without a level. Clears that follow each other in time make
 * a chain, which is shown either as a number or as a word of praise. The tests move the clock
 * between clears: 9 seconds keep a chain, 11 break it.
 */
#include "game/level/praise/CombManager.h"

#include "engine/text/Text.h"
#include "game/framework/GameManager.h"
#include "game/ui/GameUIComponent.h"
#include "tests/GameUnderTest.h"

class CombManagerTest : public GameUnderTest {
protected:
    CombManagerTest()
    {
        AddLayout("Praise", "<CenterForm stretch='0'><CombManager/></CenterForm>");
        Wait(0.1f);
        GameManager::UI().ShowUIForm("Praise", [this](UIForm& form) { combos = form.GetBelow<CombManager>(true); });
        // The form arrives through a callback, so the reference is empty until then and Init has
        // to wait.
        WaitUntil([this] { return bool(combos); });
        combos->Init();
    }

    // Stands for a tap that clears a three. The operation is told first, so that its count can be
    // taken for the elimination.
    void Clear()
    {
        combos->NotifyOperate_ComboIncentiveController(true);
        combos->AddComb();
        combos->NotifyEliminate_ComboIncentiveController(combos->TakeOperationCount());
    }
    // A hidden label gives no text, so one comparison covers both number and visibility.
    std::string Shown(const char* name) const
    {
        const SceneObject* object = combos->FindBelow(name);
        return object->IsActiveInTree() ? object->Get<Text>()->GetText() : "";
    }

    Ref<CombManager> combos;
};

TEST_F(CombManagerTest, counts_clears_that_follow_each_other)
{
    CombManager::SetIsUseNewComb(true);
    Clear();
    Wait(9);
    Clear();
    EXPECT_EQ(Shown("SmallCombNumText"), "2");
    combos->SetPause(true);
    Wait(11);
    combos->SetPause(false);
    // The chain stood at 2 before a pause of 11 seconds, so three more clears make 5, now on the
    // big label.
    for (int i = 0; i < 3; ++i)
        Clear();
    EXPECT_EQ(Shown("BigCombNumText"), "5") << "a pause costs nothing";
    Wait(11);
    Clear();
    EXPECT_EQ(Shown("SmallCombNumText"), "1");
}

TEST_F(CombManagerTest, praises_a_chain_and_nothing_else)
{
    const Puppet* word = combos->FindBelow("NewCombAnim")->Get<Puppet>();
    Clear();
    EXPECT_FALSE(word->IsActiveInTree());
    Clear();
    EXPECT_EQ(word->CurrentClip(), "Great");
    Clear();
    EXPECT_EQ(word->CurrentClip(), "Excellent");
    EXPECT_EQ(Shown("SmallCombNumText"), "") << "the count is a matter of taste";
    Wait(2);
    EXPECT_FALSE(word->IsActiveInTree());

    Clear();
    combos->EndPraise();
    Wait(0.2f);
    EXPECT_EQ(word->Parent()->Get<Group>()->Alpha(), 0) << "something greater came";
    // EndPraise made the group transparent, and the next clear has to undo that or later words
    // would stay invisible.
    Clear();
    EXPECT_EQ(word->Parent()->Get<Group>()->Alpha(), 1);

    std::string told;
    combos->OnComboLevelChanged.Add([&](int level) { told += std::to_string(level); });
    for (int tap = 0; tap < 3; ++tap)
        combos->NotifyOperate_ComboIncentiveController(false);
    // Five clears in a row came before, so the chain was long when the three operations without a
    // clear broke it.
    Clear();
    EXPECT_EQ(told, "11") << "three taps in vain end it";
}
