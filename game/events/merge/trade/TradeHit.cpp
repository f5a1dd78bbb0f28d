/*
 * Makes a copy of the pattern for each message, which pops up, fades and destroys itself, so the
 * reference that Show returns is good for about a second.
 */
#include "game/events/merge/trade/TradeHit.h"

#include "engine/scene/SceneObject.h"

COMPONENT(TradeHit)

SceneObject& TradeHit::Show(const std::string& text, const Placed& parent, Vec3 place) const
{
    constexpr float Large = 1.4f, GrowTime = 0.3f, Stay = 0.7f, FadeTime = 0.3f;
    SceneObject& shown = Clone(&parent);
    for (const Ref<Text>& label : shown.Get<TradeHit>()->Labels)
        label->SetText(text);
    shown.SetWorldPosition(place);
    shown.SetScale(0);
    shown.SetActive(true);
    Sequence()
        .Append(shown.ScaleTo(Large, GrowTime).Ease(Ease::OutExpo))
        .Append(shown.ScaleTo(1, GrowTime).Ease(Ease::OutExpo))
        .LinkTo(&shown);
    // Growing and settling take 0.3 + 0.3 = 0.6 seconds, so the text stands still for a moment
    // before it starts to fade at 0.7.
    shown.FadeTo(0, FadeTime).Delay(Stay).OnComplete([&shown] { shown.Destroy(); });
    return shown;
}
