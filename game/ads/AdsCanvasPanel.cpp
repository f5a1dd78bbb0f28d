/*
 * Hides the panel when an event tells that the ad is over, unless a reward is still on its way;
 * then it stays, and a later event has to close it.
 */
#include "game/ads/AdsCanvasPanel.h"

#include "game/ads/AdsComponent.h"
#include "game/framework/events/CommonEventArgs.h"
#include "game/ui/GameUIComponent.h"

FORM(AdsCanvasPanel)

void AdsCanvasPanel::OnInit(const Value&)
{
    SubscribeEvent(CommonEventArgs::EventId, {this, &AdsCanvasPanel::CommonEvent});
}

void AdsCanvasPanel::CommonEvent(Object*, GameEventArgs& e)
{
    const bool isOver = static_cast<CommonEventArgs&>(e).Type == CommonEventType::AdsCanvasDismiss;
    if (isOver && !GameManager::Ads().IsRewardOnItsWay())
        GameManager::UI().HideUIForm(this);
}
