#pragma once

#include "game/events/merge/book/BookButton.h"
#include "game/events/merge/gate/board/GardenChessboard.h"
#include "game/events/merge/gate/screen/GateKey.h"
#include "game/events/merge/gate/screen/ProgressBoard_SecretRealmGate.h"
#include "game/events/merge/gate/screen/SwitchBoardMenu_SecretRealmGate.h"
#include "game/events/merge/screen/MergeMainMenuBase.h"

// The screen of the gardens behind the hedge. Each new plant grows on the shelf above; the last one of a garden sends
// the key, and behind the gate the next garden comes in, with its own scenery.
class MergeMainMenu_SecretRealmGate : public MergeMainMenuBase {
public:
    static std::string SceneryOf(int stage); // its picture

    void OnInit(const Value& userData) override;
    void OnRelease() override;

    std::unique_ptr<Chessboard> MakeBoard(const MergeActivityBase& activity) override;
    void OnPropTapped(Prop& prop, bool wasSelected) override;
    bool ShowPropHint() override;
    void OnGuideBegun(int guideId) override;
    void OnGuideOver(int guideId) override;
    bool IsBusy() const override { return MergeMainMenuBase::IsBusy() || scene.IsRunning(); }
    void GoThroughGate();

    void OnPropFound(Prop& prop) override;
    void OnPropStored(int propId, const Square& from) override; // it is seen on its way into the basket
    void OnStageUpgrade(Prop& prop) override;

private:
    static constexpr int GuideToShelf = 30; // explains where all this leads

    void OnGateTapped(const Prop& gate);
    GateView* Gate() const;
    Routine ShowGrowth(float delay);
    Routine SwitchGarden();

    Ref<SceneObject> gardenRoot; // what the board of a garden comes into
    Ref<Image> m_MainBg;
    Ref<ProgressBoard_SecretRealmGate> m_ProgressBoard;
    Ref<BookButton> m_CollectionBookBtn;
    Ref<SceneObject> m_KeyHintGateBox;
    Ref<GateKey> gateKey;
    Ref<SwitchBoardMenu_SecretRealmGate> m_SwitchBoardMenu;
    RunningRoutine scene; // something grows, or the garden changes

    FIELDS(MergeMainMenu_SecretRealmGate, MergeMainMenuBase, gardenRoot, m_MainBg, m_ProgressBoard, m_CollectionBookBtn,
           m_KeyHintGateBox, gateKey, m_SwitchBoardMenu)
};
