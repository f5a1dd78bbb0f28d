#pragma once

#include "game/ui/PopupMenuForm.h"

class MergeActivityBase;

// Everything there was to do in an event is done.
class MergeFinishMenu : public PopupMenuForm {
public:
    static Routine Celebrate(const MergeActivityBase& event); // until the player has closed it
    void OnInit(const Value& userData) override;

    FIELDS(MergeFinishMenu, PopupMenuForm)
};
