/*
 * Times the leap, title, prizes and opening of a lent chest. The opening and the cheer run on
 * timers beside the routine, so the prizes start after 0.4 seconds while the burst comes at 1.3.
 */
#include "game/rewards/panels/ClimbBeanstalkChestRewardPanel.h"

COMPONENT(ClimbBeanstalkChestRewardPanel)

void ClimbBeanstalkChestRewardPanel::SetChestTypeAndPosition(const std::string& inputAnimName, Vec3 inputGlobalPosition,
                                                             float scaleRatio, float newJumpPower)
{
    PutChest(inputAnimName, inputGlobalPosition, scaleRatio);
    jumpPower = newJumpPower;
}

Routine ClimbBeanstalkChestRewardPanel::OnShow()
{
    constexpr float TitleComes = 0.2f, TitleIsUp = 0.2f, Opens = 1.3f;
    TakeOver(false, jumpPower);
    // Must follow TakeOver, which starts the clip from its first picture and would undo the jump
    // in time.
    chest->SetClipTime(clipStart);
    After(Opens, [this] { OpenWithBurst(); });
    Cheer(Opens + 0.5f);
    co_await Seconds(TitleComes);
    Start(Pop(titleText));
    co_await Seconds(TitleIsUp);
    co_await Reveal();
}
