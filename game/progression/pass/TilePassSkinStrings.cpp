/*
 * Chooses between two looks by the number of settled seasons, and swaps names of assets to match.
 * NoteSeason remembers the look in which a form was created; before a kept form is used again,
 * IsOfOtherSeason compares that with the look of now and has the form discarded if they differ.
 * The note goes when the form is removed.
 */
#include "game/progression/pass/TilePassSkinStrings.h"

#include "engine/assets/Assets.h"
#include "game/framework/PerGame.h"
#include "game/progression/pass/TilePassModel.h"
#include "game/ui/GameUIComponent.h"
#include "game/ui/UIFormCacheReusePolicies.h"

#include <map>

namespace {

std::string ByAir(const std::string& name)
{
    return name + "_Travel_PassCard";
}

// A form that is kept from the season before must not come again.
PerGame<std::map<std::string, int>> skinAtCreation;

bool IsOfOtherSeason(const std::string& name, const UIForm&)
{
    const auto made = skinAtCreation->find(name);
    return made != skinAtCreation->end() && made->second != TilePassSkinStrings::GetActiveSkinTableIndex();
}

void NoteSeason(const std::string& name)
{
    // Forms without a layout by air are not noted, so IsOfOtherSeason lets them be used again in
    // both looks.
    if (Assets::Get().Has(AssetKind::Layout, ByAir(name)))
        (*skinAtCreation)[name] = TilePassSkinStrings::GetActiveSkinTableIndex();
}

REGISTER(UIFormCacheReusePolicies::Policies, 10, TilePassSkin,
         {.ShouldDiscardCachedFormBeforeReuse = IsOfOtherSeason,
          .OnFormCreated = NoteSeason,
          .OnFormRemovedFromManager = [](const std::string& name) { skinAtCreation->erase(name); },
          .OnUIManagerShutdown = [] { skinAtCreation->clear(); }})

ANSWER(GameUIComponent::GetLoadAddress, TilePassSkinStrings::GetLoadAddress)

} // namespace

int TilePassSkinStrings::GetActiveSkinTableIndex()
{
    constexpr int Skins = 2;
    // Settled seasons 0, 1, 2, 3 give 0, 1, 0, 1.
    return TilePassModel::Instance().TilePassSettledPeriodCount() % Skins;
}

std::string TilePassSkinStrings::GetLoadAddress(const std::string& name)
{
    if (name.empty() || GetActiveSkinTableIndex() == 0)
        return name;
    const std::string byAir = ByAir(name);
    return Assets::Get().Has(byAir) ? byAir : name;
}
