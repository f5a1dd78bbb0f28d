#pragma once

#include "engine/render/Image.h"
#include "game/events/merge/board/ChessboardWitness.h"
#include "game/events/merge/board/Prop.h"
#include "game/events/merge/screen/PropAttachment.h"

// A prop as it is seen and felt: it bounces onto the board, lifts when it is taken, leans towards its like, and gives
// way when it lands. What it is and does is decided by its Prop. A kind that shows more than a picture derives its own,
// and its layout names it.
class PropView : public Component {
public:
    virtual void OnInit(Prop& newProp);
    Prop* GetProp() const { return prop.Get(); } // null: it has gone, and this is only seen a moment longer
    void Forget() { prop = nullptr; }

    // --- Its ways. Places are those of the squares.
    void Place(Vec2 square);
    void Enter(PropMovementState how, Vec2 from, Vec2 square);
    void GlideTo(Vec2 square);
    bool IsOnItsWay() const { return way.IsAlive(); }
    void Lift();
    void Follow(Vec2 finger, float seconds); // while it is held
    virtual void Leave(PropExit exit);
    virtual void OnGeneratedByMerge(); // out of the light of two others

    // --- How it answers
    virtual void OnSelected();
    virtual void OnChanged() { ShowPunchAnim(); } // it has something else to show
    void Lean(Vec2 towards);                      // a little, in the units of the board; nothing: upright again
    void ShowMergeHintAnim(Vec2 direction);       // nudges twice that way
    void ShowPunchAnim();

    // --- What lies on it
    void Cover(PropAttachment* newAttachment);
    void Uncover(); // the attachment breaks
    PropAttachment* Attachment() const { return attachment.Get(); }

protected:
    void ShowBlocks(); // grey when it cannot be moved, nothing when it cannot be seen
    void Arrive();
    void Sparkle();                   // unless something holds it
    void LeaveWindow(bool isOutside); // on its way it is seen beyond the edges of a board that is a window

    Ref<SceneObject> m_Body;
    OptionalRef<Image> m_Sprite;

private:
    void Squeeze(Placed& part, float full);

    Ref<Prop> prop;
    Ref<PropAttachment> attachment;
    Tween way; // to its square

    FIELDS(PropView, Component, m_Body, m_Sprite)
};
