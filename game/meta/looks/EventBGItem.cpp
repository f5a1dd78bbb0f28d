#include "game/meta/looks/EventBGItem.h"

#include "game/data/PlayerDataComponent.h"
#include "game/data/tables/DTBGID.h"
#include "game/meta/looks/BGImageCell.h"
#include "game/ui/FillList.h"

#include <algorithm>

COMPONENT(EventBGItem)

namespace {

std::vector<BGItemData> EventScenes()
{
    std::vector<BGItemData> rows = DTBGID::Get().BGThemeDict()[0];
    std::ranges::stable_sort(rows, {}, &BGItemData::BGSort);
    return rows;
}

} // namespace

bool EventBGItem::IsOpen()
{
    return std::ranges::any_of(EventScenes(), [](const BGItemData& row) {
        return GameManager::PlayerData().IsOwnBGID(row.ID) || DateTime::Now() >= row.StartSellTimeDT();
    });
}

void EventBGItem::Init()
{
    Show(static_cast<int>(EventScenes().size()));
}

void EventBGItem::Fill(int count)
{
    std::vector<BGItemData> rows = EventScenes();
    rows.resize(static_cast<size_t>(count));
    FillList(*BGParent_Rect, rows, [](BGImageCell& cell, const BGItemData& row) { cell.Init(row.ID); });
}
