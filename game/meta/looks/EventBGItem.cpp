/*
 * Fills the album page of event scenes, which are the rows of theme 0. Init decides whether the
 * page has to start opened and passes the count to the base class, which calls Fill with the
 * number of photos to build.
 */
#include "game/meta/looks/EventBGItem.h"

#include "game/data/PlayerDataComponent.h"
#include "game/data/tables/DTBGID.h"
#include "game/meta/looks/BGImageCell.h"
#include "game/ui/FillList.h"

#include <algorithm>
#include <ranges>

COMPONENT(EventBGItem)

namespace {

std::vector<BGItemData> EventScenes()
{
    std::vector<BGItemData> rows = DTBGID::Get().BGThemeDict()[0];
    // Init judges rows by position and Fill cuts them by count, so both need this same order; rows
    // with equal BGSort keep their table order.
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

// It opens by itself when a new prize, or the scene in use, would be hidden.
void EventBGItem::Init()
{
    const std::vector<BGItemData> rows = EventScenes();
    const PlayerDataComponent& player = GameManager::PlayerData();
    // The first five rows are skipped, as they are visible even when the page is closed.
    const bool isSoughtBelow = std::ranges::any_of(rows | std::views::drop(InRow), [&](const BGItemData& row) {
        return player.IsShowBGRedPointById(row.ID) || player.BGImageIndex() == row.ID;
    });
    Show(static_cast<int>(rows.size()), isSoughtBelow);
}

void EventBGItem::Fill(int count)
{
    std::vector<BGItemData> rows = EventScenes();
    rows.resize(static_cast<size_t>(count));
    FillList(*BGParent_Rect, rows, [](BGImageCell& cell, const BGItemData& row) { cell.Init(row.ID); });
}
