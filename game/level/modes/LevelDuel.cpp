/*
 * While IsDuel holds, a level gets a reward panel at the start, a score board that slides in when
 * its event arrives, and another reward panel after a win. Both panels are registered as
 * processes, whereas the board answers the event directly. Flags, words and scores come from the
 * Questions in the header, whose defaults stand for no duel.
 */
#include "game/level/modes/LevelDuel.h"

#include "game/flow/ProcessComponent.h"
#include "game/level/screen/LevelBars.h"
#include "game/rewards/RewardManager.h"
#include "game/ui/GameUIComponent.h"

LEVEL_PART(80, LevelDuel)

void LevelDuel::OnInit()
{
    panel.SubscribeEvent(CommonEventArgs::EventId, {this, &LevelDuel::CommonEventCallBack});
}

void LevelDuel::OnStart()
{
    if (IsDuel()) // before a chest: all that follows may wait there until its keys are found
        PlinketPanel::RegisterShowThenEndProcess(this, ProcessType::ShowStartGameRewardPanel, 12, [](Action end) {
            GameManager::UI().ShowUIForm(
                "PkStartGameRewardPanel", [end](UIForm&) { end(); }, end);
        });
}

void LevelDuel::OnWin()
{
    // Win() runs in the capture, so the win is counted here and once, not when the panel is shown.
    // The action handed to the process goes unused, since ShowPkGameWin ends the process by its
    // type.
    if (IsDuel())
        PlinketPanel::RegisterShowThenEndProcess(
            this, ProcessType::GameWin_PkGameWin, 5, [this, flags = Win()](const Action&) {
                Get<LevelBars>().RunAfterWinExit(WhileAlive(this, [this, flags] { ShowPkGameWin(flags); }), 0,
                                                 ProcessType::GameWin_PkGameWin);
            });
}

void LevelDuel::ShowPkGameWin(int flags)
{
    constexpr float AfterFlags = 1, AfterWords = 1.8f;
    const int words = IsShowGameOverGuideText(flags);
    // The process stays open after the rewards are collected: 1.8 s if the rival has words to be
    // read, otherwise 1 s.
    const Action end = [this, words] {
        After(words ? AfterWords : AfterFlags,
              [] { GameManager::Process().EndProcess(ProcessType::GameWin_PkGameWin); });
    };
    RewardManager::Instance().ShowNeedGetRewards(
        RewardPanelType::PkGameRewardPanel, {{TotalItemData::Pk, flags}},
        {.onGetRewardComplete = WhileAlive(this, end), .onStartGetReward = [words] {
             GameManager::UI().ShowUIForm("PkGameShowPkSorcePanel", nullptr, nullptr, words);
         }});
}

// Once it is won, the gloves fly to the scores of another screen.
void LevelDuel::CommonEventCallBack(Object*, GameEventArgs& e)
{
    if (IsDuel() && !panel.isWin && static_cast<CommonEventArgs&>(e).Type == CommonEventType::PkListenData)
        ShowSorce();
}

// Down from above, long enough to be read, and up again.
void LevelDuel::ShowSorce()
{
    constexpr float Above = 400, InSight = -100, Slide = 0.5f, Read = 3;
    SceneObject& root = *panel.PkShowRoot;
    if (!pkSorceGameObject)
        pkSorceGameObject = panel.InstantiateSync("PkSorceInLevel", &root);
    if (!pkSorceGameObject)
        return;
    // Another event may come while the board is still moving, so the old slide is stopped before
    // the board is put back above.
    sliding.Kill();
    root.SetPosition({0, Above});
    ShowOldScores(*pkSorceGameObject);
    // Half a second down, then the new scores, 3 - 0.5 = 2.5 s of standing still, and half a
    // second up again.
    sliding = Sequence()
                  .Append(root.MoveTo({0, InSight}, Slide).Ease(Ease::InSine))
                  .Then([this] { ShowNewScores(*pkSorceGameObject); })
                  .Wait(Read - Slide)
                  .Append(root.MoveTo({0, Above}, Slide).Ease(Ease::OutSine))
                  .LinkTo(this);
}
