#pragma once

#include "game/ui/widgets/ScrollColumn.h"

class DecorationPanel;

// The place of a chapter's page in the album. The pages themselves are few and go from place to place.
class DecorationScrollPanel : public ScrollColumn {
public:
    static constexpr float Height = 800;
    static constexpr const char* PoolName = "DecorationPanelPool";

    DecorationScrollPanel(ScrollArea& scrollArea, std::string layout, int chapter);
    DecorationPanel* Page() const; // null: it is not near the window, or has nothing to tell

    void Spawn(ActionOf<bool> callback) override;
    void Unspawn() override;
    void Release() override { Unspawn(); }
    void Refresh() override;

    const int targetId; // the chapter
};
