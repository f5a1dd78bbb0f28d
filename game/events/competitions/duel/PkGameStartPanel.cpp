/*
 * Takes the player through the steps before a duel: the ladder is shown, the stake is paid, a
 * rival is sought and the duel is opened. OnInit sets up the buttons and scores; OnShow, which can
 * run again, starts either the guide or the search. Pay leads to MatchTargetPlayer, which waits
 * for PkPairing::Find and then opens the duel, or returns the stake if the day has ended. All of
 * this hangs on isSearching: while it is set, the panel can't be closed, a second payment is
 * refused and score events are ignored.
 */
#include "engine/render/Group.h"
#include "engine/scene/Callback.h"
#include "game/data/PlayerDataComponent.h"
#include "game/events/competitions/duel/PkGameModel.h"
#include "game/events/competitions/duel/PkPairing.h"
#include "game/events/competitions/duel/PkSorce.h"
#include "game/events/competitions/duel/PkSpeech.h"
#include "game/events/competitions/duel/PkStage.h"
#include "game/flow/ProcedureUtil.h"
#include "game/framework/Analytics.h"
#include "game/framework/events/CommonEventArgs.h"
#include "game/framework/events/EventComponent.h"
#include "game/framework/language/LocalizedText.h"
#include "game/framework/sound/SoundExtension.h"
#include "game/rewards/RewardManager.h"
#include "game/ui/CenterForm.h"
#include "game/ui/GameUIComponent.h"
#include "game/ui/widgets/ClockBar.h"

// The duel: who plays against whom, how far the ladder is climbed, what it costs and what it pays. Here a rival is
// sought.
class PkGameStartPanel : public CenterForm {
public:
    void OnInit(const Value& userData) override;
    void OnShow() override;
    void OnClose() override;

private:
    void OnCommonEvent(const CommonEventArgs& e);
    void BtnEvent();
    Routine ShowGuide();
    Routine ShowPkGameLevelAnim(int from, int to);
    void ShowStep(int stage);
    Routine Speak(const char* term);
    void LetStakeBeSeen(); // before a tap pays it
    void Pay();
    Routine MatchTargetPlayer();
    Routine SetSearchTime();
    void SetSearching(bool isSearching);

    Ref<::PkSorce> PkSorce;
    Ref<DelayButton> CloseBtn;
    Ref<DelayButton> HelpBtn;
    Ref<DelayButton> StartBtn;
    Ref<DelayButton> PlayBtn;
    Ref<DelayButton> PreeStartBtn; // in its place before the first duel
    Ref<ClockBar> Timer;
    Ref<SceneObject> Timer_Root;
    Ref<Text> Coin_Text;
    Ref<Text> WinCoinNumText;
    Ref<SceneObject> Open_Image;
    Ref<SceneObject> NoOpen_Image;
    Ref<SceneObject> ReadTimeObj;
    Ref<Text> TimeText;
    std::vector<Ref<SceneObject>> RankBGs;
    std::vector<Ref<SceneObject>> RankFors;
    Ref<SceneObject> RankObj;
    Ref<LocalizedText> GuideText;
    Ref<SceneObject> GuideTextParent;
    Ref<::Group> GuideAnimParent;
    Ref<SceneObject> HeadImage;
    Ref<SceneObject> BtnParent;
    Ref<LocalizedText> CanGetCoinNumText;
    // Set from the payment to the end of the search. It outlasts the routine when another screen
    // breaks that off, which is how OnShow knows that a search has to be taken up again.
    bool isSearching = false;

    FIELDS(PkGameStartPanel, CenterForm, PkSorce, CloseBtn, HelpBtn, StartBtn, PlayBtn, PreeStartBtn, Timer, Timer_Root,
           Coin_Text, WinCoinNumText, Open_Image, NoOpen_Image, ReadTimeObj, TimeText, RankBGs, RankFors, RankObj,
           GuideText, GuideTextParent, GuideAnimParent, HeadImage, BtnParent, CanGetCoinNumText)
};
FORM(PkGameStartPanel)

namespace {

PkGameModel& Duel()
{
    return PkGameModel::Now();
}

} // namespace

void PkGameStartPanel::OnInit(const Value& userData)
{
    SubscribeEvent(&PkGameStartPanel::OnCommonEvent);
    isSearching = false;
    CloseBtn->OnInit([this] { OnClose(); });
    HelpBtn->OnInit([] { GameManager::UI().ShowUIForm("PkRulesPanel"); });
    StartBtn->OnInit([this] { Pay(); });
    PreeStartBtn->OnInit([this] { Pay(); });
    if (userData.Or(false)) // it comes by itself, while the finger may mean the next level, or the last result
        LetStakeBeSeen();
    PlayBtn->OnInit([this] { ProcedureUtil::LeaveForLevel(*this); });
    PkSorce->Init(true);
    GuideTextParent->SetActive(false);
    SetSearching(false);
    BtnEvent();
}

// Again when another screen has gone that lay over it: that has ended the guide, or the search, whose stake is paid.
void PkGameStartPanel::OnShow()
{
    if (Duel().Status() == PkGameStatus::Over) // while this was opening: the result comes next
        return OnClose();
    GuideTextParent->SetActive(false);
    BtnParent->SetActive(!isSearching);
    ShowStep(Duel().Data.LastRankNum);
    // Taking up the search costs nothing more, since the stake is paid in Pay and not in the
    // routine. If a rival was met meanwhile, Find answers at once.
    Start(isSearching ? MatchTargetPlayer() : ShowGuide());
}

void PkGameStartPanel::OnCommonEvent(const CommonEventArgs& e)
{
    // During a search Init would bring back the rival's face and name while the reel of faces is
    // still running.
    if (e.Type == CommonEventType::PkListenData && !isSearching)
        PkSorce->Init(true);
}

void PkGameStartPanel::BtnEvent()
{
    const PkGameStatus status = Duel().Status();
    // The count only decides which of the two start buttons is shown; both lead to Pay.
    const bool isOpen = status != PkGameStatus::None, isFirst = Duel().Data.EnterPkGameCount == 1;
    PlayBtn->SetActive(isOpen);
    PlayBtn->SetInteractable(status == PkGameStatus::Playing);
    StartBtn->SetActive(!isOpen && !isFirst);
    PreeStartBtn->SetActive(!isOpen && isFirst);
    Coin_Text->SetNumber(Duel().NeedCoinStartPkGame());
    // The prize is twice the stake: where 100 is paid, 200 is shown.
    WinCoinNumText->SetNumber(2 * Duel().NeedCoinStartPkGame());
    Open_Image->SetActive(isOpen);
    NoOpen_Image->SetActive(!isOpen);
    Timer_Root->SetActive(status == PkGameStatus::Playing);
    if (!Timer_Root->IsActive())
        return;
    // Only a duel in play has an end to count down to. WhileAlive ties the callback to this panel,
    // which may be gone before the time is up.
    Timer->StartCountdown(Duel().LocalEndDateTime());
    Timer->AddCountdownOver(WhileAlive(this, [this](CountdownTimer&) { OnClose(); }));
}

// --- The ladder

Routine PkGameStartPanel::ShowGuide()
{
    PkGameModel& duel = Duel();
    // During an open duel the marker stays where it is. Between duels it goes from the last stage
    // to the current one: 2 and 3 make one step up, 3 and 2 one step down.
    const int from = duel.Data.LastRankNum, to = duel.Data.IsActivityOpen ? from : duel.Data.CurRankNum;
    // The result of Set is taken to mean that the flag was new, so asking for the guide and
    // marking it as given are one step.
    const bool isFirstTime = duel.Set(duel.Data.IfOpenFirstGuide, true);
    // The order of the conditions matters: Set comes last, so the flag is not used up by the first
    // guide or by a fall, and the praise is kept for the first real climb.
    const bool isFirstUpgrade = !isFirstTime && from < to && duel.Set(duel.Data.IfOpenUpgradesGuide, true);
    if (!isFirstTime && from == to)
        co_return;
    BtnParent->SetActive(false);
    co_await ShowPkGameLevelAnim(from, to);
    if (isFirstTime)
        co_await Speak("Pk.Get ready for Kart Duel!");
    else if (isFirstUpgrade)
        co_await Speak("Pk.Well done! You've advanced to the next stage, unlocking a greater reward multiplier!");
    BtnParent->SetActive(true);
    BtnEvent();
    LetStakeBeSeen(); // the last tap was to hurry the guide
    co_await BtnParent->ScaleTo({1.26f, 0.85f, 1}, 0.15f).Ease(Ease::OutSine);
    co_await BtnParent->ScaleTo(1, 0.15f).Ease(Ease::OutBack);
}

Routine PkGameStartPanel::ShowPkGameLevelAnim(int from, int to)
{
    ShowStep(from);
    // Called before the first wait, so that it has happened even if another screen ends the walk
    // halfway.
    Duel().SetRank();
    if (from == to)
        co_return;
    co_await Seconds(0.4f);
    // Goes one stage at a time in either direction: from 1 to 3 the marker lands on 2 and then on
    // 3. The loop ends on equality, so the step must stay at exactly one.
    for (int stage = from; stage != to;) {
        stage += stage < to ? 1 : -1;
        const float x = RankFors.at(static_cast<size_t>(stage - 1))->Position().x;
        co_await RankObj->JumpTo({x, RankObj->Position().y}, 60, 1, 0.3f);
        ShowStep(stage);
    }
    co_await Seconds(0.2f);
}

void PkGameStartPanel::ShowStep(int stage)
{
    // Stages count from 1 and the lists from 0. The clamp keeps the index within the ladder: stage
    // 0 lights the first step, and a stage beyond the last lights the last.
    const size_t now = static_cast<size_t>(std::clamp(stage, 1, PkStage::Last) - 1);
    for (size_t i = 0; i < RankFors.size(); ++i) {
        RankFors[i]->SetActive(i == now);
        // Each step has a lit and an unlit picture at the same index, so RankBGs needs at least as
        // many entries as RankFors.
        RankBGs[i]->SetActive(i != now);
    }
    RankObj->SetPosition({RankFors[now]->Position().x, RankObj->Position().y});
    CanGetCoinNumText->SetParameterValue("0", "", false);
    CanGetCoinNumText->SetParameterValue("1", std::to_string(2 * PkStage::Stake(stage)));
}

// Comes back only when the words have faded and the head has shrunk away, so that ShowGuide brings
// the buttons back to a clear screen.
Routine PkGameStartPanel::Speak(const char* term)
{
    constexpr float UntilRead = 2;
    GuideText->SetTerm(term);
    GuideTextParent->SetActive(true);
    co_await BeginToSpeak(HeadImage, GuideAnimParent);
    co_await Seconds(UntilRead);
    co_await GuideAnimParent->FadeTo(0, 0.1f);
    co_await HeadImage->ScaleTo(0, 0.15f);
    GuideTextParent->SetActive(false);
}

// --- The search

void PkGameStartPanel::LetStakeBeSeen()
{
    // Both are held back, since which of them is visible depends on BtnEvent.
    for (const Ref<DelayButton>& pays : {StartBtn, PreeStartBtn})
        pays->WaitUntilSeen();
}

void PkGameStartPanel::Pay()
{
    if (isSearching)
        return;
    // The day is only checked while no stake is held. Once one is, the tap goes on to PayStake
    // whatever the time.
    if (Duel().Data.Stake == 0 && !Duel().IsCanOpenByTime())
        return OnClose(); // the day has ended meanwhile
    if (Duel().PayStake()) {
        ShowStep(Duel().Data.LastRankNum); // another day may have begun
        Start(MatchTargetPlayer());
        return;
    }
    Analytics::Record("Coin_Not_Enough",
                      {{"EntranceID", 9}, {"Source", "PkContinue"}, {"Level", GameManager::PlayerData().NowLevel()}});
    GameManager::UI().ShowUIForm("ShopMenuManager");
}

Routine PkGameStartPanel::MatchTargetPlayer()
{
    // Comes before the first wait: from here on another tap on Pay or an attempt to close is
    // turned away.
    SetSearching(true);
    PkSorce->ShowMatchTargetPlayerStartAnim();
    SoundExtension::PlayAudio(SoundType::SFX_PK_Match);
    const Callback searched;
    PkPairing::Find(searched);
    // Whether somebody was found is not read from the answer. The model is asked further down, and
    // the duel opens even without a rival.
    co_await searched;
    co_await PkSorce->ShowMatchTargetPlayerOverAnim();
    SoundExtension::PlayAudio("SFX_PKDing");
    // Must be cleared on both ways out, or the buttons would stay locked and the dots would go on.
    SetSearching(false);
    if (!Duel().IsCanOpenByTime()) { // the day has ended meanwhile
        Duel().ReturnStake();
        GameManager::UI().HideUIForm(this);
        RewardManager::Instance().ShowNeedGetRewards(RewardPanelType::None);
        co_return;
    }
    // Opened first, because BtnEvent reads the status, and those who hear PkGameStart should find
    // the duel already running.
    Duel().Open();
    BtnEvent();
    GameManager::Event().Fire(nullptr, CommonEventArgs::Create(CommonEventType::PkGameStart));
    if (Duel().HasNoRival())
        Analytics::Record("PkMatch_EmptyMatch");
}

void PkGameStartPanel::SetSearching(bool is)
{
    isSearching = is;
    ReadTimeObj->SetActive(is);
    BtnParent->SetActive(!is);
    CloseBtn->SetInteractable(!is);
    HelpBtn->SetInteractable(!is);
    // Started last, as the dots only run while isSearching is set.
    if (is)
        Start(SetSearchTime());
}

Routine PkGameStartPanel::SetSearchTime()
{
    // Shows none, one, two and three dots in turn, 0.2 seconds each, so a round takes 0.8 seconds.
    // Nobody has to stop it: it ends at the first check after the search.
    for (size_t dots = 0; isSearching; dots = (dots + 1) % 4) {
        TimeText->SetText(std::string(dots, '.'));
        co_await Seconds(0.2f);
    }
}

// A search is not broken off: the stake has been paid.
void PkGameStartPanel::OnClose()
{
    if (!isSearching)
        CenterForm::OnClose();
}
