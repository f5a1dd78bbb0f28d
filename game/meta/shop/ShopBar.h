#pragma once

#include "engine/render/Image.h"
#include "game/data/tables/DTShopPackageData.h"
#include "game/framework/language/LocalizedText.h"
#include "game/rewards/RewardPanelType.h"
#include "game/ui/widgets/DelayButton.h"

// A shelf of the shop with one product on it. Its kind bears the name that the table of packages gives.
class ShopBar : public Component {
public:
    virtual void OnInit(const ShopPackageData& shopPackageData);
    void OnShow(float delayTime); // slides in
    void OnReset();
    virtual RewardPanelType Stage() const { return RewardPanelType::DefaultRewardPanel; } // for what was bought
    const std::string& BarName() const { return Name(); }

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
