#pragma once

#include "engine/scene/SceneObject.h"
#include "game/ui/widgets/ItemPromptBox.h"

// A prompt box that adds up what a chest holds: a plus stands between the things of a row, and the box grows with them
// as far as its limits allow.
class NewItemPromptBox : public ItemPromptBox {
protected:
    void Arrange() override;

private:
    FIELDS(NewItemPromptBox, ItemPromptBox)
};

// One of these things. Coins are a single one with their number below it; others have theirs at the lower right.
class NewPromptItemSlot : public ItemSlot {
public:
    void ShowPlus(bool isShown) { plus->SetActive(isShown); }

protected:
    void ShowAmount() override;
    std::string PictureKey() const override;

private:
    Ref<SceneObject> plus; // leads to the next

    FIELDS(NewPromptItemSlot, ItemSlot, plus)
};
