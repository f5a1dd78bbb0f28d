#pragma once

#include "engine/core/Random.h"
#include "engine/core/Registry.h"
#include "game/data/items/ItemData.h"
#include "game/events/merge/data/MergeRows.h"
#include "game/events/merge/data/MergeTables.h"

#include <functional>
#include <memory>
#include <string>
#include <vector>

class MergeMainMenuBase;
struct SavedProp;

// The popups with which an event of a theme ends, by their names without the theme. An empty one is left out.
struct MergeEndForms {
    std::string LastLook;                                // before all others, and not to who comes from the board
    std::string BoxesLeft = "MergeLastChanceMenu";       // offers to use them
    std::string NoneLeft;                                // before the settlement
    std::string GivenUp;                                 // likewise, when the last ones are left behind
    std::vector<std::string> Settled = {"MergeEndMenu"}; // one after the other, with what the player got
    std::string NothingWon;                              // in place of those
};

// An event in one of its themes, from its start to its end: everything in which themes differ and that is no matter of
// tables or layouts. A theme that wants something otherwise derives its own class, and "MergeThemes" names it.
//
//     class MergeActivity_Easter : public MergeActivityBase { … };
//     MERGE_ACTIVITY(MergeActivity_Easter)
class MergeActivityBase : public std::enable_shared_from_this<MergeActivityBase> {
public:
    virtual ~MergeActivityBase() = default;
    static std::shared_ptr<MergeActivityBase> Make(const DRMergeSchedule& schedule); // null: the game has no such theme
    static inline Registry<Maker<MergeActivityBase>> All;

    // --- Facts
    const DRMergeSchedule& Schedule() const { return schedule; }
    MergeTheme Theme() const { return schedule.Theme; }
    const MergeTables& Tables() const { return MergeTables::Of(Theme()); }
    std::string NameOf(const std::string& form) const { return NameIn(Theme(), form); } // "MergeMainMenu_Lily"
    std::string PictureOf(int propId) const;                                            // "MergePropAtlas_Lily[Tulip]"
    std::string GreatPicture() const; // of the great prize, in all its glory
    std::string BgMusicName() const;
    float MusicVolume() const;

    // --- Its board
    virtual int BoardRow() const; // as the table of the board has them
    virtual int BoardCol() const;
    virtual int MaxPropId() const;                                         // the great prize
    virtual int GetGeneratePropId(Random& random) const;                   // what comes out of a box
    virtual bool CheckIsNeedUnlockProp(int propId) const { return false; } // its first one is news
    virtual std::string GetMergeEffectName(int attachmentId) const; // by what has held the one of two; empty: none
    virtual bool IsInReach(const SavedProp& prop) const;            // counts when the event is over
    virtual std::vector<ItemData> GreatPrize() const;               // as it would be now
    std::vector<ItemData> TakeGreatPrize() const;                   // the next one may be another
    virtual std::vector<ItemData> LeftBehind() const { return {}; } // beside the board, when the event is over

    // --- Won levels
    virtual bool CheckLevelWinCanGetTarget() const { return !CheckActivityIsComplete(); }
    virtual int GetLevelWinCanGetTargetNum(bool isFirstTry, int difficulty) const; // boxes; of 0 to 2

    // --- Its course
    virtual void OnStart() {} // the record is fresh, and the player has the boxes
    virtual void OnFirstEnterActivity(MergeMainMenuBase& mainMenu) {} // the board is seen for the first time
    virtual bool CheckActivityIsComplete() const { return false; }    // before its time is up
    virtual bool MayWinnerStay() const { return false; }              // on the board, until then
    virtual MergeEndForms EndForms() const { return {}; }

private:
    DRMergeSchedule schedule;
};

#define MERGE_ACTIVITY(Class) REGISTER_CLASS(MergeActivityBase::All, 0, Class)
