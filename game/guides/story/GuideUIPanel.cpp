/*
 * Shows the button with the skin of the player's current level, lets it play its entry and then
 * brings in the finger. A tap plays the closing clip, and only its end blurs the evening, hides
 * this form and goes on with the board.
 */
#include "engine/motion/Puppet.h"
#include "game/data/PlayerDataComponent.h"
#include "game/guides/story/BlurBgPanel.h"
#include "game/ui/GameUIComponent.h"
#include "game/ui/UIForm.h"
#include "game/ui/widgets/DelayButton.h"

// What is missing this evening, as a large button. Whoever taps it goes to the tiles.
class GuideUIPanel : public UIForm {
public:
    void OnInit(const Value& userData) override;
    bool UseEntryAnim() const override { return false; }

private:
    void OnButtonClick();

    Ref<DelayButton> button;
    Ref<Puppet> buttonRigform;
    Ref<Puppet> fingerRigform;

    FIELDS(GuideUIPanel, UIForm, button, buttonRigform, fingerRigform)
};
FORM(GuideUIPanel)

void GuideUIPanel::OnInit(const Value&)
{
    fingerRigform->SetActive(false);
    button->SetInteractable(true);
    button->OnInit([this] { OnButtonClick(); });
    buttonRigform->SetSkins({std::to_string(GameManager::PlayerData().NowLevel())});
    buttonRigform->SetClip("active1", false, {.onComplete = [this] { fingerRigform->SetActive(true); }});
    // Queued, so it follows the entry clip instead of replacing it.
    buttonRigform->SetClip("idle", true, {.isQueued = true});
}

void GuideUIPanel::OnButtonClick()
{
    // Locked at once, since the form stays until the clip ends and a second tap would start the
    // way to the board twice.
    button->SetInteractable(false);
    fingerRigform->SetActive(false);
    buttonRigform->SetClip("active2", false, {.onComplete = [this] {
                               BlurBgPanel::SetBlur(true);
                               GameManager::UI().HideUIForm(this);
                               BlurBgPanel::GoOnWith("GuideLevelPanel");
                           }});
}
