#pragma once

#include "engine/core/Fields.h"
#include "engine/core/Question.h"

#include <compare>
#include <string>

// Everything a player can own, win or buy. The names are those of the pictures.
ENUM(TotalItemType, None = 0, Coin, Prop_Back, Prop_ChangePos, Prop_Absorb, Prop_AddOneStep, Prop_Grab, Star, Item_BgID,
     Item_TileID, Item_PortraitID, PxItem, Gasoline, RemoveAds = 16, MergeEnergyBox, ChristmasHammer, FarmSudoWheat,
     FarmSudoHint, CardPack1, CardPack2, CardPack3, CardPack4, CardPack5)

// One kind of item, compared by its content. The built-in kinds stand below; backgrounds, tile skins and portraits are
// rows of the table of items, whose RefID says which one is meant.
struct TotalItemData {
    int ID = 0;
    int RefID = 0;
    int TotalItemTypeInt = 0;

    constexpr TotalItemData() = default;
    constexpr TotalItemData(int id, int refId, int type) : ID(id), RefID(refId), TotalItemTypeInt(type) {}
    constexpr TotalItemData(TotalItemType type) : ID(static_cast<int>(type)), TotalItemTypeInt(ID) {}

    TotalItemType Type() const { return static_cast<TotalItemType>(TotalItemTypeInt); }
    std::string ToString() const; // "6_0_6"
    auto operator<=>(const TotalItemData&) const = default;

    static TotalItemData FromInt(int id); // what tables write

    static const TotalItemData None, Coin, Prop_Back, Prop_ChangePos, Prop_Absorb, Prop_AddOneStep, Prop_Grab, Star, Pk,
        Gasoline, RemoveAds, MergeEnergyBox, ChristmasHammer, FarmSudoWheat, FarmSudoHint, CardPack1, CardPack2,
        CardPack3, CardPack4, CardPack5;
    static const TotalItemData &CointItem, &StarItem; // as older features call them

    FIELDS(TotalItemData, void, ID, RefID, TotalItemTypeInt)
};

// The row of the table of items; without one, no item.
inline Question<TotalItemData(int id)> ItemOfTable{[](int) { return TotalItemData(); }};

inline constexpr TotalItemData TotalItemData::None = TotalItemType::None;
inline constexpr TotalItemData TotalItemData::Coin = TotalItemType::Coin;
inline constexpr TotalItemData TotalItemData::Prop_Back = TotalItemType::Prop_Back;
inline constexpr TotalItemData TotalItemData::Prop_ChangePos = TotalItemType::Prop_ChangePos;
inline constexpr TotalItemData TotalItemData::Prop_Absorb = TotalItemType::Prop_Absorb;
inline constexpr TotalItemData TotalItemData::Prop_AddOneStep = TotalItemType::Prop_AddOneStep;
inline constexpr TotalItemData TotalItemData::Prop_Grab = TotalItemType::Prop_Grab;
inline constexpr TotalItemData TotalItemData::Star = TotalItemType::Star;
inline constexpr TotalItemData TotalItemData::Pk = TotalItemType::PxItem;
inline constexpr TotalItemData TotalItemData::Gasoline = TotalItemType::Gasoline;
inline constexpr TotalItemData TotalItemData::RemoveAds = TotalItemType::RemoveAds;
inline constexpr TotalItemData TotalItemData::MergeEnergyBox = TotalItemType::MergeEnergyBox;
inline constexpr TotalItemData TotalItemData::ChristmasHammer = TotalItemType::ChristmasHammer;
inline constexpr TotalItemData TotalItemData::FarmSudoWheat = TotalItemType::FarmSudoWheat;
inline constexpr TotalItemData TotalItemData::FarmSudoHint = TotalItemType::FarmSudoHint;
inline constexpr TotalItemData TotalItemData::CardPack1 = TotalItemType::CardPack1;
inline constexpr TotalItemData TotalItemData::CardPack2 = TotalItemType::CardPack2;
inline constexpr TotalItemData TotalItemData::CardPack3 = TotalItemType::CardPack3;
inline constexpr TotalItemData TotalItemData::CardPack4 = TotalItemType::CardPack4;
inline constexpr TotalItemData TotalItemData::CardPack5 = TotalItemType::CardPack5;
inline constexpr const TotalItemData& TotalItemData::CointItem = TotalItemData::Coin;
inline constexpr const TotalItemData& TotalItemData::StarItem = TotalItemData::Star;
