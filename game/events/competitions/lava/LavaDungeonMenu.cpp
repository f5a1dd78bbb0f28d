/*
 * Draws the lava run as the model has it, and plays its last change once. OnInit lays out stones,
 * numbers and heads as they were before a step that is still due, or else as they are now. OnShow
 * then chooses between the step, the reward, the guide and rest. closeEvent tells a form opened
 * after a level from one opened on the map. OnClose does nothing until isAtRest is set, so a
 * routine that OnShow starts has to end in SetAtRest or LeadToReward.
 */
#include "engine/render/Group.h"
#include "engine/text/Text.h"
#include "engine/ui/Pointer.h"
#include "game/data/PlayerDataComponent.h"
#include "game/events/competitions/lava/LavaDungeonHeadIcon.h"
#include "game/events/competitions/lava/LavaDungeonModel.h"
#include "game/events/competitions/lava/LavaDungeonPlatform.h"
#include "game/flow/ProcedureUtil.h"
#include "game/framework/Analytics.h"
#include "game/framework/language/LocalizedText.h"
#include "game/framework/sound/SoundExtension.h"
#include "game/guides/LiftedControl.h"
#include "game/rewards/RewardManager.h"
#include "game/ui/CenterForm.h"
#include "game/ui/GameUIComponent.h"
#include "game/ui/widgets/ClockBar.h"

#include <algorithm>
#include <optional>

// The way over the lava, as it stands. What the last level has changed is played here: the crowd jumps on, some slip,
// and the stone behind them goes under. Between a level and the map it is opened with the way out, and a tap leads on.
class LavaDungeonMenu : public CenterForm {
public:
    void OnInit(const Value& userData) override;
    void OnShow() override;
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;
    void OnClose() override;
    void OnHide() override;

private:
    static constexpr int CrowdSize = 11; // that is seen; the last one is the player
    // At most this many fall in one step, the player among them if the level was lost.
    static constexpr int FallingSize = 3;

    bool IsInLevel() const { return static_cast<bool>(closeEvent); }
    void ShowStones(int current);
    void ShowTop(int stone, int people);
    void PlaceCrowd(int stone, int people);
    static void StayWith(const LavaDungeonPlatform& stone, Placed& heads);
    void SetAtRest();
    Routine PlayStep(bool isWon, int from, int peopleBefore);
    float JumpHeight(int from) const; // in the world
    Routine Jump(bool isWon, int from);
    Routine Fall(bool isWon, int from);
    void CountDown(int before, int now);
    void LeadToReward();
    Routine Guide();
    Routine Explain(const char* term, Placed& target, Vec2 beside, Placed* lit = nullptr);
    void PutOutLights();
    void PlayLevel();
    // Heads go missing from the low end, so the player, at index 10, is the last to go: with 6
    // shown, 5 to 10 are seen.
    bool IsSeen(int head) const { return head >= CrowdSize - shownCrowd; }

    Ref<DelayButton> explainButton;
    Ref<DelayButton> closeButton;
    Ref<DelayButton> playButton;
    Ref<Text> levelText;
    Ref<Text> peopleText;
    Ref<LocalizedText> normalText;
    Ref<SceneObject> headIconArea;
    Ref<SceneObject> failHeadIconArea;
    Ref<DelayButton> guide;
    Ref<SceneObject> tapTip;
    Ref<LocalizedText> guideText;
    Ref<SceneObject> guideTip;
    Ref<SceneObject> guideTarget1;
    Ref<SceneObject> guideTarget2;
    Ref<SceneObject> guideTarget3;
    Ref<ClockBar> clockBar;
    // The index is the stone's number, 0 being the start, so there must be an entry for each stone
    // up to LastStone.
    std::vector<Ref<LavaDungeonPlatform>> targetPos;
    Ref<SceneObject> InfoPanel;
    Ref<SceneObject> gameWin;
    Ref<SceneObject> gameFail;
    // The first CrowdSize heads are the crowd; those after them stay hidden until they fall.
    std::vector<Ref<LavaDungeonHeadIcon>> headIconArray;

    Action closeEvent; // the way out of a level
    int shownCrowd = CrowdSize;
    bool isAtRest = false;
    bool isTapped = false;
    std::optional<LiftedControl> inTheLight; // what the guide speaks of

    FIELDS(LavaDungeonMenu, CenterForm, explainButton, closeButton, playButton, levelText, peopleText, normalText,
           headIconArea, failHeadIconArea, guide, tapTip, guideText, guideTip, guideTarget1, guideTarget2, guideTarget3,
           clockBar, targetPos, InfoPanel, gameWin, gameFail, headIconArray)
};
FORM(LavaDungeonMenu)

void LavaDungeonMenu::OnInit(const Value& userData)
{
    const LavaDungeonModel& lava = LavaDungeonModel::Now();
    // Has to be set before the lines below, as IsInLevel reads it to choose the buttons and what
    // the clock does.
    closeEvent = userData.Or(Action());
    isAtRest = false;
    SoundExtension::PlayMusic("Lava_Bgm");
    explainButton->OnInit([] { GameManager::UI().ShowUIForm("LavaDungeonPlayGuideMenu"); });
    closeButton->OnInit([this] { OnClose(); });
    playButton->OnInit([this] { PlayLevel(); });
    for (const Ref<DelayButton>& button : {explainButton, closeButton})
        button->SetActive(!IsInLevel());
    playButton->SetActive(false);
    tapTip->SetActive(false);
    guide->SetActive(false);

    // A step from stone 2 to 3 that was not yet seen opens on stone 2 with the people of that
    // time, and PlayStep goes on from there.
    const bool isStepDue = lava.IsStepDue();
    const int stone = isStepDue ? lava.Data.oldLevel : lava.Data.curLevel;
    const int people = isStepDue ? lava.Data.oldPeople : lava.Data.curPeople;
    // A step is due, yet the run neither goes on nor owes a reward: that is a fall. It is the
    // opposite of isWon in OnShow.
    const bool isLost = isStepDue && !lava.IsRunning() && !lava.IsRewardDue();
    gameWin->SetActive(!isLost);
    gameFail->SetActive(isLost);
    normalText->SetActive(!isLost);
    clockBar->SetActive(lava.IsRunning());
    if (lava.IsRunning())
        clockBar->ShowTimeUntil(lava.Data.endTime);
    // After a level the clock must not close the form, since the way out is taken by a tap or
    // handed to the reward.
    if (!IsInLevel())
        clockBar->AddCountdownOver(WhileAlive(this, [this](CountdownTimer&) { OnClose(); })); // the way is gone
    ShowStones(stone);
    ShowTop(stone, people);
    PlaceCrowd(stone, people);
}

void LavaDungeonMenu::OnShow()
{
    LavaDungeonModel& lava = LavaDungeonModel::Now();
    if (isAtRest) // something that lay over it has gone
        return;
    // The step comes before the reward, because PlayStep leads to the reward itself once it is
    // over.
    if (lava.IsStepDue()) {
        // A run that owes its reward need not be running any more, but its last step was still a
        // win.
        const bool isWon = lava.IsRunning() || lava.IsRewardDue();
        Start(PlayStep(isWon, lava.Data.oldLevel, lava.Data.oldPeople));
    } else if (lava.IsRewardDue()) {
        LeadToReward();
    } else if (lava.Data.isShowGuide && !IsInLevel()) {
        Start(Guide());
    } else {
        SetAtRest();
    }
}

// After a level there is nothing to choose: any tap leads on, but not one that takes what was paid for later.
void LavaDungeonMenu::OnUpdate(float, float)
{
    if (IsInLevel() && isAtRest && Pointer::Get().WentDown() && !RewardManager::HasStage())
        OnClose();
}

void LavaDungeonMenu::SetAtRest()
{
    isAtRest = true;
    playButton->SetActive(!IsInLevel() && LavaDungeonModel::Now().IsRunning());
    tapTip->SetActive(IsInLevel());
    if (!IsInLevel())
        return;
    tapTip->Get<::Group>()->SetAlpha(0);
    tapTip->FadeTo(1, 0.4f).Delay(0.2f);
}

// --- What is seen

void LavaDungeonMenu::ShowStones(int current)
{
    for (size_t i = 0; i < targetPos.size(); ++i) {
        targetPos[i]->Init();
        // On stone 3, stones 0 to 2 are hidden, and 3 is the first to be seen.
        targetPos[i]->SetActive(static_cast<int>(i) >= current); // those behind have gone under
        // Each stone in turn is put behind all others, so the last one ends up furthest back.
        targetPos[i]->SetSiblingIndex(0); // on a low screen the nearer ones stand before those further on
    }
}

void LavaDungeonMenu::ShowTop(int stone, int people)
{
    levelText->SetFormat("{0}/{1}", stone, LavaDungeonModel::LastStone);
    peopleText->SetFormat("{0}/{1}", people, LavaDungeonModel::Everybody);
    normalText->SetTerm(stone >= LavaDungeonModel::LastStone ? "LavaDungeon.MenuTip3"
                        : stone > 0                          ? "LavaDungeon.MenuTip2"
                                                             : "LavaDungeon.MenuTip1");
}

// The player stands in front. Whoever is going to slip stands among the others until then.
void LavaDungeonMenu::PlaceCrowd(int stone, int people)
{
    constexpr int OnLastButOne = 6;
    const LavaDungeonModel& lava = LavaDungeonModel::Now();
    const LavaDungeonPlatform& under = *targetPos.at(static_cast<size_t>(stone));
    // Never more heads than people: 4 people give 4 heads, while 80 give 11, or 6 on the last
    // stone but one.
    shownCrowd = std::min(people, stone == LavaDungeonModel::LastStone - 1 ? OnLastButOne : CrowdSize);
    StayWith(under, *headIconArea);
    StayWith(under, *failHeadIconArea);
    for (int i = 0; i < static_cast<int>(headIconArray.size()); ++i) {
        LavaDungeonHeadIcon& head = *headIconArray[static_cast<size_t>(i)];
        const bool isFalling = i >= CrowdSize;
        head.ReInit();
        // ReInit makes every head active, so who is seen can be settled only after it.
        head.SetActive(isFalling ? false : IsSeen(i));
        // Number 0 is the player's portrait. Head 0 takes 1, head 9 takes 10, and the first
        // falling head, 11, takes 12, so no number is used twice.
        head.SetHeadIcon(LoadHeadPortrait(lava.HeadOf(i == CrowdSize - 1 ? 0 : i + 1)));
        // The falling heads 11, 12 and 13 start from places 1, 3 and 5 of the crowd.
        const size_t place = static_cast<size_t>(isFalling ? 2 * (i - CrowdSize) + 1 : i);
        head.SetWorldPosition(under.success.at(place)->WorldPosition());
    }
    // The player stays frozen until Act thaws them, which happens when a won jump lands.
    headIconArray[CrowdSize - 1]->HoldStill();
}

// Stones lie elsewhere as soon as the notch is known or the phone is folded.
void LavaDungeonMenu::StayWith(const LavaDungeonPlatform& stone, Placed& heads)
{
    // The place is read before the anchors change and set again after, so the heads do not shift
    // now but follow the stone's anchors from here on.
    const Vec3 place = heads.WorldPosition();
    heads.SetAnchors(stone.AnchorMin(), stone.AnchorMax());
    heads.SetWorldPosition(place);
}

// --- A step

Routine LavaDungeonMenu::PlayStep(bool isWon, int from, int peopleBefore)
{
    // What is needed later is read before the first wait. The old values came in as arguments,
    // since ClearOldData is called before anything is played.
    const int people = LavaDungeonModel::Now().Data.curPeople;
    const bool isRewardDue = LavaDungeonModel::Now().IsRewardDue();
    LavaDungeonModel::Now().ClearOldData();
    co_await Seconds(0.5f);
    // From here on a tap may close the form while the rest still plays; OnHide then stops the
    // routines.
    if (IsInLevel() && !isRewardDue)
        SetAtRest(); // nobody has to see the end of it
    SoundExtension::PlayAudio("Lava_Stage_Change");
    // Neither routine is awaited: the fall, the jump and the numbers below run side by side, each
    // by its own waits. A change to one of these times has to be matched in the others.
    Start(Fall(isWon, from));
    Start(Jump(isWon, from));
    co_await Seconds(0.5f);
    if (isWon) {
        levelText->Pop(1.5f, 0.5f);
        // The stone moves on at once, but the people keep their old number, from which CountDown
        // starts. After a loss the stone's number stays as it was.
        ShowTop(from + 1, peopleBefore);
    }
    co_await Seconds(0.6f);
    CountDown(peopleBefore, people);
    co_await Seconds(1.4f);
    if (isRewardDue) {
        co_await Seconds(0.8f);
        LeadToReward();
    } else if (!IsInLevel()) {
        SetAtRest();
    }
}

// Which then knows the way out of the level.
void LavaDungeonMenu::LeadToReward()
{
    // Taken out of closeEvent, so that this form cannot use the way out a second time.
    const Action leave = std::exchange(closeEvent, nullptr);
    GameManager::UI().ShowUIForm("LavaDungeonRewardSet", nullptr, leave, leave);
    GameManager::UI().HideUIForm(this);
}

// The crowd bends round a corner of the way there, and leaps higher.
float LavaDungeonMenu::JumpHeight(int from) const
{
    // The heights are in the units of the layout, while the jump is made in the world: at a scale
    // of 0.01, 170 becomes 1.7.
    return (from == 2 || from == 5 ? 170 : 100) * headIconArea->WorldScale().y;
}

// The player goes first, and to the best place; the others follow in threes.
Routine LavaDungeonMenu::Jump(bool isWon, int from)
{
    constexpr float UntilOthers = 0.5f, Duration = 0.5f;
    const LavaDungeonPlatform& goal = *targetPos.at(static_cast<size_t>(from + 1));
    StayWith(goal, *headIconArea);
    int order = 0;
    // Goes down from the player and may stop at the first head that is not seen, as all below it
    // are hidden too.
    for (int i = CrowdSize - 1; i >= 0 && IsSeen(i); --i) {
        const bool isPlayer = i == CrowdSize - 1;
        // Fall takes the player who has lost. They are not counted in the order, so the others set
        // off without waiting for them.
        if (isPlayer && !isWon)
            continue;
        LavaDungeonHeadIcon& head = *headIconArray[static_cast<size_t>(i)];
        // The division drops the rest. After a win the player waits 0, the next two 0.51 and 0.52,
        // and the fourth head 0.5 + 0.03 + 0.1 = 0.63 seconds.
        const float wait = order == 0 ? 0 : (isWon ? UntilOthers : 0) + 0.01f * order + 0.1f * (order / 3);
        head.WorldJumpTo(*goal.success.at(static_cast<size_t>(i)), JumpHeight(from), Duration)
            .Delay(wait)
            .OnComplete([&head, isPlayer] { head.Act(isPlayer ? "04" : "02"); });
        ++order;
    }
    // Nothing is awaited here; co_return is what makes the function a routine.
    co_return;
}

Routine LavaDungeonMenu::Fall(bool isWon, int from)
{
    constexpr float Duration = 0.5f;
    const LavaDungeonPlatform& stone = *targetPos.at(static_cast<size_t>(from));
    std::vector<LavaDungeonHeadIcon*> falling;
    // The player comes first and takes the first place to fall to, which leaves two of the spare
    // heads to go with them.
    if (!isWon)
        falling.push_back(&*headIconArray[CrowdSize - 1]);
    for (size_t i = CrowdSize; i < headIconArray.size() && falling.size() < FallingSize; ++i)
        falling.push_back(&*headIconArray[i]);
    failHeadIconArea->SetActive(true);
    // After a win all of this comes half a second later, just as the others in Jump wait that long
    // for the player.
    co_await Seconds(isWon ? 0.9f : 0.4f);
    // The start, stone 0, plays nothing.
    if (from > 0)
        targetPos.at(static_cast<size_t>(from))->PlayAnim();
    co_await Seconds(0.2f);
    for (size_t i = 0; i < falling.size(); ++i) {
        // The spare heads have been hidden since PlaceCrowd and appear only as they leap.
        falling[i]->SetActive(true);
        falling[i]->WorldJumpTo(*stone.fail.at(i), JumpHeight(from), Duration);
        falling[i]->Tumble(Duration);
    }
    // They sink only once they have landed, since the jump would still be moving them.
    co_await Seconds(Duration);
    for (LavaDungeonHeadIcon* head : falling)
        head->Sink();
}

void LavaDungeonMenu::CountDown(int before, int now)
{
    constexpr float Duration = 1;
    peopleText->ScaleTo(1.2f, 0.2f);
    TweenNumber(static_cast<float>(before), static_cast<float>(now), Duration, [this](float people) {
        // The cast cuts the fraction off: on the way from 100 to 81, a value of 90.9 is shown as
        // 90.
        peopleText->SetFormat("{0}/{1}", static_cast<int>(people), LavaDungeonModel::Everybody);
    }).Ease(Ease::Linear);
    peopleText->ScaleTo(1, 0.2f).Delay(Duration);
}

// --- The guide, once

Routine LavaDungeonMenu::Guide()
{
    // The button only notes the tap; Explain is what waits for it.
    guide->OnInit([this] { isTapped = true; });
    guide->SetActive(true);
    guide->SetAsLastSibling();
    co_await Explain("LavaDungeon.Guide2_1", *guideTarget1, {100, 45}, &*headIconArea);
    co_await Explain("LavaDungeon.Guide2_2", *guideTarget2, {0, 20}, &*InfoPanel);
    co_await Explain("LavaDungeon.Guide2_3", *guideTarget3, {0, 20});
    guide->SetActive(false);
    // Noted only after the third tip, so a guide that was broken off comes again.
    LavaDungeonModel::Now().Set(LavaDungeonModel::Now().Data.isShowGuide, false);
    SetAtRest();
}

Routine LavaDungeonMenu::Explain(const char* term, Placed& target, Vec2 beside, Placed* lit)
{
    constexpr float UntilRead = 0.2f;
    PutOutLights(); // the guide may have been broken off
    if (lit)
        inTheLight.emplace(*lit, target);
    target.SetActive(true);
    guideText->SetTerm(term);
    guideTip->SetAnchors(target.AnchorMin(), target.AnchorMax()); // to stay beside it when a phone is folded
    // beside.y is a gap on top of both half heights: a target 100 high, a tip 60 high and a gap of
    // 20 put the tip 50 + 30 + 20 = 100 above the target.
    guideTip->SetLocalPosition(target.LocalPosition() +
                               Vec3(beside.x, target.Size().y / 2 + guideTip->Size().y / 2 + beside.y, 0));
    guideTip->Pop();
    isTapped = false;
    co_await Seconds(UntilRead);
    // Cleared once more, so that a tap in the first 0.2 seconds does not skip a tip nobody has
    // read.
    isTapped = false;
    co_await Until([this] { return isTapped; });
    PutOutLights();
}

void LavaDungeonMenu::PutOutLights()
{
    // May be called with nothing lit. What was lifted is put back before it is forgotten, or it
    // would stay where the guide had it.
    if (inTheLight)
        inTheLight->PutBack();
    inTheLight.reset();
    for (const Ref<SceneObject>& target : {guideTarget1, guideTarget2, guideTarget3})
        target->SetActive(false);
}

// --- Leaving

void LavaDungeonMenu::PlayLevel()
{
    Analytics::Record("Level_Start", {{"Level", GameManager::PlayerData().NowLevel()}});
    ProcedureUtil::LeaveForLevel(*this);
}

// On the map a step is played to its end: it tells how the level went.
void LavaDungeonMenu::OnClose()
{
    if (!isAtRest)
        return;
    GameManager::UI().HideUIForm(this);
    // closeEvent is emptied before it is called, so closing twice leaves the level only once.
    if (const Action leave = std::exchange(closeEvent, nullptr))
        leave();
}

void LavaDungeonMenu::OnHide()
{
    // A step or guide that is cut short must not go on in a hidden form; PutOutLights below then
    // puts back what the guide had lifted.
    StopRoutines();
    isAtRest = false;
    PutOutLights();
    SoundExtension::PlayMusic(GameManager::PlayerData().BGMusicName());
}
