/*
 * Sets three tile views moving on one timeline of 0.6 seconds. In the first half the leading tile
 * rises while the other two move aside, and in the second it comes down as they close in on the x
 * where it stood.
 */
#include "game/level/tiles/LastThree.h"

#include "game/level/tiles/TileItemView.h"

void AnimUtil::ShowLastTileDestroyAnim(const std::array<TileItem*, 3>& tiles, Action finishAction)
{
    constexpr float Half = 0.3f, Leap = 300, Stretch = 1.02f, StretchSeconds = 0.1f;
    TileItemView& leaper = *tiles[0]->View;
    const Vec2 home = leaper.Position();
    Sequence show;
    show.Append(leaper.MoveYTo(home.y - Leap, Half).Ease(Ease::OutSine))
        .Join(leaper.RotateTo(180, Half).Ease(Ease::Linear))
        .Insert(Half, leaper.MoveYTo(home.y, Half).Ease(Ease::InSine))
        .Insert(Half, leaper.RotateTo(360, 0.25f).Ease(Ease::Linear));
    // A runner widens by a fiftieth from 0.1 to 0.2 seconds and narrows again from 0.4 to 0.5, so
    // that it arrives at 0.6 with the scale it had before.
    for (auto [number, away] : {std::pair(1, 90.0f), std::pair(2, 120.0f)}) {
        TileItemView& runner = *tiles[static_cast<size_t>(number)]->View;
        const float scale = runner.Scale().x;
        show.Insert(0, runner.MoveXTo(runner.Position().x + away, Half).Ease(Ease::OutSine))
            .Insert(StretchSeconds, runner.ScaleXTo(scale * Stretch, StretchSeconds))
            .Insert(Half, runner.MoveXTo(home.x, Half).Ease(Ease::InSine))
            .Insert(Half + StretchSeconds, runner.ScaleXTo(scale, StretchSeconds));
    }
    show.OnComplete(std::move(finishAction)).LinkTo(&leaper);
}
