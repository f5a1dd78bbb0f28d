/*
 * Tells the lines that belong to a number of sewn pieces, one after the other, and then runs the
 * action it was given. Tell picks the lines and opens the panel, Next goes through them, and Skip
 * closes it, both at the end and on request. The action is run at once when there is nothing to
 * tell.
 */
#include "game/events/merge/halloween/HalloweenStoryPanel.h"

#include "engine/text/Text.h"
#include "game/data/tables/Rows.h"
#include "game/events/merge/data/PeriodValue.h"
#include "game/events/merge/period/MergeActivityBase.h"
#include "game/framework/language/TypeOut.h"
#include "game/framework/sound/SoundExtension.h"

#include <cmath>

COMPONENT(HalloweenStoryPanel)

namespace {

constexpr PeriodMarks Told{"StoryIsShown"};
constexpr float Quick = 0.2f, Step = 0.4f; // seconds
constexpr float UntilThere = 0.5f;         // likewise: who speaks first, and what he speaks into
constexpr float Outside = 900;             // where who speaks comes from

} // namespace

void HalloweenStoryPanel::Tell(const MergeActivityBase& event, int stage, Action newThen)
{
    constexpr float Dark = 0.8f;
    lines = SelectRows(event.Tables().Get<DRCharacterHelp>().Rows,
                       [stage](const DRCharacterHelp& row) { return row.BuildSchedule == stage; });
    // The emptiness is checked first, so a stage without lines is not marked as told.
    if (lines.empty() || !Told.Note(stage)) {
        AnviloUtility::InvokeSafely(newThen);
        return;
    }
    then = std::move(newThen);
    atlas = event.NameOf("MainAtlas");
    line = 0;
    // ShowSpeaker changes sides before it places anybody, so the first one comes from the left.
    side = 1;
    // A farewell still under way would otherwise close the panel that is just being opened.
    leaving.Kill();
    SetActive(true);
    skipButton->SetActive(true);
    skipButton->OnInit([this] { Skip(); });
    nextButton->OnInit([this] { Next(); });
    // The sign is set from the reading direction alone, so telling twice does not flip the arrow
    // back.
    next->SetPosition({std::abs(next->Position().x) * (Text::IsReadFromRight() ? -1.0f : 1.0f), next->Position().y});
    bg->SetAlpha(0);
    bg->FadeTo(Dark, Quick);
    content->SetScale(0);
    content->SetAlpha(0);
    content->FadeTo(1, Quick);
    content->ScaleTo(1, Step).Ease(Ease::OutBack);
    ShowLine();
}

void HalloweenStoryPanel::Skip()
{
    if (leaving.IsAlive())
        return;
    skipButton->SetActive(false);
    content->FadeTo(0, Quick);
    content->ScaleTo(0, Quick);
    bg->FadeTo(0, Step);
    leaving = avatar->MoveXTo(side * Outside, Step).Ease(Ease::InSine).OnComplete([this] {
        // Taken out and the panel hidden before the call, so that what follows can start another
        // story without having it closed or its action lost.
        OnceAction following = std::exchange(then, {});
        SetActive(false);
        following();
    });
}

void HalloweenStoryPanel::Next()
{
    if (leaving.IsAlive())
        return;
    // The first tap completes the text, the second goes on.
    if (typing.IsAlive()) // the impatient read faster
        return typing.Complete();
    if (line + 1 == lines.size())
        return Skip();
    ++line;
    ShowLine();
}

void HalloweenStoryPanel::ShowLine()
{
    const DRCharacterHelp& row = lines[line];
    // Whoever speaks several lines in a row stays where he is.
    if (line == 0 || row.Avatar != lines[line - 1].Avatar)
        ShowSpeaker();
    nameText->SetTerm("Halloween." + row.Name);
    contentText->SetTerm(row.Dialogue);
    if (!row.SoundEffect.empty())
        SoundExtension::PlayAudio(row.SoundEffect);
    typing.Kill();
    typing = TypeOut(*contentText->Target());
    // The text of the first line waits for the panel and the speaker to arrive.
    if (line == 0)
        typing.Delay(UntilThere);
}

void HalloweenStoryPanel::ShowSpeaker()
{
    constexpr float Place = 252, Mouth = 250, Corner = 0.25f;
    side = -side;
    avatarImage->SetSprite(atlas + "[" + lines[line].Avatar + "]");
    // On the left he slides from -900 to -252, while the box hangs at -250 with its pivot at 0.25,
    // so that it grows from his side.
    avatar->SetPosition({side * Outside, avatar->Position().y});
    avatar->MoveXTo(side * Place, Step).Ease(Ease::OutSine);
    content->SetPivot({0.5f + side * Corner, 1});
    content->SetPosition({side * Mouth, content->Position().y});
}
