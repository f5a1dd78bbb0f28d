#pragma once

#include "game/level/model/rules/board/ChooseBar.h"
#include "game/level/screen/PlinketPanel.h"

#include <map>
#include <set>
#include <vector>

// The rack as the player sees it. Tiles fly into their slots, those beside them hop out of the way, and three of a kind
// go once the last of them has landed. The rules are ahead of it by what is still under way.
class RackMotion : public LevelPart {
public:
    using LevelPart::LevelPart;

    static constexpr float RackScale = 0.875f; // of a tile in the rack
    static constexpr float UsualMove = 0.4f;   // seconds

    struct Flight {
        float seconds = UsualMove;
        bool shrinksAllTheWay = false; // else in the first half
    };

    void OnEvent(const LevelEvent& event, TotalItemData source) override;
    void OnRelease() override;

    const ChooseBar& Shown() const { return shown; }
    bool IsMoving() const { return !moves.empty(); }
    void Add(TileItem& tile, const Flight& flight);      // its view flies from where it is
    void Remove(TileItem& tile);                         // its view is somebody else's from now on
    void HoldBack(TileItem& tile, float seconds);        // what it does first is somebody else's show
    void RecordChooseTileMove() { LayOut(nullptr, {}); } // everything to its place

    // A three with a tile that is not known yet waits until it has shown its kind.
    void Hold(TileItem& tile) { held.insert(&tile); }
    void Settle(TileItem& tile);
    bool HoldsAny() const { return !held.empty(); }
    bool IsHeld(const TileItem& tile) const { return held.contains(const_cast<TileItem*>(&tile)); }

    // --- The slots
    int SlotCount() const;
    Vec3 GetChooseSlotWorldPos(int index) const;
    Vec3 GetChoosePos(int index) const; // also beyond both ends
    SceneObject& GetChoosePosTrans(int index) const;
    void ShakeChooseBarOnClear(); // the whole row, when it has become empty

private:
    void LayOut(const TileItem* arriving, const Flight& flight);
    enum class Kind { Arrival, Shift };
    struct Move {
        Sequence sequence;
        double start = 0; // of the first one, if others took its place. In the future while it is held back
    };
    struct Step {
        Kind kind;
        int slot = 0;
        Flight flight;
        float delay = 0;
        bool completesThree = false; // it is the third of its kind
        int hops = 0;                // that led here
    };

    void TilePosMove(TileItem& tile, Step step);
    void Fly(TileItem& tile, Sequence& sequence, const Step& step, float wait, float seconds);
    void Hop(TileItem& tile, Sequence& sequence, const Step& step, int next);
    void Slide(TileItem& tile, Sequence& sequence, const Step& step, float wait, float seconds);
    void HopEnded(TileItem& tile, Step step, int reached);
    void Landed(TileItem& tile, const Step& step);
    void PutInSlot(TileItem& tile, int slot);
    float StopMove(TileItem& tile); // answers for how long it had run
    float WaitOf(const TileItem& tile) const;

    void BuildChooseBarJumpStaggerDelayByTile(const TileItem* arriving);
    int CurrentSlot(const TileItem& tile) const;
    int NearestSlot(Vec3 place) const;

    void ThreeLanded(int tileId);
    void Clear(const Clearing& clearing);

    ChooseBar shown;
    std::map<TileItem*, Move> moves;
    std::set<TileItem*> held;
    std::map<const TileItem*, double> departures; // of those that are held back
    std::map<const TileItem*, float> delays;      // of the tiles that make room, in seconds
};
