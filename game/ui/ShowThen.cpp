/*
 * Passes next twice: behind the form's other hide actions, and for failure.
 */
#include "game/ui/ShowThen.h"

#include "game/ui/GameUIComponent.h"

void ShowThen(const std::string& form, const Action& next, const Value& userData)
{
    GameManager::UI().ShowUIForm(
        form, [next](UIForm& shown) { shown.onHideCompleteAction += next; }, next, userData);
}
