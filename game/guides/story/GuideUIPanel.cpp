#include "game/guides/story/GuideUIPanel.h"

#include "game/data/PlayerDataComponent.h"
#include "game/guides/story/BlurBgPanel.h"
#include "game/ui/GameUIComponent.h"

FORM(GuideUIPanel)

void GuideUIPanel::OnInit(const Value&)
{
    fingerRigform->SetActive(false);
    button->SetInteractable(true);
    button->OnInit([this] { OnButtonClick(); });
    buttonRigform->SetSkins({std::to_string(GameManager::PlayerData().NowLevel())});
    buttonRigform->SetClip("active1", false, {.onComplete = [this] { fingerRigform->SetActive(true); }});
    buttonRigform->SetClip("idle", true, {.isQueued = true});
}

void GuideUIPanel::OnButtonClick()
{
    button->SetInteractable(false);
    fingerRigform->SetActive(false);
    buttonRigform->SetClip("active2", false, {.onComplete = [this] {
                               BlurBgPanel::SetBlur(true);
                               GameManager::UI().HideUIForm(this);
                               BlurBgPanel::GoOnWith("GuideLevelPanel");
                           }});
}
