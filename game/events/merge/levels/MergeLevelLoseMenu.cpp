#include "game/events/merge/levels/MergeLevelLoseMenu.h"

#include "game/events/merge/period/MergeManager.h"

FAIL_PANEL(MergeLevelLoseMenu, [] { return MergeManager::BoxesToLose() > 0; })

void MergeLevelLoseMenu::ShowFailPanel()
{
    for (const Ref<Image>& box : boxes)
        box->SetSprite(MergeManager::GetEntranceFlySpriteName());
    Info_Text->SetTerm(MergeManager::BoxWords().LoseCard);
}
