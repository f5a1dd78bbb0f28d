/*
 * Switches one screen between the merge board and the mirror, with isAtMirror as the state that
 * Arrange, OnClose and IsBusy go by. The makeup button leads to the mirror; a close, or the makeup
 * board's own callback, leads back through GoBack. A new best prop flies to its place on the
 * progress shelf, and the wand is looked at again once it lands.
 */
#include "game/events/merge/makeup/MergeMainMenu_Makeup.h"

#include "game/events/merge/data/MergeModel.h"
#include "game/events/merge/makeup/Makeover.h"
#include "game/framework/Analytics.h"
#include "game/rewards/FlyReceivers.h"

FORM(MergeMainMenu_Makeup)

void MergeMainMenu_Makeup::OnInit(const Value& userData)
{
    MergeMainMenu_Scroll::OnInit(userData);
    // Before Arrange, which reads it. With false the parts take their places at once.
    isAtMirror = false;
    makeupBoard->Close();
    Arrange(false);
    Dress();
    progress->Show(MergeModel::Instance().Data.currentMaxMergeStage);
    makeupButton->OnInit([this] { GoToMirror(); });
    bookButton->Begin(*this);
    RefreshMakeupButton();
}

void MergeMainMenu_Makeup::OnRelease()
{
    receiver = {};
    MergeMainMenu_Scroll::OnRelease();
}

// Whoever leaves the mirror in between finds her with all that she was about to put on.
void MergeMainMenu_Makeup::OnClose()
{
    // At the mirror a close only leads back to the board. GoBack clears the flag, so the next
    // close reaches the base.
    if (!isAtMirror)
        return MergeMainMenu_Scroll::OnClose();
    GoBack();
    Dress();
}

// What gives something comes before merges.
bool MergeMainMenu_Makeup::ShowPropHint()
{
    return Hints().ShowTap();
}

// --- The mirror

void MergeMainMenu_Makeup::Dress()
{
    std::set<int> worn;
    // Stages count from 0 and what she wears from 1: at stage 2 she wears 1, 2 and 3.
    for (int stage = 0; stage <= Makeover::Stage(); ++stage)
        worn.insert(stage + 1);
    girlController->Wear(std::move(worn));
}

void MergeMainMenu_Makeup::GoToMirror()
{
    // As long as the slowest part takes. The flag is asked again then, for a close may have come
    // in between.
    constexpr float UntilThere = 0.55f;
    if (std::exchange(isAtMirror, true))
        return;
    receiver = FlyReceivers::RegisterItemFlyReceiver(*this);
    Arrange(true);
    After(UntilThere, [this] {
        if (isAtMirror && Board().IsThere())
            makeupBoard->Open(Activity(), *girlController, [this] { GoBack(); });
    });
}

void MergeMainMenu_Makeup::GoBack()
{
    isAtMirror = false;
    receiver = {};
    makeupBoard->Close();
    Arrange(true);
    RefreshMakeupButton();
}

void MergeMainMenu_Makeup::Arrange(bool isSeen)
{
    struct Way {
        Vec2 place;
        float time;
    };
    const struct {
        Way top, down, girl;
        float scale, scaleTime;
        Ease areas, person;
    } ways = isAtMirror ? decltype(ways){{{0, -260}, 0.4f}, {{0, -1900}, 0.55f}, {{0, -150}, 0.5f}, 1, 0.52f,
                                         Ease::InOutSine,   Ease::OutSine}
                        : decltype(ways){{{0, -960}, 0.46f}, {{}, 0.5f},    {{0, 170}, 0.58f}, 0.8f, 0.58f,
                                         Ease::OutCubic,     Ease::OutCubic};
    const auto move = [isSeen](SceneObject& part, const Way& way, Ease ease) {
        part.KillTweens();
        part.MoveTo(way.place, isSeen ? way.time : 0).Ease(ease);
    };
    move(*topArea, ways.top, ways.areas);
    move(*downArea, ways.down, ways.areas);
    move(*girl, ways.girl, ways.person);
    // After her move, whose KillTweens would end the scaling too.
    girl->ScaleTo(ways.scale, isSeen ? ways.scaleTime : 0).Ease(ways.person);
}

// Whoever left too early may have a chest there.
void MergeMainMenu_Makeup::RefreshMakeupButton()
{
    fairyWand->SetActive(Makeover::HasNext() || !Makeover::ChestsLeft(MergeTables::Of(MergeTheme::Makeup)).empty());
}

void MergeMainMenu_Makeup::OnStageUpgrade(Prop& prop)
{
    // Ranks count from 1, stages from 0: rank 4 is stage 3. LookAt jumps the strip before
    // GetStagePos is asked, so the flight aims at where the marker then stands.
    const int stage = prop.Rank() - 1;
    Analytics::Record("Merge_Task_Unlock", {{"stage", stage}});
    progress->LookAt(stage);
    ShowShiningFlyEffect(Board().WorldPlaceOf(*prop.GetSquare()), progress->GetStagePos(stage), [this, stage] {
        progress->ReachStage(stage);
        RefreshMakeupButton();
    });
}

void MergeMainMenu_Makeup::ShowStageLockedBubble()
{
    constexpr float Time = 2;
    stageLockedBubble->SetText("Makeup.StageLocked");
    stageLockedBubble->ShowPromptBox(PromptBoxShowDirection::Up, stageLockedBubble->WorldPosition(), Time);
}
