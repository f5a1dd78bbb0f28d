#pragma once

#include "game/data/models/BaseModel.h"
#include "game/framework/TotalItemData.h"

#include <map>

using ItemCounts = std::map<TotalItemType, int>;

struct ReceivedItemsData {
    ItemCounts Received; // on this phone, while signed in
    ItemCounts InCloud;  // of these, what the last uploaded progress counts in

    FIELDS(ReceivedItemsData, void, Received, InCloud)
};

// What has come in since the progress was last uploaded. Whoever then takes over the progress of another phone keeps
// it: the events that paid it stay on this phone, and pay no more.
class ReceivedItemsModel : public BaseModel<ReceivedItemsModel, ReceivedItemsData> {
public:
    void Count(TotalItemType type, int num);
    void LeaveOut(const Action& pay); // what that brings gives way with the rest, and can be earned again
    ItemCounts SinceUpload() const; // as far as it is still here
    void CountAsUploaded(const ItemCounts& received) { Set(Data.InCloud, received); }

private:
    FIELDS(ReceivedItemsModel, void)
};
