/*
 * Runs the quiet moments of a scrolling board. Each change of the board winds up a short
 * countdown; when it runs out, a key is used on the next cloud, or else the board is asked to
 * scroll. The rules use up the key first, and the cloud is lifted when the key has flown to the
 * lock. A tap on the next cloud takes the same path without waiting for the countdown.
 */
#include "game/events/merge/scrolling/screen/MergeMainMenu_Scroll.h"

#include "game/events/merge/scrolling/board/kinds/MakeupChestProp.h"
#include "game/framework/resources/ResourceComponent.h"
#include "game/framework/sound/SoundExtension.h"

void MergeMainMenu_Scroll::OnInit(const Value& userData)
{
    MergeMainMenuBase::OnInit(userData);
    untilNextStep = Calm;
    Window().ShowClouds();
}

std::unique_ptr<Chessboard> MergeMainMenu_Scroll::MakeBoard(const MergeActivityBase& activity)
{
    auto board = std::make_unique<ScrollingChessboard>(activity);
    board->Load();
    board->LiftCloud(); // its key may have been on the way when the player left
    return board;
}

void MergeMainMenu_Scroll::OnUpdate(float elapseSeconds, float realElapseSeconds)
{
    MergeMainMenuBase::OnUpdate(elapseSeconds, realElapseSeconds);
    // The countdown comes last in the condition, so it stands still while the screen is busy or
    // hints are paused. With frames of 0.2 s, 0.45 goes to 0.25, 0.05 and -0.15, and the third
    // frame takes the step. After that it stays below 0, and nothing more is tried until
    // OnBoardChanged.
    if (untilNextStep <= 0 || IsBusy() || Hints().IsPaused || (untilNextStep -= elapseSeconds) > 0)
        return;
    if (!TryOpenCloud())
        Layers().TryScroll();
}

// --- Clouds

// The key flies to the lock. If there is none to be seen, the cloud opens all the same.
bool MergeMainMenu_Scroll::TryOpenCloud()
{
    constexpr float Large = 1.35f, GrowTime = 0.1f, Rest = 0.3f, FlyTime = 0.3f;
    const ScrollingChessboard::KeyUse use = Layers().UseKey();
    if (!use.IsDone)
        return false;
    RefreshSupply();
    // The flight takes 0.1 + 0.3 + 0.3 = 0.7 s, and the board may be gone by then. In that case
    // the cloud is lifted by MakeBoard when the board is loaded again.
    const auto arrive = [this] {
        if (!Board().IsThere())
            return;
        SoundExtension::PlayAudio("SFX_SpringSecret_Open_Node");
        Window().LiftCloud();
    };
    SceneObject* key = GameManager::Resource().InstantiateSync(
        Activity().NameOf(Activity().Tables().AssetOf(Layers().KeyPropId())), &Board());
    if (!key) {
        arrive();
        // Still true: the key has been used, even though none was seen flying.
        return true;
    }
    // A key without a square comes from the storage.
    key->SetWorldPosition(use.From ? Board().WorldPlaceOf(*use.From) : GetStoragePropGeneratePos());
    Sequence()
        .Append(key->ScaleTo(Large, GrowTime))
        .Wait(Rest)
        .Append(key->WorldMoveTo(Window().LockPlace(), FlyTime).Ease(Ease::InQuad))
        .Then([key, arrive] {
            key->Destroy();
            arrive();
        })
        .OwnedBy(key);
    return true;
}

bool MergeMainMenu_Scroll::TryHandleCloudClick(Square& square)
{
    // An open square keeps its click, except while the board is moving.
    if (!square.IsLocked)
        return Window().IsScrolling();
    if (Hints().IsPaused || Layers().IsCloudOpening())
        return true;
    const int cloud = Layers().GetCloud(square);
    const bool isNext = cloud == Layers().NextCloud();
    // When this fails there was no key to use, so the tap ends in a hint and a refusal.
    if (isNext && TryOpenCloud())
        return true;
    ShowWeakHint(isNext ? "Makeup.CloudNeedKey" : "Makeup.CloudLocked");
    Window().Refuse(cloud);
    return true;
}

void MergeMainMenu_Scroll::OnPropTapped(Prop& prop, bool wasSelected)
{
    const auto* chest = dynamic_cast<const MakeupChestProp*>(&prop);
    if (chest && chest->IsAvailable() && !chest->IsUnlock())
        ShowWeakHint("Makeup.Chest need key");
    // NextCloud gives 0 when no cloud is left for the key. The hint waits for a tap on a key that
    // was already selected.
    if (wasSelected && prop.PropId() == Layers().KeyPropId() && prop.IsAvailable() && !Layers().NextCloud())
        ShowWeakHint("Makeup.NoCloud");
    MergeMainMenuBase::OnPropTapped(prop, wasSelected);
}
