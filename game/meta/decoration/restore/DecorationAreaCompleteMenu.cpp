/*
 * Holds the celebration for a fully restored area and hands over to its chest. Callers set
 * inAreaCompleteAnim before Open; OnInit dresses the layout, OnShow starts the timed sequence, and
 * a tap goes through OnClose to ShowChest. The process step that waits for the party is let go in
 * EndParty, either when the chest's reward has been taken or through BreakOff.
 */
#include "game/meta/decoration/restore/DecorationAreaCompleteMenu.h"

#include "engine/scene/BroughtLayouts.h"
#include "game/flow/ProcessComponent.h"
#include "game/framework/Log.h"
#include "game/framework/motion/AnimationExtension.h"
#include "game/framework/sound/SoundExtension.h"
#include "game/framework/tasks/TaskComponent.h"
#include "game/meta/decoration/DecorationModel.h"
#include "game/meta/decoration/restore/DecorationOperationPanel.h"
#include "game/rewards/RewardManager.h"
#include "game/ui/GameUIComponent.h"

FORM(DecorationAreaCompleteMenu)

namespace {

// An altered ID of 7 gives "Area7_Round".
std::string Medallion()
{
    DecorationModel& model = DecorationModel::Instance();
    return Format("Area{0}_Round", model.GetAlteredDecorationAreaID(model.Data.DecorationAreaID));
}

// Handed over as a function, so that the name can follow the area of the moment instead of being
// fixed at program start.
const Registration medallion =
    BringsPictures<DecorationAreaCompleteMenu>("Medallion", [] { return std::vector{Medallion()}; });

// The panel is there only if the party began on it; one begun on the map has no reason to take
// back, hence the null check.
void EndParty()
{
    GameManager::Process().EndProcess(ProcessType::CheckDecorationAreaCompleteReward);
    if (auto* screen = GameManager::UI().GetUIForm<DecorationOperationPanel>())
        screen->UnregisterInAnimReason(DecorationOperationPanel::InAnimReason::AreaComplete);
}

// With the flag left set, neither the panel nor the arrival step would open another party.
void BreakOff()
{
    DecorationModel::Instance().inAreaCompleteAnim = false;
    EndParty();
}

void ShowChest()
{
    Log::Info("Start:DecorationChestRewardPanel");
    RewardManager::Instance().ShowNeedGetRewards(RewardPanelType::DecorationChestRewardPanel,
                                                 {.onGetRewardComplete = [] {
                                                     Log::Info("CompleteNowArea:DecorationChestRewardPanel");
                                                     EndParty();
                                                 }});
}

} // namespace

void DecorationAreaCompleteMenu::Open()
{
    GameManager::UI().ShowUIForm<DecorationAreaCompleteMenu>(nullptr, BreakOff);
}

void DecorationAreaCompleteMenu::OnInit(const Value& userData)
{
    bgButton->OnInit([this] { OnClose(); });
    bgButton->SetInteractable(true);
    bgButton->WaitUntilSeen(); // it comes by itself, while the finger may mean something else
    TapToContinueRoot->SetActive(false);
    completeRoundImageBackEffect->SetActive(false);
    ShowFireworks(false);
    LoadAssetAsync<Sprite>(Medallion(),
                           [this](Sprite picture) { areaCompleteRoundImage->SetSprite(std::move(picture)); });
}

void DecorationAreaCompleteMenu::OnShow()
{
    SoundExtension::PlayAudio(SoundType::SFX_DecorationAreaFinished);
    // A second showing would otherwise have two sequences driving the same puppets and effects.
    StopRoutines();
    Start(Celebrate());
}

// Counted from the start: fireworks at 0.3 s, the prompt to tap at 0.5 s, second clips at 1.5 s,
// fireworks off at 3 s. The button does not wait for the prompt; OnInit has already made it
// interactable.
Routine DecorationAreaCompleteMenu::Celebrate()
{
    for (const Ref<Puppet>& puppet : rigformGraphics) {
        AnimationExtension::SetToFirst(*puppet);
        puppet->SetClip("active");
    }
    for (Graphic* graphic : std::initializer_list<Graphic*>{areaCompleteRoundImage.Get(), wellDoneText.Get()}) {
        graphic->SetAlpha(0);
        graphic->FadeTo(1, 0.3f);
    }
    co_await Seconds(0.3f);
    ShowFireworks(true);
    wellDoneText->Pop();
    co_await Seconds(0.2f);
    completeRoundImageBackEffect->SetActive(true);
    TapToContinueRoot->SetActive(true);
    co_await Seconds(1);
    for (const Ref<Puppet>& puppet : rigformGraphics)
        if (puppet->HasClip("active2"))
            puppet->SetClip("active2");
    co_await Seconds(1.5f);
    ShowFireworks(false);
}

void DecorationAreaCompleteMenu::ShowFireworks(bool areShown)
{
    // Both effects are optional, so a layout may come without them.
    for (const Ref<SceneObject>& effect : {fireCrackEffect, fireCrackEffect2})
        if (effect)
            effect->SetActive(areShown);
}

// Whoever leaves has got the chest: by a tap or by the back key.
void DecorationAreaCompleteMenu::OnClose()
{
    constexpr float UntilChest = 0.2f;
    // Keeps a repeated tap or back key from completing the area and ordering the chest again once
    // the menu is on its way out.
    if (!IsAvailable())
        return;
    DecorationModel::Instance().CompleteNowArea();
    RewardManager::Instance().HoldOffTaps(true); // the next level's button lies under the finger
    // Given to the game's task list and not to a routine here, because the menu itself is hidden
    // in the next step.
    GameManager::Task().AddDelayTriggerTask(UntilChest, ShowChest);
    GameManager::UI().HideUIForm(this);
    GameManager::UI().HideUIForm<DecorationOperationPanel>();
}

void DecorationAreaCompleteMenu::OnRelease()
{
    if (DecorationModel::Instance().inAreaCompleteAnim) // something has taken it away
        BreakOff();
}
