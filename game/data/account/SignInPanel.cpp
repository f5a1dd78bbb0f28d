/*
 * Offers the sign-in ways the platform supports and sizes the panel to fit. A tap goes through
 * SignIn, which shows the loading menu and hands FirebaseComponent a callback; that leads to
 * ShowResult, which opens the success panel or a failure panel. Both steps are static and hold no
 * pointer to the panel, so an answer can come after it has closed.
 */
#include "game/data/account/SignInPanel.h"

#include "game/data/account/SuccessSaveDataPanel.h"
#include "game/data/cloud/FirebaseComponent.h"
#include "game/ui/GameUIComponent.h"
#include "game/ui/screens/LoadingMenu.h"

FORM(SignInPanel)

void SignInPanel::OnInit(const Value& userData)
{
    ShowProviders();
    Google_Btn->OnInit([] { SignIn(LoginType::Google); });
    FaceBook_Btn->OnInit([] { SignIn(LoginType::Facebook); });
    Apple_Btn->OnInit([] { SignIn(LoginType::Apple); });
}

void SignInPanel::ShowProviders()
{
    constexpr float HeightWithout = 836, HeightOfButton = 220;
    const std::pair<DelayButton*, LoginType> buttons[] = {
        {&*FaceBook_Btn, LoginType::Facebook}, {&*Google_Btn, LoginType::Google}, {&*Apple_Btn, LoginType::Apple}};
    // Starts at the height without buttons and grows by 220 for a supported one: two of them give
    // 836 + 440 = 1276.
    float height = HeightWithout;
    for (auto [button, provider] : buttons) {
        const bool isSupported = GameManager::Firebase().IsCurrentPlatformSupported(provider);
        button->SetActive(isSupported);
        height += isSupported ? HeightOfButton : 0;
    }
    ParentRect->SetSize({ParentRect->Size().x, height});
}

void SignInPanel::SignIn(LoginType provider)
{
    constexpr float LongestWait = 10; // seconds; what comes later is told all the same
    LoadingMenu::ShowDuring(
        [provider] {
            FirebaseComponent& firebase = GameManager::Firebase();
            auto answer = [provider](bool isSignedIn) { ShowResult(provider, isSignedIn); };
            switch (provider) {
            case LoginType::Google:
                return firebase.SigninWithGoogle(answer);
            case LoginType::Facebook:
                return firebase.SigninWithFacebook(answer);
            case LoginType::Apple:
                return firebase.SigninWithApple(answer);
            case LoginType::None:
                // No button here passes this value, but it still answers, so the loading menu
                // would be closed again.
                return answer(false);
            }
        },
        LongestWait);
}

void SignInPanel::ShowResult(LoginType provider, bool isSignedIn)
{
    GameUIComponent& ui = GameManager::UI();
    ui.HideUIForm<LoadingMenu>();
    // On success this panel is hidden from the new one's callback; on failure it stays, so another
    // way can be tried. Which failure panel opens depends on whether the platform supports the
    // provider at all.
    if (isSignedIn)
        ui.ShowUIForm<SuccessSaveDataPanel>([&ui](UIForm&) { ui.HideUIForm<SignInPanel>(); });
    else
        ui.ShowUIForm(GameManager::Firebase().IsCurrentPlatformSupported(provider) ? "FailSaveDataPanel"
                                                                                   : "SignInUnsupportedPanel");
}
