#include "engine/scene/Component.h"
#include "engine/text/Text.h"
#include "game/level/screen/PlinketPanel.h"

// Writes how many tiles of the level are cleared, and how many there are, into the text beside it.
class TilesCleared : public Component {
protected:
    void WhenEnabled() override;

private:
    FIELDS(TilesCleared, Component)
};
COMPONENT(TilesCleared)

void TilesCleared::WhenEnabled()
{
    if (const PlinketPanel* level = PlinketPanel::Current()) {
        const int total = level->Run().TotalNum();
        Get<Text>()->SetFormat("<color=#FC3C46>{0}</color> / {1}", total - level->Run().SurplusNum(), total);
    }
}
