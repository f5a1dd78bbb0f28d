#include "game/events/merge/screen/MergeHand.h"

#include "engine/core/Clock.h"
#include "game/framework/AnviloUtility.h"
#include "game/framework/GameManager.h"
#include "game/framework/resources/ResourceComponent.h"

COMPONENT(MergeHand)

namespace {

// Then it takes neither taps nor others.
bool IsOnItsWay(const Prop* prop)
{
    return prop && prop->View && prop->View->IsOnItsWay();
}

// A partner has yet to hand it over.
bool IsUnseen(const Prop& prop)
{
    return prop.View && !prop.View->IsActive();
}

} // namespace

bool MergeHand::PointerDown(const PointerEvent& event)
{
    LetGo();
    held = nullptr;
    if (!board || !board->IsThere())
        return true;
    Square* square = board->GetSquareAt(event.world);
    if (Moved)
        Moved();
    if (!square || (MayPress && !MayPress(*square)) || square->IsLocked)
        return true;
    held = square->FilledProp;
    wasSelected = held && board->SelectedProp() == held.Get();
    finger = event.world;
    return true;
}

void MergeHand::PointerClick(const PointerEvent& event)
{
    Prop* prop = held.Get();
    if (!prop || !board->IsThere() || IsOnItsWay(prop) || IsUnseen(*prop) || HasSlidOff(event.world))
        return;
    if (!prop->IsPetrified())
        AnviloUtility::PlayerVibrator(EVibatorType::Short);
    if (prop->View)
        prop->View->OnSelected();
    board->SelectProp(prop->IsPetrified() ? nullptr : prop);
    if (Tapped)
        Tapped(*prop, wasSelected);
}

// What cannot be dragged is not tapped either by a finger that leaves its square.
bool MergeHand::HasSlidOff(Vec3 place) const
{
    return (place - finger).XY().Length() > DragDistance() && board->GetSquareAt(place) != held->GetSquare();
}

// --- Holding

bool MergeHand::WantsDrags(Vec2) const
{
    return held && !held->IsPetrified() && !held->IsImmovable();
}

void MergeHand::DragBegin(const PointerEvent& event)
{
    isDragging = true;
    held->IsHeld = true;
    finger = event.world;
    board->SelectProp(held.Get());
    board->ShowSelectedBox(false);
    if (held->View)
        held->View->Lift();
    AnviloUtility::PlayerVibrator(EVibatorType::VeryShort);
}

void MergeHand::Drag(const PointerEvent& event)
{
    finger = event.world;
    lastMove = event.worldMoved;
}

void MergeHand::EachFrame()
{
    if (!isDragging)
        return;
    if (!held)
        return LetGo(); // it has broken in the hand, or the board was cleared
    Square* target = Target(false);
    Prop* like = target ? target->FilledProp : nullptr;
    ShowPartner(like && board->Rules().CanMerge(*held, *like) ? like : nullptr);
    if (held->View) { // drawn towards its partner, as if by a magnet
        constexpr float Pull = 0.4f;
        const Vec2 place = board->ToBoard(finger);
        held->View->Follow(partner ? Mix(place, board->PlaceOf(*partner->GetSquare()), Pull) : place,
                           Clock::Get().Delta());
    }
    LeanLikes();
}

// All that it could merge with lean towards it, the nearer the more.
void MergeHand::LeanLikes()
{
    constexpr float Reach = 620, Most = 22;
    const Vec2 place = board->ToBoard(finger);
    for (const Square& square : board->Rules().Squares()) {
        const Prop* prop = square.FilledProp;
        if (!prop || prop == held.Get() || !prop->View || !board->Rules().CanMerge(*held, *prop))
            continue;
        const Vec2 way = place - board->PlaceOf(square);
        prop->View->Lean(way.Normalized() * (Most * std::max(0.0f, 1 - way.Length() / Reach)));
    }
}

void MergeHand::ShowPartner(Prop* prop)
{
    if (partner == prop)
        return;
    constexpr float Rest = 0.2f; // seconds: whoever only passes over it sees no flicker
    partner = prop;
    lighting.Kill();
    if (partnerLight)
        partnerLight->Destroy();
    if (!prop)
        return;
    AnviloUtility::PlayerVibrator(EVibatorType::VeryShort);
    lighting = After(Rest, [this, place = board->WorldPlaceOf(*prop->GetSquare())] {
        partnerLight = GameManager::Resource().InstantiateSync("PropCanMergeEffect", &board->Effects());
        if (!partnerLight)
            return;
        partnerLight->SetScale(board->ScaleIn(board->Effects()));
        partnerLight->SetWorldPosition(place);
    });
}

// --- Letting go

void MergeHand::DragEnd(const PointerEvent& event)
{
    if (!isDragging)
        return;
    finger = event.world;
    Drop(held ? Target(true) : nullptr);
}

void MergeHand::Drop(Square* target)
{
    const Ref<Prop> dropped = held;
    LetGo();
    if (!dropped || !target || IsOnItsWay(target->FilledProp) || (MayDrop && !MayDrop(*dropped, *target)))
        return;
    board->Rules().Drop(*dropped, *target);
    AnviloUtility::PlayerVibrator(EVibatorType::Short);
    if (Moved)
        Moved();
}

void MergeHand::LetGo()
{
    if (!std::exchange(isDragging, false))
        return;
    ShowPartner(nullptr);
    if (!board || !board->IsThere())
        return;
    for (Prop* prop : board->Rules().GetProps())
        if (prop->View)
            prop->View->Lean({});
    if (held) {
        held->IsHeld = false;
        board->OnPropMoved(*held);
    }
}

// Its like wins over whatever lies right under the finger. At the end of a throw, also the one that it was thrown at.
Square* MergeHand::Target(bool isThrown) const
{
    Prop* like = LikeNear(finger);
    if (!like && isThrown)
        like = LikeNear(finger + Vec3(lastMove));
    return like ? like->GetSquare() : board->GetClosestSquare(finger);
}

Prop* MergeHand::LikeNear(Vec3 place) const
{
    constexpr float Near = 130; // from its middle; a square is 180 wide
    const Vec2 point = board->ToBoard(place);
    Prop* nearest = nullptr;
    float least = Near;
    for (const Square& square : board->Rules().Squares()) {
        Prop* prop = square.FilledProp;
        if (!prop || square.IsLocked || !board->Rules().CanMerge(*held, *prop))
            continue;
        if (const float distance = (board->PlaceOf(square) - point).Length(); distance < least) {
            least = distance;
            nearest = prop;
        }
    }
    return nearest;
}
