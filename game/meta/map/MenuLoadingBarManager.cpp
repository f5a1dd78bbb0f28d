#include "game/meta/map/MenuLoadingBarManager.h"

#include "game/framework/GameManager.h"
#include "game/framework/SceneComponent.h"

#include <utility>

COMPONENT(MenuLoadingBarManager)

void MenuLoadingBarManager::EachFrame()
{
    Show(GameManager::Scene().GetPercentComplete());
}

void MenuLoadingBarManager::Show(float part)
{
    if (std::exchange(shown, part) == part)
        return;
    loadingFill->SetFill(part);
    progressText->SetFormat("Loading...{0}%", part * 100);
}
