#pragma once

#include "game/ui/CenterForm.h"

class LocalizedText;

// In place of the map when that cannot be made: says so, leads into the next level all the same, and looks for the map
// now and then.
class MapStandIn : public CenterForm {
public:
    void OnInit(const Value& userData) override;
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;

private:
    Ref<DelayButton> Level_Btn;
    Ref<LocalizedText> Level_Text;
    float untilNextLook = 0; // seconds

    FIELDS(MapStandIn, CenterForm, Level_Btn, Level_Text)
};
