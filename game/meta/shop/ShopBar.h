#pragma once

#include "engine/render/Image.h"
#include "game/data/tables/DTShopPackageData.h"
#include "game/framework/language/LocalizedText.h"
#include "game/rewards/RewardPanelType.h"
#include "game/ui/widgets/DelayButton.h"

// A shelf of the shop with one product on it, whose name it bears. The table of packages says of which kind it is.
class ShopBar : public Component {
public:
    virtual void OnInit(const ShopPackageData& shopPackageData);
    void OnShow(float delayTime); // slides in
    void OnReset();
    virtual RewardPanelType Stage() const { return RewardPanelType::DefaultRewardPanel; } // for what was bought

    std::string BarName; // its kind

protected:
    OptionalRef<Image> Picture;

private:
    void OnBuyButtonClick();

    Ref<SceneObject> root;
    Ref<DelayButton> buyButton;
    Ref<LocalizedText> buyText;
    ProductNameType productNameType{};

    FIELDS(ShopBar, Component, Picture, root, buyButton, buyText)
};
