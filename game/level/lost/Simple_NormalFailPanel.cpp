#include "game/level/lost/BaseGameFailPanel.h"

// What has happened, in a few words. Where it lies among the cards, giving up takes the short way.
class Simple_NormalFailPanel : public BaseGameFailPanel {
public:
    bool IsWarning() const override { return false; }
    GameFailPanelPriorityType PriorityType() const override { return GameFailPanelPriorityType::NormalGameFailPanel; }
    FailPanelSimplifyPriorityType SimplifyPriority() const override
    {
        return FailPanelSimplifyPriorityType::Simple_Normal;
    }

private:
    FIELDS(Simple_NormalFailPanel, BaseGameFailPanel)
};
COMPONENT(Simple_NormalFailPanel)
