/*
 * Offers cheats for the wheel's remote switches. The first row flips its popup flag directly in
 * Firebase; the others use the shared force-on row.
 */
#include "game/data/cloud/FirebaseComponent.h"
#include "game/framework/Cheats.h"
#include "game/framework/GameManager.h"
#include "game/framework/Log.h"
#include "game/tools/cheats/OverrideSwitches.h"

namespace {

constexpr const char* AutoPop = "Spin_Auto_Pop";

bool IsAutoPopOn()
{
    return GameManager::Firebase().GetBool(AutoPop, true);
}

void ToggleAutoPop()
{
    const bool wasOn = IsAutoPopOn();
    GameManager::Firebase().DebugSetBool(AutoPop, !wasOn);
    Log::Info("Spin_Auto_Pop 调试开关：{0}", wasOn ? "关" : "开");
}

} // namespace

// The first two rows act on the same key by different means: one can set it to either value for
// this run, the other only forces it on or lets go. For the three keys below, forcing on takes
// something away from the wheel.
CHEATS(Turntable, {{10, "WheelPopsUp", CheatLabel::Switch(IsAutoPopOn, "大转盘自动弹出（Spin_Auto_Pop，仅本次运行）"),
                    ToggleAutoPop},
                   ForceOn(20, "WheelAlwaysPopsUp", AutoPop, "大转盘：增加弹出逻辑"),
                   ForceOn(30, "WheelNotFree", "Spin_Cancel_Daily_Free", "大转盘：取消每日免费转盘"),
                   ForceOn(40, "JackpotNotDoubled", "Spin_Jackpot_No_Double", "大转盘：jackpot无看广告双倍按钮"),
                   ForceOn(50, "WheelNotForCoins", "Spin_Hide_Coin_Button", "大转盘：去掉金币转转盘按钮")})
