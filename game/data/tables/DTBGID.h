#pragma once

#include "engine/core/DateTime.h"
#include "game/data/tables/DataTableManager.h"

#include <map>
#include <optional>
#include <string>
#include <vector>

struct BGItemData {
    int ID = 0;
    int Theme = 0; // 0: of an event
    std::string ThemeName;
    std::string StartSellTime; // empty: since ever; or "NotForSale"
    int BGUnlockLevel = 0;
    int BGPrice = 0; // 0: free from its level on
    int BGSort = 0;
    std::string UnlockTips;

    bool IsFree() const { return BGPrice < 1; }
    DateTime StartSellTimeDT() const;

    FIELDS(BGItemData, void, ID, Theme, ThemeName, StartSellTime, BGUnlockLevel, BGPrice, BGSort, UnlockTips)
};

// The pictures behind the levels: some come with levels, some are bought.
struct DTBGID : Table<DTBGID> {
    std::vector<BGItemData> BGItemDatas;

    const BGItemData* GetData(int id) const;
    std::map<int, std::vector<BGItemData>> BGThemeDict() const;
    std::vector<int> NonEventThemeList() const; // as they first appear
    std::vector<int> GetAllBgIds() const;
    bool IsNeedBuyBG(int id) const;
    bool HasBGUnlockAtLevel(int level) const { return level > 1 && GetBGItemAtLevel(level); }
    const BGItemData* GetBGItemAtLevel(int level) const;

    struct LevelBGData {
        int lastUnLockLevel = 0, nextUnLockLevel = 0, unlockBGID = 0;
    };
    std::optional<LevelBGData> GetLevelBGData(int level) const; // the way to the next free one
    int GetMaxBGUnlockLevelBefore(int beforeLevel) const;
    std::pair<int, int> GetLevelInterval(int themeID) const;

    FIELDS(DTBGID, void, BGItemDatas)
};
