/*
 * Shows one tile of the board and is used again for others through a pool. Spawn fetches a view,
 * Init or InitByAnim ties it to a tile, and OnRelease undoes all of that and returns it. Between
 * these, the tile's data decides the look: SetAttachment and SetColor read it anew whenever they
 * are called. All changes of colour pass through ApplyVisualColor, so that image, plate and
 * attachment stay alike.
 */
#include "game/level/tiles/TileItemView.h"

#include "engine/render/Group.h"
#include "engine/scene/SceneObject.h"
#include "game/data/cloud/FirebaseComponent.h"
#include "game/framework/AnviloUtility.h"
#include "game/framework/GameManager.h"
#include "game/framework/PerGame.h"
#include "game/framework/pools/ObjectPoolComponent.h"
#include "game/level/model/rules/board/BoardGeometry.h"
#include "game/level/tiles/AttachItem.h"
#include "game/level/tiles/TileDelayButton.h"
#include "game/level/tiles/TileSkins.h"

#include <optional>
#include <stdexcept>

COMPONENT(TileItemView)

namespace {

PerGame<std::optional<float>> brightnessOfCovered;

} // namespace

Color TileUtil::BlackColor()
{
    // The remote value is read once and kept for the game, so covered tiles do not differ in shade
    // if it changes later. Without one they have half their brightness.
    if (!*brightnessOfCovered) // the first answer holds
        *brightnessOfCovered = static_cast<float>(GameManager::Firebase().GetDouble("Tile_Pressed_Black_Percent", 0.5));
    const float light = **brightnessOfCovered;
    return {light, light, light, 1};
}

TileItemView& TileItemView::Spawn(const Placed& parent)
{
    TileItemView* view = nullptr;
    GameManager::ObjectPool().SpawnByImmediately<TileItemObject>(
        "TileItemPrefab", PoolName, parent.WorldPosition(), 0, &parent,
        [&](TileItemObject& made) { view = made.Target()->Get<TileItemView>(); });
    // The callback above must have run before the spawning call returned; otherwise there is no
    // view to hand out.
    if (!view)
        throw std::runtime_error("There are no tiles to be had");
    view->SetActive(true);
    return *view;
}

// The view must forget everything before it goes back, since the next tile gets it as it is left
// here. Returning it to the pool is therefore the last step.
void TileItemView::OnRelease()
{
    sequence.Kill(true);
    undoHint.Kill(true);
    clearing.Kill();
    KillTweens();
    // The attachment goes before the colour is set, so the dark colour no longer reaches it.
    if (AttachItem* item = TakeAttachment())
        item->Release();
    ApplyVisualColor(TileUtil::BlackColor(), 0);
    suppressCoverDimForSkill = false;
    Get<TileDelayButton>()->OnReset();
    Get<Group>()->SetTakesTaps(true);
    ResetVisualLocalTransform();
    SetScale(1);
    SetRotation(0);
    // The tile may have been given another view in the meantime, and that link has to stay.
    if (tile && tile->View == this)
        tile->View = nullptr;
    tile = nullptr;
    clickEvent = nullptr;
    tileDestroyAction = nullptr;
    GameManager::ObjectPool().Unspawn(PoolName, *this);
}

void TileItemView::Show(TileItem& shown, TapHandler newClickEvent)
{
    // The link is made both ways before anything else, because SetImage and SetAttachment read the
    // tile.
    tile = &shown;
    tile->View = this;
    tile->ChooseIndex = -1;
    clickEvent = std::move(newClickEvent);
    suppressCoverDimForSkill = false;
    Get<TileDelayButton>()->OnInit([this] { HandleClickEvent(); });
    Get<Group>()->SetTakesTaps(true);
    SetImage();
    SetAttachment();
}

void TileItemView::SetAttachment()
{
    const int attachId = tile->Data.AttachID;
    TileDelayButton& button = *Get<TileDelayButton>();
    button.DisableAnim = tile->State() == TileItemState::DisableClick; // it is stuck
    // Pressing does not move gold that has not yet reached WorthlessGold.
    button.DisableButtonAnim = attachId == Attach::Gold && tile->AttachState < Attach::WorthlessGold;
    // An attachment of another kind, or one the tile no longer has, is released; one that still
    // fits is kept.
    if (attachment && attachment->AttachId() != attachId)
        TakeAttachment()->Release();
    if (attachId == Attach::None)
        return;
    if (!attachment) {
        attachment = AttachItem::Spawn(attachId, *Bg);
        // A new attachment takes the plate's present colour at once, so it does not shine on a
        // dark tile.
        attachment->SetColor(Bg->GetColor(), 0);
    }
    // Set on each call, because gold changes its sprite with AttachState while its id stays the
    // same.
    if (attachId == Attach::Gold)
        attachment->SetSprite(tile->AttachState);
}

void TileItemView::HideAttachment()
{
    if (attachment)
        attachment->Hide();
}

void TileItemView::ShowAttachment()
{
    if (attachment)
        attachment->Show();
}

AttachItem* TileItemView::Attachment() const
{
    return attachment.Get();
}

// The caller takes over the attachment and must release or break it; the view no longer knows it.
// Null if there was none.
AttachItem* TileItemView::TakeAttachment()
{
    return std::exchange(attachment, nullptr).Get();
}

bool TileItemView::IsMysteryShown() const
{
    return attachment && attachment->AttachId() == Attach::Mystery;
}

void TileItemView::Init(TileItem& shown, TapHandler newClickEvent)
{
    Show(shown, std::move(newClickEvent));
    SetColor();
}

// Lets a tile fall from 1800 above its place. It cannot be tapped and hides its attachment until
// it has landed; without the animation it is placed and landed at once.
void TileItemView::InitByAnim(TileItem& shown, Vec3 targetPos, TapHandler newClickEvent, bool isHaveAnim,
                              Action finishAction)
{
    Show(shown, std::move(newClickEvent));
    if (!isHaveAnim) {
        SetLocalPosition(targetPos);
        return Land(finishAction);
    }
    SetClickState(false);
    ApplyVisualColor(VisualColor(), 0);
    HideAttachment();
    SetLocalPosition(targetPos + Vec3(0, 1800, 0));
    const int row = tile->Data.MapID / PlinketUtil::Columns, column = tile->Data.MapID % PlinketUtil::Columns;
    // A larger row falls sooner, and columns and layers add their own delay. The three parts are
    // capped at 2, 1 and 1 seconds, so no tile waits longer than 4.
    const float delay = std::min(static_cast<float>(PlinketUtil::Columns - row) * YDelay, 2.0f) +
                        std::min(static_cast<float>(column) * XDelay, 1.0f) +
                        std::min(static_cast<float>(tile->Data.Layer) * LayerDelay, 1.0f);
    LocalMoveTo(targetPos, TotalAnimTime).Ease(Ease::OutSine).Delay(delay).OnComplete([this, finishAction] {
        Land(finishAction);
        ShowAttachment();
    });
}

void TileItemView::Land(const Action& finishAction)
{
    SetColor();
    AnviloUtility::InvokeSafely(finishAction);
}

void TileItemView::SetImage()
{
    const TileItemData& data = tile->Data;
    SetName(Format("{0}_{1}_{2}_{3}", data.Layer, data.MapID % PlinketUtil::Columns, data.MapID / PlinketUtil::Columns,
                   data.TileID));
    ShowKind(data.TileID);
}

void TileItemView::ShowKind(int tileID)
{
    Image->SetSprite(PlinketUtil::GetTileSprite(tileID));
    Image->UseNativeSize();
    Bg->SetSprite(PlinketUtil::GetTileBgSprite());
}

Color TileItemView::VisualColor() const
{
    return tile->IsBeCover() && !suppressCoverDimForSkill ? TileUtil::BlackColor() : Color();
}

void TileItemView::SetColor()
{
    const Color color = VisualColor();
    // Full brightness fades in over 0.2 seconds, while darkness is immediate.
    ApplyVisualColor(color, color == Color() ? 0.2f : 0);
    // Depends on the cover alone: a covered tile that is lit for a skill still cannot be tapped.
    SetClickState(!tile->IsBeCover());
}

void TileItemView::SetSuppressCoverDimForSkill(bool isLit)
{
    suppressCoverDimForSkill = isLit;
    SetColor();
}

// Ends both running fades before it starts new ones, so two never work on the same part. Without a
// duration onComplete runs before this returns; otherwise it hangs on the image's fade, which is
// as long as the plate's.
void TileItemView::ApplyVisualColor(Color color, float duration, Action onComplete)
{
    faceColor.Kill(true);
    plateColor.Kill(true);
    if (attachment)
        attachment->SetColor(color, duration);
    if (duration <= 0) {
        Image->SetColor(color);
        Bg->SetColor(color);
        AnviloUtility::InvokeSafely(onComplete);
    } else {
        faceColor = Image->ColorTo(color, duration);
        plateColor = Bg->ColorTo(color, duration);
        if (onComplete)
            faceColor.OnComplete(std::move(onComplete));
    }
}

void TileItemView::SetClickState(bool isClickable)
{
    Get<TileDelayButton>()->SetInteractable(isClickable);
}

void TileItemView::LeaveBoard()
{
    SetClickState(false);
    // Closed as well as the button, because a delayed tap makes the button interactable again when
    // it is answered. Show and OnRelease open the group once more.
    Get<Group>()->SetTakesTaps(false);
    StopHints();
    KillTweens();
    ShowAttachment(); // its flight over the board may have hidden it
    ResetVisualLocalTransform();
    ApplyVisualColor({}, 0.2f);
}

void TileItemView::HandleClickEvent()
{
    // The tap is answered after a delay, and the view may have lost its tile by then.
    if (tile)
        AnviloUtility::InvokeSafely(clickEvent, *tile);
}

void TileItemView::StopHints()
{
    sequence.Kill(true);
    undoHint.Kill(true);
    // Also ends tweens that were started on the plate outside the two timelines, such as the
    // spring at the end of PlayCoinPatternAnim.
    Bg->KillTweens();
}

void TileItemView::ResetVisualLocalTransform()
{
    for (Placed* part : {static_cast<Placed*>(Bg.Get()), static_cast<Placed*>(Image.Get())}) {
        part->SetScale(1);
        part->SetRotation(0);
        part->SetPosition({});
    }
}

void TileItemView::WhenEnabled()
{
    // A view without a tile is dark, as OnRelease left it.
    ApplyVisualColor(tile && !tile->IsBeCover() ? Color() : TileUtil::BlackColor(), 0);
}

void TileItemView::WhenDisabled()
{
    StopHints();
}
