/*
 * Decides when a level is over and leads from there to the next screen. Events only note the
 * outcome and close the canvas to taps; OnUpdate gives the verdict once the rack has come to rest.
 * A win is booked and then shown through the process queue: the bars leave, BeforeWinPanel has its
 * turn, perhaps an advertisement runs, and the win panel comes. A loss goes by way of sound and a
 * pause to the offer to play on. SetOfferDue keeps its flag and the canvas in step throughout a
 * loss.
 */
#include "game/level/screen/LevelEnding.h"

#include "engine/assets/PreparedLayouts.h"
#include "engine/render/Group.h"
#include "game/ads/AdsComponent.h"
#include "game/data/PlayerDataComponent.h"
#include "game/data/overrides/LevelFailCountDownDebugOverride.h"
#include "game/data/tables/DTLevelID.h"
#include "game/data/tables/DTLevelTypeID.h"
#include "game/flow/ProcedureUtil.h"
#include "game/flow/ProcessComponent.h"
#include "game/framework/Analytics.h"
#include "game/framework/DataNodeComponent.h"
#include "game/framework/RemoteConfig.h"
#include "game/framework/events/CommonEventArgs.h"
#include "game/framework/events/EventComponent.h"
#include "game/framework/sound/SoundExtension.h"
#include "game/framework/tasks/TaskComponent.h"
#include "game/level/lost/ContinueOfferData.h"
#include "game/level/lost/GameFailPanel.h"
#include "game/level/model/difficulty/DdaScoreManager.h"
#include "game/level/screen/LevelBars.h"
#include "game/level/screen/RackMotion.h"
#include "game/level/won/WinBooking.h"
#include "game/level/won/WinPanelData.h"
#include "game/ui/BackKeyHandler.h"
#include "game/ui/GameUIComponent.h"

LEVEL_PART(95, LevelEnding)

ANSWER(BackKeyHandler::IsLevelDecided, [] {
    const PlinketPanel* level = PlinketPanel::Current();
    // Without a current level the answer is no.
    return level && level->GetPart<LevelEnding>().IsDecided();
})

namespace {

// It returns also when the level has been left meanwhile, unless the next screen has brought its own.
void PauseMusic(float seconds)
{
    SoundExtension::StopMusic(0.1f);
    GameManager::Task().AddDelayTriggerTask(seconds, [] {
        if (!SoundExtension::HasMusic())
            SoundExtension::PlayMusic(GameManager::PlayerData().BGMusicName());
    });
}

} // namespace

void LevelEnding::OnStart()
{
    GameManager::Process().ExecuteProcess(); // what the other parts want to show first
}

void LevelEnding::OnEvent(const LevelEvent& event, TotalItemData)
{
    // The win panel's layout is prepared after those that are shown before it. A calendar puzzle
    // needs neither, as its win has a form of its own.
    if (event.Type == LevelEventType::Won && !Data().IsCalendarChallenge) // while the last tiles still fly
        PrepareLayouts(LayoutsBeforeWinPanel(), [] { PrepareLayouts({"GameWellDonePanel"}, [] {}); });
    if (event.Type == LevelEventType::Won)
        panel.CanvasGroup->SetInteractable(false); // the shop would be covered by what follows
    if (event.Type != LevelEventType::Lost)
        return;
    // Only a claim so far: GameFailProcess asks the run again before it acts on it. Until then the
    // canvas takes no taps.
    isLossDue = true;
    SetOfferDue(true);
}

// It may have won the level, though its tiles still lie there for a while.
void LevelEnding::OnBooster()
{
    if (Run().CheckIsWin())
        panel.CanvasGroup->SetInteractable(false);
}

void LevelEnding::SetOfferDue(bool is)
{
    isOfferDue = is;
    panel.CanvasGroup->SetInteractable(!is);
}

void LevelEnding::OnUpdate(float seconds)
{
    constexpr float WinTestDelay = 0.2f;
    // While the lock holds, sinceLastClear neither grows nor falls back to 0.
    if (panel.IsInputLocked())
        return; // a booster still shows what it did
    const RackMotion& rack = Get<RackMotion>();
    // Counts unbroken time only: one update in which the win is not seen sets it back to 0. With
    // updates of 0.1 the second one reaches WinTestDelay. It keeps growing after the win, and
    // isWin turns the repeated calls away.
    sinceLastClear = IsWinSeen() ? sinceLastClear + seconds : 0;
    // The win is asked first, so a loss that is still due cannot overtake it. The loss waits until
    // RackMotion holds nothing.
    if (sinceLastClear >= WinTestDelay)
        GameWinProcess(false);
    else if (isLossDue && !rack.HoldsAny())
        GameFailProcess(false);
}

bool LevelEnding::IsWinSeen() const
{
    // The run may be won while the rack on screen still shows tiles; both have to agree.
    return Run().CheckIsWin() && Get<RackMotion>().Shown().IsEmpty();
}

void LevelEnding::GameWinProcess(bool isForceWin)
{
    // A forced win skips the look at the rack but not the test of isWin, so it cannot book a level
    // twice either.
    if (panel.isWin || (!isForceWin && !IsWinSeen()))
        return;
    ProcessComponent& queue = GameManager::Process();
    if (isForceWin)
        queue.Unregister(ProcessType::GamePlaying_CoinPattern);
    // Raised before the parts are told and the win is booked, so that whatever leads back here
    // finds it done.
    panel.isWin = true;
    DdaScoreManager::AddDdaScoreAndTrackLevelChange(DdaScoreEvent::Win, Data().IsCoinPattern);
    panel.Tell(&LevelPart::OnWin);

    // Read before the booking, which may move the player on; the win panel still needs the number
    // of the level that was won.
    const int wonLevel = GameManager::PlayerData().NowLevel();
    Data().IsCalendarChallenge ? WinBooking::BookChallenge(Data()) : WinBooking::Book(Data());
    // This step must run before ShowWin: RunAfterWinExit counts from the time it sets, and WinAnim
    // takes the star's place from it. Otherwise the wait would shrink to minDelay. Both steps call
    // end at once, so the queue does not wait for their animations.
    PlinketPanel::RegisterShowThenEndProcess(this, ProcessType::GameWin_TopBarExit, 6, [this](const Action& end) {
        Get<LevelBars>().PlayTopBarWinExitAnim();
        end();
    });
    PlinketPanel::RegisterShowThenEndProcess(this, ProcessType::GameWin_NormalWin, 1,
                                             [this, wonLevel](const Action& end) {
                                                 ShowWin(wonLevel);
                                                 end();
                                             });
    constexpr float Breath = 0.8f; // before a duel or a league has its say
    // Asked after OnWin, so that a process which a part registers there counts as well.
    const bool hasMore = queue.IsContainProcess(ProcessType::GameWin_PkGameWin) ||
                         queue.IsContainProcess(ProcessType::GameWinShowPeronRank);
    After(hasMore ? Breath : 0, [] { GameManager::Process().ExecuteProcess(); });
}

void LevelEnding::ShowWin(int wonLevel)
{
    PauseMusic(2.4f);
    if (Data().IsCalendarChallenge) // which says nothing of the level that was lost before it
        return Get<LevelBars>().RunAfterWinExit([this] { ShowChallengeWin(); });
    GameManager::DataNode().RemoveNode("FailLevel");
    GameManager::DataNode().RemoveNode("FailCount");
    GameManager::Event().Fire(&panel, CommonEventArgs::Create(CommonEventType::GameWin));
    Get<LevelBars>().RunAfterWinExit(
        [this, wonLevel] {
            // BeforeWinPanel has to call goOn, or the win panel does not come. If it throws, goOn
            // is called here instead, and the error travels on to Guarded in RunAfterWinExit.
            const Action goOn = WhileAlive(this, [this, wonLevel] { PlayWinAnimWithAds(wonLevel); });
            try {
                BeforeWinPanel(goOn);
            } catch (...) {
                goOn();
                throw;
            }
        },
        0.1f);
}

void LevelEnding::PlayWinAnimWithAds(int wonLevel)
{
    if (RemoteConfig::Bool("Is_PrePlay_Ads_By_Home", false))
        GameManager::Ads().ShowInterstitialAd(WhileAlive(this, [this, wonLevel] { WinAnim(wonLevel); }));
    else
        WinAnim(wonLevel);
}

void LevelEnding::ShowChallengeWin()
{
    constexpr float LeavesAfter = 0.4f;
    // The level is hidden only some time after the new form is shown, so the screen is not left
    // bare between the two.
    GameManager::UI().ShowUIForm(
        "CalendarChallengeWin",
        WhileAlive(this, [this](UIForm&) { After(LeavesAfter, [this] { GameManager::UI().HideUIForm(&panel); }); }),
        [] { ProcedureUtil::ProcedureGameToMap(); });
}

void LevelEnding::WinAnim(int wonLevel)
{
    constexpr float LeavesAfter = 0.5f;
    const bool isFirstWin = GameManager::DataNode().GetData(WinBooking::IsFirstWinNode, false);
    // The mark is good for one win; left in place, it could be read again by the next.
    GameManager::DataNode().RemoveNode(WinBooking::IsFirstWinNode);
    // Asked with wonLevel, since the player's current level may already be the next one.
    const int type = DTLevelID::Get().GetLevelModelType(GameManager::PlayerData().RealLevel(wonLevel));
    const LevelType* pay = DTLevelTypeID::Get().GetLevelTypeData(type);
    // A type without an entry pays no coins and gets no button for advertisements.
    const WinPanelData win{.coinNum = pay ? pay->CoinNum : 0,
                           .isAdsBtn = pay && pay->ADButton == 1,
                           .coinsTimesNum = pay ? pay->CoinsTimesNum : 0,
                           .curLevel = Data().LevelNum,
                           .nowLevel = GameManager::PlayerData().NowLevel(),
                           .starVector = Get<LevelBars>().WinStarStart(),
                           .isFirstWin = isFirstWin};
    const auto shown = [this](UIForm&) {
        SoundExtension::PlayAudio(SoundType::WIN);
        After(LeavesAfter, [this] { GameManager::UI().HideUIForm(&panel); });
    };
    GameManager::UI().ShowUIForm(
        "GameWellDonePanel", shown, [] { ProcedureUtil::ProcedureGameToMap(); }, win);
}

void LevelEnding::GameFailProcess(bool isForceLose)
{
    // Lowered before the test, so one loss is dealt with once. If the run no longer counts as
    // lost, the canvas is given back and play goes on; a forced loss skips that question.
    isLossDue = false;
    if (!isForceLose && !Run().CheckIsLose())
        return SetOfferDue(false);
    SetOfferDue(true);
    panel.Tell(&LevelPart::OnLose);
    DdaScoreManager::AddDdaScoreAndTrackLevelChange(DdaScoreEvent::Fail, Data().IsCoinPattern);
    Lose();
}

void LevelEnding::GiveUp()
{
    // With the input locked OnUpdate returns early, so no verdict comes in between.
    SetOfferDue(true);
    panel.LockInput();
}

void LevelEnding::Lose()
{
    constexpr float Landing = RackMotion::UsualMove, Pause = 0.4f; // of the tile that was too much, and to take it in
    const int level = GameManager::PlayerData().NowLevel();
    LevelModel::Instance().RecordContinueWinOrFail(!Data().IsCalendarChallenge, false);
    Analytics::Record("Level_Fail", {{"Level", level}, {"times", panel.openShopBuyItemPanelCount}});
    if (Data().IsCalendarChallenge)
        Analytics::Record("DailyChallenge_Level_Fail", {{"DailyLevel", Data().LevelNum}});
    // ShowLoseItemPanel raises the count later on: the first loss reads 0 here, the one after
    // playing on reads 1.
    const bool isFirstLoss = panel.openShopBuyItemPanelCount == 0; // of this try, which may have gone on
    After(Landing, [isFirstLoss] {
        PauseMusic(2.5f);
        SoundExtension::PlayAudio(isFirstLoss ? SoundType::LOSE : SoundType::LOSE2);
    });
    After(Landing + Pause, [this] { ShowLoseItemPanel(); });
    GameManager::DataNode().SetData("FailLevel", Data().IsCalendarChallenge ? Data().LevelNum : level);
    // Without the node the count begins at 1. ShowWin removes both nodes, except after a calendar
    // puzzle.
    GameManager::DataNode().SetData("FailCount", GameManager::DataNode().GetData("FailCount", 0) + 1);
}

// Whoever was close, or is new, gets the offer that counts down.
void LevelEnding::ShowLoseItemPanel()
{
    constexpr int AlwaysUpTo = 50;
    constexpr float Close = 0.7f;
    ++panel.openShopBuyItemPanelCount;
    // At level 50 a progress of 0.1 will do; at level 51 it has to be above 0.7. The override must
    // be enabled in either case, and a calendar puzzle gets ContinueForm().
    const bool countsDown = !Data().IsCalendarChallenge && LevelFailCountDownDebugOverride::IsEnabled() &&
                            (GameManager::PlayerData().NowLevel() <= AlwaysUpTo || Run().Progress() > Close);
    const ContinueOfferData offer{.needCoin = ContinuePrice(),
                                  .isHaveAdsContinue = Data().IsHaveContinue,
                                  .watchAdsAction = WhileAlive(this, [this] { Data().SetIsHaveContinue(); })};
    // The canvas stays closed from the loss until the offer is up, so no tap falls into the pause
    // between them.
    const Action made = WhileAlive(this, [this] { SetOfferDue(false); });
    // The offer is copied into both closures, as they run after this method has returned.
    const Action giveUp = WhileAlive(this, [this, offer] { // not within the end of the level, which hides it as well
        After(0, [this, offer] {
            SetOfferDue(false);
            GameFailPanel::Ask(GameFailPanel::FromFullRack, offer);
        });
    });
    GameManager::UI().ShowUIForm(
        countsDown ? "ContinueLevelPanel" : ContinueForm(), [made](UIForm&) { made(); }, giveUp, offer);
}

// Given up half-way. A lost level has been counted as lost.
void LevelEnding::OnRelease()
{
    // Gives back the canvas, which a win closes as well as a loss.
    SetOfferDue(false);
    // isWin alone would not do: between the winning move and GameWinProcess the run is won while
    // isWin is still false, and leaving then is no quitting.
    if (!panel.isWin && !Run().CheckIsWin() && !Run().CheckIsLose() && !Data().IsCalendarChallenge &&
        !panel.suppressQuitOnCheatRelease)
        DdaScoreManager::AddDdaScoreAndTrackLevelChange(DdaScoreEvent::Quit, Data().IsCoinPattern);
}
