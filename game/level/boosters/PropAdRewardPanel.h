#pragma once

#include "game/framework/TotalItemData.h"
#include "game/ui/SimpleForm.h"
#include "game/ui/widgets/DelayButton.h"

class Image;
class LocalizedText;

// What the level's screen hands to the panel below.
struct PropAdRewardPayload {
    TotalItemData Type;
    Action OnUse; // applies the booster; it has been taken from the player's by then
};

// The booster that an advertisement has earned, ready to be used. Until then it is among the player's own, and stays
// there if the panel closes in any other way.
class PropAdRewardPanel : public SimpleForm {
public:
    using Opening = PropAdRewardPayload;

    void OnInit(const Value& userData) override;

private:
    void Use();

    PropAdRewardPayload payload;
    Ref<Image> PropIcon_Image;
    Ref<LocalizedText> contentText;
    Ref<DelayButton> Use_Btn;

    FIELDS(PropAdRewardPanel, SimpleForm, PropIcon_Image, contentText, Use_Btn)
};
