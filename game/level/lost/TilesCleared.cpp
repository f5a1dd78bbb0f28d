#include "game/level/lost/TilesCleared.h"

#include "engine/text/Text.h"
#include "game/level/screen/PlinketPanel.h"

COMPONENT(TilesCleared)

void TilesCleared::WhenEnabled()
{
    if (const PlinketPanel* level = PlinketPanel::Current()) {
        const int total = level->Run().TotalNum();
        Get<Text>()->SetFormat("<color=#FC3C46>{0}</color> / {1}", total - level->Run().SurplusNum(), total);
    }
}
