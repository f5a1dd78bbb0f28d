#pragma once

#include "game/data/items/ItemData.h"
#include "game/ui/PopupMenuForm.h"

// The town says good night. It has closed when this opens; gifts that nobody has fetched follow.
class ChristmasSmallTownEndMenu : public PopupMenuForm {
public:
    void OnInit(const Value& userData) override;
    void OnClose() override;

private:
    std::vector<ItemData> gifts;

    FIELDS(ChristmasSmallTownEndMenu, PopupMenuForm)
};
