#pragma once

#include "engine/core/Random.h"
#include "engine/core/Ref.h"
#include "game/events/merge/board/Prop.h"
#include "game/events/merge/data/MergeRows.h"
#include "game/events/merge/data/PeriodValue.h"
#include "game/events/merge/trade/DRTradePartner.h"

#include <algorithm>
#include <vector>

class Chessboard;

// One trade as it was decided. What it brought is the player's already: on the board, where nobody sees it until the
// screen has come that far, or in the storage.
struct TradeDeal {
    struct Hit {
        int Value = 0;
        bool IsCritical = false;
        std::vector<Ref<Prop>> Brought; // for the parts of the stage that it completed; null: stored
    };
    int Stage = 0;
    int Before = 0; // what the stage had come to until then
    int Total = 0;  // what it asks for
    std::vector<Hit> Hits;
    const Square* From = nullptr; // where the thing lay
    int GiftId = 0;               // for the whole stage; 0: it goes on
    Ref<Prop> Gift;               // null: stored
};

// The partner of a theme that trades. He wants the best thing of the main line; each one counts for three throws of the
// dice. He pays for every part of a stage, and with a gift for the whole. After the last one he wants nothing more.
class Trade {
public:
    static constexpr PeriodNumber Stage{"TradeStage", 1};
    static constexpr PeriodNumber Progress{"TradeProgress"};

    explicit Trade(const MergeActivityBase& activity);

    static int CurStage() { return std::max(Stage.Get(), 1); } // a damaged record is no won event
    bool IsOver() const { return !Inventory(); }
    int Total() const;      // that the stage asks for
    float PartDone() const; // of it
    int GiftToCome() const; // the prop; 0: there is none
    void Deal(Prop& wished, Chessboard& board) const;

private:
    const DRMerchantInventory* Inventory() const; // of the stage; null: there are no more
    std::vector<TradeDeal::Hit> Roll(const TradeDeal& deal, Random& random) const;
    std::vector<Ref<Prop>> PayParts(int before, int after, Chessboard& board) const;
    void EndStage(TradeDeal& deal, Chessboard& board) const;

    const MergeActivityBase& activity;
    DRTradePartner partner;
};
