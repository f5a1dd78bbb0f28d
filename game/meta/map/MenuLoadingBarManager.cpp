/*
 * Polls the scene component every frame for its progress and puts it on a fill image and into a
 * text.
 */
#include "engine/render/Image.h"
#include "engine/text/Text.h"
#include "game/framework/GameManager.h"
#include "game/framework/SceneComponent.h"

#include <utility>

// How far the next scene has come.
class MenuLoadingBarManager : public Component {
protected:
    void WhenCreated() override { Show(0); }
    void EachFrame() override;

private:
    void Show(float part);

    Ref<Image> loadingFill;
    Ref<Text> progressText;
    float shown = -1;

    FIELDS(MenuLoadingBarManager, Component, loadingFill, progressText)
};
COMPONENT(MenuLoadingBarManager)

void MenuLoadingBarManager::EachFrame()
{
    Show(GameManager::Scene().GetPercentComplete());
}

void MenuLoadingBarManager::Show(float part)
{
    // exchange stores the new part and returns the old one, so an unchanged value writes nothing;
    // from -1, the first Show(0) still does.
    if (std::exchange(shown, part) == part)
        return;
    loadingFill->SetFill(part);
    progressText->SetFormat("Loading...{0}%", part * 100);
}
