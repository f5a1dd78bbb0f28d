#pragma once

#include "engine/core/DateTime.h"
#include "game/data/models/BaseModel.h"
#include "game/data/models/ClosedRecords.h"
#include "game/progression/cards/CardTables.h"

#include <map>
#include <set>
#include <vector>

struct CardData {
    int CardActivityID = 0;  // the season; below 1: none chosen yet
    int FirstActivityID = 0; // that in which it began, if the clock has moved it to another
    bool IsShowedPreviewPanel = false;
    bool IsShowedStartPanel = false; // from here on the player collects
    bool IsShowedCountdownPanel = false;
    bool IsShowedEndPanel = false;
    bool IsShowedGuide = false;
    int CardExtraStarNum = 0; // for cards found twice
    DateTime CoinToPackTime;  // universal time
    std::string BGM;
    std::map<int, std::set<int>> CardNewDict; // by card set: not yet looked at
    std::map<int, std::set<int>> CardCollectDict;
    std::set<int> CardCompletedSets;  // whose reward was taken
    bool IsCompletedActivity = false; // so was that of the whole album

    FIELDS(CardData, void, CardActivityID, FirstActivityID, IsShowedPreviewPanel, IsShowedStartPanel,
           IsShowedCountdownPanel, IsShowedEndPanel, IsShowedGuide, CardExtraStarNum, CoinToPackTime, BGM, CardNewDict,
           CardCollectDict, CardCompletedSets, IsCompletedActivity)
};

// The player's album of one season of cards. Many rewards ask here whether a season runs, to add packs of cards.
class CardModel : public BaseModelService<CardModel, CardData> {
public:
    static constexpr int CardSetSize = 9;
    static constexpr int TotalCardNum = 15 * CardSetSize;

    // --- The season
    int CardActivityID(); // begins the one that runs, unless another still has to be settled
    DateTime CardStartTime();
    DateTime CardEndTime();
    std::string BgmName();
    bool IsHaveCardAsset();
    bool IsInCardActivity(); // the player collects cards now
    void ResetData();        // the season is over

    // --- The album
    const std::map<int, CardSet>& CardSetDict();
    const std::vector<CardInfo>& CardsOfStar(int star);
    int CardSetCollectNum(int cardSetId) const;
    int TotalCollectNum() const;
    bool IsSetFull(int cardSetId) const { return CardSetCollectNum(cardSetId) >= CardSetSize; }
    bool IsAlbumFull() { return TotalCollectNum() >= static_cast<int>(CardSetDict().size()) * CardSetSize; }
    bool CanUseCoinForPack() const { return Data.CoinToPackTime.ToLocal().Date() != DateTime::Today(); }

    CloudMap GetNeedSaveToServiceDictAllModelVersion() override; // the record as a whole
    Action ReadServiceData(const CloudMap& document) override;

protected:
    CloudFields FieldsInCloud(CardData&) override { return {}; }

private:
    struct Season {
        int id = 0;
        DateTime start, end;
        std::map<int, CardSet> sets;
    };
    const Season& SeasonOf(int activityId); // its tables are read once
    void FollowClock(DateTime now);

    Season season;
    ClosedRecords closed{PrefName()};
    std::map<int, std::vector<CardInfo>> cardsByStar;

    FIELDS(CardModel, void)
};
