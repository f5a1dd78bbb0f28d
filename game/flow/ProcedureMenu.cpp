/*
 * Shows the splash form, starts the background music and goes on to the resource preload once the
 * logo animation is complete or the form has failed to show.
 */
#include "game/flow/ProcedureMenu.h"

#include "game/data/PlayerDataComponent.h"
#include "game/flow/ProcedureResourcesPreload.h"
#include "game/framework/ProcedureComponent.h"
#include "game/framework/sound/SoundExtension.h"
#include "game/ui/GameUIComponent.h"
#include "game/ui/screens/SplashLoadingMenuManager.h"

REGISTER_CLASS(ProcedureComponent::Procedures, 20, ProcedureMenu)

void ProcedureMenu::OnEnter(ProcedureFsm& fsm)
{
    ProcedureBase::OnEnter(fsm);
    GameManager::UI().ShowUIForm<SplashLoadingMenuManager>(
        [this](UIForm& form) { loadingMenuManager = static_cast<SplashLoadingMenuManager*>(&form); },
        [this] { hasFailed = true; }); // the map comes without it
    SoundExtension::PlayMusic(GameManager::PlayerData().BGMusicName());
}

void ProcedureMenu::OnUpdate(ProcedureFsm& fsm, float, float)
{
    // The form pointer is empty until the form has been shown, so it is tested first and the
    // procedure waits meanwhile.
    if (hasFailed || (loadingMenuManager && loadingMenuManager->LogoShowAnimComplete()))
        ChangeState<ProcedureResourcesPreload>(fsm);
}
