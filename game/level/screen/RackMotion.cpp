/*
 * Shows the rack as tiles fly in, shift and vanish, working on its own list, shown, while the
 * rules are already ahead. OnEvent changes that list, LayOut gives its tiles their slots, and
 * TilePosMove replaces whatever movement a tile had with a flight, a slide or a hop. When a
 * movement ends, Landed tells the parts, and the tile that completes a three leads on to
 * ThreeLanded and Clear. A ChooseIndex of -1 marks a tile that has not reached a slot yet.
 */
#include "game/level/screen/RackMotion.h"

#include "engine/core/Clock.h"
#include "game/framework/AnviloUtility.h"
#include "game/framework/sound/SoundExtension.h"
#include "game/level/model/rules/board/ChooseBarIndexUtil.h"
#include "game/level/model/rules/board/PlinketBarUtil.h"
#include "game/level/tiles/LastThree.h"
#include "game/level/tiles/TileItemView.h"

#include <algorithm>

LEVEL_PART(20, RackMotion)

namespace {

constexpr float SquatPrep = 0.025f, HopSeconds = 0.115f, LandRecover = 0.025f, Stagger = 0.03f;
// Crouching makes a tile 2% wider and 13% lower than its resting size in the rack.
const Vec3 Squat{1.02f * RackMotion::RackScale, 0.87f * RackMotion::RackScale, 1};
// Limits how long a tile chases a target that keeps changing; after that it is put there directly.
constexpr int MostHops = 32;
constexpr float GapCloses = 0.1f; // seconds after a three has gone

void Knock()
{
    constexpr float Softly = 0.35f; // it comes with every tile
    SoundExtension::PlayAudio(ToText(SoundType::SFX_ClickTile_pop), {.volumeInSoundGroup = Softly});
}

} // namespace

void RackMotion::OnEvent(const LevelEvent& event, TotalItemData source)
{
    using enum LevelEventType;
    switch (event.Type) {
    case Taken:
        Add(event.Tile(), {.shrinksAllTheWay = source == TotalItemData::Prop_Grab});
        break;
    case Returned:
    case Swept:
        // The event may name empty places or tiles that are not in the shown rack; both are
        // skipped.
        for (TileItem* tile : event.Tiles)
            if (tile && shown.Contains(*tile))
                Remove(*tile);
        RecordChooseTileMove();
        break;
    default:
        break;
    }
}

void RackMotion::OnRelease()
{
    // The map is emptied first, so the loop walks its own copy whatever a kill sets off.
    for (auto& [tile, move] : std::exchange(moves, {}))
        move.sequence.Kill();
}

void RackMotion::Add(TileItem& tile, const Flight& flight)
{
    tile.ChooseIndex = -1;
    shown.Add(tile);
    tile.View->LeaveBoard();
    tile.View->SetParent(&*panel.TopChooseRoot);
    LayOut(&tile, flight);
}

void RackMotion::Remove(TileItem& tile)
{
    // The movement is stopped before the index is reset, because StopMove may write the nearest
    // slot into it.
    StopMove(tile);
    shown.Remove(tile);
    held.erase(&tile);
    departures.erase(&tile);
    tile.ChooseIndex = -1;
}

void RackMotion::HoldBack(TileItem& tile, float seconds)
{
    // Kept as a moment, not a duration, so the wait shrinks by itself: 0.5 seconds set at 10.0
    // leave 0.3 at 10.2 and nothing from 10.5 on.
    departures[&tile] = Clock::Get().Time() + seconds;
}

float RackMotion::WaitOf(const TileItem& tile) const
{
    const auto departure = departures.find(&tile);
    return departure == departures.end() ? 0
                                         : std::max(static_cast<float>(departure->second - Clock::Get().Time()), 0.0f);
}

void RackMotion::Settle(TileItem& tile)
{
    // Only a tile that was really held causes a new move, so settling it twice does no harm.
    if (held.erase(&tile))
        RecordChooseTileMove();
}

void RackMotion::LayOut(const TileItem* arriving, const Flight& flight)
{
    // While the last three celebrate nothing may be moved, and without slots there is no last slot
    // to clamp to.
    if (panel.isOver || SlotCount() == 0)
        return;
    BuildChooseBarJumpStaggerDelayByTile(arriving);
    // Example: B arrives behind A A A. The first two A are aimed again, the third keeps the
    // movement that will clear them, and B gets slot 3. Without an arriving tile everything is
    // aimed again.
    bool isReached = !arriving; // a three before the new tile already has somebody who will clear it
    int slot = 0;
    for (const ChooseBar::Group& group : shown)
        for (int place = 1; TileItem * tile : group.Tiles) {
            isReached |= tile == arriving;
            // Places count from 1 within a group, so the third and the sixth tile complete a
            // three, unless a booster still holds them.
            const bool completesThree = place++ % 3 == 0 && !IsHeld(*tile);
            if (!completesThree || isReached) {
                const auto delay = delays.find(tile);
                TilePosMove(*tile, {.kind = tile == arriving ? Kind::Arrival : Kind::Shift,
                                    .slot = slot,
                                    .flight = flight,
                                    .delay = delay == delays.end() ? 0 : delay->second,
                                    .completesThree = completesThree});
            }
            ++slot;
        }
}

// The foremost of those that move the same way starts first, and the others follow.
void RackMotion::BuildChooseBarJumpStaggerDelayByTile(const TileItem* arriving)
{
    delays.clear();
    std::vector<std::pair<int, const TileItem*>> forward, backward;
    int slot = 0;
    for (const ChooseBar::Group& group : shown)
        for (const TileItem* tile : group.Tiles) {
            // Tiles beyond the end of the rack share its last slot as target.
            const int target = std::min(slot++, SlotCount() - 1);
            if (tile == arriving || tile->ChooseIndex < 0)
                continue;
            // The key is negated for forward movers so that sorting puts the highest slot first.
            // If slots 2, 3 and 4 move up, 4 starts at once, 3 after 0.03 seconds and 2 after
            // 0.06. Backward movers start with the lowest slot.
            if (const int current = CurrentSlot(*tile); current < target)
                forward.emplace_back(-current, tile);
            else if (current > target)
                backward.emplace_back(current, tile);
        }
    for (auto* movers : {&forward, &backward}) {
        std::ranges::sort(*movers, {}, &std::pair<int, const TileItem*>::first);
        for (size_t i = 0; i < movers->size(); ++i)
            delays[(*movers)[i].second] = static_cast<float>(i) * Stagger;
    }
}

void RackMotion::TilePosMove(TileItem& tile, Step step)
{
    step.slot = std::min(step.slot, SlotCount() - 1);
    // StopMove has to come first: it updates ChooseIndex, which selects the movement below, and
    // tells how long the tile has flown. A flight of 0.4 seconds with 0.15 flown has 0.25 left,
    // and never less than 0.1.
    const float flown = StopMove(tile), seconds = std::max(step.flight.seconds - flown, 0.1f), wait = WaitOf(tile);
    Sequence sequence;
    int next = step.slot;
    if (step.kind == Kind::Arrival) {
        Fly(tile, sequence, step, wait, seconds);
    } else if (tile.ChooseIndex < 0) {
        Slide(tile, sequence, step, wait, seconds);
    } else {
        tile.View->SetRotation(0);
        if (step.delay > 0)
            sequence.Wait(step.delay);
        const int current = CurrentSlot(tile);
        // One slot per hop: from slot 5 towards 2 the next is 4, and HopEnded continues from
        // there.
        next = current + (step.slot > current) - (step.slot < current);
        if (next == current) {
            PutInSlot(tile, current);
            sequence.Append(tile.View->ScaleTo(RackScale, 0.06f));
        } else {
            Hop(tile, sequence, step, next);
        }
    }
    // Settled now, because at the end PutInSlot has given the tile an index and a slide would look
    // like a hop.
    const bool isHop = step.kind == Kind::Shift && tile.ChooseIndex >= 0;
    // The start is set back by the time already flown, so a tile that is redirected several times
    // keeps its total and does not begin a full flight again.
    moves[&tile] = {sequence, Clock::Get().Time() + wait - flown};
    sequence.LinkTo(&tile.View->ThisObject()).OnComplete([this, item = &tile, step, next, isHop] {
        // The entry goes first, because HopEnded may start the next hop and store a new one under
        // the same tile.
        moves.erase(item);
        PutInSlot(*item, next);
        if (isHop)
            HopEnded(*item, step, next);
        else
            Landed(*item, step);
    });
}

void RackMotion::Fly(TileItem& tile, Sequence& sequence, const Step& step, float wait, float seconds)
{
    TileItemView& view = *tile.View;
    // It leans by the side it comes from: right of the world's centre by -20 degrees, left of it
    // by 20.
    const float tilt = view.WorldPosition().x >= 0 ? -20.0f : 20.0f;
    sequence.Insert(wait, view.WorldMoveTo(GetChoosePosTrans(step.slot), seconds).Ease(Ease::OutSine))
        .Insert(wait, view.ScaleTo(RackScale, step.flight.shrinksAllTheWay ? seconds : seconds / 2))
        .Insert(wait, view.RotateTo(tilt, seconds * 2 / 3))
        .Insert(wait + seconds * 2 / 3, view.RotateTo(0, seconds / 3));
    if (!step.completesThree)
        sequence
            .InsertCallback(wait + seconds,
                            [this, &tile, slot = step.slot] {
                                // From here on it has a slot, so a change during the shake makes
                                // it hop instead of slide.
                                PutInSlot(tile, slot);
                                Knock();
                            })
            .Insert(wait + seconds, view.ShakeRotation(0.1f, {0, 0, 5}, 8, {.randomness = 180}));
}

void RackMotion::Slide(TileItem& tile, Sequence& sequence, const Step& step, float wait, float seconds)
{
    TileItemView& view = *tile.View;
    if (wait > 0)
        sequence.Wait(wait);
    sequence.Append(view.WorldMoveTo(GetChoosePosTrans(step.slot), seconds).Ease(Ease::OutSine))
        .Join(view.ScaleTo(RackScale, step.flight.shrinksAllTheWay ? seconds : seconds * 0.7f))
        .Join(view.RotateTo(0, seconds));
    if (!step.completesThree)
        sequence.Then(Knock);
}

// From slot to slot: it crouches before the first and straightens up after the last.
void RackMotion::Hop(TileItem& tile, Sequence& sequence, const Step& step, int next)
{
    TileItemView& view = *tile.View;
    const Vec2 from = view.Position();
    // JumpTo continues from Position, while ToLocal answers in the parent's space, so only the
    // difference of two local points is added.
    const Vec2 to = from + view.Parent()->ToLocal(GetChooseSlotWorldPos(next).XY()) - view.LocalPosition().XY();
    // A distance of 50 gives a height of 20; anything under 20 gives 8, anything over 80 gives 32.
    const float height = std::clamp(0.4f * (to - from).Length(), 8.0f, 32.0f);
    if (step.hops == 0)
        sequence.Append(view.ScaleTo(Squat, SquatPrep));
    sequence.Append(view.JumpTo(to, height, 1, HopSeconds))
        .Join(view.ScaleTo(RackScale, HopSeconds / 2).Ease(Ease::Linear))
        .Join(view.ScaleTo(Squat, HopSeconds / 2).Ease(Ease::Linear).Delay(HopSeconds / 2));
    // Between hops it stays crouched, which is why only the first one begins with a crouch.
    if (next == step.slot)
        sequence.Append(view.ScaleTo(RackScale, LandRecover));
}

// The rack may have changed while it was in the air.
void RackMotion::HopEnded(TileItem& tile, Step step, int reached)
{
    const int target = std::min(ChooseBarIndexUtil::GetLinearIndex(shown, tile), SlotCount() - 1);
    if (target >= 0 && target != reached && step.hops < MostHops) {
        step.slot = target;
        // The stagger belongs to the first hop only.
        step.delay = 0;
        ++step.hops;
        return TilePosMove(tile, step);
    }
    if (target >= 0)
        PutInSlot(tile, target);
    Landed(tile, step);
}

void RackMotion::Landed(TileItem& tile, const Step& step)
{
    tile.View->SetScale(RackScale);
    // Copied before the parts hear of it, so that the check for a three does not depend on the
    // tile afterwards.
    const int tileId = tile.Data.TileID;
    panel.Tell(&LevelPart::OnLanded, tile);
    if (step.completesThree)
        ThreeLanded(tileId);
}

void RackMotion::ThreeLanded(int tileId)
{
    // completesThree was decided when the movement began; since then tiles may have left or been
    // held, so the group is checked again.
    const ChooseBar::Group* group = shown.Find(tileId);
    if (panel.isOver || !group || group->Count() < 3 ||
        std::ranges::any_of(group->Tiles, [this](TileItem* t) { return IsHeld(*t); }))
        return;
    Clearing clearing{.TileID = tileId, .Place = group->Tiles[2]->View->WorldPosition()};
    std::copy_n(group->Tiles.begin(), 3, clearing.Tiles.begin());
    clearing.IsLast = Run().Board().IsEmpty() && PlinketBarUtil::CountChooseTotal(shown, false) == 3 &&
                      panel.PlinketParent->GetAllBelow<TileItemView>(true).empty(); // a booster may hold some there
    if (clearing.IsLast && IsMoving()) { // the others still close the gap of those before them
        // Asks again from the top until the rack is still, so a group that changes meanwhile is
        // noticed.
        After(0, [this, tileId] { ThreeLanded(tileId); });
        return;
    }
    // The parts are told while the three still stand in the shown rack; Clear takes them out.
    panel.Tell(&LevelPart::OnCleared, clearing);
    Clear(clearing);
}

void RackMotion::Clear(const Clearing& clearing)
{
    const auto go = [this, clearing] {
        for (int left = 3; TileItem * tile : clearing.Tiles) {
            Remove(*tile);
            tile->View->DestroyTile(left, clearing.IsLast, left == 1);
            --left;
        }
    };
    if (clearing.IsLast) {
        // Set before the animation: the three stay in the rack until it ends, and this keeps
        // LayOut and ThreeLanded from touching them.
        panel.isOver = true;
        SoundExtension::PlayAudio(SoundType::SFX_Tile_Happy_Ending);
        AnimUtil::ShowLastTileDestroyAnim(clearing.Tiles, WhileAlive(this, go));
    } else {
        go();
        After(GapCloses, [this] { RecordChooseTileMove(); });
    }
}

float RackMotion::StopMove(TileItem& tile)
{
    const auto found = moves.find(&tile);
    if (found == moves.end())
        return 0;
    // Copied, because erasing the entry would end the reference while the sequence and the start
    // are still needed.
    Move move = found->second;
    moves.erase(found);
    move.sequence.Kill();
    // A hopping tile may be between slots, so its index follows its place. One still in flight
    // keeps -1 and will slide.
    if (tile.ChooseIndex >= 0)
        tile.ChooseIndex = NearestSlot(tile.View->WorldPosition());
    // Zero while a tile still waits for its departure, since its start then lies ahead.
    return std::max(static_cast<float>(Clock::Get().Time() - move.start), 0.0f);
}

void RackMotion::PutInSlot(TileItem& tile, int slot)
{
    tile.ChooseIndex = slot;
    tile.View->SetWorldPosition(GetChooseSlotWorldPos(slot));
    tile.View->SetRotation(0);
}

int RackMotion::SlotCount() const
{
    return static_cast<int>(panel.PlinketPositions->Children().size());
}

SceneObject& RackMotion::GetChoosePosTrans(int index) const
{
    // The index is not checked here; TilePosMove clamps the slot before Fly and Slide use it.
    return panel.PlinketPositions->Child(index);
}

Vec3 RackMotion::GetChooseSlotWorldPos(int index) const
{
    return index >= 0 && index < SlotCount() ? GetChoosePosTrans(index).WorldPosition() : Vec3();
}

Vec3 RackMotion::GetChoosePos(int index) const
{
    if ((index >= 0 && index < SlotCount()) || SlotCount() < 2)
        return GetChooseSlotWorldPos(index);
    const Vec3 first = GetChooseSlotWorldPos(0);
    // Places outside the rack continue its spacing: with slots at 0 and 50, index 7 lies at 350
    // and -1 at -50.
    return first + (GetChooseSlotWorldPos(1) - first) * static_cast<float>(index);
}

int RackMotion::NearestSlot(Vec3 place) const
{
    std::vector<std::optional<Vec3>> slots;
    for (int i = 0; i < SlotCount(); ++i)
        slots.emplace_back(GetChooseSlotWorldPos(i));
    return ChooseBarIndexUtil::EstimateNearestIndex(place, slots);
}

// Where it stands, or is on its way through.
int RackMotion::CurrentSlot(const TileItem& tile) const
{
    const Vec3 place = tile.View->WorldPosition();
    const Vec3 away = place - GetChooseSlotWorldPos(tile.ChooseIndex);
    const float reach = ChooseBarIndexUtil::GetSnapThresholdSqr(GetChooseSlotWorldPos(0), GetChooseSlotWorldPos(1));
    // The recorded slot counts as long as the tile is within reach of it, compared in squares;
    // otherwise the nearest one does.
    return tile.ChooseIndex < SlotCount() && away.x * away.x + away.y * away.y <= reach ? tile.ChooseIndex
                                                                                        : NearestSlot(place);
}

void RackMotion::ShakeChooseBarOnClear()
{
    // A shake still running is ended and the tilt undone, so that clears in quick succession do
    // not leave the rack askew.
    panel.ChooseImagesTransform->KillTweens();
    panel.ChooseImagesTransform->SetRotation(0);
    Sequence()
        .Wait(0.15f)
        .Then([] { AnviloUtility::PlayerVibrator(EVibatorType::Medium); })
        .Append(panel.ChooseImagesTransform->ShakeRotation(0.4f, {0, 0, 4}, 24, {.isHarmonic = true}))
        .OwnedBy(&*panel.ChooseImagesTransform);
}
