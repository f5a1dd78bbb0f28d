#pragma once

#include "game/guides/NPCGuideMenu.h"

// Explains the pass on the first visit, with a hand on what is to be tapped.
class TilePassGuideMenu : public NPCGuideMenu {
public:
    void Showhand(Vec3 place); // in the world
    void HideHand() { hand->SetActive(false); }
    void OnReset() override;

private:
    Ref<SceneObject> hand;

    FIELDS(TilePassGuideMenu, NPCGuideMenu, hand)
};
