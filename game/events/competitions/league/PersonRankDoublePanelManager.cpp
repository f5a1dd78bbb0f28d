/*
 * Lights the object of the current step and, when a streak is lost, walks the light back to the
 * first.
 */
#include "game/events/competitions/league/PersonRankDoublePanelManager.h"

#include "game/framework/sound/SoundExtension.h"

COMPONENT(PersonRankDoublePanelManager)

void PersonRankDoublePanelManager::SetCurrentMult(int step)
{
    current = step;
    for (int i = 0; const Ref<SceneObject>& shining : NormalMultObjects)
        shining->SetActive(i++ == step);
}

Routine PersonRankDoublePanelManager::PlayGoToFirstAnim()
{
    constexpr float BetweenSteps = 0.2f, UntilSeen = 0.5f;
    // From step 3 it lights 2, 1 and 0, each with a sound; at step 0 only the last wait remains.
    while (current > 0) {
        SoundExtension::PlayAudio(SoundType::FPX_Champion_Stage_1);
        SetCurrentMult(current - 1);
        co_await Seconds(BetweenSteps);
    }
    co_await Seconds(UntilSeen);
}
