#pragma once

#include "game/framework/language/LocalizedText.h"
#include "game/guides/GuideMenu.h"
#include "game/ui/widgets/PromptBox.h"

// Explains one control: the screen goes dark, the control stays in the light, and somebody says what it is for.
//
//     GameManager::UI().ShowUIForm<CommonGuideMenu>(WhileAlive(this, [this](UIForm& form) {
//         auto& guide = static_cast<CommonGuideMenu&>(form);
//         guide.SetText("Settings.Guide");
//         guide.Lift(*Save_Btn);
//         guide.SpeakBeside(*Save_Btn);
//     }));
class CommonGuideMenu : public GuideMenu {
public:
    void SetButtonText(const std::string& term) { buttonText->SetTerm(term); }
    void SetArrowScale(Vec3 scale) { guideArrow->SetScale(scale); }
    void PointAt(const Placed& thing); // an arrow hops above it, or below where the screen ends
    void ShowGuideArrow(Vec3 startPos, Vec3 endPos, PromptBoxShowDirection direction);
    void HideGuideArrow();
    void FilpGuide(bool flip);           // whoever speaks sits on the other side of the words, where the layout can
    void HideGuideImage();               // nothing is dark, but taps are still told
    void EnableBgClick(float delayTime); // from then on a tap anywhere is one on OK

    void OnInit(const Value& userData) override;
    void OnReset() override;

protected:
    void Follow(Vec3 way) override;

private:
    struct Arrow {
        Vec3 start;
        Vec3 end;
        PromptBoxShowDirection direction;
    };

    Ref<SceneObject> guideArrow;
    Ref<LocalizedText> buttonText;
    OptionalRef<SceneObject> Side; // of the words, with the one who speaks
    Arrow arrow{};
    Tween guideArrowSequence;
    Tween bgClick;

    FIELDS(CommonGuideMenu, GuideMenu, guideArrow, buttonText, Side)
};
