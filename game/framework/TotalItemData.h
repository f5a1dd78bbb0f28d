#pragma once

#include "engine/core/Fields.h"

// Everything a player can own, win or buy. The names are those of the pictures.
ENUM(TotalItemType, None = 0, Coin, Prop_Back, Prop_ChangePos, Prop_Absorb, Prop_AddOneStep, Prop_Grab, Star, Item_BgID,
     Item_TileID, Item_PortraitID, PxItem, Gasoline, RemoveAds = 16, MergeEnergyBox, ChristmasHammer, FarmSudoWheat,
     FarmSudoHint, CardPack1, CardPack2, CardPack3, CardPack4, CardPack5)

// One kind of item. Backgrounds, tiles and portraits are told apart by their id.
struct TotalItemData {
    int ID = 0;
    int TotalItemTypeInt = 0;

    TotalItemData() = default;
    TotalItemData(TotalItemType type, int id = 0) : ID(id), TotalItemTypeInt(static_cast<int>(type)) {}
    TotalItemType Type() const { return static_cast<TotalItemType>(TotalItemTypeInt); }
    bool operator==(const TotalItemData&) const = default;

    FIELDS(TotalItemData, void, ID, TotalItemTypeInt)
};
