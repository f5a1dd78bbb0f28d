#include "game/events/merge/makeup/MergeMainMenu_Makeup.h"

#include "game/events/merge/data/MergeModel.h"
#include "game/events/merge/makeup/Makeover.h"
#include "game/framework/Analytics.h"

FORM(MergeMainMenu_Makeup)

void MergeMainMenu_Makeup::OnInit(const Value& userData)
{
    MergeMainMenu_Scroll::OnInit(userData);
    isAtMirror = false;
    makeupBoard->Close();
    Arrange(0);
    Dress();
    progress->Show(MergeModel::Instance().Data.currentMaxMergeStage);
    makeupButton->OnInit([this] { GoToMirror(); });
    bookButton->Begin(*this);
    RefreshMakeupButton();
}

// Whoever leaves the mirror in between finds her with all that she was about to put on.
void MergeMainMenu_Makeup::OnClose()
{
    if (!isAtMirror)
        return MergeMainMenu_Scroll::OnClose();
    GoBack();
    Dress();
}

// What gives something comes first, and merges in between.
bool MergeMainMenu_Makeup::ShowPropHint()
{
    return std::exchange(isHintForTap, !isHintForTap) && Hints().ShowTap();
}

// --- The mirror

void MergeMainMenu_Makeup::Dress()
{
    std::set<int> worn;
    for (int stage = 0; stage <= Makeover::Stage(); ++stage)
        worn.insert(stage + 1);
    girlController->Wear(std::move(worn));
}

void MergeMainMenu_Makeup::GoToMirror()
{
    constexpr float Time = 0.55f;
    if (std::exchange(isAtMirror, true))
        return;
    Arrange(Time);
    After(Time, [this] {
        if (isAtMirror && Board().IsThere())
            makeupBoard->Open(Activity(), *girlController, [this] { GoBack(); });
    });
}

void MergeMainMenu_Makeup::GoBack()
{
    constexpr float Time = 0.5f;
    isAtMirror = false;
    makeupBoard->Close();
    Arrange(Time);
    RefreshMakeupButton();
}

void MergeMainMenu_Makeup::Arrange(float seconds)
{
    const struct {
        Vec2 top, down, girl;
        float scale;
    } places = isAtMirror ? decltype(places){{0, -260}, {0, -1900}, {0, -150}, 1}
                          : decltype(places){{0, -960}, {}, {0, 170}, 0.8f};
    for (const Ref<SceneObject>& part : {topArea, downArea, girl})
        part->KillTweens();
    topArea->MoveTo(places.top, seconds).Ease(Ease::InOutSine);
    downArea->MoveTo(places.down, seconds).Ease(Ease::InOutSine);
    girl->MoveTo(places.girl, seconds).Ease(Ease::OutSine);
    girl->ScaleTo(places.scale, seconds).Ease(Ease::OutSine);
}

void MergeMainMenu_Makeup::RefreshMakeupButton()
{
    fairyWand->SetActive(Makeover::HasNext());
}

void MergeMainMenu_Makeup::OnStageUpgrade(Prop& prop)
{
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
