/*
 * Lets a lent egg loop until the player taps the claim button, then swaps it for effects and
 * brings the prizes. The effect index has to be set before the break, which uses it to pick the
 * effect for this kind of egg. Button, hammer and effects are put away again before each show.
 */
#include "game/rewards/panels/ClimbBeanstalkLevelChestRewardPanel.h"

#include "game/framework/sound/SoundExtension.h"
#include "game/ui/widgets/DelayButton.h"

#include <algorithm>

COMPONENT(ClimbBeanstalkLevelChestRewardPanel)

void ClimbBeanstalkLevelChestRewardPanel::SetChestTypeAndPosition(int index, const std::string& inputAnimName,
                                                                  Vec3 inputGlobalPosition)
{
    constexpr float Size = 0.6f;
    PutChest(inputAnimName, inputGlobalPosition, Size);
    // Keeps the index within the list: with three effects, 5 becomes 2 and -1 becomes 0.
    effectIndex = std::clamp(index, 0, static_cast<int>(eggOpenEffect.size()) - 1);
}

void ClimbBeanstalkLevelChestRewardPanel::OnInit()
{
    claimBtn->SetActive(false);
    hammer->SetActive(false);
    hammer->SetAlpha(1); // it has faded when the egg before was open
    for (const Ref<Particles>& effect : eggOpenEffect)
        effect->SetActive(false);
}

Routine ClimbBeanstalkLevelChestRewardPanel::OnShow()
{
    constexpr float JumpPower = 0.2f, TitleComes = 0.2f, TitleIsUp = 0.2f, HammerHits = 0.5f;
    TakeOver(true, JumpPower);
    co_await Seconds(TitleComes);
    Start(Pop(titleText));
    Start(Pop(tipText));
    co_await Seconds(TitleIsUp);
    // Active before the wait begins, since Advance refuses a button that is not active in the
    // tree.
    claimBtn->SetActive(true);
    co_await TapOn(*claimBtn);
    claimBtn->SetActive(false);
    hammer->SetActive(true);
    hammer->SetClip("idle");
    co_await Seconds(HammerHits);
    Break();
    co_await Reveal();
}

void ClimbBeanstalkLevelChestRewardPanel::Break()
{
    SoundExtension::PlayAudio("SFX_Easter_Egg");
    chest->SetActive(false);
    chestOpenEffect->SetActive(true);
    eggOpenEffect[static_cast<size_t>(effectIndex)]->SetActive(true);
    // The hammer stays whole for 0.2 seconds after the blow and is gone at 0.5, while the prizes
    // already come.
    hammer->FadeTo(0, 0.3f).Delay(0.2f);
}
