/*
 * Fills one cell of a scrolling chapter list with its run of levels, numbered on from the chapters
 * before it, and lets each level's button lead from the map into the game. The player's progress
 * decides how a level looks. While it scrolls, the cell reports its index whenever it is near the
 * middle.
 */
#include "game/meta/map/ChapterCell.h"

#include "game/data/PlayerDataComponent.h"
#include "game/flow/ProcedureUtil.h"

COMPONENT(ChapterCell)

void ChapterCell::Initialize()
{
    GameManager::PlayerData().SetEachChapterLevelNum(static_cast<int>(AllLevelControllers.size()));
}

void ChapterCell::UpdateContent(int item)
{
    // Items count from 1: with ten controllers, item 3 starts from 20 and shows levels 21 to 30.
    int level = static_cast<int>(AllLevelControllers.size()) * (item - 1);
    for (const Ref<UICommonController>& controller : AllLevelControllers)
        ShowLevel(*controller, ++level);
}

void ChapterCell::ShowLevel(UICommonController& controller, int level)
{
    const int next = GameManager::PlayerData().NowLevel();
    controller.SetName(std::to_string(level));
    controller.SetActive(level <= GameManager::PlayerData().MaxLevel());
    for (const OptionalRef<Text>& label : controller.GlyphicZorvs)
        label->SetText(std::to_string(level));
    controller.Images[0]->SetActive(level < next);
    controller.Images[1]->SetActive(level == next);
    controller.Images[2]->SetActive(level > next);
    controller.Btns[0]->SetInteractable(level <= next);
    controller.Btns[0]->OnClick(ProcedureUtil::ProcedureMapToGame);
}

void ChapterCell::UpdatePosition(float position)
{
    constexpr float Middle = 0.5f, Near = 0.2f;
    if (Context().OnCellClicked && std::abs(position - Middle) < Near)
        Context().OnCellClicked(Index());
}
