#pragma once

#include "game/meta/looks/NewLookPanel.h"

// The way through the levels has brought a new scene. Used at once, it comes up behind the level that was just won.
// Opened with its number.
class GetBGPanel : public NewLookPanel {
public:
    void OnInit(const Value& userData) override;

protected:
    void Use() override;
    void Collect() override;

private:
    Ref<SceneObject> Effect_Patrent;
    int bgID = 0;
    bool isUse = false; // it has been decided

    FIELDS(GetBGPanel, NewLookPanel, Effect_Patrent)
};
