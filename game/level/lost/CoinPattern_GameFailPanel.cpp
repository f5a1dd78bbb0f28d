/*
 * Defines and registers the loss card for levels with a coin pattern. Whether it shows is read
 * from the running level's data, while its places in the two card orders are fixed.
 */
#include "game/level/lost/BaseGameFailPanel.h"
#include "game/level/screen/PlinketPanel.h"

// The coin chest of this level is still locked.
class CoinPattern_GameFailPanel : public BaseGameFailPanel {
public:
    bool IsShowFailPanel() override;
    GameFailPanelPriorityType PriorityType() const override { return GameFailPanelPriorityType::CoinPatternFailPanel; }
    FailPanelSimplifyPriorityType SimplifyPriority() const override
    {
        return FailPanelSimplifyPriorityType::CoinPattern;
    }

private:
    FIELDS(CoinPattern_GameFailPanel, BaseGameFailPanel)
};
COMPONENT(CoinPattern_GameFailPanel)

bool CoinPattern_GameFailPanel::IsShowFailPanel()
{
    const PlinketPanel* level = PlinketPanel::Current();
    // Without a running level the card stays away.
    return level && level->Data().IsCoinPattern && !level->Data().IsHaveOpenCoinPattern;
}
