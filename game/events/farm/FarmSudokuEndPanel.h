#pragma once

#include "game/events/common/EventPopup.h"
#include "game/framework/language/LocalizedText.h"

// Evening on the farm. The player's weekend ends as soon as it is there, however it is left.
class FarmSudokuEndPanel : public EventPopup {
public:
    void OnInit(const Value& userData) override;

private:
    Ref<LocalizedText> Text;

    FIELDS(FarmSudokuEndPanel, EventPopup, Text)
};
