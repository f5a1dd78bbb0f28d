#include "engine/render/Image.h"
#include "game/data/PlayerDataComponent.h"
#include "game/guides/story/BlurBgPanel.h"
#include "game/ui/GameUIComponent.h"
#include "game/ui/UIForm.h"

// Three of a kind have met, and what was missing is there: it pops up, and the story goes on. It is told which level
// was won.
class GuideWinPanel : public UIForm {
public:
    void OnInit(const Value& userData) override;
    void OnShow() override;
    bool UseEntryAnim() const override { return false; }

private:
    Routine PopUp();

    Ref<Image> image;
    Ref<SceneObject> Prize; // what grows
    RunningRoutine popping;

    FIELDS(GuideWinPanel, UIForm, image, Prize)
};
FORM(GuideWinPanel)

void GuideWinPanel::OnInit(const Value& userData)
{
    const int won = userData.Or(1);
    image->SetSprite("ButtonAtlas[image" + std::to_string(won) + "]");
    Prize->SetScale(0);
    BlurBgPanel::SetBlur(false);
}

void GuideWinPanel::OnShow()
{
    if (!popping.IsRunning())
        popping = Start(PopUp());
}

Routine GuideWinPanel::PopUp()
{
    co_await Prize->ScaleTo(3, 0.5f).Ease(Ease::OutBack);
    co_await Seconds(0.5f);
    if (auto* story = GameManager::UI().GetUIForm<BlurBgPanel>())
        story->ShowAnim(GameManager::PlayerData().NowLevel());
    GameManager::UI().HideUIForm(this);
}
