#pragma once

#include "game/data/models/BaseModel.h"

#include <span>
#include <vector>

struct BGModelData {
    int BGImageID = 1;
    int TileIconID = 1;
    bool IsChooseTileID = false;
    bool IsShowBGRedPoint = false;
    std::vector<int> ShowRedPointBGIds;
    std::vector<int> HaveBuyTileIDs;
    std::vector<int> HaveBuyBGIDs;

    FIELDS(BGModelData, void, BGImageID, TileIconID, IsChooseTileID, IsShowBGRedPoint, ShowRedPointBGIds,
           HaveBuyTileIDs, HaveBuyBGIDs)
};

// Which background and tile skin the player uses, which ones are owned, and where a red dot says that one is new.
class BGModel : public BaseModelService<BGModel, BGModelData> {
public:
    static void RecordFreshInstall(); // before any model is there: who begins now has the newer tiles
    BGModelData GetLocalModel() override;

    bool SetBGImageID(int id) { return Set(Data.BGImageID, id); }
    int GetTileId() const { return Data.TileIconID; }
    static bool IsFruitTileSkin(int id) { return id == 1 || id == 10001; }
    bool SetTileIconID(int id);
    void BuyBGID(int id) { Append(Data.HaveBuyBGIDs, id); }
    void BuyTileID(int id) { Append(Data.HaveBuyTileIDs, id); }
    bool IsOwnBGID(int id) const;
    bool IsOwnBGID(std::span<const int> ids) const; // all of them
    bool IsOwnTileID(int id) const;
    void SetBGRedPointStatus(int id);
    void RemoveBGRedPointStatus() { Store(Data.IsShowBGRedPoint, false); }
    void RemoveBGIDRedPoint(int id);
    std::string GetNeedDownloadBg() const { return "BG_" + std::to_string(Data.BGImageID); }

protected:
    CloudFields FieldsInCloud(BGModelData& record) override;

private:
    void Append(std::vector<int>& ids, int id);

    static inline PerGame<bool> isFreshInstall;

    FIELDS(BGModel, void)
};
