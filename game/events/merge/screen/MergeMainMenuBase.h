#pragma once

#include "engine/motion/Puppet.h"
#include "game/events/merge/guides/MergeGuideMenu.h"
#include "game/events/merge/period/MergeActivityBase.h"
#include "game/events/merge/screen/BubbleOperationBox.h"
#include "game/events/merge/screen/MergeBoard.h"
#include "game/events/merge/screen/MergeHand.h"
#include "game/events/merge/screen/MergeHints.h"
#include "game/events/merge/screen/MergeSupply.h"
#include "game/ui/CenterForm.h"
#include "game/ui/widgets/ClockBar.h"
#include "game/ui/widgets/ItemPromptBox.h"

// The screen of a merge event: a board, the supply below it, the time that is left, and what is shown about single
// props. Themes derive from it, or from MergeMainMenu, and override what is different with them. It also hears all that
// happens on the board (see ChessboardWitness); whoever overrides something of that hands it on.
class MergeMainMenuBase : public CenterForm, public ChessboardWitness {
public:
    MergeMainMenuBase();
    static MergeMainMenuBase* Current(); // the one on the screen; null: none

    // Who closed a board that had opened by itself, without having done anything there, is left alone for a while.
    static bool IsUnwanted();
    static void CountReturn(); // to the map

    void OnInit(const Value& userData) override;
    void OnShow() override;
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;
    void OnReset() override;
    void OnHide() override;
    void OnRelease() override;
    void OnReveal() override;
    void OnClose() override; // once the time is up, the end of the event follows
    bool PlayEntry(Action onFinished) override;

    bool HasRules() const { return !!rules; } // not without an event
    Chessboard& Rules() const { return *rules; }
    MergeBoard& Board() const { return *m_MergeBoard; }
    const MergeActivityBase& Activity() const { return rules->Activity(); }

    // --- What a theme may do otherwise
    virtual std::unique_ptr<Chessboard> MakeBoard(const MergeActivityBase& activity); // with all that lies on it
    virtual bool TryHandleCloudClick(Square& square) { return false; } // something over a square takes the press
    virtual void OnPropTapped(Prop& prop, bool wasSelected);
    virtual void RefreshSupply();                   // boxes or stored props have become more or fewer
    virtual Vec3 GetSupplyPos() const;              // where props come from
    virtual Vec3 GetStoragePropGeneratePos() const; // where stored ones go, and come from again
    virtual void OpenHowToPlay();
    virtual bool ShowPropHint() { return false; } // true: it knows best what a player without an idea could do
    virtual bool IsBusy() const;                  // something is shown or held: guides wait
    virtual void OnGuideBegun(int guideId) {}
    virtual void OnGuideOver(int guideId) {} // it has been seen, or left

    // --- For props, guides and popups
    void SwitchBoard();  // another one, as MakeBoard says by now
    void WithdrawProp(); // what was stored last comes back onto the board
    void ShowWeakHint(const std::string& term);
    void ShowFingerAnim(Vec3 place);
    void ShowShiningFlyEffect(Vec3 from, Vec3 to, Action then = nullptr, const std::string& picture = {});
    MergeHand& Hand() const { return *hand; }
    MergeHints& Hints() { return hints; }

    // --- What happens on the board
    void OnPropLeaves(Prop& prop, PropExit exit) override;
    void OnPropStored(int propId, const Square& from) override;
    void OnPropLeftBehind(Prop& prop, int rowsBefore, bool isStored) override;
    void OnLuckyFind(Prop& prop) override;
    void OnBoardScrolled(int layers) override;
    void OnPaid(const Square& from, const std::vector<ItemData>& items) override;
    void OnBoardIsFull() override { ShowWeakHint("Merge.Board is full!"); }
    void OnGreatPrize(Prop& prop, const std::vector<ItemData>& items) override;

protected:
    static void ShowItems(ItemPromptBox& box, PromptBoxShowDirection side, const std::vector<ItemData>& items,
                          Vec3 place);

    OptionalRef<MergeBoard> m_MergeBoard; // where boards change, MakeBoard brings the one that it is shown on
    Ref<SceneObject> m_SelectedBox;
    OptionalRef<MergeSupply> m_Supply; // some boards have a way of their own
    Ref<DelayButton> m_CloseButton;
    Ref<DelayButton> m_TipButton;
    Ref<ClockBar> m_Timer;
    Ref<SceneObject> m_EffectRoot;
    Ref<Puppet> m_Finger;
    Ref<ItemPromptBox> m_ChestPromptBox;
    Ref<BubbleOperationBox> m_BubbleOperationBox;
    OptionalRef<MergeGuideMenu> m_GuideMenu;

private:
    void Begin();
    void End();
    void ShowContents(Prop& chest);
    void Click(Prop& prop);

    std::unique_ptr<Chessboard> rules;
    Registration listening;
    Ref<MergeHand> hand;
    MergeHints hints;
    Ref<Prop> selectedChestProp; // whose contents are to be seen
    int boxesAtFirst = 0;
    bool swells = true; // when it comes, unless its start menu has announced it
    bool isAnnounced = false;

    FIELDS(MergeMainMenuBase, CenterForm, m_MergeBoard, m_SelectedBox, m_Supply, m_CloseButton, m_TipButton, m_Timer,
           m_EffectRoot, m_Finger, m_ChestPromptBox, m_BubbleOperationBox, m_GuideMenu, swells)
};
