#pragma once

#include "engine/ui/PointerListener.h"
#include "game/events/merge/screen/MergeBoard.h"

#include <functional>

// The finger on a merge board: it chooses, taps, lifts and drops. It is forgiving: what is dropped near its like, or
// was thrown towards it, finds it. Everything alike leans towards what is held.
class MergeHand : public PointerListener {
public:
    // Asked before a press is taken: a theme may have something over its squares, or be busy.
    std::function<bool(Square& square)> MayPress;
    std::function<void(Prop& prop, bool wasSelected)> Tapped;
    std::function<void()> Moved; // anything at all: the player knows what to do
    // While a guide runs: the only thing that may be done. Empty: everything.
    std::function<bool(const Prop& prop, const Square& target)> MayDrop;

    bool IsHolding() const { return isDragging; }
    void LetGo(); // back to where it was

    bool PointerDown(const PointerEvent& event) override;
    void PointerClick(const PointerEvent& event) override;
    bool WantsDrags(Vec2 direction) const override;
    float DragDistance() const override { return 0.016f; } // fifteen pixels: nothing scrolls here
    void DragBegin(const PointerEvent& event) override;
    void Drag(const PointerEvent& event) override;
    void DragEnd(const PointerEvent& event) override;

protected:
    void WhenCreated() override { board = Get<MergeBoard>(); }
    void EachFrame() override;
    void WhenDisabled() override { LetGo(); }

private:
    bool HasSlidOff(Vec3 place) const;
    Square* Target(bool isThrown) const;
    Prop* LikeNear(Vec3 place) const;
    void LeanLikes();
    void ShowPartner(Prop* prop);
    void Drop(Square* target);

    Ref<MergeBoard> board;
    Ref<Prop> held;
    bool wasSelected = false;
    bool isDragging = false;
    Vec3 finger;
    Vec2 lastMove;
    Ref<Prop> partner; // would merge with what is held
    Tween lighting;
    Ref<SceneObject> partnerLight;

    FIELDS(MergeHand, PointerListener)
};
