#include "game/level/lost/CoinPattern_GameFailPanel.h"

#include "game/level/screen/PlinketPanel.h"

COMPONENT(CoinPattern_GameFailPanel)

bool CoinPattern_GameFailPanel::IsShowFailPanel()
{
    const PlinketPanel* level = PlinketPanel::Current();
    return level && level->Data().IsCoinPattern && !level->Data().IsHaveOpenCoinPattern;
}
