#pragma once

#include "game/guides/CommonGuideImage.h"
#include "game/guides/GuideTipBox.h"
#include "game/guides/LiftedControl.h"
#include "game/ui/UIForm.h"

#include <vector>

// What the guides over a dark screen have in common. Whoever opens one gives it words, or it goes at once. Whatever
// they lift over the dark is put back when they are hidden, however that comes about.
class GuideMenu : public UIForm {
public:
    void SetText(const std::string& term);
    void Lift(Placed& control);        // over the dark, where it can be tapped
    void PutBack();                    // all that was lifted
    void EndWith(DelayButton& button); // whose own click still counts
    void SpeakBeside(Placed& control); // above or below it, wherever there is more room
    void AttachButton(DelayButton& button);
    void AttachButton(const std::string& assetName);
    virtual void OnOkButtonClick() { OnClose(); }

    void OnInit(const Value& userData) override;
    void OnShow() override;
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;
    void OnCover() override;
    void OnReveal() override;
    void OnReset() override;
    void OnHide() override;

    Ref<CommonGuideImage> guideImage;
    Ref<GuideTipBox> tipBox;
    bool AutoHide = false; // the first touch anywhere ends it
    Action onCoverAction;
    Action onRevealAction;

protected:
    virtual void Follow(Vec3 way); // of what was lifted

private:
    void End() { OnClose(); }
    bool IsStuck(float elapseSeconds);

    std::vector<LiftedControl> lifted;
    std::vector<Ref<DelayButton>> ending;
    float secondsLocked = 0; // in which none of them could be tapped
    bool hasWords = false;
    std::vector<Ref<SceneObject>> extraList;
    Vec3 place; // of the speech box

    FIELDS(GuideMenu, UIForm, guideImage, tipBox)
};
