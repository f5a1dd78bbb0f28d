/*
 * Does small jobs on buttons, scene objects, dates and picture names. The helpers that fill lists
 * rest on ShowChild, which clones the first child where an index has none, so a parent needs at
 * least one child as the sample. ShowChildren hides surplus children and keeps them for a later,
 * longer list.
 */
#include "game/framework/AnviloUtility.h"

#include "engine/device/Device.h"
#include "engine/scene/Layout.h"
#include "engine/ui/Toggle.h"
#include "game/framework/Log.h"
#include "game/framework/PlayerSettings.h"
#include "game/framework/device/AnviloVibrator.h"
#include "game/framework/sound/SoundExtension.h"

void AnviloUtility::SetBtnEvent(Button& button, Action callBack)
{
    button.OnClick([callBack = std::move(callBack)] {
        // Sound and vibration come before the callback and don't depend on it: a button without
        // one still answers a tap.
        SoundExtension::PlayAudio(SoundType::SFX_Click);
        PlayerVibrator(EVibatorType::Short);
        if (callBack)
            callBack();
    });
}

void AnviloUtility::SetBtnEvent(Toggle& toggle, const Delegate<void(bool)>& callBack)
{
    toggle.Changed.Clear();
    toggle.Changed.Add(callBack);
}

void AnviloUtility::AddFromLayout(const std::string& name, const Placed& parent)
{
    Instantiate(name, &parent);
}

void AnviloUtility::LayAtOrigin(SceneObject& child)
{
    child.SetScale(1);
    child.SetLocalPosition({});
}

SceneObject& AnviloUtility::ShowChild(Placed& parent, int index)
{
    const int known = static_cast<int>(parent.Children().size());
    if (known == 0)
        throw std::invalid_argument("child is null");
    // An index past the end adds one clone, however far past it is, so callers count up from 0
    // without gaps. With 2 children, index 5 still makes just one more.
    SceneObject& child = index < known ? parent.Child(index) : parent.Child(0).Clone(&parent);
    if (index >= known)
        LayAtOrigin(child);
    child.SetActive(true);
    return child;
}

void AnviloUtility::ShowChildren(Placed& parent, int count)
{
    for (int i = 0; i < count; ++i)
        ShowChild(parent, i);
    // The max makes a negative count hide all children, as 0 does; without it the loop would begin
    // at a negative index.
    for (int i = std::max(count, 0); i < static_cast<int>(parent.Children().size()); ++i)
        parent.Child(i).SetActive(false);
}

void AnviloUtility::SetChildActive(Placed& parent, bool isActive, std::string_view exclusiveName)
{
    // The comparison flips the state for matches: with isActive true they are switched off and the
    // others on, with false the reverse. Part of a name is enough to match, so an empty
    // exclusiveName matches every child.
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
    // The loop walks over a copy, because the span looks into the parent's own list, which may
    // change as children are destroyed.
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
    // Sprite "Star" of atlas "Shop" becomes "Shop[Star]".
    return atlasName + "[" + spriteName + "]";
}

std::vector<Vec3> AnviloUtility::GetAveragePosition(Vec3 centerPos, Vec3 deltaPos, int count)
{
    // The offsets are symmetrical: count 3 gives -1, 0 and 1 times deltaPos, count 2 gives -0.5
    // and 0.5. For 0 or less the loop does nothing and one position remains, the centre.
    std::vector<Vec3> positions(static_cast<size_t>(std::max(count, 1)), centerPos);
    for (int i = 0; i < count; ++i)
        positions[static_cast<size_t>(i)] = centerPos + deltaPos * (static_cast<float>(2 * i - count + 1) / 2);
    return positions;
}

std::string AnviloUtility::DeviceUniqueIdentifier()
{
    return Device::Get().facts.uniqueId;
}

int AnviloUtility::GetDay(DateTime datetime)
{
    return (datetime - DateTime(1970, 1, 1)).Days();
}

const std::string& AnviloUtility::GetTypeName(const Component* component)
{
    // Callers get a reference into this map. That holds because an unordered_map leaves its
    // elements in place when it grows, and nothing is erased here.
    static std::unordered_map<const ComponentClass*, std::string> names; // of the process
    std::string& name = names[&component->Type()];
    if (name.empty())
        name = component->Type().info().name;
    return name;
}

void AnviloUtility::PlayerVibrator(EVibatorType type)
{
    if (!PlayerSettings::ShakeMuted())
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
        // 999 coins still give "Coin1", 1000 give "Coin3".
        return num > 999 ? "Coin3" : "Coin1";
    default:
        return GetItemSpriteKey(item.Type());
    }
}

std::string AnviloUtility::GetItemSpriteKey(TotalItemType type)
{
    // The theme is asked for only with MergeEnergyBox. For other types, or while the theme is
    // empty, the name of the type is used without a suffix.
    const std::string theme = type == TotalItemType::MergeEnergyBox ? MergeThemeName() : "";
    if (!theme.empty())
        return ToText(type) + "_" + theme;
    return type == TotalItemType::Coin ? "Coin1" : ToText(type);
}

std::string AnviloUtility::GetCoinSpriteKey(int coinNum)
{
    // Both limits belong to the larger heap: 9999 gives the first picture, 10000 the second, 50000
    // the third.
    return coinNum < 10000 ? "Coin1_275x271" : coinNum < 50000 ? "Coin2_486x353" : "Coin3_600x399";
}

void AnviloUtility::ReportException()
{
    Log::Error(ExceptionText());
}
