#pragma once

#include "engine/motion/Particles.h"
#include "engine/render/Image.h"
#include "engine/text/Text.h"
#include "game/data/tables/DTDecorateItem.h"
#include "game/framework/FormWidget.h"
#include "game/ui/Borrower.h"
#include "game/ui/widgets/DelayButton.h"

// Floats over a thing that can be restored: what it will be, and how many stars that takes. It glows when there are
// enough of them.
class UnlockDecorationItemBtn : public Borrower, public FormWidget {
public:
    void Init(const DecorateItem& item, Action onClick);
    int StarCost() const { return starCost; }         // -1: it stands for nothing
    Placed& Icon() const { return *unlockIconImage; } // where a finger points without covering the price
    void Appear(Vec3 place);
    void Disappear();
    void TakeStar();
    void TakeLastStar(Action whenGone);
    void Rest() override;

private:
    void ShowIcon(const std::string& spriteName);

    Ref<Image> unlockIconImage;
    Ref<Text> unlockCostText;
    Ref<SceneObject> availableEffect;
    Ref<DelayButton> delayButton;
    Ref<Particles> starEffect;
    std::string recordSpriteName;
    int starCost = -1;

    FIELDS(UnlockDecorationItemBtn, Borrower, unlockIconImage, unlockCostText, availableEffect, delayButton, starEffect)
};
