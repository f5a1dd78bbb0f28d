#include "game/meta/map/ButtonGuide.h"

#include "game/guides/CommonGuideMenu.h"
#include "game/ui/GameUIComponent.h"

namespace {

void PointAt(CommonGuideMenu& guide, const DelayButton& button)
{
    constexpr float Near = 50, Far = 90; // from its upper edge
    const Rect bounds = button.WorldBounds();
    const auto above = [&](float distance) {
        return Vec3(bounds.Center().x, bounds.Top() + distance * button.WorldScale().y);
    };
    guide.ShowGuideArrow(above(Near), above(Far), PromptBoxShowDirection::Down);
}

} // namespace

void ShowButtonGuide(DelayButton& button, const std::string& term, Action whenOver)
{
    GameManager::UI().ShowUIForm<CommonGuideMenu>(
        [term, whenOver, target = Ref<DelayButton>(&button)](UIForm& form) {
            auto& guide = static_cast<CommonGuideMenu&>(form);
            if (whenOver)
                guide.onHideCompleteAction += whenOver;
            if (!target || !target->IsActiveInTree())
                return guide.OnClose();
            target->SetInteractable(true);
            guide.SetText(term);
            guide.tipBox->SetOkButton(false);
            guide.Lift(*target);
            guide.SpeakBeside(*target);
            guide.EndWith(*target);
            PointAt(guide, *target);
        },
        whenOver);
}
