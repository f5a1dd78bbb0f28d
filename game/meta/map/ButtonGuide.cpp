/*
 * Opens a guide that speaks beside a button, lifts it and ends with it. ShowWayInto builds on
 * this: when the guide is over, it looks whether the expected form has come and goes on or ends
 * the step.
 */
#include "game/meta/map/ButtonGuide.h"

#include "game/guides/CommonGuideMenu.h"
#include "game/ui/GameUIComponent.h"

void ShowButtonGuide(DelayButton& button, const std::string& term, Action whenOver, const std::string& speaker)
{
    GameManager::UI().ShowUIForm(
        speaker,
        [term, whenOver, target = Ref<DelayButton>(&button)](UIForm& form) {
            auto& guide = static_cast<CommonGuideMenu&>(form);
            // Comes before the early return, so that the caller hears of the end even when the
            // button is gone by the time the form opens.
            if (whenOver)
                guide.onHideCompleteAction += whenOver;
            if (!target || !target->IsActiveInTree())
                return guide.OnClose();
            target->SetInteractable(true);
            guide.SetText(term);
            guide.FilpGuide(target->WorldPosition().x < 0); // away from the button
            guide.tipBox->SetOkButton(false);
            guide.Lift(*target);
            guide.SpeakBeside(*target);
            guide.EndWith(*target);
            guide.PointAt(*target);
        },
        whenOver);
}

void ShowWayInto(const std::string& form, DelayButton& button, const std::string& term,
                 const ProcessComponent::Name& step, const Action& whenTaken, const std::string& speaker)
{
    // Captures copies, since it runs after this function has returned and its parameters are
    // references.
    const Action enter = [=] {
        // A form that is still loading counts as entered, too.
        if (GameManager::UI().HasUIForm(form) || GameManager::UI().IsLoadingUIForm(form))
            AnviloUtility::InvokeSafely(whenTaken);
        else
            GameManager::Process().EndProcess(step);
    };
    ShowButtonGuide(button, term, enter, speaker);
}
