#pragma once

#include "game/events/merge/board/Chessboard.h"
#include "game/events/merge/screen/PropView.h"

#include <vector>

// A board as it is seen: its squares, and what lies on them. It plays what the rules have decided.
class MergeBoard : public Component, public ChessboardWitness {
public:
    void Begin(Chessboard& newRules, const Placed& effects, SceneObject& newSelectedBox);
    void End();
    bool IsThere() const { return rules; }
    Chessboard& Rules() const { return *rules; }
    SceneObject& Effects() const { return *effectRoot; } // over all props

    // --- Places
    Vec2 PlaceOf(const Square& square) const; // as props have it
    Vec3 WorldPlaceOf(const Square& square) const;
    Rect WorldBoundsOf(const Square& square) const;
    Vec2 ToBoard(Vec3 world) const;
    Square* GetSquareAt(Vec3 world) const; // null: beside the board
    Square* GetClosestSquare(Vec3 world) const;
    float ScaleIn(const Placed& parent) const; // there, what is as large as things are on this board has this one

    void ShowEffect(const std::string& name, Vec3 place) const;

    // --- The chosen prop
    Prop* SelectedProp() const { return selected.Get(); }
    void SelectProp(Prop* prop); // null: none
    void ShowSelectedBox(bool isShown);

    // --- What the rules tell
    void OnPropCame(Prop& prop, const PropEntry& entry) override;
    void OnPropMoved(Prop& prop) override;
    void OnPropsMerged(Prop& moved, Prop& onto, Prop& made) override;
    void OnPropLeaves(Prop& prop, PropExit exit) override;
    void OnPropChanged(Prop& prop) override;
    void OnAttachmentChanged(Prop& prop, const AttachmentKind* before) override;

protected:
    void WhenDestroyed() override { End(); }
    std::vector<PropView*> ShowUnseen(); // those that came without a word, each on its square

    Ref<SceneObject> m_PropsRoot;

private:
    PropView* ShowProp(Prop& prop);
    void ShowAttachment(Prop& prop);
    void ShowBreak(const Prop& prop, const AttachmentKind& kind);
    SceneObject& SquareObject(const Square& square) const;

    std::vector<Ref<SceneObject>> m_Squares; // row by row
    Chessboard* rules = nullptr;
    Registration listening;
    Ref<SceneObject> effectRoot;
    Ref<SceneObject> selectedBox;
    Ref<Prop> selected;

    FIELDS(MergeBoard, Component, m_PropsRoot, m_Squares)
};
