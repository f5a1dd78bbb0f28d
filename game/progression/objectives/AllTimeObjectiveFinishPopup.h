#pragma once

#include "game/ui/SimpleForm.h"

class UICommonController;

// A big goal is reached: a card that comes down from above, stays for a moment and goes, and takes no taps.
class AllTimeObjectiveFinishPopup : public SimpleForm {
public:
    void OnInit(const Value& id) override;
    void OnShow() override;

private:
    Ref<UICommonController> m_TaskController;

    FIELDS(AllTimeObjectiveFinishPopup, SimpleForm, m_TaskController)
};
