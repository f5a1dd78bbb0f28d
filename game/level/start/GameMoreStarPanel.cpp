#include "game/framework/language/LocalizedText.h"
#include "game/level/screen/MoreStars.h"
#include "game/ui/PopupMenuForm.h"

// Announces a hard level: it pays more stars. A tap anywhere leads on, but not one that was meant for what lay there
// before.
class GameMoreStarPanel : public PopupMenuForm {
public:
    void OnInit(const Value& userData) override;
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override { waitTime += elapseSeconds; }

private:
    void OnBgButtonClick();

    float waitTime = 0;
    Ref<LocalizedText> TitleText;
    Ref<SceneObject> HardBar;
    Ref<SceneObject> SuperHardBar;
    Ref<DelayButton> BgButton;

    FIELDS(GameMoreStarPanel, PopupMenuForm, TitleText, HardBar, SuperHardBar, BgButton)
};
FORM(GameMoreStarPanel)

void GameMoreStarPanel::OnInit(const Value&)
{
    waitTime = 0;
    const int difficulty = MoreStars::Difficulty();
    HardBar->SetActive(difficulty == 1);
    SuperHardBar->SetActive(difficulty == 2);
    TitleText->SetTerm(difficulty == 1 ? "MoreStar.HardLevel" : "MoreStar.SuperHardLevel");
    BgButton->OnInit([this] { OnBgButtonClick(); });
}

void GameMoreStarPanel::OnBgButtonClick()
{
    constexpr float Guard = 0.5f;
    if (waitTime >= Guard)
        OnClose();
}
