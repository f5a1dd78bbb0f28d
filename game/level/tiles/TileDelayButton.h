#pragma once

#include "engine/ui/Button.h"
#include "game/framework/sound/SoundType.h"
#include "game/ui/widgets/BtnAnimType.h"

#include <utility>

// The button that every tile is. It gives way under the finger and springs back; a tap ticks, and is heard and felt
// before it is answered.
class TileDelayButton : public Button {
public:
    static constexpr std::pair<float, float> AnimTimes{0.12f, 0.36f}; // of springing back, in seconds

    bool IsRecordSiblingIndex = false; // in front of the others while it is pressed
    bool DisableAnim = false;          // stays still and silent
    bool DisableButtonAnim = false;    // only stays still

    void OnInit(Action onClickCall); // in place of all handlers before
    void OnReset();                  // as good as new
    void Click() override;
    bool TakesTapAfter(const PointerListener* before) const override;

protected:
    void ShowPressed(bool isPressed) override;

private:
    void Press();
    void SpringBack();

    float delayTime = 0.05f; // of real time, until a tap is answered; meanwhile there is no other
    ::SoundType SoundType = ::SoundType::None;
    ::BtnAnimType BtnAnimType = ::BtnAnimType::Small;
    Curve HoverAnimationCurve;   // Big: how a tile sways while it is held,
    Curve HoverAnimationCurve1;  // how it floats,
    Curve NoHoverAnimationCurve; // and how it settles
    int curSiblingIndex = 0;     // before it was pressed
    Vec3 recordVect;             // where the body stood then
    Tween pending;

    FIELDS(TileDelayButton, Button, IsRecordSiblingIndex, DisableAnim, DisableButtonAnim, delayTime, SoundType,
           BtnAnimType, HoverAnimationCurve, HoverAnimationCurve1, NoHoverAnimationCurve)
};
