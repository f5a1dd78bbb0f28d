#pragma once

#include "game/ui/screens/CommonRulesPanel.h"

// The player has a ticket. After a tap it flies to its place in the pass, and the golden side opens.
class TilePassVIPUnlockMenu : public CommonRulesPanel {
public:
    void OnInit(const Value& userData) override;
    void OnShow() override;
    void OnClose() override;
    void OnReset() override;

private:
    void ShowSurroundings(bool isShown);

    Ref<SceneObject> BG;
    Ref<SceneObject> effect;
    Ref<SceneObject> vipImage;
    Ref<SceneObject> vipText;
    Ref<SceneObject> superVIPImage;
    Ref<SceneObject> superVIPText;
    std::optional<Vec3> ticketPlace; // while it is on its way

    FIELDS(TilePassVIPUnlockMenu, CommonRulesPanel, BG, effect, vipImage, vipText, superVIPImage, superVIPText)
};
