/*
 * Shows the current piñata, takes one tap to smash it, and hands over to the reward panel. OnInit
 * dresses and hides the puppet, OnShow starts the Enter routine, and the tap runs Smash, whose
 * clip leads through its completion callback to ShowRewards. The model is changed at the tap,
 * before the animation, so the later steps show what has already been booked.
 */
#include "engine/motion/Particles.h"
#include "engine/motion/Puppet.h"
#include "game/events/progress/pinata/PinataMainMenu.h"
#include "game/events/progress/pinata/PinataModel.h"
#include "game/framework/Analytics.h"
#include "game/framework/sound/SoundExtension.h"
#include "game/meta/map/entrances/EventEntrance.h"
#include "game/rewards/RewardManager.h"
#include "game/ui/BackKeyHandler.h"
#include "game/ui/GameUIComponent.h"
#include "game/ui/UIForm.h"
#include "game/ui/widgets/DelayButton.h"

// A curtain falls, the piñata comes down on its rope, and one tap smashes it. What is inside is the player's with the
// tap.
class PinataSmashPanel : public UIForm, public ICustomOnEscapeBtnClicked {
public:
    void OnInit(const Value& userData) override;
    void OnShow() override;
    void OnClose() override {} // it has to be smashed
    void OnEscapeBtnClicked() override {}

private:
    Routine Enter();
    void Smash();
    void ShowRewards();

    Ref<SceneObject> bg;
    Ref<Puppet> pinata;
    Ref<DelayButton> smashButton;
    Ref<Particles> effect;

    FIELDS(PinataSmashPanel, UIForm, bg, pinata, smashButton, effect)
};
FORM(PinataSmashPanel)

void PinataSmashPanel::OnInit(const Value& userData)
{
    const PinataModel& party = PinataModel::Now();
    bg->SetPosition({});
    effect->SetActive(false);
    pinata->SetActive(false);
    pinata->SetRig("Pinata" + std::to_string(party.PinataType(party.Data.currentIndex)));
    // Zero scale keeps the button out of sight until Enter grows it.
    smashButton->SetScale(0);
    smashButton->SetActive(true);
    smashButton->OnInit([this] { Smash(); });
}

void PinataSmashPanel::OnShow()
{
    Start(Enter());
}

Routine PinataSmashPanel::Enter()
{
    constexpr float Down = -2400;
    co_await bg->MoveYTo(Down, 0.3f);
    SoundExtension::PlayAudio("SFX_Pinata_Show");
    pinata->SetActive(true);
    pinata->PlayThenLoop("in", "idle");
    // It grows a little too large and then settles to its real size.
    co_await smashButton->ScaleTo(1.1f, 0.3f);
    co_await smashButton->ScaleTo(1, 0.1f);
}

void PinataSmashPanel::Smash()
{
    // The stage is read before the model's Smash call, so the record names the piñata that was
    // tapped.
    Analytics::Record("Pinata_Rewards_Claim", {{"Stage", PinataModel::Now().Data.currentIndex}});
    RewardManager::Instance().AddNeedGetReward(PinataModel::Now().Smash());
    // Gone at once, so a second tap during the clip can't claim again.
    smashButton->SetActive(false);
    SoundExtension::PlayAudio("SFX_Pinata_Break");
    pinata->SetClip("click", false,
                    {.onComplete = [this] { ShowRewards(); },
                     .onEvent =
                         [this](const std::string&) {
                             effect->SetActive(true);
                             effect->Play();
                         }});
}

void PinataSmashPanel::ShowRewards()
{
    if (auto* garden = GameManager::UI().GetUIForm<PinataMainMenu>())
        garden->Refresh();
    if (MapEntrance* entrance = MapEntrance::Find("PinataEntrance"))
        entrance->OnResume();
    // Before its prizes are seen, or with them should their stage fail: nothing else leads out of here.
    const auto once = std::make_shared<OnceAction>(WhileAlive(this, [this] { GameManager::UI().HideUIForm(this); }));
    // Both callbacks share one OnceAction through the shared pointer: whichever comes first hides
    // the form, and the other finds it spent.
    const Action leave = [once] { (*once)(); };
    RewardManager::Instance().ShowNeedGetRewards(RewardPanelType::DefaultRewardPanel,
                                                 {.onGetRewardComplete = leave, .onCreatePanelSuccess = leave});
}
