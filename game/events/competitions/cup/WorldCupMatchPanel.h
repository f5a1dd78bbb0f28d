#pragma once

#include "game/events/competitions/cup/WorldCupMatchPlayerController.h"
#include "game/ui/PopupMenuForm.h"

class WorldCupModel;

// Who is in the cup and how each of them stands, at a glance.
class WorldCupMatchPanel : public PopupMenuForm {
public:
    void OnInit(const Value& userData) override;

private:
    static void Show(const WorldCupModel& cup, int slot, WorldCupMatchPlayerController& player);

    Ref<SceneObject> Players;

    FIELDS(WorldCupMatchPanel, PopupMenuForm, Players)
};
