#pragma once

#include "engine/render/Group.h"
#include "engine/render/Image.h"
#include "engine/ui/Slider.h"
#include "game/framework/language/LocalizedText.h"
#include "game/ui/UIForm.h"
#include "game/ui/screens/LoadingProgress.h"

// What the player sees from the start until the map is ready: the logo and how far loading has come. The game's flow
// tells it about the progress and waits for its motions.
class SplashLoadingMenuManager : public UIForm {
public:
    bool PropagateToChildrenLifecycle() const override { return false; }
    void OnInit(const Value& userData) override;
    void OnShow() override;
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;
    void OnHide() override;

    void SetTargetValue(float value) { progress.SetTargetValue(value); }
    void BeginTimedProgress(float duration) { progress.BeginTimedProgress(duration); }
    void MarkLoadingComplete() { progress.MarkLoadingComplete(); }
    bool CheckSliderAnimComplete() const { return progress.IsComplete(); }
    bool LogoShowAnimComplete() const { return logoShowAnimComplete; }
    bool LogoHideAnimComplete() const { return logoHideAnimComplete; }

private:
    void ShowLogo();
    void PlayLogo();
    void FitLogo();
    void ShowTextsWhenReady();
    void ShowProgress();
    static void DropLaunchBackground();
    SceneObject& Leave(const Placed& part);

    Ref<Image> Logo_Image;
    Ref<SceneObject> logo;
    Ref<LocalizedText> loadingText;
    Ref<Slider> slider;
    Ref<::Group> loadingCanvas;
    std::vector<Ref<SceneObject>> Content_Objs; // they need the language
    LoadingProgress progress;
    int shownPercent = -1;
    float waitTime = 0.5f; // the logo comes first
    bool isInit = false;
    bool isLanguageInit = false;
    bool logoStartShowAnim = false;
    bool logoShowAnimComplete = false;
    bool logoHideAnimComplete = false;

    FIELDS(SplashLoadingMenuManager, UIForm, Logo_Image, logo, loadingText, slider, loadingCanvas, Content_Objs,
           waitTime)
};
