/*
 * Runs the splash screen: the logo pops in, a bar follows the loading, and on hiding, copies of
 * both finish the motion after the form has gone. OnInit lays everything out once. OnUpdate then
 * holds the bar back until the texts are ready, the form is shown and the waiting time is used up.
 * The hide action is called only when the copy of the logo has flown off.
 */
#include "game/ui/screens/SplashLoadingMenuManager.h"

#include "engine/assets/Assets.h"
#include "engine/core/Clock.h"
#include "engine/platform/Window.h"
#include "engine/scene/Scene.h"
#include "game/framework/Log.h"
#include "game/framework/language/LocalizationComponent.h"
#include "game/ui/UIGroup.h"

#include <algorithm>

FORM(SplashLoadingMenuManager)

namespace {

struct LogoOfLanguage {
    Language language;
    Vec2 size;
};

// A language that is not listed keeps the picture already in the form, at the usual size.
const LogoOfLanguage OwnLogos[] = {
    {Language::German, {876, 420}}, {Language::Japanese, {1003, 368}}, {Language::Korean, {828, 412}}};
const Vec2 UsualLogoSize{842, 411};

const LogoOfLanguage* OwnLogo(Language language)
{
    auto logo = std::find_if(std::begin(OwnLogos), std::end(OwnLogos),
                             [=](const LogoOfLanguage& own) { return own.language == language; });
    return logo == std::end(OwnLogos) ? nullptr : logo;
}

} // namespace

void SplashLoadingMenuManager::OnInit(const Value& userData)
{
    // A repeated init would play the logo again and load its picture once more.
    if (std::exchange(isInit, true))
        return;
    ShowProgress();
    ShowLogo();
    ShowTextsWhenReady();
    // Has to follow ShowLogo, which sets the size that is measured here.
    FitLogo();
}

void SplashLoadingMenuManager::ShowLogo()
{
    const Language language = GameManager::Localization().Language();
    const LogoOfLanguage* own = OwnLogo(language);
    logo->SetSize(own ? own->size : UsualLogoSize);
    if (!own) {
        PlayLogo();
        return;
    }
    // Unseen until its own picture is there, or the one already in place would show at the wrong
    // size.
    Logo_Image->SetAlpha(0);
    LoadAssetAsync<Sprite>(ToText(language) + "_Logo", [this](Sprite picture) {
        Logo_Image->SetSprite(std::move(picture));
        Logo_Image->FadeTo(1, 0.2f);
        PlayLogo();
    });
}

void SplashLoadingMenuManager::PlayLogo()
{
    Sequence()
        .Append(logo->ScaleTo(1.3f, 0.24f))
        .Append(logo->ScaleTo(0.85f, 0.2f).Ease(Ease::InCubic))
        .Append(logo->ScaleTo(1, 0.15f))
        .LinkTo(&logo->ThisObject());
}

// Beside a wide one, the flowers would be cut off at the edges.
void SplashLoadingMenuManager::FitLogo()
{
    const Window& window = Window::Get();
    // The height the screen would have at a width of 1080, against 1920: 1080 by 2400 gives 1.25,
    // and so a scale of 0.8. Only the larger of the two excesses counts; a Japanese logo, about
    // 1.19 times as wide as usual, changes nothing there, but on a 1080 by 1920 screen it gives
    // about 0.84.
    const float tallness = static_cast<float>(window.Height()) * 1080 / static_cast<float>(window.Width()) / 1920;
    const float wideness = logo->Size().x / UsualLogoSize.x;
    logo->Parent()->SetScale(1 / std::max({1.0f, tallness, wideness}));
}

void SplashLoadingMenuManager::ShowTextsWhenReady()
{
    // The texts stay hidden until the localization is ready; OnUpdate asks again every fifth
    // frame.
    isLanguageInit = GameManager::Localization().CheckInitComplete();
    for (const Ref<SceneObject>& content : Content_Objs)
        content->SetActive(isLanguageInit);
}

void SplashLoadingMenuManager::OnShow()
{
    logoStartShowAnim = true;
    loadingCanvas->FadeTo(1, 0.2f);
}

void SplashLoadingMenuManager::OnUpdate(float elapseSeconds, float realElapseSeconds)
{
    if (!isLanguageInit && Clock::Get().FrameCount() % 5 == 0)
        ShowTextsWhenReady();
    if (!isLanguageInit || !logoStartShowAnim)
        return;
    // The wait begins only after both conditions above hold, so a slow language start does not use
    // it up.
    if (waitTime > 0) {
        waitTime -= elapseSeconds;
        return;
    }
    logoShowAnimComplete = true;
    progress.Advance(elapseSeconds, realElapseSeconds);
    ShowProgress();
}

void SplashLoadingMenuManager::ShowProgress()
{
    slider->SetValue(progress.Fill());
    // The exchange hands back the old percentage and stores the new one, so the label is touched
    // only when the whole number changes.
    if (std::exchange(shownPercent, progress.Percent()) != progress.Percent())
        loadingText->SetParameterValue("Process", std::to_string(shownPercent));
}

void SplashLoadingMenuManager::OnHide()
{
    // The bar is filled before it is copied, so the copy that fades out is a full one.
    progress.Finish();
    ShowProgress();
    DropLaunchBackground();
    SceneObject& bar = Leave(*loadingCanvas);
    bar.GetBelow<LocalizedText>(true)->SetParameterValue("Process", "100");
    bar.Get<::Group>()->FadeTo(0, 0.2f).OnComplete([&bar] { bar.Destroy(); });
    SceneObject& flying = Leave(*logo);
    // The action is moved out of the form into the flight, so it is called when the copy arrives
    // and not before. WhileAlive ties it to the form, which the copy may outlive.
    Action arrived = WhileAlive(this, [this, gone = std::exchange(onHideCompleteAction, {})]() mutable {
        logoHideAnimComplete = true;
        gone();
    });
    flying.WorldMoveYTo(1.55f, 0.4f).OnComplete([&flying, arrived = std::move(arrived)] {
        flying.Destroy();
        arrived();
    });
    // The originals stop here; the copies have tweens of their own.
    logo->KillTweens();
    loadingCanvas->KillTweens();
}

// A copy that goes its own way over whatever comes next, while the form is already gone.
SceneObject& SplashLoadingMenuManager::Leave(const Placed& part)
{
    SceneObject& copy = part.Clone();
    // Placed in the group rather than under the form, so that hiding the form does not hide the
    // copy.
    copy.SetParent(Group());
    return copy;
}

// The picture that is there before any form: large, and never seen again.
void SplashLoadingMenuManager::DropLaunchBackground()
{
    SceneObject* background = Scene::Get().Find("MapBGImage");
    // Gone after the first time, so a later hide ends here.
    if (!background)
        return;
    Log::Info("Assets.UnloadUnused " + background->Name());
    if (Image* image = background->Get<Image>())
        image->SetSprite(Sprite()); // the object keeps its memory to the end of the frame
    background->Destroy();
    // Comes last, because the picture can be unloaded only when nothing holds it any more.
    Assets::Get().UnloadUnused();
}
