#pragma once

#include "game/ads/AdUnitBase.h"
#include "game/ads/mix/MixStack.h"
#include "game/framework/Log.h"

// A unit of a mix. The id that is due decides which network it asks.
class MixUnit : public AdUnitBase {
protected:
    explicit MixUnit(const MixStack& stack) : stack(stack) {}

    std::string BeginLoadOfNext(const AdsIdList& ids, const std::string& name) // its id; empty: there is none
    {
        SetAdsIds(ids);
        AdUnitBase::LoadAd(ids);
        const std::string id = CurAdsId();
        if (id.empty())
            Log::Debug(name + " Can Load Id is Null! Id :");
        else
            Log::Info(name + " Start Load..." + id);
        return id;
    }

    const MixStack stack;
};
