#include "game/framework/AnviloUtility.h"

#include "engine/ui/Toggle.h"
#include "game/framework/Log.h"
#include "game/framework/device/AnviloVibrator.h"
#include "game/framework/saves/PlayerSettings.h"
#include "game/framework/sound/SoundExtension.h"

void AnviloUtility::SetBtnEvent(Button& button, Action callBack)
{
    button.OnClick([callBack = std::move(callBack)] {
        SoundExtension::PlayAudio(SoundType::SFX_Click);
        PlayerVibrator(EVibatorType::Short);
        if (callBack)
            callBack();
    });
}

void AnviloUtility::SetBtnEvent(Toggle& toggle, const Delegate<void(bool)>& callBack)
{
    toggle.Changed.Remove(callBack);
    toggle.Changed.Add(callBack);
}

void AnviloUtility::ShowChildren(Placed& parent, int count)
{
    if (parent.Children().empty())
        throw std::invalid_argument("child is null");
    while (static_cast<int>(parent.Children().size()) < count) {
        SceneObject& copy = parent.Child(0).Clone(&parent);
        copy.SetScale(1);
        copy.SetLocalPosition({});
    }
    for (int i = 0; i < static_cast<int>(parent.Children().size()); ++i)
        parent.Child(i).SetActive(i < count);
}

void AnviloUtility::SetChildActive(Placed& parent, bool isActive, std::string_view exclusiveName)
{
    for (SceneObject* child : parent.Children())
        child->SetActive(isActive != (child->Name().find(exclusiveName) != std::string::npos));
}

void AnviloUtility::SetChildActive(Placed& parent, bool isActive, const Placed& exclusive)
{
    for (SceneObject* child : parent.Children())
        child->SetActive(isActive != (child == &exclusive.ThisObject()));
}

void AnviloUtility::DestroyAllChild(Placed& parent)
{
    std::span<SceneObject* const> children = parent.Children();
    for (SceneObject* child : std::vector(children.begin(), children.end()))
        if (child->IsActive())
            child->Destroy();
}

std::string AnviloUtility::GetSpriteKey(const std::string& spriteKey, const std::string& atlasName)
{
    return atlasName == "TotalItemAtlas" ? spriteKey : GetAltasSpriteName(spriteKey, atlasName);
}

std::string AnviloUtility::GetAltasSpriteName(const std::string& spriteName, const std::string& atlasName)
{
    return atlasName + "[" + spriteName + "]";
}

std::vector<Vec3> AnviloUtility::GetAveragePosition(Vec3 centerPos, Vec3 deltaPos, int count)
{
    std::vector<Vec3> positions(static_cast<size_t>(std::max(count, 1)), centerPos);
    for (int i = 0; i < count; ++i)
        positions[static_cast<size_t>(i)] = centerPos + deltaPos * (static_cast<float>(2 * i - count + 1) / 2);
    return positions;
}

int AnviloUtility::GetDay(DateTime datetime)
{
    return (datetime - DateTime(1970, 1, 1)).Days();
}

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
