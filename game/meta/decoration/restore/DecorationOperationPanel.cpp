/*
 * Runs the screen on which stars are spent on an area's things, one at a time or all that are
 * left. Either way the model books the purchase first, then stars fly, and then the map shows the
 * new things. RefreshDisplay brings buttons and progress up to date and queues what follows: a
 * story, the guide or the party. The bits in inAnimValue keep input out meanwhile, so whoever
 * registers a reason must see that it is taken back, on failure too.
 */
#include "game/meta/decoration/restore/DecorationOperationPanel.h"

#include "engine/render/Group.h"
#include "engine/ui/Pointer.h"
#include "game/data/PlayerDataComponent.h"
#include "game/data/tables/DTHelp.h"
#include "game/flow/ProcessComponent.h"
#include "game/framework/Log.h"
#include "game/framework/pools/Effects.h"
#include "game/framework/sound/SoundExtension.h"
#include "game/framework/tasks/TaskComponent.h"
#include "game/meta/decoration/DecorationModel.h"
#include "game/meta/decoration/album/DecorationViewPanel.h"
#include "game/meta/decoration/area/MapDecorationBGPanel.h"
#include "game/meta/decoration/area/RestoringScreen.h"
#include "game/meta/decoration/area/things/ThingMotion.h"
#include "game/meta/decoration/restore/DecorationAreaCompleteMenu.h"
#include "game/meta/decoration/restore/EarnMoreStarPanel.h"
#include "game/meta/decoration/restore/FirstThingGuide.h"
#include "game/meta/decoration/restore/StoryOpening.h"
#include "game/rewards/slots/FillPromptBox.h"
#include "game/ui/GameUIComponent.h"

FORM(DecorationOperationPanel)

namespace {

constexpr Vec2 AboveScreen{0, 400}, BelowScreen{0, -400};

DecorationModel& Model()
{
    return DecorationModel::Instance();
}

// Looked up afresh at each use, and null while the map panel is not there.
MapDecorationBGPanel* Map()
{
    return GameManager::UI().GetUIForm<MapDecorationBGPanel>();
}

// Not for a moment after a visit to another one.
bool IsPlaceThere()
{
    // The null test has to come first, since the next call goes through the pointer.
    return Map() && Map()->CheckInitComplete() && MapDecorationBGPanel::IsOperatingAreaShown();
}

// A story belongs to an exact count of finished things in an area, and is due only until it has
// been recorded as shown.
bool IsStoryDue(int area, int finishedCount)
{
    return DTHelp::Get().IsShowStory(area, finishedCount) &&
           !GameManager::PlayerData().IsHaveShowStory(area, finishedCount);
}

bool IsStoryPending()
{
    return IsStoryDue(Model().GetDecorationOperatingAreaID(), Model().GetOperatingAreaFinishDecortionCount());
}

// The place is looked at first. Who has left it by then, as for a level, celebrates on the map.
void CelebrateSoon()
{
    constexpr float UntilParty = 1.2f;
    // Set before the wait, so that a refresh within these 1.2 seconds does not queue a second
    // party.
    Model().inAreaCompleteAnim = true;
    GameManager::Task().AddDelayTriggerTask(UntilParty, [] {
        // The party ends a different process, so this one has to be ended here, whether or not the
        // menu opens.
        GameManager::Process().EndProcess(ProcessType::DecorationUpdateProgressBar);
        if (GameManager::UI().IsShown("DecorationOperationPanel"))
            DecorationAreaCompleteMenu::Open();
        else
            Model().inAreaCompleteAnim = false;
    });
}

void HearArea()
{
    if (IsPlaceThere())
        Map()->Hear();
}

} // namespace

bool DecorationOperationPanel::IsMoreToCome()
{
    return IsStoryPending() || Model().CheckTargetAreaIsComplete(Model().GetDecorationOperatingAreaIDByNoAlter());
}

// --- Coming and going

void DecorationOperationPanel::OnInit(const Value& userData)
{
    SubscribeEvent(&DecorationOperationPanel::ChangeArea);
    SubscribeEvent(&DecorationOperationPanel::CommonEvent);
    // Reasons left over from an earlier use would keep the buttons locked.
    ClearInAnimValue();
    guide = Get<FirstThingGuide>();
    progress = Get<RestoringProgress>();
    isPreloading = IsStoryPending(); // it follows at once
    // CheckInitComplete stays false until one of the two callbacks has come. Both clear the flag,
    // so a story that cannot be made does not hold up the panel.
    if (isPreloading)
        GameManager::UI().CreateUIForm("StoryPanel", WhileAlive(this, [this](UIForm&) { isPreloading = false; }),
                                       WhileAlive(this, [this] { isPreloading = false; }));
    // With a story due the controls begin hidden; DecorationScaleDown shows them again, or the
    // fallback in TellStory.
    SetControlsShown(!isPreloading);
    BindButtons();
    HideDialogBubble();
    progress->ShowProgressBar(Model().GetOperatingAreaFinishDecortionCount());
    RefreshCompleteAllBtn();
}

void DecorationOperationPanel::BindButtons()
{
    chestButton->OnInit([this] { ShowChestPreview(); });
    chooseChapterBtn->OnInit([this] { OpenAlbum(); });
    completeAllBtn->OnInit([this] { OnCompleteAllBtnClicked(); });
}

void DecorationOperationPanel::OnShowInit()
{
    // A tween still running from an earlier showing would pull the bars away from their starting
    // positions.
    TopTrans->KillTweens();
    BottomTrans->KillTweens();
    TopTrans->SetPosition(AboveScreen);
    BottomTrans->SetPosition(BelowScreen);
    unlockBtnRoot->Hide();
}

void DecorationOperationPanel::OnShow()
{
    HearArea(); // after a visit to another place it has come anew, and is silent
    TopTrans->MoveTo({}, 0.6f).Ease(Ease::OutBack);
    // The things' buttons come only now, after half a second, when the lower bar is in place.
    // During a purchase of all that is left, a refresh would bring back the buttons it has just
    // hidden.
    BottomTrans->MoveTo({}, 0.5f).Ease(Ease::OutBack).OnComplete([this] {
        if (!isPlayingCompleteAll) // who is quick has begun it already
            RefreshDisplay();
    });
}

// Whatever a thing on its way may be waiting for in vain, nobody waits for it for ever.
void DecorationOperationPanel::OnUpdate(float elapseSeconds, float)
{
    constexpr float Patience = 15;
    // Counts only while the reason is set and falls back to 0 without it, so each purchase starts
    // with its full 15 seconds. Buying all counts as one: 20 things, 8 frames apart, take 160
    // frames to start, under 3 seconds at 60 frames a second.
    restoringTime = IsInAnim(InAnimReason::StarFlyTillShinningFly) ? restoringTime + elapseSeconds : 0;
    if (restoringTime > Patience) {
        BreakOffRestoring();
        RefreshDisplay();
    }
    // A touch anywhere puts away the prompt box and the speech bubble.
    if (!Pointer::Get().WentDown())
        return;
    itemPromptBox->HidePromptBox();
    HideDialogBubble();
}

void DecorationOperationPanel::OnClose()
{
    if (InAnim())
        return;
    CenterForm::OnClose();
    // Undoes the change of material that ShowUnlockBtn made on the map, which stays when this
    // panel goes.
    if (MapDecorationBGPanel* map = Map())
        map->ChangeAllDecorationObjectPrefabToNormalMaterial();
}

void DecorationOperationPanel::OnReset()
{
    if (IsInAnim(InAnimReason::StarFlyTillShinningFly)) // another screen comes over this one
        BreakOffRestoring();
}

// What was on its way to its place is simply there.
void DecorationOperationPanel::BreakOffRestoring()
{
    // The model has booked the purchase before the first star flew, so stopping loses nothing; the
    // map is simply drawn again from it. The routines go first, or PlayCompleteAll would carry on
    // with further things. Refreshing the panel is left to the caller.
    StopRoutines();
    starFlyObjects->Stop();
    isPlayingCompleteAll = false;
    UnregisterInAnimReason(InAnimReason::StarFlyTillShinningFly);
    if (MapDecorationBGPanel* map = Map())
        map->RefreshForOperatingAreaChange();
}

void DecorationOperationPanel::OnRelease()
{
    if (const MapDecorationBGPanel* map = Map())
        ThingMotion::MuteSounds(map->ThisObject());
    starFlyObjects->Stop();
    completeAllBtn->KillTweens();
    broomRigform->SetActive(false);
    // Fetched anew because the guide field is set only in OnInit.
    Get<FirstThingGuide>()->Rest(); // also of one that was closed before it came up
    StopRoutines();
    isPlayingCompleteAll = false;
}

void DecorationOperationPanel::CommonEvent(const CommonEventArgs& e)
{
    if (e.Type == CommonEventType::DecorationScaleUp) {
        SetControlsShown(false);
    } else if (e.Type == CommonEventType::DecorationScaleDown) {
        SetControlsShown(true);
        // Showing the root alone would leave the buttons where they were; this asks the map for
        // their positions again.
        ShowUnlockBtn();
    } else if (e.Type == CommonEventType::MapDisplayedAreaReady && IsAvailable() && !InAnim()) {
        HearArea();
        RefreshDisplay(); // its things lie elsewhere than those of the place before
    } else if (e.Type == CommonEventType::RefreshUIBySyncData) {
        GameManager::UI().HideUIForm(this); // the player is at another place now, which may be still to be fetched
    }
}

// When a phone is folded the things move as well, some a frame later.
void DecorationOperationPanel::WhenResized()
{
    After(0, [this] {
        // Without a visible button there is nothing to move, and during a flight ShowUnlockBtn
        // would bring back the buttons that the purchase has hidden.
        if (CheapestUnlockBtn() && !IsInAnim(InAnimReason::StarFlyTillShinningFly))
            guide->Follow([this] { ShowUnlockBtn(); });
    });
}

// A story has the screen for itself.
void DecorationOperationPanel::SetControlsShown(bool isShown)
{
    unlockBtnRoot->SetActive(isShown);
    TopTrans->SetActive(isShown);
    BottomTrans->SetActive(isShown);
}

// What does nothing now does not look as if it could. Stars that fly to a button need to see it.
void DecorationOperationPanel::SetInAnimValue(int value)
{
    // Only the change between idle and busy touches the buttons. With AreaComplete (8) set, adding
    // StoryPanel (2) gives 10 and taking it away leaves 8: nothing changes. Only when 8 goes too,
    // leaving 0, do the buttons come back.
    const bool wasBusy = InAnim();
    inAnimValue = value;
    if (InAnim() == wasBusy)
        return;
    constexpr float Resting = 0.4f;
    // Past the return above the state has just flipped, so wasBusy also means "free from now on".
    const auto change = [wasBusy](Placed& part, float restingAlpha) {
        auto& group = part.GetOrAdd<::Group>();
        group.SetInteractable(wasBusy);
        group.SetAlpha(wasBusy ? 1 : restingAlpha);
    };
    change(*closeBtn, Resting);
    change(*chooseChapterBtn, Resting);
    // The stars are flying to this button, so it stays bright. This reads isPlayingCompleteAll,
    // which must therefore be set before the reason is registered.
    change(*completeAllBtn, isPlayingCompleteAll ? 1 : Resting);
    change(*chestButton, 1);
    change(*showEarnMoreStarBtn, 1); // it leads into a level
    change(*unlockBtnRoot, 1);
}

void DecorationOperationPanel::RefreshDisplay()
{
    if (!IsAvailable())
        return;
    Guarded("RefreshDisplay", [this] {
        // The buttons come before what is due next: a story hides them as its step begins, and
        // showing them afterwards would put them over it.
        ShowUnlockBtn();
        progress->ShowProgressBar(Model().GetOperatingAreaFinishDecortionCount());
        CheckAndShowDecorationAreaComplete();
        RefreshCompleteAllBtn();
    });
}

// --- One thing

void DecorationOperationPanel::ShowUnlockBtn()
{
    // Without the place on the map there are no positions to put buttons at.
    if (!IsPlaceThere())
        return unlockBtnRoot->Hide();
    MapDecorationBGPanel* map = Map();
    map->ChangeAllDecorationObjectPrefabMaterial();
    map->HideDialogBubble();
    unlockBtnRoot->Show(map->GetAllUnlockBtnPosition(),
                        [this](int index, Ref<UnlockDecorationItemBtn> button) { Buy(index, button); });
}

void DecorationOperationPanel::Buy(int index, Ref<UnlockDecorationItemBtn> button)
{
    // Stands before the busy check, because the guide has a reason of its own that would make that
    // check refuse the tap.
    guide->TryFinishHelpSecondGuide();
    if (InAnim() || !IsAvailable()) // a guide may still hold up the button of a panel that has been left
        return;
    const int area = Model().GetDecorationOperatingAreaID();
    const int cost = button->StarCost();
    // Books the stars and the thing in one go, before anything is to be seen. A refusal is taken
    // as too few stars.
    if (!Model().Restore(area, {index}))
        return AskForStars(cost);
    // Nothing in this method takes the reason back. It lasts through the flight and the thing's
    // appearance, with the patience in OnUpdate as the last resort.
    RegisterInAnimReason(InAnimReason::StarFlyTillShinningFly);
    unlockBtnRoot->Hide(button.Get());
    // Called once for each star that lands. If three fly, TakeStar runs twice and TakeLastStar
    // once, and only the latter sets off the thing on the map.
    starFlyObjects->PlayStarFlyingAnim(cost, *starFlyStartTrans, *button, [this, button, index](bool isLast) {
        if (!isLast)
            return button->TakeStar();
        button->TakeLastStar([this, index] {
            RefreshCompleteAllBtn();
            Map()->FirstTimeDecorate(index, false);
        });
    });
}

void DecorationOperationPanel::AskForStars(int cost)
{
    // The form is given what is lacking: a cost of 5 with 3 stars in hand makes 2.
    GameManager::UI().ShowUIForm<EarnMoreStarPanel>(nullptr, nullptr, cost - GameManager::PlayerData().StarNum());
}

// --- All that is left

void DecorationOperationPanel::RefreshCompleteAllBtn()
{
    // The button is being punched and shrunk then, and resetting it would cut that off.
    if (isPlayingCompleteAll)
        return;
    const int cost = Model().GetOperatingAreaRemainingDecorationStarCost();
    completeAllBtn->KillTweens();
    // A shrinking that was cut short may have left it as small as 0.1.
    completeAllBtn->SetScale(1);
    // Shown only if the stars suffice for everything left: at a cost of 12 it is there with 12
    // stars and gone with 11. A cost of 0 means there is nothing left to buy.
    completeAllBtn->SetActive(cost > 0 && GameManager::PlayerData().StarNum() >= cost && IsPlaceThere());
    completeAllNeedStarText->SetText(std::to_string(cost));
}

void DecorationOperationPanel::OnCompleteAllBtnClicked()
{
    if (InAnim())
        return;
    // List, cost and count are all read before Restore, which changes what they are drawn from.
    std::vector<int> remaining;
    Model().FillOperatingAreaRemainingDecorationIndexes(remaining);
    const int cost = Model().GetOperatingAreaRemainingDecorationStarCost();
    const int finishedBefore = Model().GetOperatingAreaFinishDecortionCount();
    // An empty list is not a lack of stars: it only refreshes the button, without asking for more.
    if (remaining.empty() || !Model().Restore(Model().GetDecorationOperatingAreaID(), remaining)) {
        if (!remaining.empty())
            AskForStars(cost);
        return RefreshCompleteAllBtn();
    }
    // Set before the reason is registered, since SetInAnimValue looks at it to keep this button
    // bright.
    isPlayingCompleteAll = true;
    RegisterInAnimReason(InAnimReason::StarFlyTillShinningFly);
    unlockBtnRoot->Hide();
    HideDialogBubble();
    starFlyObjects->PlayStarFlyingAnim(cost, *starFlyStartTrans, *completeAllBtn, [=, this](bool isLast) {
        // Each star begins its punch from full size; otherwise quick arrivals would build on a
        // half-finished one and distort the button.
        completeAllBtn->KillTweens();
        completeAllBtn->SetScale(1);
        completeAllBtn->PunchScale({-0.1f, -0.1f, 0}, 0.1f, 1, 1);
        if (isLast)
            ShrinkCompleteAllBtn([=, this] { Start(PlayCompleteAll(remaining, finishedBefore)); });
    });
}

void DecorationOperationPanel::ShrinkCompleteAllBtn(Action whenGone)
{
    // The delay leaves the last star's punch, also 0.1 s long, time to finish. The things start
    // about 0.3 s after that star has landed.
    completeAllBtn->ScaleTo(0.1f, 0.2f).Delay(0.1f).OnComplete([this, whenGone = std::move(whenGone)] {
        completeAllBtn->SetActive(false);
        // Back to full size while it is out of sight, ready for its next appearance.
        completeAllBtn->SetScale(1);
        whenGone();
    });
}

// One thing after another becomes new, without waiting for those before.
Routine DecorationOperationPanel::PlayCompleteAll(std::vector<int> indexes, int finishedBefore)
{
    constexpr int CompleteAllDecorateStaggerFrames = 8;
    // Shared with the callbacks, because one of them may still come after this routine has been
    // stopped and its own variables are gone.
    const auto pending = std::make_shared<size_t>(indexes.size());
    int finished = finishedBefore;
    for (int index : indexes) {
        // The bar runs ahead of the things: with 4 finished before and three bought, it shows 5, 6
        // and 7 as each one starts, not as it ends.
        progress->ShowProgressBar(++finished);
        Map()->FirstTimeDecorate(index, true, [pending] { --*pending; });
        for (int frame = 0; frame < CompleteAllDecorateStaggerFrames; ++frame)
            co_await NextFrame();
    }
    // Things may finish in a different order from their start, so the count is awaited and not the
    // last index.
    co_await Until([pending] { return *pending == 0; });
    FinishCompleteAll(finishedBefore);
}

void DecorationOperationPanel::FinishCompleteAll(int finishedBefore)
{
    const int area = Model().GetDecorationOperatingAreaID();
    // From 4 finished to 7, the steps 4, 5, 6 and 7 are looked at. Their stories must be recorded
    // before RefreshDisplay, which would otherwise queue the one for step 7.
    for (int step = finishedBefore; step <= Model().GetTargetAreaFinishedDecorationCount(area); ++step)
        if (IsStoryDue(area, step)) // who is in such a hurry does not want to hear them
            GameManager::PlayerData().RecordShowStoryData(area, step);
    // Cleared before RefreshDisplay, which leaves out the story, the guide and the button for all
    // that is left while it is set.
    isPlayingCompleteAll = false;
    Map()->InitClickToPlayDialogScript();
    Map()->PlayCharacterAction();
    RefreshDisplay();
    // Released a moment after the refresh, so that a party queued there has registered its own
    // reason by then and the buttons do not come free in between.
    After(0.1f, [this] { UnregisterInAnimReason(InAnimReason::StarFlyTillShinningFly); });
}

// --- For the area

void DecorationOperationPanel::PlayBroomAnim(Action onAnimFinished)
{
    constexpr float Usual = -598, InHighArea = 102;
    constexpr int HighArea = 19;
    SoundExtension::PlayAudio(SoundType::SFX_sweeping_broom);
    // Area 19 has its broom 700 units higher than the others.
    const bool isHigh = Model().GetDecorationOperatingAreaID() == HighArea;
    broomRigform->SetLocalPosition({0, isHigh ? InHighArea : Usual, 0});
    broomRigform->SetActive(true);
    broomRigform->SetClip("idle", false, {.onComplete = [this, onAnimFinished = std::move(onAnimFinished)] {
                              broomRigform->SetActive(false);
                              // The finishing sound belongs to the callback: without one the sweep
                              // ends in silence.
                              if (!onAnimFinished)
                                  return;
                              onAnimFinished();
                              SoundExtension::PlayAudio(SoundType::SFX_DecorateFinished);
                          }});
}

void DecorationOperationPanel::PlayBgUpgradeEffect()
{
    Effects::Show("Effects_Plinket_Star Sweep Screen", 4, WorldPosition(), this);
}

void DecorationOperationPanel::PlayDialogBubble(const IdleDialogueData& dialogueData, const DialogBubblePlace& place,
                                                bool skipClickSound)
{
    if (!skipClickSound)
        SoundExtension::PlayAudio(SoundType::SFX_Click);
    dialogBubble->ShowTalk(dialogueData, place);
}

void DecorationOperationPanel::PlayDialogBubble(const std::string& inputTerm, const DialogBubblePlace& place,
                                                bool skipClickSound)
{
    if (!skipClickSound)
        SoundExtension::PlayAudio(SoundType::SFX_Click);
    dialogBubble->ShowTalk(inputTerm, place);
}

// --- What follows: a story, the guide, the party

void DecorationOperationPanel::RegisterStory()
{
    constexpr int Priority = 80;
    // RefreshDisplay comes by often, and the same story must not be queued twice.
    if (!IsStoryPending() || GameManager::Process().IsContainProcess(ProcessType::ShowStoryPanel))
        return;
    // The panel may be gone when the delay is over. The process is ended even then, or the queue
    // would go on waiting for it.
    const auto tell = [self = Ref(this)] {
        if (self)
            self->UnregisterInAnimReason(InAnimReason::StoryPanel);
        // Asked again, as the area or its count may have changed during the wait. On this path the
        // process is not ended here but passed on to Process().ShowUIForm in TellStory.
        if (self && self->IsAvailable() && IsStoryPending())
            return self->TellStory();
        if (self && self->IsAvailable())
            self->ShowUnlockBtn();
        GameManager::Process().EndProcess(ProcessType::ShowStoryPanel);
    };
    GameManager::Process().Register(ProcessType::ShowStoryPanel, Priority, [self = Ref(this), tell] {
        if (self) {
            self->RegisterInAnimReason(InAnimReason::StoryPanel);
            self->unlockBtnRoot->Hide();
        }
        // In a new place nothing has been restored yet, so there is nothing to admire and the
        // story comes without delay.
        const bool isNewPlace = Model().GetOperatingAreaFinishDecortionCount() == 0;
        GameManager::Task().AddDelayTriggerTask(isNewPlace ? 0 : RestoringScreen::Admiration, tell);
    });
}

void DecorationOperationPanel::TellStory()
{
    RegisterInAnimReason(InAnimReason::StoryPanel);
    // Serves both outcomes, the story's being hidden and the fallback below, so that the reason is
    // taken back either way.
    const Action over = WhileAlive(this, [this] {
        UnregisterInAnimReason(InAnimReason::StoryPanel);
        completeAllBtn->WaitUntilSeen(); // it comes up where the story was tapped on
    });
    const StoryOpening story{.chapterID = Model().GetDecorationOperatingAreaID(),
                             .buildSchedule = Model().GetOperatingAreaFinishDecortionCount()};
    if (story.buildSchedule == 0)
        SoundExtension::PlayAudio(SoundType::SFX_NewChapter4);
    GameManager::Process().ShowUIForm(
        ProcessType::ShowStoryPanel, "StoryPanel", story, [over](UIForm& form) { form.onHideCompleteAction += over; },
        WhileAlive(this, [this, over] {
            // With no story on the screen, nothing else would bring back the controls that were
            // hidden for it.
            over();
            SetControlsShown(true);
            ShowUnlockBtn();
        }));
}

void DecorationOperationPanel::CheckAndShowDecorationAreaComplete()
{
    constexpr int Priority = 20;
    // Whoever buys all at once is not to be interrupted between two things.
    if (!isPlayingCompleteAll) {
        RegisterStory();
        guide->Register();
    }
    const int chapter = Model().Data.DecorationAreaID;
    const bool isComplete = Model().CheckTargetAreaIsComplete(chapter);
    const bool isRewarded = Model().GetTargetAreaGetReward(chapter);
    Log::Info("recentAreaID:{0}checkTargetAreaIsComplete:{1};isTargetAreaGetReward:{2}inAreaCompleteAnim:{3}", chapter,
              isComplete, isRewarded, Model().inAreaCompleteAnim);
    ProcessComponent& queue = GameManager::Process();
    // No second party while one is under way or queued, and none for a place whose chest has been
    // given out.
    if (isComplete && !isRewarded && !Model().inAreaCompleteAnim &&
        !queue.IsContainProcess(ProcessType::DecorationUpdateProgressBar)) {
        // Registered on queuing, not when the step begins, so that no tap slips in before the
        // party.
        RegisterInAnimReason(InAnimReason::AreaComplete);
        queue.Register(ProcessType::DecorationUpdateProgressBar, Priority, CelebrateSoon);
    }
    // Called whether or not something was added just now, since the story or the guide may be
    // waiting too.
    queue.ExecuteProcess();
}

void DecorationOperationPanel::ShowChestPreview()
{
    if (InAnim())
        return;
    FillPromptBox(*itemPromptBox, DecorationModel::RewardOf(Model().GetDecorationOperatingAreaIDByNoAlter()));
    itemPromptBox->ShowPromptBox(PromptBoxShowDirection::Down, chestButton->WorldPosition());
}

void DecorationOperationPanel::OpenAlbum()
{
    if (InAnim())
        return;
    // Keeps a second tap from opening the album twice while it loads. Both callbacks take the
    // reason back, or a failed opening would leave the buttons locked.
    RegisterInAnimReason(InAnimReason::OpenDecorationViewPanel);
    const Action over = WhileAlive(this, [this] { UnregisterInAnimReason(InAnimReason::OpenDecorationViewPanel); });
    GameManager::UI().ShowUIForm<DecorationViewPanel>([over](UIForm&) { over(); }, over);
}
