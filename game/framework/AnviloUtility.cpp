#include "game/framework/AnviloUtility.h"

#include "game/framework/AnviloVibrator.h"
#include "game/framework/Log.h"
#include "game/framework/PlayerSettings.h"

const std::string& AnviloUtility::GetTypeName(const Component* component)
{
    static std::unordered_map<const ComponentClass*, std::string> names;
    std::string& name = names[&component->Type()];
    if (name.empty())
        name = component->Type().info().name;
    return name;
}

void AnviloUtility::PlayerVibrator(EVibatorType type)
{
    if (IPlayerSettings::Exists() && !IPlayerSettings::Get().ShakeMuted())
        AnviloVibrator::PlayerVibrator(type);
}

std::string AnviloUtility::GetRewardSpriteKey(const TotalItemData& item, int num)
{
    switch (item.Type()) {
    case TotalItemType::Item_BgID:
    case TotalItemType::Item_TileID:
    case TotalItemType::Item_PortraitID:
        return std::to_string(item.ID);
    case TotalItemType::Coin:
        return num > 999 ? "Coin3" : "Coin1";
    default:
        return GetItemSpriteKey(item.Type());
    }
}

std::string AnviloUtility::GetItemSpriteKey(TotalItemType type)
{
    const std::string theme = type == TotalItemType::MergeEnergyBox && MergeThemeName ? MergeThemeName() : "";
    if (!theme.empty())
        return ToText(type) + "_" + theme;
    return type == TotalItemType::Coin ? "Coin1" : ToText(type);
}

void AnviloUtility::ReportException()
{
    Log::Error(ExceptionText());
}
