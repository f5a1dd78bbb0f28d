/*
 * Opens a finger guide for one booster and lets that booster's own button end it. The callback
 * runs once the form is there: it closes the form if the button has gone, and otherwise lifts the
 * button, points at it and ties the ending to its click.
 */
#include "game/guides/CommonGuideMenuUtil.h"

#include "game/framework/AnviloUtility.h"
#include "game/framework/GameManager.h"
#include "game/guides/CommonGuideMenuByFinger.h"
#include "game/ui/GameUIComponent.h"

#include <memory>

namespace {

// Indexed by the numeric value of GuideType, so the order must follow that enum.
constexpr const char* Terms[] = {
    "Common.Tap to expand your rack with extra Slot", "Common.Tap to undo the last tile in the rack",
    "Common.Tap to shuffle all tiles on the board",   "Common.Tap to use the magnet to make an auto-match",
    "Common.Tap to move 3 surface tiles away",
};

} // namespace

void CommonGuideMenuUtil::ShowSkillGuide(GuideType type, DelayButton& btn, Action showFinishAction)
{
    GameManager::UI().ShowUIForm<CommonGuideMenuByFinger>(
        [term = Terms[static_cast<int>(type)], target = Ref<DelayButton>(&btn), showFinishAction](UIForm& form) {
            auto& guide = static_cast<CommonGuideMenuByFinger&>(form);
            if (!target)
                return guide.OnClose();
            guide.tipBox->SetOkButton(false);
            // Lifting comes first: it completes running arrivals, so the position read next is the
            // final one.
            guide.Lift(*target);
            guide.ShowGuide(term, target->WorldPosition());
            guide.SpeakBeside(*target);
            guide.EndWith(*target);
            AnviloUtility::InvokeSafely(showFinishAction);
        },
        showFinishAction); // without it the booster can be used all the same
}
