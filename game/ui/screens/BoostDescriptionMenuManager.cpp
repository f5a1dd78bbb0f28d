#include "game/ui/screens/BoostDescriptionMenuManager.h"

#include "game/framework/PlayerSettings.h"

FORM(BoostDescriptionMenuManager)

Routine BoostDescriptionMenuManager::Describe()
{
    co_await EndOfFrame(); // the texts are laid out
    const int nowLevel = PlayerSettings::NowLevel();
    for (size_t i = 0; i < levels.size(); ++i) {
        describeObjects[i]->SetLockState(nowLevel < levels[i]);
        describeObjects[i]->SetTextPosition();
        describeObjects[i]->SetLevelText(levels[i]);
    }
}
