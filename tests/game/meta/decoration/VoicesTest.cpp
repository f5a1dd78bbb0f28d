/*
 * Goes through the game's own dialogue tables and checks that the sounds they name exist among the
 * assets.
 */
#include "game/data/tables/DTDecorateItem.h"
#include "game/data/tables/DTHelp.h"
#include "game/data/tables/DTIdleDialogue.h"
#include "tests/GameUnderTest.h"

using VoicesTest = GameUnderTest;

TEST_F(VoicesTest, everybody_in_the_story_has_one)
{
    const auto expectSound = [this](const auto& line) {
        EXPECT_TRUE(line.SoundEffect.empty() || engine.assets.Has(line.SoundEffect))
            << line.SoundEffect << " for " << line.Dialogue;
    };
    // A fixed sample, because a table that lost all its sounds would pass the loops below, where
    // an empty name is allowed.
    EXPECT_EQ(DTHelp::Get().HelpDatas.at(0).SoundEffect, "SFX_Voice_Posy");
    std::ranges::for_each(DTHelp::Get().HelpDatas, expectSound);
    std::ranges::for_each(DTIdleDialogue::Get().IdleDialogueData, expectSound);
    // Stricter than above: a thing that has words needs an existing sound, and one without words
    // needs none.
    for (const DecorateItem& thing : DTDecorateItem::Get().decorateItem)
        EXPECT_TRUE(thing.PlayDialogueTerm.empty() || engine.assets.Has(thing.PlayAudio)) << thing.PlayDialogueTerm;
}
