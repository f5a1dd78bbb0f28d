#pragma once

#include "game/data/items/ItemData.h"
#include "game/ui/PopupMenuForm.h"

#include <vector>

// What was earned in the album and never taken. It is the player's already.
class CardSetLastRewardPanel : public PopupMenuForm {
public:
    static void Show(const std::vector<ItemData>& rewards, Action whenOver); // over at once when there are none

    void OnInit(const Value& userData) override;

private:
    Ref<SceneObject> content;
    Ref<DelayButton> claimButton;

    FIELDS(CardSetLastRewardPanel, PopupMenuForm, content, claimButton)
};
