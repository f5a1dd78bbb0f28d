#pragma once

#include "engine/core/DateTime.h"
#include "game/data/models/BaseModel.h"
#include "game/progression/cards/CardTables.h"

#include <map>
#include <set>
#include <vector>

struct CardData {
    int CardActivityID = 0; // the season; below 1: none chosen yet
    bool IsShowedPreviewPanel = false;
    bool IsShowedStartPanel = false;
    bool IsShowedCountdownPanel = false;
    bool IsShowedEndPanel = false;
    bool IsShowedGuide = false;
    int CardExtraStarNum = 0; // for cards found twice
    DateTime CoinToPackTime;  // universal time
    std::string BGM;
    std::map<int, std::set<int>> CardNewDict; // by card set: not yet looked at
    std::map<int, std::set<int>> CardCollectDict;
    std::set<int> CardCompletedSets; // whose reward was taken
    bool IsCompletedActivity = false;

    FIELDS(CardData, void, CardActivityID, IsShowedPreviewPanel, IsShowedStartPanel, IsShowedCountdownPanel,
           IsShowedEndPanel, IsShowedGuide, CardExtraStarNum, CoinToPackTime, BGM, CardNewDict, CardCollectDict,
           CardCompletedSets, IsCompletedActivity)
};

// The player's album of one season of cards. Many rewards ask here whether a season runs, to add packs of cards.
class CardModel : public BaseModelService<CardModel, CardData> {
public:
    static constexpr int TotalCardNum = 135; // fifteen sets of nine

    int CardActivityID();
    DateTime CardStartTime();
    DateTime CardEndTime();
    std::string BgmName();
    bool IsHaveCardAsset();
    bool IsInCardActivity();

    bool ShowedPreviewPanel() const { return Data.IsShowedPreviewPanel; }
    bool ShowedStartPanel() const { return Data.IsShowedStartPanel; }
    void SetShowedStartPanel(bool is) { Set(Data.IsShowedStartPanel, is); }
    bool ShowedCountdownPanel() const { return Data.IsShowedCountdownPanel; }
    bool ShowedEndPanel() const { return Data.IsShowedEndPanel; }
    void SetShowedEndPanel(bool is) { Set(Data.IsShowedEndPanel, is); }
    bool ShowedGuide() const { return Data.IsShowedGuide; }
    void SetShowedGuide(bool is) { Set(Data.IsShowedGuide, is); }
    int ExtraStarNum() const { return Data.CardExtraStarNum; }
    bool CompletedAll() const { return Data.IsCompletedActivity; }
    bool CanUseCoinForPack() const { return Data.CoinToPackTime.ToLocal() < DateTime::Today(); }

    const std::map<int, std::set<int>>& NewCardDict() const { return Data.CardNewDict; }
    const std::map<int, std::set<int>>& CollectCardDict() const { return Data.CardCollectDict; }
    void SetCollectCardDict(const std::map<int, std::set<int>>& cards) { Set(Data.CardCollectDict, cards); }
    const std::set<int>& CompletedCardSets() const { return Data.CardCompletedSets; }
    int CardSetCollectNum(int cardSetId) const;
    int TotalCollectNum() const;
    const std::map<int, CardSet>& CardSetDict();
    const std::map<int, std::vector<CardInfo>>& StarCardDict();

    void ResetData(); // a season is over

    CloudMap GetNeedSaveToServiceDictAllModelVersion() override; // the record as a whole
    Action ReadServiceData(const CloudMap& document) override;

protected:
    CloudFields FieldsInCloud(CardData&) override { return {}; }

private:
    DateTime startTime; // of the season, from its schedule
    DateTime endTime;
    std::map<int, CardSet> cardSets;
    std::map<int, std::vector<CardInfo>> cardsByStar;

    FIELDS(CardModel, void)
};
