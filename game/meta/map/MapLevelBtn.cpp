/*
 * Shows the number and kind of a level on a button, and animates the streak of wins above it. The
 * number is read from a data node, so it can stay behind the player's progress until ForceRefresh
 * stores the present one. For the streak, ShowRigform sets a still picture, and ShowRigformAnim
 * then lets it appear, grow or disappear. The animated ways use up the flags and the remembered
 * count in LevelModel, so ShowRigform has to run before them.
 */
#include "game/meta/map/MapLevelBtn.h"

#include "game/data/PlayerDataComponent.h"
#include "game/data/tables/DTLevelUtil.h"
#include "game/framework/DataNodeComponent.h"
#include "game/framework/pools/ObjectPoolComponent.h"
#include "game/framework/sound/SoundExtension.h"
#include "game/framework/tasks/TaskComponent.h"

COMPONENT(MapLevelBtn)

namespace {

constexpr const char *ShownLevel = "NowLevel", *ShownCoinLevel = "CoinLevel";
constexpr int ShownFrom = 3; // a streak is worth telling of

LevelModel& Levels()
{
    return LevelModel::Instance();
}

// Its coins can be won once. Until the next number comes it looks as it did before it was played.
bool IsCoinLevel(int level)
{
    DataNodeComponent& shown = GameManager::DataNode();
    // With 12 on the button and the player already at 13, the model is not asked: 12 is a coin
    // level if it is the number stored below.
    if (level < GameManager::PlayerData().NowLevel())
        return shown.GetData(ShownCoinLevel, 0) == level;
    const bool is = Levels().IsCoinPatternLevelByLevel(level);
    // The level itself is stored and not a plain yes, so the answer cannot be taken for that of
    // another level. 0 stands for none.
    shown.SetData(ShownCoinLevel, is ? level : 0);
    return is;
}

} // namespace

void MapLevelBtn::Init()
{
    SetLevelText();
    ShowFlower();
}

void MapLevelBtn::ForceRefresh()
{
    // Has to come before Init, which reads the number back from the node.
    GameManager::DataNode().SetData(ShownLevel, GameManager::PlayerData().NowLevel());
    Init();
}

void MapLevelBtn::WhenEnabled()
{
    SubscribeEvent(&MapLevelBtn::CommonEvent);
    // Asked afresh, as the answer may have changed while the button was disabled.
    ShowFlower();
}

void MapLevelBtn::WhenDisabled()
{
    GiveBack();
    BodyObj->KillTweens();
    // A tween that is cut off leaves the body squashed, and the next showing would start from
    // there.
    BodyObj->SetScale(1);
}

void MapLevelBtn::CommonEvent(const CommonEventArgs& e)
{
    if (e.Type == CommonEventType::ClimbBeanstalkInfoChanged)
        ShowFlower();
}

void MapLevelBtn::ShowFlower()
{
    FlowerObj->SetActive(IsBeanstalkRunning());
}

void MapLevelBtn::SetLevelText()
{
    const PlayerDataComponent& player = GameManager::PlayerData();
    // Until a number has been stored, the player's present level is shown.
    const int level = GameManager::DataNode().GetData(ShownLevel, player.NowLevel());
    const int hard = DTLevelUtil::GetLevelHard(player.RealLevel(level));
    const bool isCoinLevel = IsCoinLevel(level);
    // The hardness is the index into Hard_Objs: 1 shows the second object and Starx2, 2 the third
    // and Starx3. A coin level turns off all of Hard_Objs, but the stars still go by its hardness.
    for (int i = 0; i < static_cast<int>(Hard_Objs.size()); ++i)
        Hard_Objs[i]->SetActive(i == hard && !isCoinLevel);
    Starx2->SetActive(hard == 1);
    Starx3->SetActive(hard == 2);
    CoinPatternBtn->SetActive(isCoinLevel);
    for (const Ref<LocalizedText>& label : Level_Glyphics) {
        label->SetParameterValue("0", std::to_string(level), false);
        label->SetTerm("Map.Level");
    }
}

// --- A level further

// Whoever leaves the map meanwhile cuts it short. What waits for it goes on all the same.
void MapLevelBtn::PlayLevelAnim(Action finishAction)
{
    BodyObj->ScaleTo({1.26f, 0.85f, 1}, 0.25f)
        .Ease(Ease::OutSine)
        .OnComplete([this] {
            PlayLevelBtnEffect();
            SoundExtension::PlayAudio(SoundType::SFX_itemget);
            BodyObj->ScaleTo(1, 0.15f).Ease(Ease::OutBack);
        })
        .OnKill(WhileAlive(this, [this, finishAction = std::move(finishAction)] {
            ForceRefresh();
            AnviloUtility::InvokeSafely(finishAction);
        }));
}

void MapLevelBtn::PlayLevelBtnEffect()
{
    if (UILevel_Effect)
        UILevel_Effect->Play();
}

// --- The streak

void MapLevelBtn::ShowRigform()
{
    const LevelModelData& data = Levels().Data;
    // A streak of 5 with 4 remembered opens at 4, so that GrowStreak can count it up to 5. With 0
    // remembered it opens at 5.
    const int before = Levels().RecordLastContinuousWinCount;
    // Stays 0, which hides the root, unless a streak of at least ShownFrom stands already or was
    // lost and has yet to disappear.
    int shown = 0;
    if (data.ContinuousWinCount >= ShownFrom && !data.IsShowContinuousWinAppearAnim)
        shown = before != 0 ? before : data.ContinuousWinCount;
    else if (data.LastContinuousWinCount >= ShownFrom && data.IsShowContinuousWinDisappearAnim)
        shown = data.LastContinuousWinCount;
    WinContinuousRoot->SetActive(shown > 0);
    if (shown == 0)
        return;
    ShowStreak(shown);
    WinContinueBg_Rigform->SetClip("idle");
}

void MapLevelBtn::ShowStreak(int num)
{
    WinContinuousTextRoot->SetActive(true);
    WinContinuousTextRoot->SetAlpha(1);
    WinContinuousNum_Text->SetText(std::to_string(num));
}

void MapLevelBtn::ShowRigformAnim(Action finishAction)
{
    const bool isOn = Levels().Data.ContinuousWinCount >= 1;
    const float longest = isOn ? 0.45f : 0.5f; // seconds; what plays longer does not hold up the rest
    WinContinuousRoot->SetActive(isOn);
    WinContinuousTextRoot->SetAlpha(1);
    if (!isOn)
        DisappearStreak();
    else if (Levels().IsShowContinuousWinAppearAnim())
        AppearStreak();
    else
        GrowStreak();
    // The task runs by time and not by the end of a clip, so finishAction also comes when
    // DisappearStreak has nothing to play.
    GameManager::Task().AddDelayTriggerTask(longest, std::move(finishAction));
}

void MapLevelBtn::AppearStreak()
{
    // Cleared before the clip starts, so that another call goes to GrowStreak and the streak does
    // not appear twice.
    Levels().SetIsShowContinuousWinAppearAnim(false);
    WinContinuousTextRoot->SetActive(false);
    WinContinueBg_Rigform->ClearTracks();
    WinContinueBg_Rigform->ShowSetupPose();
    WinContinueBg_Rigform->SetClip("appear", false, {.onComplete = WhileAlive(this, [this] {
                                                         ShowStreak(Levels().Data.ContinuousWinCount);
                                                         // ShowStreak has just set the alpha to 1, and the
                                                         // fade needs to start from 0.
                                                         WinContinuousTextRoot->SetAlpha(0);
                                                         WinContinuousTextRoot->FadeTo(1, 0.05f);
                                                         BumpStreak(nullptr);
                                                     })});
}

void MapLevelBtn::GrowStreak()
{
    const int now = Levels().Data.ContinuousWinCount;
    // Read and set to 0 in one go, so the same growth is not played again. From 4 to 5 the old
    // number stands until the top of the bump; from 4 to 7, or with nothing remembered, the
    // present count is there at once without a bump.
    const int before = std::exchange(Levels().RecordLastContinuousWinCount, 0);
    const bool hasGrown = before > 0 && now == before + 1;
    ShowStreak(hasGrown ? before : now);
    WinContinueBg_Rigform->SetClip("idle");
    if (hasGrown)
        BumpStreak([this, now] { ShowStreak(now); });
}

// Shrinks the number a little, swells it to 1.5 and lets it settle at 1. At the largest point the
// effect is spawned and atTop runs, which is where GrowStreak swaps the number. AppearStreak has
// nothing to swap and passes null.
void MapLevelBtn::BumpStreak(Action atTop)
{
    SceneObject& number = WinContinuousNum_Text->ThisObject();
    Sequence()
        .Append(number.ScaleTo(0.96f, 0.05f))
        .Append(number.ScaleTo(1.5f, 0.25f))
        .Then([this, atTop = std::move(atTop)] {
            GameManager::ObjectPool().SpawnWithRecycle<EffectObject>("QuillonOut_Ore_Click", "WinStreakEffectPool", 2,
                                                                     WinContinuousNum_Text->WorldPosition(), 0,
                                                                     &*EffectRoot, nullptr);
            AnviloUtility::InvokeSafely(atTop);
        })
        .Append(number.ScaleTo(1, 0.1f))
        .LinkTo(&number);
}

void MapLevelBtn::DisappearStreak()
{
    if (!Levels().IsShowContinuousWinDisappearAnim())
        return;
    const int lost = Levels().Data.LastContinuousWinCount; // gone with the flag
    Levels().SetIsShowContinuousWinDisappearAnim(false);
    if (lost == 0)
        return; // the level was tried again, which has ended it
    // ShowRigformAnim has just turned the root off because the count is below 1, but the clip
    // needs it once more.
    WinContinuousRoot->SetActive(true);
    ShowStreak(lost);
    WinContinuousTextRoot->FadeTo(0, 0.1f);
    WinContinueBg_Rigform->SetClip("disappear");
}
