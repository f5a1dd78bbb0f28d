/*
 * Shows the celebration under the name the event gives it, and lets a routine wait for its end.
 */
#include "game/events/merge/popups/MergeFinishMenu.h"

#include "engine/scene/Callback.h"
#include "game/events/merge/period/MergeActivityBase.h"
#include "game/framework/sound/SoundExtension.h"
#include "game/ui/ShowThen.h"

FORM(MergeFinishMenu)

void MergeFinishMenu::OnInit(const Value&)
{
    SoundExtension::PlayAudio(SoundType::SFX_shopBuySuccess);
}

Routine MergeFinishMenu::Celebrate(const MergeActivityBase& event)
{
    const Callback closed;
    ShowThen(event.NameOf("MergeFinishMenu"), closed);
    // The caller's routine goes on only when closed has been called.
    co_await closed;
}
