/*
 * Holds the animations of a tile's view: hints on the board, the effects of items, and its
 * destruction. Those with an isPlay flag first stop what runs and put the plate and image at rest,
 * or in one case bring the tile forward, so false or a new call can follow at any point. Their
 * timelines are kept in sequence or undoHint, through which StopHints reaches them. DestroyTile is
 * the end of the path: it chooses a burst, shrinks or waits, and hands the view back through
 * OnRelease.
 */
#include "engine/scene/SceneObject.h"
#include "game/framework/AnviloUtility.h"
#include "game/framework/Log.h"
#include "game/framework/pools/Effects.h"
#include "game/framework/sound/SoundExtension.h"
#include "game/level/model/rules/difficulty/DdaConstants.h"
#include "game/level/tiles/TileClearEffects.h"
#include "game/level/tiles/TileItemView.h"

namespace {

constexpr float EffectDelay = 0.02f;
constexpr float UndoHintShakeSeg = 0.14f, UndoHintScaleIn = 0.28f, UndoHintScaleOut = 0.32f;
constexpr ShakeOptions Wobbling{.randomness = 15, .fadesOut = false, .isHarmonic = true};

void PlayTripleBreakFeedback(const std::string& destroySound)
{
    AnviloUtility::PlayerVibrator(EVibatorType::Short);
    SoundExtension::PlayAudio(destroySound.empty() ? "SFX_Level_Tile_Break_New" : destroySound);
}

void PlayKeySound()
{
    AnviloUtility::PlayerVibrator(EVibatorType::Short);
    SoundExtension::PlayAudio("SFX_Kitchen_Match_Combine_Required");
}

// Bursts one tile after another, for the scale that they have in the rack.
void ShowTripleBurst(const Placed& tile)
{
    Effects::ShowBeside(tile, PlinketUtil::Effect_Chesspiece_Eliminate1(), 3,
                        [scale = tile.Scale()](SceneObject& burst) {
                            // Tiles in the rack have a scale of their own, and the burst has to
                            // match it.
                            burst.SetScale(scale);
                            burst.SetAsLastSibling();
                        });
}

} // namespace

void TileItemView::PlayImageAnim(bool isPlay)
{
    StopHints();
    ResetVisualLocalTransform();
    if (!isPlay)
        return;
    sequence = Sequence()
                   .Wait(1)
                   .Append(Bg->ScaleTo(1.24f, 0.6f).Ease(Ease::OutBack))
                   .Append(Bg->ShakeRotation(1.2f, {0, 0, 15}, 4, Wobbling))
                   .Append(Bg->ScaleTo(1, 0.4f))
                   .Wait(2)
                   .Loops(-1)
                   .LinkTo(this);
}

// Unlike PlayImageAnim this plays once, for about 1.6 seconds, and then puts the parts at rest by
// itself.
void TileItemView::PlayUndoHintTileAnim(bool isPlay)
{
    StopHints();
    ResetVisualLocalTransform();
    if (!isPlay)
        return;
    Sequence shaking;
    shaking.Append(Bg->ScaleTo(1.12f, UndoHintScaleIn).Ease(Ease::OutBack));
    AppendUndoHintShake(shaking, *Bg);
    // Join starts this beside the last tween that was appended, the turn back to 0, so the plate
    // shrinks while it straightens.
    shaking.Join(Bg->ScaleTo(1, UndoHintScaleOut).Ease(Ease::InOutQuad));
    undoHint = shaking.OnComplete([this] { ResetVisualLocalTransform(); }).LinkTo(this);
}

// Three dying swings: 15 and -12.3 degrees, 10 and -8.2, 6 and -4.92, then upright.
void TileItemView::AppendUndoHintShake(Sequence& sequence, Placed& target)
{
    float there = UndoHintShakeSeg * 1.15f;
    for (float angle : {15.0f, 10.0f, 6.0f}) {
        // The exchange gives only the first swing the longer time of 0.161 seconds, as it starts
        // from rest; those after it take 0.14.
        sequence.Append(target.RotateTo(angle, std::exchange(there, UndoHintShakeSeg)).Ease(Ease::OutCubic));
        sequence.Append(target.RotateTo(-0.82f * angle, UndoHintShakeSeg * 1.25f).Ease(Ease::InOutSine));
    }
    sequence.Append(target.RotateTo(0, UndoHintShakeSeg * 1.2f).Ease(Ease::OutCubic));
}

// Used in two steps. With true the tile comes to the front in full colour, and the other arguments
// have no effect. With false it shakes, sinks back to siblingIndex among its neighbours, and
// finishAction follows once its colour has settled.
void TileItemView::PlayCoinPatternAnim(bool isPlay, Action finishAction, int siblingIndex)
{
    constexpr float Sunken = 0.8f;
    Log::Debug("anim:{0}", siblingIndex);
    StopHints();
    if (isPlay) {
        SetAsLastSibling();
        return ApplyVisualColor({}, 0);
    }
    auto settle = [this, siblingIndex, finishAction = std::move(finishAction)] {
        SetSiblingIndex(siblingIndex);
        ResetVisualLocalTransform();
        // The reset above has set the scale to 1, so the sunken size is restored before the plate
        // springs up from it.
        Bg->SetScale(Sunken);
        Bg->ScaleTo(1, 0.2f).Ease(Ease::OutBack);
        Effects::ShowBeside(*this, "RigformTilePropAnims", 1);
        // Whether the tile is covered is asked only now, as the board may have changed during the
        // shaking.
        ApplyVisualColor(tile->IsBeCover() ? TileUtil::BlackColor() : Color(), 0.2f, finishAction);
    };
    sequence =
        Sequence()
            .Append(Bg->ScaleTo(1.24f, 0.4f).Ease(Ease::OutBack))
            .Append(Bg->ShakeRotation(0.6f, {0, 0, 15}, 4, {.randomness = 30, .fadesOut = false, .isHarmonic = true}))
            .Append(Bg->ScaleTo(Sunken, 0.4f).Ease(Ease::InOutQuad)) // beneath those that lie on it
            .OnComplete(std::move(settle))
            .LinkTo(this);
}

// Both callbacks come one after the other at 1.3 seconds: 0.2 of waiting, 0.3 of growing, 0.4 of
// swaying and 0.4 of waiting. Only then does the plate shrink back.
void TileItemView::PlayPropAbsorbAnim(bool isPlay, Action animCenterCallBack, Action finishCallBack)
{
    StopHints();
    ResetVisualLocalTransform();
    if (!isPlay)
        return;
    ApplyVisualColor({}, 0.2f);
    Effects::Show("RigformTilePropAnims", 1, WorldPosition(), this);
    Sequence pulling;
    pulling.Wait(0.2f).Append(Bg->ScaleTo(1.2f, 0.3f).Ease(Ease::OutBack));
    // An even number of swings brings the plate back to the angle it started from.
    pulling.Append(Bg->RotateTo(12, 0.1f).Loops(4, LoopKind::Yoyo)).Wait(0.4f);
    pulling.Then(std::move(animCenterCallBack)).Then(std::move(finishCallBack));
    sequence = pulling.Append(Bg->ScaleTo(1, 0.2f)).LinkTo(this);
}

// The callbacks come at 0.4 seconds. Nothing here shrinks the plate again; it stays at 1.2 until
// the next ResetVisualLocalTransform.
void TileItemView::PlayCleanAnim(bool isPlay, Action animCenterCallBack, Action finishCallBack)
{
    StopHints();
    ResetVisualLocalTransform();
    if (!isPlay)
        return;
    ApplyVisualColor({}, 0.2f);
    sequence = Sequence()
                   .Wait(0.2f)
                   .Append(Bg->ScaleTo(1.2f, 0.2f))
                   .Then(std::move(animCenterCallBack))
                   .Then(std::move(finishCallBack))
                   .LinkTo(this);
}

void TileItemView::PlayPropChangePosAnim(bool isPlay, float animTime, Vec3 targetPos, Action finishCallBack)
{
    StopHints();
    ResetVisualLocalTransform();
    if (!isPlay)
        return;
    // Moves of the view itself are not among the hints, so a fall or slide that still runs has to
    // be ended apart.
    KillTweens();
    // The tile first moves away from its parent's origin, from (100, 200) to (130, 260) for
    // example. finishCallBack comes at 0.8 seconds, before the tile sets out for targetPos, not
    // when it gets there.
    sequence = Sequence()
                   .Wait(0.4f)
                   .Append(LocalMoveTo(LocalPosition() * 1.3f, 0.4f).Ease(Ease::OutBack))
                   .Then(std::move(finishCallBack))
                   .Append(LocalMoveTo(targetPos, animTime).Ease(Ease::OutBack))
                   .LinkTo(this);
}

// Scales and shakes the whole view instead of its plate, and is not kept in sequence.
void TileItemView::PlayShakeAnim()
{
    Sequence()
        .Append(ScaleTo(1.2f, 0.15f))
        .Append(ShakeRotation(0.15f, {0, 0, 10}, 1, {.randomness = 1}))
        .Append(ScaleTo(1, 0.15f))
        .OwnedBy(&ThisObject());
}

void TileItemView::PlayEffect(Action finishCallBack)
{
    Effects::ShowBeside(
        *this, PlinketUtil::GetPlinketTileItemEffect(tile->Data.TileID), 1,
        [finishCallBack = std::move(finishCallBack)](SceneObject&) { AnviloUtility::InvokeSafely(finishCallBack); });
}

// A tile that shrinks is gone after 0.2 seconds. One that does not waits 0.09 longer for each step
// of destroyCount above 1, so counts 1, 2 and 3 give 0.2, 0.29 and 0.38.
void TileItemView::DestroyTile(int destroyCount, bool isLastThreeTile, bool isPlayAudio,
                               const std::string& destroySound, Action finishCallBack)
{
    const bool isPerKind = PlinketUtil::IsUseNewTileDestroyEffect();
    const bool shrinks = isPerKind || isLastThreeTile;
    const float wait = shrinks ? 0.2f : 0.2f + static_cast<float>(destroyCount - 1) * 0.09f;
    // Called before the rest because it already plays the sound; only the visible part is kept for
    // later.
    Action burst = ChooseBurst(destroyCount, isLastThreeTile, isPlayAudio, destroySound);
    // Older tweens end before ScaleTo starts, or they would be ended together with it.
    StopHints();
    KillTweens();
    if (shrinks)
        ScaleTo(0, wait).Ease(Ease::OutSine);
    // The handler is taken out first, so it is told once at most. It gets the place and kind while
    // the view still has its tile.
    if (DestroyHandler told = std::exchange(tileDestroyAction, nullptr))
        AnviloUtility::InvokeSafely(told, WorldPosition(), tile->Data.TileID);
    // The callbacks have fixed times from the start: the burst at 0.02 seconds, finishCallBack at
    // 0.2 whatever the wait is, and the release at the end of the wait.
    clearing = Sequence()
                   .InsertCallback(EffectDelay, std::move(burst))
                   .InsertCallback(0.2f, std::move(finishCallBack))
                   .InsertCallback(wait, [this] { OnRelease(); })
                   .LinkTo(this);
}

// Sounds and is felt at once; what it returns is seen a moment later.
Action TileItemView::ChooseBurst(int destroyCount, bool isLastThreeTile, bool isPlayAudio,
                                 const std::string& destroySound)
{
    // The tile with destroyCount 3 speaks for its three: it gives the sound, the vibration and the
    // common burst. The others get a burst of their own only when kinds burst differently and the
    // skin has such effects or the level ends. Otherwise they get none.
    const bool isPerKind = PlinketUtil::IsUseNewTileDestroyEffect();
    const bool isFirst = destroyCount == 3;
    const int kind = tile->Data.TileID;
    // The key leaves before the common sound, and it is the only kind here that heeds isPlayAudio.
    if (!isPerKind && kind == DdaConstants::KeyTileID) {
        if (isPlayAudio)
            PlayKeySound();
        // The kind is copied, so the later callback need not ask the tile for it.
        return [this, kind] { Effects::ShowBeside(*this, PlinketUtil::GetPlinketTileItemEffect(kind), 1); };
    }
    if (isFirst)
        PlayTripleBreakFeedback(destroySound);
    if (isFirst && !isPerKind && isLastThreeTile)
        return [this] { Effects::ShowBeside(*this, PlinketUtil::Effect_Chesspiece_Eliminate2(), 3); };
    if (isPerKind && (isLastThreeTile || PlinketUtil::IsNewTileByNewDestroyEffect()))
        return [this, kind] { Effects::ShowBeside(*this, PlinketUtil::GetPlinketTileItemEffect(kind), 3); };
    if (isFirst)
        return [this] { ShowTripleBurst(*this); };
    return nullptr;
}
