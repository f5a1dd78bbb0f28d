#pragma once

#include "game/events/common/RackMarkerView.h"
#include "game/level/screen/PlinketPanel.h"

// Something of an event that waits over a slot of the rack, and is found when the tiles have come that far. Some clears
// later the next one comes. Two events never wait over the same slot. What was found is the player's with the win.
//
//     class PartySticks : public RackMarker {
//         std::string Layout() const override { return "PinataGamePanel"; }
//         bool IsDue() const override { return PinataModel::Now().CanShowInGame(); }
//         void TakeHome(int found) override { PinataModel::Now().AddSticks(found); }
//     };
//     LEVEL_PART(210, PartySticks)
class RackMarker : public LevelPart {
public:
    using LevelPart::LevelPart;

    void OnInit() override;
    void OnStart() override;
    void OnEvent(const LevelEvent& event, TotalItemData source) override;
    void OnMoved(TotalItemData source) override;
    void OnCleared(const Clearing& clearing) override;
    void OnWin() override;
    void OnRelease() override;
    int Found() const { return found; }

protected:
    virtual std::string Layout() const = 0; // its root is a RackMarkerView
    virtual bool IsDue() const = 0;         // asked once, as the level begins
    virtual void TakeHome(int found) = 0;
    virtual bool IsFirst() const { return false; } // that the player ever sees: it is easy to reach, and explained
    virtual void RememberFirst() {}

private:
    void Come(int slot);
    void ExplainWhenQuiet();
    void Explain();
    void UnlockInputOnceHere(const std::string& guide);
    bool IsFree(int slot) const;
    int FreeSlot() const; // the next one beyond the usual ones when those are taken

    Ref<RackMarkerView> view; // none: not in this level
    int found = 0;
    int clears = 0;  // since the last one was found
    int tiles = 0;   // in the rack
    int leaving = 0; // in threes that this move completes: they go when the last one has landed
};
