#include "game/meta/map/ButtonGuide.h"

#include "game/guides/CommonGuideMenu.h"
#include "game/ui/GameUIComponent.h"

namespace {

// From above, or from below where the screen ends.
void PointAt(CommonGuideMenu& guide, const DelayButton& button)
{
    constexpr float Near = 50, Far = 90, Room = 150; // from its edge
    const Rect bounds = button.WorldBounds();
    const float unit = button.WorldScale().y;
    const bool isAbove = bounds.Top() + Room * unit < guide.WorldBounds().Top();
    const auto at = [&](float distance) {
        return Vec3(bounds.Center().x, isAbove ? bounds.Top() + distance * unit : bounds.Bottom() - distance * unit);
    };
    guide.ShowGuideArrow(at(Near), at(Far), isAbove ? PromptBoxShowDirection::Down : PromptBoxShowDirection::Up);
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

void ShowWayInto(const std::string& form, DelayButton& button, const std::string& term,
                 const ProcessComponent::Name& step, const Action& whenTaken)
{
    ShowButtonGuide(button, term, [=] {
        if (GameManager::UI().HasUIForm(form) || GameManager::UI().IsLoadingUIForm(form))
            AnviloUtility::InvokeSafely(whenTaken);
        else
            GameManager::Process().EndProcess(step);
    });
}
