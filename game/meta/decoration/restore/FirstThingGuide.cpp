/*
 * Gives two kinds of help in area 1: a guide menu that points at the cheapest button, and a finger
 * that appears after idle time. Register queues the menu, ShowHelpGuide holds the panel with the
 * Guide reason until the menu is there, and PointAtFirstThing ties the menu to the button.
 * helpGuideActive marks the time in between, until the tap records the guide. EachFrame starts its
 * count once the guide is recorded as shown.
 */
#include "game/meta/decoration/restore/FirstThingGuide.h"

#include "engine/core/Clock.h"
#include "engine/motion/Puppet.h"
#include "engine/scene/Layout.h"
#include "engine/ui/Pointer.h"
#include "game/data/models/PlayerBehaviorModel.h"
#include "game/flow/ProcessComponent.h"
#include "game/guides/FingerGuideMenu.h"
#include "game/meta/decoration/DecorationModel.h"
#include "game/meta/decoration/restore/DecorationOperationPanel.h"
#include "game/ui/GameUIComponent.h"

COMPONENT(FirstThingGuide)

using enum DecorationOperationPanel::InAnimReason;

DecorationOperationPanel& FirstThingGuide::Panel() const
{
    return *Get<DecorationOperationPanel>();
}

bool FirstThingGuide::IsAtFirstPlace()
{
    return DecorationModel::Instance().GetDecorationOperatingAreaID() == 1;
}

// --- The guide

void FirstThingGuide::Register()
{
    constexpr int Priority = 60;
    ProcessComponent& process = GameManager::Process();
    if (helpGuideActive || !IsAtFirstPlace() || PlayerBehaviorModel::Instance().HasShownHelpSecondGuide() ||
        process.IsContainProcess(ProcessType::ShowGuide))
        return;
    // The queue may reach this step later, when the component is gone or the panel is not
    // available. The step is ended then, or the queue would keep waiting for it.
    process.Register(ProcessType::ShowGuide, Priority, [self = Ref<FirstThingGuide>(this)] {
        if (self && self->Panel().IsAvailable())
            self->ShowHelpGuide();
        else
            GameManager::Process().EndProcess(ProcessType::ShowGuide);
    });
}

void FirstThingGuide::ShowHelpGuide()
{
    constexpr float UntilButtonsAreThere = 0.5f;
    Panel().RegisterInAnimReason(Guide);
    After(UntilButtonsAreThere, [this] {
        // Half a second has passed, so the conditions are looked at afresh. EndStep also lifts the
        // Guide reason set above.
        if (!Panel().IsAvailable() || !Panel().CheapestUnlockBtn())
            return EndStep();
        // Both callbacks lift the Guide reason, so the panel is released whichever of them runs.
        GameManager::Process().ShowUIForm(ProcessType::ShowGuide, "FingerGuideMenu", {},
                                          WhileAlive(this, [this](UIForm& f) { PointAtFirstThing(f); }),
                                          WhileAlive(this, [this] { Panel().UnregisterInAnimReason(Guide); }));
    });
}

void FirstThingGuide::PointAtFirstThing(UIForm& form)
{
    auto& guide = static_cast<FingerGuideMenu&>(form);
    Panel().UnregisterInAnimReason(Guide);
    UnlockDecorationItemBtn* thing = Panel().CheapestUnlockBtn();
    if (!thing || !Panel().IsAvailable())
        return guide.OnClose();
    helpGuideActive = true;
    thing->KillTweens(true); // it may still grow, and would be pointed at where its price will be
    guide.SetText("Story.Guide.Tap here to restore her home");
    guide.Lift(*thing);
    guide.PointAt(thing->Icon());
    guide.SpeakBeside(*thing);
    guide.SetAction(WhileAlive(this, [this] { TryFinishHelpSecondGuide(); }));
}

// Runs the move between putting the thing back and pointing anew, so the guide is built around the
// new positions, and around another button if the cheapest has changed. Without an active guide
// just the idle finger is hidden before the move.
void FirstThingGuide::Follow(const Action& move)
{
    HideIdleFinger();
    auto* guide = helpGuideActive ? GameManager::UI().GetUIForm<FingerGuideMenu>() : nullptr;
    if (guide)
        guide->PutBack(); // after the guide the thing would return to where it was before
    move();
    if (guide)
        PointAtFirstThing(*guide);
}

void FirstThingGuide::TryFinishHelpSecondGuide()
{
    // The flag is cleared as it is read, so a second call, or one without a guide, records and
    // hides nothing.
    if (!std::exchange(helpGuideActive, false))
        return;
    PlayerBehaviorModel::Instance().RecordHelpSecondGuide();
    GameManager::UI().HideUIForm<FingerGuideMenu>();
}

void FirstThingGuide::EndStep()
{
    Panel().UnregisterInAnimReason(Guide);
    GameManager::Process().EndProcess(ProcessType::ShowGuide);
}

void FirstThingGuide::Rest()
{
    // Hidden without being recorded, unlike in TryFinishHelpSecondGuide, so Register may offer the
    // guide again.
    if (std::exchange(helpGuideActive, false))
        GameManager::UI().HideUIForm<FingerGuideMenu>();
    lastInputTime = 0;
    HideIdleFinger();
}

// --- The finger

void FirstThingGuide::EachFrame()
{
    constexpr double Patience = 5; // seconds
    if (!IsAtFirstPlace() || !PlayerBehaviorModel::Instance().HasShownHelpSecondGuide())
        return;
    const double now = Clock::Get().Time();
    // Whatever is true here restarts the wait: after a touch that ends at second 12, the finger
    // comes in the first frame past second 17.
    if (lastInputTime == 0 || Pointer::Get().IsDown() || Panel().InAnim() ||
        GameManager::UI().IsHasFormInGroup("PopupUI")) {
        lastInputTime = now;
        return HideIdleFinger();
    }
    if (now - lastInputTime <= Patience)
        return;
    // Counting anew means ShowIdleFinger is asked again after another 5 seconds, not in the next
    // frame; a finger still showing is then left where it is.
    lastInputTime = now;
    ShowIdleFinger();
}

void FirstThingGuide::ShowIdleFinger()
{
    const UnlockDecorationItemBtn* thing = Panel().CheapestUnlockBtn();
    if (!thing || (guideFingerObject && guideFingerObject->IsActive()))
        return;
    // Made at the first need and afterwards just hidden and moved.
    if (!guideFingerObject)
        guideFingerObject = Instantiate("SimpleGuideFinger", this);
    guideFingerObject->SetWorldPosition(thing->Icon().WorldPosition());
    guideFingerObject->SetActive(true);
    if (Puppet* finger = guideFingerObject->GetBelow<Puppet>())
        finger->SetClip("03", true);
}

void FirstThingGuide::HideIdleFinger()
{
    if (guideFingerObject)
        guideFingerObject->SetActive(false);
}
