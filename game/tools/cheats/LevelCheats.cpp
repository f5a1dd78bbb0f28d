/*
 * Fills the Level group of cheats with rows that jump to a level, end the running one, pick a
 * level folder and flip local switches for features. The table at the end binds rows to the small
 * functions above it. No state is kept here: it lives in the override classes, CombManager,
 * MysteryTileDefine and PlayerPrefsPro, and labels are mostly functions that ask them for it. Some
 * switches act only once a level or panel is opened again, which their log text then says.
 */
#include "game/data/PlayerDataComponent.h"
#include "game/data/overrides/LevelContinueSimplifyDebugOverride.h"
#include "game/data/overrides/LevelFailCountDownDebugOverride.h"
#include "game/data/overrides/PropHintBackDebugOverride.h"
#include "game/data/overrides/WinpanelChestIncreaseRewardsRvDebugOverride.h"
#include "game/data/overrides/WorldCupTopProgressBarDebugOverride.h"
#include "game/framework/Cheats.h"
#include "game/framework/Log.h"
#include "game/framework/RemoteConfig.h"
#include "game/level/model/mystery/MysteryTileDefine.h"
#include "game/level/praise/CombManager.h"
#include "game/level/screen/LevelEnding.h"
#include "game/tools/cheats/CheatLevelShift.h"
#include "game/tools/cheats/OverrideSwitches.h"
#include "game/tools/cheats/TargetLevel.h"

namespace {

// Win and Lose share this path and differ only in the member function they hand over. Nothing
// happens when there is no current panel or it is not active in the tree, so pressing either row
// outside a level has no effect. The process is called with isForced set to true.
void End(void (LevelEnding::*process)(bool isForced))
{
    if (PlinketPanel* panel = PlinketPanel::Current(); panel && panel->IsActiveInTree())
        Guarded("PlinketPanel", [&] { (panel->GetPart<LevelEnding>().*process)(true); });
}

// The number is stored before the shift, so that a shift by 0 levels is asked for when the target
// is already the level to play next.
void GoToLevel(int level)
{
    TargetLevel::Open(level);
    CheatLevelShift::TryCheatShiftLevel(0); // out of another one
}

// Only the folder is stored, and it alone decides which set is recorded; the name merely goes to
// the log. A running level is not reloaded from here.
void UseLevels(const std::string& folder, const char* name)
{
    PlayerPrefsPro::SetString("RecordLevelPathName", folder);
    Log::Info("RecordLevelPathName:{0}", name);
}

void ToggleNearDeathHint()
{
    PropHintBackDebugOverride::ToggleDebuggerForceNearDeathHint();
    Log::Info("{0}强制开启濒死提示（持久化）",
              PropHintBackDebugOverride::IsDebuggerForceNearDeathHintEnabled() ? "开启" : "关闭");
}

// The new value is the inverse of the local flag alone, not of what the player sees. By the log
// text the bar shows when either the local flag or the remote one is on, so switching this off
// leaves a remotely enabled bar in place.
void ToggleRaceBar()
{
    const bool isOn = !WorldCupTopProgressBarDebugOverride::IsLocalForceShow();
    WorldCupTopProgressBarDebugOverride::SetIsLocalForceShow(isOn);
    Log::Info("世界杯顶栏进度条本地强开：{0}（本地强开 OR 远程，重进关卡生效）", isOn ? "开" : "关");
}

void ToggleChestGifts()
{
    WinpanelChestIncreaseRewardsRvDebugOverride::ToggleLocalForceOn();
    Log::Info("胜利宝箱 RV 加奖励本地强开：{0}",
              WinpanelChestIncreaseRewardsRvDebugOverride::IsLocalForceOn() ? "开" : "关");
}

// Shared by the row and by the log line of its toggle, so both word the state alike. The toggle
// must flip the switch before it calls this, or it would log the old state.
std::string ContinueLabel()
{
    return LevelContinueSimplifyDebugOverride::IsEnabled() ? "已开启简版接关" : "未开启简版接关";
}

void ToggleSimpleContinue()
{
    LevelContinueSimplifyDebugOverride::ToggleLocalEnabled();
    Log::Info("简版接关 → {0}[下次打开面板生效]", ContinueLabel());
}

void ToggleCombos()
{
    const bool isOn = !CombManager::IsUseNewComb();
    CombManager::SetIsUseNewComb(isOn);
    Log::Info(" {0}", isOn ? "开启新combo" : "关闭新combo");
}

// --- Mystery tiles

std::string MysteryState()
{
    const int local = MysteryTileDefine::GetLocalOverride();
    // Puts the effective state next to its two sources, so a difference between them can be seen
    // at once. The remote value falls back to true, hence ON, when there is no value for the key.
    // Any local value other than the two forced ones reads as following the remote.
    return Format("问号块: 生效={0} | Remote={1} | 本地={2}（关卡需 Attach=5）",
                  MysteryTileDefine::IsFeatureEnabled() ? "ON" : "OFF",
                  RemoteConfig::Bool(MysteryTileDefine::RemoteEnableKey, true) ? "ON" : "OFF",
                  local == MysteryTileDefine::LocalForceOn    ? "强制开"
                  : local == MysteryTileDefine::LocalForceOff ? "强制关"
                                                              : "跟随Remote");
}

void ToggleMystery()
{
    MysteryTileDefine::ToggleLocalFeatureEnabled();
    Log::Info("问号块本地切换 → {0}[需重新进关]", MysteryTileDefine::IsFeatureEnabled() ? "开" : "关");
}

// Unlike the toggle, which leaves a local choice behind, this removes the choice altogether. Its
// row is shown only while there is one to remove.
void FollowRemoteMystery()
{
    MysteryTileDefine::ClearLocalOverride();
    Log::Info("问号块已清除本地覆盖，跟随 Remote[需重新进关]");
}

void ForgetMysteryGuide()
{
    CommonModel::Instance().SetNewPlayerForMysteryTile(true);
    Log::Info("MysteryTile 教学标记已重置");
}

} // namespace

// The first member of a row is its order, the second its name. A label may be fixed text or a
// function, and the latter is needed wherever the text depends on a switch. The Level row takes a
// number and offers the player's current level as the usual one. MysteryState has no press and
// only informs. The labels of ComboVoice and Mystery name what a press will do, not the state they
// are in.
CHEATS(
    Level,
    {{.order = 10,
      .name = "Level",
      .label = "Open Target Level",
      .pressWith = GoToLevel,
      .number = {.usual = [] { return GameManager::PlayerData().NowLevel(); }}},
     {20, "Win", "Level Win", [] { End(&LevelEnding::GameWinProcess); }},
     {30, "NextLevel", "下一关", CheatLevelShift::TryCheatSkipToNextLevel},
     {40, "PreviousLevel", "上一关", CheatLevelShift::TryCheatSkipToPreviousLevel},
     {50, "Lose", "Level Lose", [] { End(&LevelEnding::GameFailProcess); }},
     {60, "UsualLevels", "使用基准组Level", [] { UseLevels("Level", "基准Level"); }},
     {70, "LevelsA", "使用A组Level", [] { UseLevels("Level_A", "A Level"); }},
     {80, "LevelsB", "使用B组Level", [] { UseLevels("Level_B", "B Level"); }},
     {90, "NearDeathHint",
      CheatLabel::Switch(PropHintBackDebugOverride::IsDebuggerForceNearDeathHintEnabled, "强制开启濒死提示"),
      ToggleNearDeathHint},
     {100, "RaceBar",
      CheatLabel::Switch(WorldCupTopProgressBarDebugOverride::IsLocalForceShow,
                         " 世界杯顶栏进度条（本地强开，远程关时也可展示）"),
      ToggleRaceBar},
     {110, "ChestGifts",
      CheatLabel::Switch(WinpanelChestIncreaseRewardsRvDebugOverride::IsLocalForceOn,
                         "胜利宝箱 RV 加奖励（本地强开，持久化；与远程为或）"),
      ToggleChestGifts},
     {.order = 120, .name = "SimpleContinue", .label = ContinueLabel, .press = ToggleSimpleContinue, .spaceAbove = 8},
     ForceOn(130, "ContinueCountDown", LevelFailCountDownDebugOverride::RemoteKey, "倒计时接关"),
     {140, "Combos", CheatLabel::Switch(CombManager::IsUseNewComb, "新combo"), ToggleCombos},
     {150, "ComboVoice", [] { return CombManager::Is_Play_Combo_Audio_Editor() ? "关闭comb音效" : "开启combo音效"; },
      [] { CombManager::SetIs_Play_Combo_Audio_Editor(!CombManager::Is_Play_Combo_Audio_Editor()); }},
     {.order = 170, .name = "MysteryState", .label = MysteryState, .spaceAbove = 8},
     {180, "Mystery",
      [] { return MysteryTileDefine::IsFeatureEnabled() ? "关闭问号块（本地强制关）" : "开启问号块（本地强制开）"; },
      ToggleMystery},
     {.order = 190,
      .name = "MysteryAsRemote",
      .label = "清除本地覆盖，跟随 Remote",
      .press = FollowRemoteMystery,
      .isShown = [] { return MysteryTileDefine::GetLocalOverride() != MysteryTileDefine::LocalFollowRemote; }},
     {200, "MysteryGuide", "【问号块】重置首次教学标记", ForgetMysteryGuide}})
