#pragma once

#include "game/events/merge/book/BookButton.h"
#include "game/events/merge/makeup/MakeupBoard.h"
#include "game/events/merge/makeup/NewMakeupProgressBoard.h"
#include "game/events/merge/scrolling/screen/MergeMainMenu_Scroll.h"

// The masked ball: Posy looks over the board, and its mirror leads to where she gets ready. Then the board makes room
// for her. New finds go into her book.
class MergeMainMenu_Makeup : public MergeMainMenu_Scroll, public IItemFlyReceiver {
public:
    void OnInit(const Value& userData) override;
    void OnRelease() override;
    void OnClose() override;
    bool ShowPropHint() override;
    bool IsBusy() const override { return MergeMainMenu_Scroll::IsBusy() || isAtMirror; }

    void OnPropFound(Prop& prop) override { bookButton->Receive(prop); }
    void OnStageUpgrade(Prop& prop) override;

    void ShowStageLockedBubble(); // what somebody wants to look at has not been reached yet

    // At the mirror prizes fly to the way back, for the box is out of sight.
    SceneObject* GetReceiverGameObject() const override { return &makeupBoard->ThisObject(); }
    Vec3 GetItemTargetPos(const TotalItemData&) const override { return backButton->WorldPosition(); }
    void OnFlyEnd(const TotalItemData&) override { RefreshSupply(); }

private:
    void Dress(); // Posy, as far as she is
    void GoToMirror();
    void GoBack();
    void Arrange(bool isSeen); // the parts of the screen, as they stand at the mirror or at the board
    void RefreshMakeupButton();

    Ref<SceneObject> topArea;
    Ref<SceneObject> downArea;
    Ref<SceneObject> girl;
    Ref<RigformSkinController> girlController;
    Ref<NewMakeupProgressBoard> progress;
    Ref<TextPromptBox> stageLockedBubble;
    Ref<DelayButton> makeupButton;
    Ref<SceneObject> fairyWand; // there is something new to put on
    Ref<MakeupBoard> makeupBoard;
    Ref<SceneObject> backButton;
    Ref<BookButton> bookButton;
    Registration receiver;
    bool isAtMirror = false;

    FIELDS(MergeMainMenu_Makeup, MergeMainMenu_Scroll, topArea, downArea, girl, girlController, progress,
           stageLockedBubble, makeupButton, fairyWand, makeupBoard, backButton, bookButton)
};
