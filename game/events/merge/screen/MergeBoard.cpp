/*
 * Stages on screen what a Chessboard decides. Begin ties the board to its rules, listens to them
 * and makes views for props that are already there; from then on the callbacks create, move, merge
 * and remove views, until End lets go of the rules and clears the props. Views are placed in the
 * local space of m_PropsRoot, while effects and the selection box are placed in world space and
 * brought to the board's size by ScaleIn. Without rules no square can be looked up, so places may
 * be asked for only between Begin and End.
 */
#include "game/events/merge/screen/MergeBoard.h"

#include "engine/motion/Puppet.h"
#include "engine/scene/BroughtLayouts.h"
#include "game/events/merge/data/MergeTables.h"
#include "game/events/merge/period/MergeActivityBase.h"
#include "game/events/merge/period/MergeManager.h"
#include "game/framework/AnviloUtility.h"
#include "game/framework/GameManager.h"
#include "game/framework/pools/Effects.h"
#include "game/framework/resources/ResourceComponent.h"
#include "game/framework/sound/SoundComponent.h"
#include "game/framework/sound/SoundExtension.h"
#include "game/framework/tasks/TaskComponent.h"

#include <limits>

COMPONENT(MergeBoard)

namespace {

// All that may come onto the board.
const Registration layouts = BringsLayouts<MergeBoard>("MergeBoard", [] {
    std::vector<std::string> names;
    // Without a current activity there is nothing to name, and the list stays empty.
    if (const MergeActivityBase* activity = MergeManager::CurActivity()) {
        for (const DRProp& row : activity->Tables().Get<DRProp>().Rows)
            names.push_back(activity->NameOf(row.AssetName));
        for (const DRAttachment& row : activity->Tables().Get<DRAttachment>().Rows)
            names.push_back(activity->NameOf(row.AssetName));
    }
    return names;
});

// The page of the event's props: they come onto the board one by one.
const Registration props = BringsPictures<MergeBoard>("MergeBoard", [] {
    const MergeActivityBase* activity = MergeManager::CurActivity();
    return activity ? std::vector{activity->GreatPicture(), activity->PictureOf(activity->MaxPropId())}
                    : std::vector<std::string>();
});

} // namespace

void MergeBoard::Begin(Chessboard& newRules, const Placed& effects, SceneObject& newSelectedBox)
{
    // Lets Begin be called again for other rules: the old listener and the old views go first.
    End();
    rules = &newRules;
    effectRoot = effects.ThisObject();
    selectedBox = newSelectedBox;
    selectedBox->SetScale(ScaleIn(*selectedBox->Parent()));
    // The callbacks use rules, effectRoot and selectedBox, so those are set before listening
    // starts.
    listening = rules->Listen(*this);
    // Props that were on the board before listening began have had no OnPropCame.
    ShowUnseen();
}

void MergeBoard::End()
{
    // The listener goes before the rules do, so that no callback finds rules null.
    listening = {};
    rules = nullptr;
    selected = nullptr;
    // WhenDestroyed also comes through here, and the root may be gone by then.
    if (m_PropsRoot)
        AnviloUtility::DestroyAllChild(*m_PropsRoot);
}

// --- Places

SceneObject& MergeBoard::SquareObject(const Square& square) const
{
    // m_Squares has to be listed row by row and match the size of the rules: with 7 columns, row 2
    // and column 3 is entry 17. A missing entry makes at() throw.
    return m_Squares.at(static_cast<size_t>(square.Row * rules->Cols() + square.Col))->ThisObject();
}

Vec2 MergeBoard::PlaceOf(const Square& square) const
{
    return ToBoard(WorldPlaceOf(square));
}

Vec3 MergeBoard::WorldPlaceOf(const Square& square) const
{
    return SquareObject(square).WorldPosition();
}

Rect MergeBoard::WorldBoundsOf(const Square& square) const
{
    return SquareObject(square).WorldBounds();
}

Vec2 MergeBoard::ToBoard(Vec3 world) const
{
    return m_PropsRoot->ToLocal(world.XY());
}

Square* MergeBoard::GetSquareAt(Vec3 world) const
{
    for (Square& square : rules->Squares())
        if (SquareObject(square).WorldBounds().Contains(world.XY()))
            return &square;
    return nullptr;
}

// Takes any distance, even from far beside the board; null comes back only if no square was nearer
// than the starting maximum, as when there are none. Of two equally near, the first one stays.
Square* MergeBoard::GetClosestSquare(Vec3 world) const
{
    Square* closest = nullptr;
    float least = std::numeric_limits<float>::max();
    for (Square& square : rules->Squares())
        if (const float distance = (WorldPlaceOf(square) - world).XY().Length(); distance < least) {
            least = distance;
            closest = &square;
        }
    return closest;
}

float MergeBoard::ScaleIn(const Placed& parent) const
{
    // With the props at world scale 0.5 and a parent at 2, this gives 0.25, which the parent
    // doubles to 0.5 again.
    return m_PropsRoot->WorldScale().x / parent.WorldScale().x;
}

// From the pool, and from its start.
void MergeBoard::ShowEffect(const std::string& name, Vec3 place) const
{
    constexpr float Time = 1.1f;
    ::Effects::Show(name, Time, place, effectRoot.Get(), [scale = ScaleIn(*effectRoot)](SceneObject& effect) {
        effect.SetScale(scale);
        for (Puppet* puppet : effect.GetAllBelow<Puppet>())
            puppet->SetClip(puppet->ClipNames().front());
    });
}

// --- The chosen prop

void MergeBoard::SelectProp(Prop* prop)
{
    selected = prop;
    // The pointer turns into a bool here: null hides the box.
    ShowSelectedBox(prop);
}

void MergeBoard::ShowSelectedBox(bool isShown)
{
    const Prop* prop = selected.Get();
    // A prop that has lost its square cannot carry the box, so it is hidden rather than placed.
    const bool isThere = isShown && prop && prop->GetSquare();
    selectedBox->SetActive(isThere);
    if (!isThere)
        return;
    selectedBox->SetWorldPosition(WorldPlaceOf(*prop->GetSquare()));
    selectedBox->Pop();
}

// --- What the rules tell

PropView* MergeBoard::ShowProp(Prop& prop)
{
    const MergeActivityBase& activity = rules->Activity();
    SceneObject* made = GameManager::Resource().InstantiateSync(
        activity.NameOf(activity.Tables().AssetOf(prop.PropId())), m_PropsRoot.Get());
    PropView* view = made ? made->Get<PropView>() : nullptr;
    if (!view)
        return nullptr; // it is there all the same, and can be merged
    // ShowAttachment does nothing while prop.View is null, so the view is initialised first.
    view->OnInit(prop);
    ShowAttachment(prop);
    return view;
}

std::vector<PropView*> MergeBoard::ShowUnseen()
{
    std::vector<PropView*> views;
    // Props with a view are passed over, so this can be called repeatedly. One whose layout could
    // not be made is tried again each time.
    for (Prop* prop : rules->GetProps())
        if (PropView* view = prop->View ? nullptr : ShowProp(*prop)) {
            view->Place(PlaceOf(*prop->GetSquare()));
            views.push_back(view);
        }
    return views;
}

void MergeBoard::ShowAttachment(Prop& prop)
{
    if (!prop.View)
        return;
    const MergeActivityBase& activity = rules->Activity();
    SceneObject* made =
        prop.AttachmentId()
            ? GameManager::Resource().InstantiateSync(
                  activity.NameOf(activity.Tables().AttachmentAsset(prop.AttachmentId())), &prop.View->ThisObject())
            : nullptr;
    // With id 0, or if the layout could not be made, the view is handed null as its cover.
    prop.View->Cover(made ? made->Get<PropAttachment>() : nullptr);
}

void MergeBoard::OnPropCame(Prop& prop, const PropEntry& entry)
{
    const Vec2 place = PlaceOf(*prop.GetSquare());
    // It enters from the square it came from, else from a given world position, else right on its
    // own square.
    if (PropView* view = ShowProp(prop))
        view->Enter(entry.How, entry.From ? PlaceOf(*entry.From) : entry.Place ? ToBoard(*entry.Place) : place, place);
}

void MergeBoard::OnPropMoved(Prop& prop)
{
    // MergeHand also calls this when it lets go, to bring a held prop back to its square.
    if (prop.View)
        prop.View->GlideTo(PlaceOf(*prop.GetSquare()));
    // The box was hidden when the drag began, and shows again here at the square the prop has now.
    if (selected == &prop)
        ShowSelectedBox(true);
}

// The one that was held snaps onto the other; out of both, in a puff of light, comes the better thing.
void MergeBoard::OnPropsMerged(Prop& moved, Prop& onto, Prop& made)
{
    constexpr float SnapTime = 0.07f;
    constexpr int HighestNote = 11;
    const Vec2 place = PlaceOf(*made.GetSquare());
    const Vec3 world = WorldPlaceOf(*made.GetSquare());
    // The views are held apart from their props, because the delayed step below still needs them
    // and has to notice if one is gone.
    Ref<PropView> two[] = {moved.View, onto.View};
    for (Ref<PropView>& view : two)
        if (view) {
            view->Forget();
            view->KillTweens();
            view->MoveTo(place, SnapTime).Ease(Ease::InQuad);
        }
    if (two[1])
        two[1]->Uncover();
    if (onto.Attachment())
        ShowBreak(onto, *onto.Attachment());
    // Rank 3 plays merge_3; from rank 11 on it is merge_11.
    SoundExtension::PlayAudio("merge_" + std::to_string(std::min(moved.Rank(), HighestNote)));
    AnviloUtility::PlayerVibrator(EVibatorType::Short);
    SelectProp(&made);
    // The new view is made now but stays inactive until the two have met. Meanwhile MergeHand
    // takes it for unseen and refuses taps on it.
    PropView* view = ShowProp(made);
    if (view) {
        view->Place(place);
        view->SetActive(false);
    }
    // The effect's name is worked out now, while onto can still be asked for its attachment; the
    // delayed step touches no prop.
    After(SnapTime, [this, world, effect = rules->Activity().GetMergeEffectName(onto.AttachmentId()), first = two[0],
                     second = two[1], better = Ref<PropView>(view)] {
        for (const Ref<PropView>& gone : {first, second})
            if (gone)
                gone->Destroy();
        if (!effect.empty())
            ShowEffect(effect, world);
        if (better) {
            better->SetActive(true);
            better->OnGeneratedByMerge();
        }
    });
}

// The prop must still have its square here, since the effects are placed by it. A cover breaks
// visibly only on Burst.
void MergeBoard::OnPropLeaves(Prop& prop, PropExit exit)
{
    if (prop.Attachment() && exit == PropExit::Burst)
        ShowBreak(prop, *prop.Attachment());
    if (exit == PropExit::Emptied)
        ShowEffect("FX_Boxbreak_DigTreasure", WorldPlaceOf(*prop.GetSquare()));
    if (prop.View)
        prop.View->Leave(exit);
    if (selected == &prop)
        SelectProp(nullptr);
}

void MergeBoard::OnPropChanged(Prop& prop)
{
    if (prop.View)
        prop.View->OnChanged();
}

void MergeBoard::OnAttachmentChanged(Prop& prop, const AttachmentKind* before)
{
    // The prop already carries its new attachment, so the old kind is passed in for its effect and
    // sound. The old cover comes off before ShowAttachment puts on the next.
    if (before)
        ShowBreak(prop, *before);
    if (prop.View)
        prop.View->Uncover();
    ShowAttachment(prop);
}

// Several at once sound like one.
void MergeBoard::ShowBreak(const Prop& prop, const AttachmentKind& kind)
{
    // After a sound has played it is forbidden for half a second: three covers breaking together
    // show three effects but are heard once. "-" stands for no effect or no sound.
    constexpr float Apart = 0.5f;
    if (kind.Effect != "-")
        ShowEffect(kind.Effect, WorldPlaceOf(*prop.GetSquare()));
    if (kind.Sound == "-")
        return;
    SoundExtension::PlayAudio(kind.Sound);
    GameManager::Sound().ForbidSound(kind.Sound, true);
    GameManager::Task().AddDelayTriggerTask(Apart,
                                            [sound = kind.Sound] { GameManager::Sound().ForbidSound(sound, false); });
}
