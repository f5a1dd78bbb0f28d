#pragma once

#include "game/data/items/ItemData.h"
#include "game/data/models/BaseModel.h"
#include "game/framework/TotalItemData.h"

#include <map>
#include <vector>

using ItemCounts = std::map<TotalItemType, int>;
using PaidItems = std::map<std::string, ItemCounts>; // by the run of the game in which they were bought

struct ReceivedItemsData {
    ItemCounts Received; // on this phone, while signed in
    ItemCounts InCloud;  // of these, what the last uploaded progress counts in
    ItemCounts Arrived;  // the same of the last one that is known to have arrived there

    PaidItems Paid;  // since the garden began
    std::string Run; // as this one is called there; not saved, as two phones may go on from one backup

    FIELDS(ReceivedItemsData, void, Received, InCloud, Arrived, Paid)
};

// What has come in since the progress was last uploaded. Whoever then takes over the progress of another phone keeps
// it: the events that paid it stay on this phone, and pay no more. What was paid for travels as well: whoever keeps
// this phone's progress is given what was bought on another one.
class ReceivedItemsModel : public BaseModelService<ReceivedItemsModel, ReceivedItemsData> {
public:
    void Count(TotalItemType type, int num);
    void CountPaid(const Action& give, bool isPaid = true); // also for guests: who signs in later keeps it
    // The same for prizes that came with something paid for, once no other garden can give them any more. Only a
    // guest's are counted: who was ever signed in has what he paid for in the cloud. Answers whether they were.
    bool CountPaid(const std::vector<ItemData>& prizes);
    void LeaveOut(const Action& pay); // what that brings gives way with the rest, and can be earned again
    // The same for what comes in the same step, and is noted as paid in a record that travels: of two phones that have
    // both claimed a prize only one counts.
    void LeaveOut(const std::vector<ItemData>& prizes);
    // What was just bought for coins is left out as well, but not if they have come in since the upload: the other side
    // does not know of them.
    void CountBought(const Action& give);
    // What has come in since the upload, and what was bought before one that never arrived there. As far as it is still
    // here.
    ItemCounts UnknownTo(const CloudMap& progress) const;
    void CountAsUploaded(const ItemCounts& received) { Set(Data.InCloud, received); }
    void CountAsArrived(const ItemCounts& received) { Set(Data.Arrived, received); }

    Action ReadServiceData(const CloudMap& document) override;     // only ever adds to it
    ItemCounts LearnPaid(const PaidItems& paid);                   // answers what this garden has not had
    void Keep(const ItemCounts& bought, const CloudMap& givesWay); // as far as it is still there
    // Of what was bought and not used yet, here and in the garden that gives way, how much there is in all: they may
    // both count the same. Asked once this garden knows what was bought there.
    int LeftOfBought(TotalItemType type, int here, int there, const CloudMap& givesWay) const;

protected:
    CloudFields FieldsInCloud(ReceivedItemsData& record) override { return {CLOUD(record, Paid)}; }

private:
    bool isPaidFor = false;

    FIELDS(ReceivedItemsModel, void)
};
