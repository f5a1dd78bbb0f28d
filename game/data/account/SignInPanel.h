#pragma once

#include "game/data/models/PlayerLoginModel.h"
#include "game/ui/PopupMenuForm.h"

// The ways to sign in that this device knows. As tall as they need.
class SignInPanel : public PopupMenuForm {
public:
    void OnInit(const Value& userData) override;

private:
    void ShowProviders();
    static void SignIn(LoginType provider);
    static void ShowResult(LoginType provider, bool isSignedIn);

    Ref<DelayButton> Google_Btn;
    Ref<DelayButton> FaceBook_Btn;
    Ref<DelayButton> Apple_Btn;
    Ref<SceneObject> ParentRect;

    FIELDS(SignInPanel, PopupMenuForm, Google_Btn, FaceBook_Btn, Apple_Btn, ParentRect)
};
