#pragma once

#include "engine/core/DateTime.h"
#include "engine/core/Ref.h"
#include "engine/core/Registry.h"
#include "game/data/items/ItemData.h"
#include "game/events/merge/board/AttachmentKind.h"
#include "game/events/merge/board/PropSavedData.h"
#include "game/events/merge/board/Square.h"

#include <memory>

class Chessboard;
class MergeActivityBase;
class MergeTables;
class PropView;
class PropWorth;

// A thing on a merge board: what it is, where it lies, and what lies on it. It knows no screen. What happens when it is
// made, tapped or left over is a matter of its kind; the table "PropKinds" says which props are of which.
//
//     class CoinProp : public Prop {
//         void OnClick() override { Board().Pay(*this, {{TotalItemData::Coin, Worth()}}); }
//     };
//     PROP_KIND(CoinProp)
class Prop : public Object {
public:
    static std::unique_ptr<Prop> Make(const MergeActivityBase& activity, int propId);
    static inline Registry<Maker<Prop>> Kinds;

    // --- Facts
    int PropId() const { return propId; }
    int AttachmentId() const { return attachmentId; } // 0: nothing lies on it
    const AttachmentKind* Attachment() const { return attachment; }
    Square* GetSquare() const { return square; }
    int Rank() const; // in its line, from 1
    bool IsMaxRank() const;
    int Worth() const; // what the table of kinds says that it pays or holds, or 0
    bool IsPetrified() const { return Is(PropBlock::Petrified); }
    bool IsImmovable() const { return Is(PropBlock::Immovable); }
    bool IsSilenced() const { return Is(PropBlock::Silenced); }
    bool IsAvailable() const { return !IsPetrified() && !IsImmovable() && !IsSilenced(); }
    bool IsGreatPrize() const; // the one that the event is about

    bool IsHeld = false;                  // by the player, or on its way: its time waits
    bool IsTimePaused = false;            // while an advertisement runs
    DateTime BreakTime;                   // when what lies on it breaks by itself
    PropBlock OwnBlock = PropBlock::None; // what it cannot do whatever lies on it, such as a gate
    Ref<PropView> View;                   // while it is on a screen

    // --- What a kind does. All of it happens at once and is saved; the screen plays it afterwards.
    virtual void OnCreated() {}                                   // it has its square, and no saved data yet
    virtual void OnGeneratedByMerge() {}                          // it is the better thing that two have become
    virtual void OnOutOfBox() {}                                  // the player has opened a box, and there it is
    virtual void OnUncovered() {}                                 // what hid it has broken
    virtual void OnSelected() {}                                  // a first tap
    virtual void OnClick() {}                                     // a tap when it was selected before
    virtual bool TakesIn(const Prop& other) { return false; }     // uses it up, as a chest does with its key
    virtual bool KeepsWeb() const { return true; }                // when it comes out of a box
    virtual bool IsChest() const { return false; }                // a first tap shows the contents, a second takes them
    virtual std::vector<ItemData> Contents() const { return {}; } // of a chest
    virtual bool WaitsForTap() const { return IsGreatPrize(); }   // who has no idea what to do is shown this
    virtual std::vector<int> WhenStored() const { return {propId}; } // stored props come back as new ones
    virtual void Save(PropSavedData& data) const {}
    virtual void Load(const PropSavedData& data) {}
    virtual void AddWorth(PropWorth& worth) const {} // what it turns into when the event is over

protected:
    Chessboard& Board() const { return *board; } // there is none when only its worth is asked
    const MergeActivityBase& Activity() const { return *activity; }
    const MergeTables& Tables() const;

    // --- What merges bring in many themes
    bool RaiseStage(int stage);                                     // of the main line; true: for the first time
    void BringBubble();                                             // by chance, with what the table says
    void BringExtras(int row, bool isFirst, int onlyFirst = 40101); // one of them comes only the first time

private:
    friend class Chessboard;
    bool Is(PropBlock block) const { return OwnBlock == block || (attachment && attachment->Blocks == block); }

    int propId = 0;
    int attachmentId = 0;
    const AttachmentKind* attachment = nullptr;
    Square* square = nullptr;
    Chessboard* board = nullptr;
    const MergeActivityBase* activity = nullptr;
};

#define PROP_KIND(Class) REGISTER_CLASS(Prop::Kinds, 0, Class)
