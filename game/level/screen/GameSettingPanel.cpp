#include "game/data/settings/PlayerSwitches.h"
#include "game/flow/ProcedureUtil.h"
#include "game/framework/events/CommonEventArgs.h"
#include "game/framework/events/EventComponent.h"
#include "game/framework/events/GameEvents.h"
#include "game/level/lost/GameFailPanel.h"
#include "game/level/lost/TotalGamePausePanel.h"
#include "game/level/screen/LevelExit.h"
#include "game/level/screen/PlinketPanel.h"
#include "game/ui/GameUIComponent.h"
#include "game/ui/PopupMenuForm.h"
#include "game/ui/widgets/SwitchButton.h"

// The settings of a running level, and the way out of it.
class GameSettingPanel : public PopupMenuForm {
public:
    void OnInit(const Value& userData) override;
    void OnClose() override;

private:
    void Quit();
    void RewardAdEarned(const RewardAdEarnedRewardEventArgs& e);

    Ref<DelayButton> Continue_Btn;
    Ref<DelayButton> Quit_Btn;
    Ref<DelayButton> Kinds_Btn; // who is who on the tiles
    Ref<SwitchButton> Music_Btn;
    Ref<SwitchButton> Audio_Btn;
    Ref<SwitchButton> Shake_Btn;
    Ref<SwitchButton> Hint_Btn;

    FIELDS(GameSettingPanel, PopupMenuForm, Continue_Btn, Quit_Btn, Kinds_Btn, Music_Btn, Audio_Btn, Shake_Btn,
           Hint_Btn)
};
FORM(GameSettingPanel)

void GameSettingPanel::OnInit(const Value&)
{
    SubscribeEvent(&GameSettingPanel::RewardAdEarned);
    PlayerSwitches::Bind(*Music_Btn, *Audio_Btn, *Shake_Btn, *Hint_Btn);
    Continue_Btn->OnInit([this] { OnClose(); });
    Quit_Btn->OnInit([this] { Quit(); });
    Kinds_Btn->OnInit([] { GameManager::UI().ShowUIForm("ElementDescribeMenu"); });
}

// Not once the player has said "Quit": the question may take a moment, and would come over the level.
void GameSettingPanel::OnClose()
{
    if (Quit_Btn->IsInteractable())
        PopupMenuForm::OnClose();
}

void GameSettingPanel::Quit()
{
    const Action hide = WhileAlive(this, [this] { GameManager::UI().HideUIForm(this); });
    if (const PlinketPanel* level = PlinketPanel::Current(); level && level->Run().CheckIsWin())
        return hide(); // they were opened with the last tap
    if (ProcedureUtil::IsPlayingCalendarChallenge()) {
        hide();
        return LevelExit::EndCalendarChallenge();
    }
    Quit_Btn->SetInteractable(false);               // asked once, however long it takes
    const auto asked = [hide](UIForm&) { hide(); }; // until then nobody plays on
    GameManager::UI().ShowUIForm(TotalGamePausePanel::GetPauseUIName(), asked, [hide] {
        hide();
        GameFailPanel::Ask(GameFailPanel::FromSettings);
    });
}

// An advertisement may pay for a new beginning.
void GameSettingPanel::RewardAdEarned(const RewardAdEarnedRewardEventArgs& e)
{
    if (e.UserData.Or(std::string()) != "RestartGame")
        return;
    GameManager::UI().HideUIForm(this);
    GameManager::Event().Fire(nullptr, CommonEventArgs::Create(CommonEventType::GameToGame));
}
