/*
 * Lets a chest fall in from above and open when it lands. The fall ends at the resting place noted
 * at creation, so the panel first lifts the chest away from it.
 */
#include "game/events/merge/popups/DropChestRewardPanel.h"

#include "game/framework/AnviloUtility.h"
#include "game/rewards/RewardManager.h"

COMPONENT(DropChestRewardPanel)

void DropChestRewardPanel::Dress(const std::string& skin)
{
    if (auto* panel = RewardManager::Instance().GetRewardPanel<DropChestRewardPanel>())
        panel->chest->SetSkins({skin});
}

Routine DropChestRewardPanel::OnShow()
{
    constexpr float Height = 2000, FallTime = 0.35f, TitleIsUp = 0.2f;
    OpenBackground(0.2f);
    ShowChest(clip);
    chest->SetFrozen(true);
    chest->SetPosition(ground + Vec2{0, Height});
    if (ribbon)
        ribbon->SetActive(false);
    // Not awaited, so the title pops while the routine goes on: the fall begins at 0.2 s and the
    // chest lands at about 0.55 s.
    Start(Pop(titleText));
    co_await Seconds(TitleIsUp);
    co_await chest->MoveTo(ground, FallTime).Ease(Ease::InQuad);

    AnviloUtility::PlayerVibrator(EVibatorType::Success);
    chest->SetFrozen(false);
    OpenWithBurst();
    if (ribbon) {
        ribbon->SetActive(true);
        ribbon->SetClip(clip);
    }
    co_await Reveal();
}
