#pragma once

#include "game/framework/GameFrameworkComponent.h"

#include <string>

// GameManager::Ads(): the one service through which the game uses advertising.
class AdsComponent : public GameFrameworkComponent {
public:
    virtual bool CheckRewardedAdIsLoaded() const;
    virtual bool ShowRewardedAd(const std::string& rewardType); // true: one is on its way

    bool IsRemovePopupAds() const; // the player has bought something
    void SetIsRemovePopupAds(bool is);

protected:
    void WhenCreated() override;
    void EachFrame() override;

private:
    void Earn(const std::string& rewardType);

    FIELDS(AdsComponent, GameFrameworkComponent)
};
