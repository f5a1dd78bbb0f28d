#pragma once

#include "engine/core/Delegate.h"
#include "engine/render/Image.h"
#include "engine/tween/Tween.h"
#include "game/level/model/rules/board/TileItem.h"

class AttachItem;
class Group;
class TileDelayButton;

// How dark a covered tile is.
struct TileUtil {
    static Color BlackColor();
};

// What the player sees of a tile, on the board and in the rack, and the place to tap it. It shows what the rules have
// made of its tile when it is told to look; it moves, shakes and bursts, and decides nothing.
//
//     TileItemView& view = TileItemView::Spawn(*PlinketParent);
//     view.InitByAnim(tile, place, [this](TileItem& tapped) { panel.Tap(tapped); }, true, [this] { Landed(); });
class TileItemView : public Component {
public:
    using TapHandler = ActionOf<TileItem&>;
    using DestroyHandler = ActionOf<Vec3, int>; // where one of which kind was cleared

    static constexpr const char* PoolName = "TileItemPool";
    static constexpr float YDelay = 0.058f, XDelay = 0.038f, LayerDelay = 0.032f, TotalAnimTime = 0.6f; // dropping in

    static TileItemView& Spawn(const Placed& parent); // from the pool; it shows nothing yet
    void OnRelease();                                 // back to the pool

    // --- What it shows. Init is for a tile that comes to lie somewhere else, too: it is as good as new then.
    void Init(TileItem& shown, TapHandler clickEvent);
    void InitByAnim(TileItem& shown, Vec3 targetPos, TapHandler clickEvent, bool isHaveAnim,
                    Action finishAction = nullptr); // it falls into its place on the board
    TileItem& Tile() const { return *tile; }
    void SetImage();                              // its kind, in the player's skin
    void ShowKind(int tileID);                    // another one, whatever the rules say
    void SetColor();                              // dark while something lies on it
    void SetSuppressCoverDimForSkill(bool isLit); // bright although it is covered, while a booster holds it
    void ApplyVisualColor(Color color, float duration, Action onComplete = nullptr);
    void SetAttachment(); // what lies on it, by the rules: ice, glue, gold …
    AttachItem* Attachment() const;
    AttachItem* TakeAttachment();              // whoever takes it shows how it goes; null when there is none
    void HideAttachment();                     // until the tile has come to rest
    void ShowAttachment();                     // fades in
    bool IsMysteryShown() const;               // its kind is not seen yet
    Placed& ImageTrans() const { return *Bg; } // what swells and shakes, so that the tile itself is free to fly
    ::Image& TileImage() const { return *Image; }

    // --- Taps
    void SetClickState(bool isClickable);
    void LeaveBoard(); // for the rack: from here on taps reach what lies behind it
    void HandleClickEvent();

    // --- Motion. isPlay false ends what runs, and the tile rests.
    void PlayImageAnim(bool isPlay);        // wobbles, to be seen
    void PlayUndoHintTileAnim(bool isPlay); // shakes: take me back
    static void AppendUndoHintShake(Sequence& sequence, Placed& target);
    void PlayCoinPatternAnim(bool isPlay, Action finishAction = nullptr, int siblingIndex = 0);
    static constexpr float AbsorbTime = 1.3f; // seconds until something pulls it away
    void PlayPropAbsorbAnim(bool isPlay, Action animCenterCallBack = nullptr, Action finishCallBack = nullptr);
    void PlayCleanAnim(bool isPlay, Action animCenterCallBack = nullptr, Action finishCallBack = nullptr);
    void PlayPropChangePosAnim(bool isPlay, float animTime = 0, Vec3 targetPos = {}, Action finishCallBack = nullptr);
    void PlayShakeAnim();
    void PlayEffect(Action finishCallBack = nullptr); // the burst alone

    // Bursts and goes back to the pool. A three counts down 3, 2, 1; the last one is heard.
    void DestroyTile(int destroyCount, bool isLastThreeTile, bool isPlayAudio, const std::string& destroySound = "",
                     Action finishCallBack = nullptr);
    DestroyHandler tileDestroyAction; // told once

protected:
    void WhenEnabled() override;
    void WhenDisabled() override;

private:
    void Show(TileItem& shown, TapHandler clickEvent);
    Color VisualColor() const;
    void Land(const Action& finishAction);
    void StopHints();
    void ResetVisualLocalTransform();
    Action ChooseBurst(int destroyCount, bool isLastThreeTile, bool isPlayAudio, const std::string& destroySound);

    TileItem* tile = nullptr;
    TapHandler clickEvent;
    Tween sequence; // the hint or the booster's show that runs
    Tween undoHint;
    Tween clearing;
    Tween plateColor;
    Tween faceColor;
    Ref<AttachItem> attachment;
    bool suppressCoverDimForSkill = false;

    Ref<::Image> Bg; // the plate
    Ref<::Image> Image;

    FIELDS(TileItemView, Component, Bg, Image)
};
