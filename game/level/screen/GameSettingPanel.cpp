#include "game/level/screen/GameSettingPanel.h"

#include "game/data/settings/PlayerSwitches.h"
#include "game/flow/ProcedureUtil.h"
#include "game/framework/events/CommonEventArgs.h"
#include "game/framework/events/EventComponent.h"
#include "game/level/lost/GameFailPanel.h"
#include "game/level/lost/TotalGamePausePanel.h"
#include "game/level/screen/LevelExit.h"
#include "game/level/screen/PlinketPanel.h"
#include "game/ui/GameUIComponent.h"
#include "game/ui/widgets/SwitchButton.h"

FORM(GameSettingPanel)

void GameSettingPanel::OnInit(const Value&)
{
    SubscribeEvent(&GameSettingPanel::RewardAdEarned);
    PlayerSwitches::Bind(*Music_Btn, *Audio_Btn, *Shake_Btn, *Hint_Btn);
    Continue_Btn->OnInit([this] { OnClose(); });
    Quit_Btn->OnInit([this] { Quit(); });
    Kinds_Btn->OnInit([] { GameManager::UI().ShowUIForm("ElementDescribeMenu"); });
}

void GameSettingPanel::Quit()
{
    GameManager::UI().HideUIForm(this);
    if (const PlinketPanel* level = PlinketPanel::Current(); level && level->Run().CheckIsWin())
        return; // they were opened with the last tap
    if (ProcedureUtil::IsPlayingCalendarChallenge())
        LevelExit::EndCalendarChallenge();
    else
        GameManager::UI().ShowUIForm(TotalGamePausePanel::GetPauseUIName(), nullptr,
                                     [] { GameFailPanel::Ask(GameFailPanel::FromSettings); });
}

// An advertisement may pay for a new beginning.
void GameSettingPanel::RewardAdEarned(const RewardAdEarnedRewardEventArgs& e)
{
    if (e.UserData.Or(std::string()) != "RestartGame")
        return;
    GameManager::UI().HideUIForm(this);
    GameManager::Event().Fire(nullptr, CommonEventArgs::Create(CommonEventType::GameToGame));
}
