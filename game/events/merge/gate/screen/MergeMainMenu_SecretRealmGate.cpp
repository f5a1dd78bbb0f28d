/*
 * Runs the screen of the gardens: it picks board and scenery by garden number, answers taps on the
 * gate, and turns each new plant into growth on the shelf. The longer shows run as one routine
 * kept in scene, which also makes the screen busy. A shelf that has just filled leads either to
 * the key's flight or to the closing popup. GoThroughGate changes the rules first; SwitchGarden
 * then shows what has already happened.
 */
#include "game/events/merge/gate/screen/MergeMainMenu_SecretRealmGate.h"

#include "engine/scene/BroughtLayouts.h"
#include "game/events/merge/screen/LoadBoard.h"
#include "game/framework/Analytics.h"
#include "game/ui/GameUIComponent.h"

#include <algorithm>

FORM(MergeMainMenu_SecretRealmGate)

namespace {

// The garden in which the player is, and the one behind its gate.
const Registration gardens = BringsLayouts<MergeMainMenu_SecretRealmGate>("MergeMainMenu_SecretRealmGate", [] {
    const int here = GardenChessboard::BoardStage();
    std::vector<std::string> layouts;
    // In garden 2 this names the layouts ending in _2 and _3; in the last garden it names just its
    // own.
    for (int stage = here; stage <= std::min(here + 1, GardenChessboard::MaxBoardStage); ++stage)
        layouts.push_back("MergeBoard_SecretRealmGate_" + std::to_string(stage));
    return layouts;
});
const Registration scenery = BringsPictures<MergeMainMenu_SecretRealmGate>("MergeMainMenu_SecretRealmGate", [] {
    return std::vector{MergeMainMenu_SecretRealmGate::SceneryOf(GardenChessboard::BoardStage())};
});

} // namespace

std::string MergeMainMenu_SecretRealmGate::SceneryOf(int stage)
{
    return "SecretRealmGateBg_" + std::to_string(stage);
}

// --- Its life

void MergeMainMenu_SecretRealmGate::OnInit(const Value& userData)
{
    MergeMainMenuBase::OnInit(userData);
    m_ProgressBoard->Initialize();
    m_CollectionBookBtn->Begin(*this);
    m_KeyHintGateBox->SetActive(false);
    gateKey->SetActive(false);
    m_SwitchBoardMenu->Reset();
}

// Whatever was still to be shown has happened all the same.
void MergeMainMenu_SecretRealmGate::OnRelease()
{
    // The routine stops first; otherwise it could go on working with the things that Reset
    // destroys.
    scene.Stop();
    m_SwitchBoardMenu->Reset();
    MergeMainMenuBase::OnRelease();
}

std::unique_ptr<Chessboard> MergeMainMenu_SecretRealmGate::MakeBoard(const MergeActivityBase& activity)
{
    auto board = std::make_unique<GardenChessboard>(activity);
    board->Load();
    board->EnsureGate();
    const int stage = GardenChessboard::BoardStage();
    // Scenery and board layout take the same number, so that the two belong together.
    m_MainBg->SetSprite(SceneryOf(stage));
    m_MergeBoard = &LoadBoard(activity.NameOf("MergeBoard") + "_" + std::to_string(stage), *gardenRoot);
    return board;
}

// --- What the player does

bool MergeMainMenu_SecretRealmGate::ShowPropHint()
{
    // An open gate comes before any pair that could still be merged, so the finger points the way
    // onward.
    if (GateView* gate = Gate(); gate && GardenChessboard::IsGateOpen()) {
        ShowFingerAnim(gate->WorldPosition());
        return true;
    }
    return Hints().ShowNextPair() || Hints().ShowTap();
}

void MergeMainMenu_SecretRealmGate::OnPropTapped(Prop& prop, bool wasSelected)
{
    if (prop.PropId() == GardenChessboard::GatePropId)
        OnGateTapped(prop);
    else
        MergeMainMenuBase::OnPropTapped(prop, wasSelected);
}

// A closed one says what it waits for. It is seen to open when the shelf is full.
void MergeMainMenu_SecretRealmGate::OnGateTapped(const Prop& gate)
{
    constexpr float Time = 0.8f, PopTime = 0.2f, Full = 0.62f;
    // Both are asked because the gate opens in the rules before the shelf has finished growing.
    // Until the last plant has been shown there, a tap still gets the hint about the key.
    if (GardenChessboard::IsGateOpen() && m_ProgressBoard->IsFull())
        return GameManager::UI().ShowUIForm(Activity().NameOf("MergeNewStageMenu"));
    // A second tap starts the box afresh; without this, the older tweens would go on pulling at
    // its scale and could hide it early.
    m_KeyHintGateBox->KillTweens();
    m_KeyHintGateBox->SetWorldPosition(Board().WorldPlaceOf(*gate.GetSquare()));
    m_KeyHintGateBox->SetActive(true);
    m_KeyHintGateBox->SetScale(0);
    m_KeyHintGateBox->ScaleTo(Full, PopTime).Ease(Ease::OutBack);
    // The box pops up within 0.2 seconds, stands until 0.8 and is gone at 1.0.
    m_KeyHintGateBox->ScaleTo(0, PopTime).Delay(Time).OnComplete([this] { m_KeyHintGateBox->SetActive(false); });
    ShowWeakHint("EggMerge.NeedKeyInfo");
}

GateView* MergeMainMenu_SecretRealmGate::Gate() const
{
    const Prop* gate = Rules().GetProp(GardenChessboard::GatePropId, false);
    // Null when there is no gate on the board or its view is no GateView; callers must check.
    return gate ? dynamic_cast<GateView*>(gate->View.Get()) : nullptr;
}

// --- What grows

void MergeMainMenu_SecretRealmGate::OnGuideBegun(int guideId)
{
    if (guideId == GuideToShelf)
        m_ProgressBoard->Scroll(true);
}

void MergeMainMenu_SecretRealmGate::OnGuideOver(int guideId)
{
    if (guideId == GuideToShelf)
        m_ProgressBoard->Scroll(false);
}

void MergeMainMenu_SecretRealmGate::OnPropFound(Prop& prop)
{
    constexpr int Bird = 2;
    // The id divided by 10000 gives the line: 20003 gives 2. Rank 2 is reported as stage 1.
    if (prop.PropId() / 10000 == Bird && prop.Rank() > 1) // the first egg was counted when the event began
        Analytics::Record("SecretRealm_Merge_Branch_Line_Stage_Unlock", {{"stage", prop.Rank() - 1}});
    m_CollectionBookBtn->Receive(prop);
}

void MergeMainMenu_SecretRealmGate::OnPropStored(int propId, const Square& from)
{
    ShowShiningFlyEffect(
        Board().WorldPlaceOf(from), GetStoragePropGeneratePos(), [this] { RefreshSupply(); },
        Activity().PictureOf(propId));
}

void MergeMainMenu_SecretRealmGate::OnStageUpgrade(Prop& prop)
{
    constexpr float UntilMerged = 0.45f;
    Analytics::Record("Merge_Task_Unlock", {{"stage", prop.Rank() - 1}});
    // Growth that is already running takes this plant along, since the shelf asks after each plant
    // how far it may go.
    if (!scene.IsRunning())
        scene = Start(ShowGrowth(UntilMerged));
}

Routine MergeMainMenu_SecretRealmGate::ShowGrowth(float delay)
{
    constexpr float UntilWish = 1;
    // Remembered before anything grows, so that the key or the popup comes just once, in the run
    // that fills the shelf.
    const bool wasFull = m_ProgressBoard->IsFull();
    co_await Seconds(delay);
    co_await m_ProgressBoard->ShowGrowth();
    if (wasFull || !m_ProgressBoard->IsFull())
        co_return;
    if (GardenChessboard::IsGateOpen()) {
        gateKey->Prepare();
        co_await gateKey->Fly(m_ProgressBoard->TakeKey(), Ref<GateView>(Gate()));
        RefreshSupply();
    } else {
        co_await Seconds(UntilWish);
        GameManager::UI().ShowUIForm(Activity().NameOf("MergeCompleteMenu"));
    }
}

// --- Into the next garden

void MergeMainMenu_SecretRealmGate::GoThroughGate()
{
    // The order matters: the rules are changed last, when the screen is free to show it. The cast
    // relies on MakeBoard, which makes a GardenChessboard.
    if (HasRules() && !scene.IsRunning() && static_cast<GardenChessboard&>(Rules()).GoThroughGate())
        scene = Start(SwitchGarden());
}

Routine MergeMainMenu_SecretRealmGate::SwitchGarden()
{
    Board().SelectProp(nullptr);
    // The gate is handed over separately, so the loop below leaves it out of the things that
    // whirl. Silenced props burst here and do not come along.
    const Ref<SceneObject> gate(Gate() ? &Gate()->ThisObject() : nullptr);
    std::vector<Ref<SceneObject>> things;
    for (Prop* prop : Rules().GetProps())
        if (prop->IsSilenced())
            Rules().ReleaseProp(*prop, PropExit::Burst);
        else if (prop->View && gate != &prop->View->ThisObject())
            things.emplace_back(&prop->View->ThisObject());
    co_await m_SwitchBoardMenu->ShowSwitchBoardAnim(std::move(things), gate);
    // The board is exchanged while the screen is white. If that fails, the screen closes.
    if (!Guarded("MergeMainMenu_SecretRealmGate", [this] { SwitchBoard(); }))
        co_return OnClose();
    m_CollectionBookBtn->Refresh();
    m_SwitchBoardMenu->ShowSwitchBoardWhiteFadeOutAnim();
    co_await m_ProgressBoard->ShowUnlockNewStageAnim();
    // The goal is further away now, so plants made beyond the old one can grow at last.
    co_await ShowGrowth(0);
}
