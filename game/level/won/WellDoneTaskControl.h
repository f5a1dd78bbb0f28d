#pragma once

#include "engine/core/Question.h"
#include "engine/scene/Component.h"

class UICommonController;
struct ObjectiveData;

// Tells on the win panel of an objective that was reached in this level: a card that comes down from above, and goes.
class WellDoneTaskControl : public Component {
public:
    static inline Question<bool(int id)> HasNotified{[](int) { return false; }}; // the player knows of it already

    void ShowAnim();
    void ClearAnim();

private:
    static constexpr float HiddenY = 600;

    static const ObjectiveData* Reached(); // in this level, and worth telling
    void PlayAnim(const ObjectiveData& objective);

    Ref<UICommonController> TaskController;

    FIELDS(WellDoneTaskControl, Component, TaskController)
};
