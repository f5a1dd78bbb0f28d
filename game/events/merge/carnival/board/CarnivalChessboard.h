#pragma once

#include "game/events/merge/board/Chessboard.h"
#include "game/events/merge/carnival/board/CarnivalOrderData.h"
#include "game/events/merge/carnival/board/CarnivalStage.h"

#include <optional>
#include <set>

// Whether somebody wants a thing, and whether all that they want is there.
enum class OrderRequirementState { None, Half, Complete };

// What a guest has got. All of it counts by then; the screen shows how it went.
struct CarnivalDelivery {
    struct Item {
        int PropId = 0;
        const Square* From = nullptr; // null: out of the bag
    };
    std::vector<Item> Items;
    const DRMergeStageReward* Finished = nullptr; // the day that it has ended, with what that brought
    std::vector<const Square*> Kept;              // where things lay that came into the bag overnight
};

// A day of the fair on its board. The stalls sell things, merging makes them better, and three guests each want
// something. What they get fills the day; a full day pays, and from then on this board is only a picture: the next one
// begins with the next day. Good service brings a chest now and then.
class CarnivalChessboard : public Chessboard, private ChessboardWitness {
public:
    explicit CarnivalChessboard(const MergeActivityBase& activity, Random random = Random::FromEntropy());
    void Begin(); // as it was left, with its orders
    const CarnivalStage& Stage() const { return stage; }
    bool IsOver() const override { return isDayOver || Chessboard::IsOver(); }

    // --- Stalls
    Prop* Buy(int line, std::optional<Vec3> place = std::nullopt); // for a ticket; null: there is none, or no room
    int DrawProp() override { return next; }

    // --- Orders
    const std::vector<CarnivalOrderData>& Orders() const { return orders; }
    std::optional<CarnivalDelivery> SubmitOrder(size_t index); // nothing unless all of it is there
    std::optional<CarnivalDelivery> EndFullDay();              // nothing as long as there is something to do
    OrderRequirementState GetPropRequirementState(int propId) const;
    static bool IsDeliverable(const Prop& prop);

    // --- The chest
    static constexpr int TimesForChest = 20;
    static int CumulativeTimes(); // merged since the last one
    Prop* ClaimProgressChest(std::optional<Vec3> place = std::nullopt);

protected:
    std::vector<DRPropDistributedMap> FirstLayout() const override { return stage.Layout(); }

private:
    void OnPropsMerged(Prop& moved, Prop& onto, Prop& made) override;
    void OnBoardChanged() override { SyncOrders(); }

    bool IsLearning() const; // the player has not merged anything yet
    Square* GuideSquare(int line);
    int RollWare(int line);
    void LoadOrders();
    void SyncOrders();
    CarnivalOrderData NewOrder(const std::vector<int>& delivered = {});
    CarnivalDelivery::Item TakeOut(int propId);
    bool IsDayFull() const { return CarnivalStageProgress.Get() >= stage.Task().TargetNum; }
    void EndDay(CarnivalDelivery& delivery);
    void KeepForTomorrow(CarnivalDelivery& delivery);

    CarnivalStage stage;
    Registration listening;
    std::vector<CarnivalOrderData> orders;
    int next = 0; // what the stall hands over
    bool isDayOver = false;
};
