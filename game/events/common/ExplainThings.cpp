/*
 * Opens the speaker's form and, once it is there, checks the things, sets the texts, lifts the
 * things out of the dark and places the speech beside the last one. The pointing hand is for a
 * single thing only.
 */
#include "game/events/common/ExplainThings.h"

#include "game/guides/CommonGuideMenu.h"
#include "game/ui/GameUIComponent.h"

void ExplainThings(std::vector<Ref<SceneObject>> things, const std::string& term, Action next,
                   const std::string& button, const std::string& speaker)
{
    constexpr float UntilAnyTapDoes = 3;
    GameManager::UI().ShowUIForm(
        speaker,
        [=](UIForm& form) {
            auto& guide = static_cast<CommonGuideMenu&>(form);
            // Attached before the check of the things, so that next also follows when the guide
            // closes early.
            guide.onHideCompleteAction += next;
            for (const Ref<SceneObject>& thing : things)
                if (!thing || !thing->IsActiveInTree())
                    return guide.OnClose();
            guide.SetText(term);
            guide.SetButtonText(button);
            for (const Ref<SceneObject>& thing : things)
                guide.Lift(*thing);
            // The list must hold at least one thing, as an empty one has no back.
            guide.SpeakBeside(*things.back());
            if (things.size() == 1)
                guide.PointAt(*things.front());
            guide.EnableBgClick(UntilAnyTapDoes);
        },
        next);
}
