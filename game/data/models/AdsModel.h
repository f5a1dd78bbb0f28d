#pragma once

#include "engine/core/DateTime.h"
#include "game/data/models/BaseModel.h"

struct AdsModelData {
    bool IsRemoveAds = false; // paid for
    bool IsUseMytarget = false;
    DateTime EndShowRemoveAdsIconDateTime; // universal time

    FIELDS(AdsModelData, void, IsRemoveAds, IsUseMytarget, EndShowRemoveAdsIconDateTime)
};

// Whether the player has paid for a game without advertisements that pop up, and how long that is offered on the map.
class AdsModel : public BaseModelService<AdsModel, AdsModelData> {
public:
    void SetRemoveAds(bool is) { Set(Data.IsRemoveAds, is); }
    void SetUseMytarget(bool is) { Set(Data.IsUseMytarget, is); }
    DateTime EndDateTime(); // of the offer, local; it begins when this is first asked
    bool IsCanShowPiggyBank() { return Data.IsRemoveAds || EndDateTime() <= DateTime::Now(); }

    Action ReadServiceData(const CloudMap& document) override; // never takes back what was paid for

protected:
    CloudFields FieldsInCloud(AdsModelData& record) override { return {CLOUD(record, IsRemoveAds)}; }

    FIELDS(AdsModel, void)
};
