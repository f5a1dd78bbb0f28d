/*
 * Shows a count kept in a data node: the end of a flight makes the bar reread the node and punch,
 * and release removes the node.
 */
#include "game/level/counters/LevelCounterBar.h"

#include "game/framework/DataNodeComponent.h"
#include "game/meta/map/PunchBar.h"

void LevelCounterBar::OnRelease()
{
    KillTweens();
    // A punch killed halfway could leave the bar at another size.
    SetScale(1);
    GameManager::DataNode().RemoveNode(CountNode()); // the next level counts anew
}

void LevelCounterBar::RefreshGoldText()
{
    currentText->SetText(std::to_string(GameManager::DataNode().GetData(CountNode(), 0)));
}

void LevelCounterBar::PunchGoldBar()
{
    PunchBar(*this, punchEffect);
}

const Placed& LevelCounterBar::Icon() const
{
    return iconImage ? static_cast<const Placed&>(*iconImage) : *this;
}

Vec3 LevelCounterBar::GetItemTargetPos(const TotalItemData&) const
{
    return Icon().WorldPosition();
}

void LevelCounterBar::OnFlyEnd(const TotalItemData&)
{
    RefreshGoldText();
    PunchGoldBar();
}
