#include "game/ads/AdsCanvasPanel.h"

#include "game/framework/events/CommonEventArgs.h"
#include "game/ui/GameUIComponent.h"

FORM(AdsCanvasPanel)

void AdsCanvasPanel::OnInit(const Value&)
{
    SubscribeEvent(CommonEventArgs::EventId, {this, &AdsCanvasPanel::CommonEvent});
}

void AdsCanvasPanel::CommonEvent(Object*, GameEventArgs& e)
{
    if (static_cast<CommonEventArgs&>(e).Type == CommonEventType::AdsCanvasDismiss)
        GameManager::UI().HideUIForm(this);
}
