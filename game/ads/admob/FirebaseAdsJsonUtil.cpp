/*
 * Maps the price of the last rewarded ad to one of a fixed list of price groups and gives out that
 * group's ad id or key and value. Groups is the gate for all of these lookups: for interstitials,
 * on slow machines or while the feature is off it yields an empty list, and the callers then
 * return empty results. Prices themselves are kept by AdsEcpmRecorder, which Find reads.
 */
#include "game/ads/admob/FirebaseAdsJsonUtil.h"

#include "game/ads/AdsCommon.h"
#include "game/ads/admob/AdsEcpmRecorder.h"
#include "game/framework/Log.h"
#include "game/framework/RemoteConfig.h"
#include "services/ads/AdTables.h"

#include <algorithm>

namespace {

constexpr const char* DebuggerKey = "FirebaseAdsJson_Debugger";
// Dearest first, and each span ends where the one before it begins. Find depends on both.
constexpr std::pair<float, float> Ranges[] = {{10000, 40000}, {30, 10000}, {15, 30}, {6, 15}, {3, 6}, {1, 3}, {0, 1}};

struct Rewarded {
    std::vector<FirebaseAdsJsonUtil::AdsGroup> groups;
    Rewarded()
    {
        // The number is the list's size before the group is added, so 10000 to 40000 becomes
        // RVGroup0 and 0 to 1 becomes RVGroup6.
        for (const auto& [from, to] : Ranges)
            groups.push_back({from, to, "userGroup", "RVGroup" + std::to_string(groups.size()),
                              AdTables::Get().IdOf("PriceGroup_Rewarded")});
    }
};
PerGame<Rewarded> rewarded;

} // namespace

bool FirebaseAdsJsonUtil::IsOpenFirebaseAdsIds()
{
    return RemoteConfig::Bool("Is_Can_Open_FireBase_Json_Ads_Ids", false) || IsDebugger();
}

bool FirebaseAdsJsonUtil::IsOpenFailAdsPriceChange()
{
    return RemoteConfig::Bool("Is_Open_Fail_Ads_Price_Change", false);
}

bool FirebaseAdsJsonUtil::IsDebugger()
{
    return PlayerPrefsPro::GetInt(DebuggerKey) == 1;
}

void FirebaseAdsJsonUtil::SetIsDebugger(bool is)
{
    PlayerPrefsPro::SetInt(DebuggerKey, is);
    Log::Info("FirebaseAdsJson_Debugger:{0}:重启生效", is);
}

const std::vector<FirebaseAdsJsonUtil::AdsGroup>& FirebaseAdsJsonUtil::Groups(bool isRV)
{
    // Static, because a reference to it is returned.
    static const std::vector<AdsGroup> none;
    return isRV && IsOpenFirebaseAdsIds() && !AdsCommon::IsSrupLowPerformanceMachine() ? rewarded->groups : none;
}

const FirebaseAdsJsonUtil::AdsGroup* FirebaseAdsJsonUtil::Find(bool isRV)
{
    const std::vector<AdsGroup>& groups = Groups(isRV);
    const float ecpm = AdsEcpmRecorder::LastEcpm(isRV);
    const auto found =
        std::ranges::find_if(groups, [ecpm](const AdsGroup& group) { return group.From <= ecpm && ecpm < group.To; });
    // The lower bound belongs to a span and the upper does not, so 15 falls into 15 to 30. A price
    // outside all spans, below 0 or from 40000 on, gets the first and dearest group; null means
    // that there are no groups.
    return found != groups.end() ? &*found : groups.empty() ? nullptr : &groups.front();
}

std::vector<std::string> FirebaseAdsJsonUtil::GetAdsId(bool isRV)
{
    std::vector<std::string> ids;
    for (const AdsGroup& group : Groups(isRV))
        ids.push_back(group.AdsId);
    return ids;
}

std::string FirebaseAdsJsonUtil::GetNewAdsId(bool isRV)
{
    const AdsGroup* group = Find(isRV);
    return group ? group->AdsId : "";
}

std::pair<std::string, std::string> FirebaseAdsJsonUtil::GetAdsKeyValue(bool isRV)
{
    const AdsGroup* group = Find(isRV);
    return group ? std::pair(group->Key, group->Value) : std::pair<std::string, std::string>();
}

void FirebaseAdsJsonUtil::RecordAdsPrice(int64_t adsPrice, bool isRV, bool isNative)
{
    AdsEcpmRecorder::RecordAdsPrice(adsPrice, isRV, isNative);
}

void FirebaseAdsJsonUtil::FailRecordAdsPrice(bool isRV)
{
    AdsEcpmRecorder::FailRecordAdsPrice(isRV);
}
