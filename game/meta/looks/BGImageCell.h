#pragma once

#include "engine/text/Text.h"
#include "game/data/tables/DTBGID.h"
#include "game/meta/looks/SceneCell.h"

// The photo of a scene that comes with a level, is for sale, or is won.
class BGImageCell : public SceneCell {
public:
    void Init(int bgID, Action onBought = nullptr);

protected:
    bool IsUnlocked() const override;
    bool IsCanToggle() override;
    void ShowState() override;

private:
    bool IsReached() const; // by level and date
    bool IsForSale() const;
    void TellWhenItOpens() const;
    void Offer();

    Ref<SceneObject> NeedCoin;
    Ref<Text> NeedCoin_Num;
    BGItemData data;
    Action refreshAction;

    FIELDS(BGImageCell, SceneCell, NeedCoin, NeedCoin_Num)
};
