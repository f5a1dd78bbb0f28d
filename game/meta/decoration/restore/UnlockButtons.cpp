/*
 * Keeps a growing pool of buttons, where a button's index is also that of its thing and its place.
 * Show fits the pool to the area, spreads the wanted places apart and lets the buttons appear
 * there. Hide and Cheapest work on the same pool, in which unused buttons stay inactive.
 */
#include "game/meta/decoration/restore/UnlockButtons.h"

#include "game/meta/decoration/DecorationModel.h"

#include <algorithm>

COMPONENT(UnlockButtons)

namespace {

// Some things lie at the edge of the picture or behind the bars, and some so close that one's price would be hidden.
void SpreadOut(std::vector<Vec2>& places, const Rect& room)
{
    constexpr int Rounds = 8;
    constexpr Vec2 Needed{180, 236};
    // Parting one pair can push either button onto a third, hence several rounds. Their number is
    // fixed, so the loop ends even where the room is too small for all.
    for (int round = 0; round < Rounds; ++round) {
        for (size_t i = 1; i < places.size(); ++i)
            for (size_t j = 0; j < i; ++j) {
                const Vec2 apart = places[i] - places[j];
                const Vec2 missing{Needed.x - std::abs(apart.x), Needed.y - std::abs(apart.y)};
                if (missing.x <= 0 || missing.y <= 0)
                    continue;
                // The shorter way out is taken, half by each button. Places 100 apart across and
                // 200 up lack 80 and 36, so each moves 18 vertically and they end 236 apart. Two
                // at the same spot part sideways by 90 each.
                const Vec2 push = missing.x < missing.y ? Vec2{std::copysign(missing.x / 2, apart.x), 0}
                                                        : Vec2{0, std::copysign(missing.y / 2, apart.y)};
                places[i] = places[i] + push;
                places[j] = places[j] - push;
            }
        // Done after the pushes in every round, so the final places lie within the room.
        for (Vec2& place : places)
            place = {std::clamp(place.x, room.Left(), room.Right()), std::clamp(place.y, room.Bottom(), room.Top())};
    }
}

} // namespace

void UnlockButtons::Show(const std::vector<Vec3>& places, const Clicked& onClicked)
{
    CloneUpTo(places.size());
    DecorationModel& model = DecorationModel::Instance();
    const int area = model.GetDecorationOperatingAreaID();
    std::vector<UnlockDecorationItemBtn*> shown;
    std::vector<Vec2> wanted;
    for (size_t i = 0; i < unlockBtnList.size(); ++i) {
        const int index = static_cast<int>(i);
        const Ref<UnlockDecorationItemBtn> button = unlockBtnList[i];
        // Buttons beyond the given places get no item: with 7 in the pool and 5 places, the last
        // two disappear.
        const DecorateItem* item = i < places.size() ? model.GetTargetDecorationItem(area, index) : nullptr;
        if (!item || !model.GetTargetDecorationItemIsUnlocked(*item)) {
            button->Disappear();
            continue;
        }
        button->Init(*item, [onClicked, index, button] { onClicked(index, button); });
        // Both lists grow together, so that one index finds a button and its place after
        // spreading.
        shown.push_back(button.Get());
        wanted.push_back(ToLocal(places[i].XY()));
    }
    SpreadOut(wanted, LocalRect());
    for (size_t i = 0; i < shown.size(); ++i)
        shown[i]->Appear(ToWorld() * wanted[i]);
}

void UnlockButtons::CloneUpTo(size_t count)
{
    while (unlockBtnList.size() < count)
        unlockBtnList.emplace_back(unlockDecorationItemBtnTemplate->Clone(this).Get<UnlockDecorationItemBtn>());
}

void UnlockButtons::Hide(const UnlockDecorationItemBtn* butOne)
{
    for (const Ref<UnlockDecorationItemBtn>& button : unlockBtnList)
        if (button != butOne)
            button->Disappear();
}

UnlockDecorationItemBtn* UnlockButtons::Cheapest() const
{
    UnlockDecorationItemBtn* cheapest = nullptr;
    // At equal cost the earlier button in the list wins.
    for (const Ref<UnlockDecorationItemBtn>& button : unlockBtnList)
        if (button->IsActiveInTree() && (!cheapest || button->StarCost() < cheapest->StarCost()))
            cheapest = button.Get();
    return cheapest;
}
