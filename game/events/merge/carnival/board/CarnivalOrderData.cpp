/*
 * Builds an order from prop ids, answers what it wants, and turns a list of orders into one saved
 * text and back. Three dividers nest in that text: $ between orders, | between the parts of an
 * order, and _ between its items. Ids and flags are matched by position, so both lists must keep
 * the same length and order.
 */
#include "game/events/merge/carnival/board/CarnivalOrderData.h"

#include "game/data/tables/Cells.h"
#include "game/events/merge/carnival/board/CarnivalStage.h"
#include "game/events/merge/data/PeriodValue.h"

#include <algorithm>

namespace {

constexpr const char *Yes = "True", *No = "False";
constexpr PeriodText SavedOrders{"CarnivalSavedOrders"};

} // namespace

CarnivalOrderData CarnivalOrderData::For(std::vector<int> propIds)
{
    constexpr int Point = 15; // for the first of a line, and twice as much for each next
    CarnivalOrderData order;
    // Ranks 3 and 2 bring 15 << 2 = 60 and 15 << 1 = 30, so 90 in all. A rank has to be at least
    // 1, or the shift would be negative.
    for (int propId : propIds)
        order.PointReward += Point << (CarnivalStage::RankOf(propId) - 1);
    // The size is read before the move below empties the list.
    order.Fulfilled.resize(propIds.size());
    order.RequiredPropIds = std::move(propIds);
    return order;
}

bool CarnivalOrderData::Wants(int propId) const
{
    return std::ranges::find(RequiredPropIds, propId) != RequiredPropIds.end();
}

bool CarnivalOrderData::IsComplete() const
{
    return !Fulfilled.empty() && std::ranges::find(Fulfilled, false) == Fulfilled.end();
}

std::string CarnivalOrderData::ToText() const
{
    std::string ids, flags;
    for (size_t i = 0; i < RequiredPropIds.size(); ++i) {
        const char* divider = i > 0 ? "_" : "";
        ids += divider + std::to_string(RequiredPropIds[i]);
        flags += std::string(divider) + (Fulfilled[i] ? Yes : No);
    }
    return ids + "|" + flags + "|" + std::to_string(PointReward);
}

bool CarnivalOrderData::SetText(std::string_view text)
{
    const std::vector<std::string_view> parts = Cells::Split(text, '|');
    if (parts.size() != 3)
        return false;
    std::vector<int> propIds;
    // An id that is no ware is dropped here; the number of flags then no longer fits, and the
    // whole order is refused.
    for (std::string_view part : Cells::Split(parts[0], '_'))
        if (const int propId = Cells::ToInt(part).value_or(0); CarnivalStage::IsWare(propId))
            propIds.push_back(propId);
    const std::vector<std::string_view> flags = Cells::Split(parts[1], '_');
    const std::optional<int> points = Cells::ToInt(parts[2]);
    if (propIds.empty() || propIds.size() > 2 || flags.size() != propIds.size() || !points)
        return false;
    // Nothing is written before all checks have passed, so refused text leaves the order as it
    // was.
    RequiredPropIds = std::move(propIds);
    Fulfilled.clear();
    for (std::string_view flag : flags)
        Fulfilled.push_back(flag == Yes);
    PointReward = *points;
    return true;
}

std::vector<CarnivalOrderData> CarnivalOrderData::Saved()
{
    std::vector<CarnivalOrderData> orders;
    // The pieces below are views into this string, so it has to outlive the loop.
    const std::string saved = SavedOrders.Get();
    for (std::string_view text : Cells::Split(saved, '$'))
        if (CarnivalOrderData order; order.SetText(text))
            orders.push_back(std::move(order));
    return orders;
}

void CarnivalOrderData::Save(const std::vector<CarnivalOrderData>& orders)
{
    std::string text;
    for (const CarnivalOrderData& order : orders)
        text += (text.empty() ? "" : "$") + order.ToText();
    SavedOrders.Set(text);
}
