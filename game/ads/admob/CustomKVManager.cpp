/*
 * Builds the price ladders and picks rungs from them. A ladder is made on first use, from the
 * remote text or the built-in floors, sorted from dear to cheap and then kept in its slot until
 * Reset or SetGroups replaces it. Choosing by price means finding the first floor that the price
 * reaches and moving up by the remote shift; a lookup that falls off the ladder gives no group.
 */
#include "game/ads/admob/CustomKVManager.h"

#include "engine/core/Json.h"
#include "engine/core/ToNumber.h"
#include "engine/core/Trimmed.h"
#include "game/ads/admob/KvAdsDebug.h"
#include "game/framework/RemoteConfig.h"
#include "services/ads/AdTables.h"

#include <algorithm>
#include <cmath>
#include <map>

namespace {

// Where a ladder comes from, in the order of KvGroupSet, interstitials first.
struct Origin {
    const char* groups; // the built-in floors
    const char* remoteKey;
    const char* key;   // under which a request names the floor
    const char* place; // that its ads are loaded for
    const char* name;  // in messages
};
constexpr const char* OrdinaryKey = "userGroup";
// SelectGroups finds a row by position: twice the set, plus one for rewarded ads, so set 2 with
// rewarded ads reads row 5. The rows must keep step with KvGroupSet and with the slots in ladders.
constexpr Origin Origins[] = {
    {"INTGroup", "Remote_Int_KVGroup_Json", OrdinaryKey, "KV_Interstitial", "IntEcpmRangeDict"},
    {"RVGroup", "Remote_RV_KVGroup_Json", OrdinaryKey, "KV_Rewarded", "RVEcpmRangeDict"},
    {"INTilar", "Remote_Int_iLar_KVGroup_Json", "userilar", "iLarRoot_Interstitial", "IntiLarEcpmDict"},
    {"RVilar", "Remote_RV_iLar_KVGroup_Json", "userilar", "iLarRoot_Rewarded", "RViLarEcpmDict"},
    {"INTilarNA", "", "userilarNA", "iLar2_Interstitial", "IntiLar2EcpmDict"},
    {"RVilarNA", "", "userilarNA", "iLar2_Rewarded", "RViLar2EcpmDict"},
    {"INTCloudX", "", "", "", "IntCloudXEcpmDict"},
    {"RVCloudX", "", "", "", "RVCloudXEcpmDict"},
};

std::optional<float> ToFloat(std::string_view text)
{
    text = Trimmed(text);
    // One leading plus is taken off, so " +2.5" is parsed as "2.5".
    if (text.starts_with('+'))
        text.remove_prefix(1);
    return ToNumber<float>(text);
}

// Names and their floors, as somebody wrote them.
std::map<std::string, float> ReadRemote(const Origin& origin, const std::string& json)
{
    std::map<std::string, std::string> texts;
    std::string problem;
    if (!FromJson(texts, json, &problem))
        KvAdsDebug::LogError(Format("[KV]{0} cannot be read:{1}", origin.name, problem));
    std::map<std::string, float> floors;
    for (const auto& [name, text] : texts)
        if (const std::optional<float> floor = ToFloat(text))
            floors[name] = *floor;
        else
            KvAdsDebug::LogError(Format("[KV]{0} Add Fail:{1}[{2}]", origin.name, name, text));
    return floors;
}

std::map<std::string, float> ReadBuiltIn(const Origin& origin)
{
    std::map<std::string, float> floors;
    const std::vector<float>& all = AdTables::Get().FloorsOf(origin.groups);
    // Names count from one: the first floor of INTGroup is called INTGroup1.
    for (size_t i = 0; i < all.size(); ++i)
        floors[origin.groups + std::to_string(i + 1)] = all[i];
    return floors;
}

CustomKVManager::Ladder Build(const Origin& origin)
{
    const std::string remote = *origin.remoteKey ? RemoteConfig::String(origin.remoteKey, "") : "";
    const std::string place = *origin.place ? AdTables::Get().IdOf(origin.place) : "";
    const bool isOrdinary = std::string_view(origin.key) == OrdinaryKey;
    CustomKVManager::Ladder ladder;
    // The built-in floors serve only when the remote text is empty; one that cannot be read does
    // not bring them back.
    for (const auto& [name, floor] : remote.empty() ? ReadBuiltIn(origin) : ReadRemote(origin, remote)) {
        ladder.push_back({floor, origin.key, name, place});
        if (isOrdinary)
            KvAdsDebug::Log(Format("[KV]{0} Add Success:{1}[{2}]", origin.name, name, static_cast<double>(floor)));
    }
    // FirstAtMost relies on this falling order. Equal floors stay in the map's order, which is by
    // text, so INTGroup10 comes before INTGroup2.
    std::ranges::stable_sort(ladder, std::greater(), &CustomKVManager::CustomKVGroup::TargetEcpm);
    return ladder;
}

// With floors 20, 10 and 5, a price of 12 gives 1 and a price of 10 also gives 1. A price of 3
// gives 3, the ladder's length, so the result is not always a valid index.
int FirstAtMost(const CustomKVManager::Ladder& ladder, double ecpm)
{
    return static_cast<int>(std::ranges::find_if(ladder,
                                                 [ecpm](const CustomKVManager::CustomKVGroup& group) {
                                                     return static_cast<double>(group.TargetEcpm) <= ecpm;
                                                 }) -
                            ladder.begin());
}

} // namespace

float CustomKVManager::TargetInterstitialAdsEcpm()
{
    // The result is -1 only while neither sort of ad has brought anything, as any real price is
    // larger.
    return std::max(ecpms->InterstitialAdsEcpm, ecpms->NativeInterstitialAdsEcpm);
}

float CustomKVManager::TargetRewardedAdsEcpm()
{
    return std::max(ecpms->RewardedAdsEcpm, ecpms->NativeRewardedAdsEcpm);
}

const CustomKVManager::Ladder& CustomKVManager::SelectGroups(bool isRV, KvGroupSet set)
{
    const size_t place = static_cast<size_t>(set) * 2 + (isRV ? 1 : 0);
    // The caller gets a reference into this slot, so it must not be held across Reset or
    // SetGroups.
    std::optional<Ladder>& ladder = (*ladders)[place];
    if (!ladder)
        ladder = Build(Origins[place]);
    return *ladder;
}

int CustomKVManager::ForwardShift()
{
    constexpr int Most = 1000; // more than any ladder has rungs
    // A positive shift begins the search at a dearer rung, a negative one at a cheaper rung. The
    // clamp keeps a wild remote value from overflowing the index arithmetic.
    return std::clamp(RemoteConfig::Whole("Remote_KVGroup_ForwardShift", 1), -Most, Most);
}

KVGroup CustomKVManager::At(const Ladder& ladder, int index)
{
    if (index < 0 || index >= static_cast<int>(ladder.size()))
        return std::nullopt;
    const CustomKVGroup& group = ladder[static_cast<size_t>(index)];
    return KVGroupInfo{index, group.Key, group.Value, group.AdsId, group.TargetEcpm};
}

KVGroup CustomKVManager::GetCustomKVGroup(bool isRV, int indexOffset, KvGroupSet set)
{
    return GetCustomKVGroup(TargetEcpm(isRV), SelectGroups(isRV, set), indexOffset);
}

KVGroup CustomKVManager::GetCustomKVGroup(float ecpm, const Ladder& kvGroups, int indexOffset)
{
    // -1 means that nothing has been earned yet, so there is no price to start from.
    if (ecpm == -1)
        return std::nullopt;
    const int count = static_cast<int>(kvGroups.size());
    const int reached = FirstAtMost(kvGroups, static_cast<double>(ecpm));
    // With floors 20, 10 and 5 and a shift of 1, a price of 12 reaches rung 1 and begins at rung
    // 0; an offset of 2 then gives the floor 5, and 3 gives none. A price below all floors begins
    // at the last rung, without the shift.
    const int base = reached == count ? count - 1 : reached - ForwardShift();
    // The start is held at the first rung before the offset is added, so a price above the top
    // floor still begins on the ladder. An empty ladder ends up at index 0 and gives none.
    return At(kvGroups, std::max(base, 0) + indexOffset);
}

KVGroup CustomKVManager::GetCustomKVGroupByIndex(bool isRV, int index, KvGroupSet set)
{
    return At(SelectGroups(isRV, set), index);
}

int CustomKVManager::LocateLoadEcpmIndex(bool isRV, double loadEcpmUsd, KvGroupSet set)
{
    const Ladder& ladder = SelectGroups(isRV, set);
    // Without this case an empty ladder would give 0, which looks like its first rung.
    return ladder.empty() ? -1 : FirstAtMost(ladder, loadEcpmUsd);
}

KVGroup CustomKVManager::GetCustomKVGroupByLoadEcpm(bool isRV, double loadEcpmUsd, KvGroupSet set)
{
    const Ladder& ladder = SelectGroups(isRV, set);
    const int last = static_cast<int>(ladder.size()) - 1;
    // Unlike the search by earned price, this shifts from the last rung too and does not stop at
    // the top. With floors 20, 10 and 5 and a shift of 1, a price of 3 gives the floor 10, and a
    // price of 25 gives none.
    return At(ladder, std::min(FirstAtMost(ladder, loadEcpmUsd), last) - ForwardShift());
}

void CustomKVManager::Reset()
{
    ecpms = Ecpms();
    // Empty slots make SelectGroups build each ladder again, which lets a changed remote text take
    // effect.
    ladders->fill(std::nullopt);
}
