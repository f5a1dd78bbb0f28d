/*
 * Compares the taken cells of the rack with its size and starts or stops a looping pulse. The
 * tween itself is the state: while it is alive, further calls leave it alone, so the rhythm does
 * not restart with each move.
 */
#include "game/level/hints/RackWarning.h"

#include "game/framework/RemoteConfig.h"

LEVEL_PART(50, RackWarning)

namespace {

constexpr float Glow = 0.4f, StrongGlow = 0.8f; // of the red rack over the usual one

} // namespace

void RackWarning::ShowRedBottomBG()
{
    const int lastSlots = static_cast<int>(RemoteConfig::Long("Last_Grid_Hint_When", 2));
    const int taken = PlinketBarUtil::CountChooseTotal(Run().Rack(), true);
    // With seven cells and the default of two, 4 + 2 < 7 is calm, while a fifth tile starts the
    // beat.
    if (taken + lastSlots < Run().TileCellNum())
        Calm();
    else if (!redBGSequece.IsAlive())
        Beat();
}

void RackWarning::Calm()
{
    // Killed before the resets, or the tween could write over them.
    redBGSequece.Kill();
    panel.TopChooseRoot->SetScale(1);
    panel.BlackBottomBG->SetScale(1);
    panel.RedBottomBG->SetAlpha(Glow);
    panel.RedBottomBG->SetActive(false);
}

void RackWarning::Beat()
{
    constexpr float Pause = 0.6f, HalfBeat = 0.25f, Swollen = 1.05f;
    constexpr int BeatsInARow = 2, Rounds = 100;
    panel.RedBottomBG->SetActive(true);
    Sequence beats;
    beats.Wait(Pause);
    for (int i = 0; i < BeatsInARow; ++i)
        for (const bool swells : {true, false}) {
            const float scale = swells ? Swollen : 1;
            const Ease ease = swells ? Ease::OutQuad : Ease::InQuad;
            beats.Append(panel.TopChooseRoot->ScaleTo(scale, HalfBeat).Ease(ease))
                .Join(panel.BlackBottomBG->ScaleTo(scale, HalfBeat).Ease(ease))
                .Join(panel.RedBottomBG->FadeTo(swells ? StrongGlow : Glow, HalfBeat));
        }
    // A round lasts 0.6 + 4 * 0.25 = 1.6 seconds, so a hundred take about 160. After that the next
    // look at a full rack starts the beat again.
    redBGSequece = beats.Loops(Rounds).LinkTo(panel.BlackBottomBG.Get());
}
