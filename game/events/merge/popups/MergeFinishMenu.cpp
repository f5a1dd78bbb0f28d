#include "game/events/merge/popups/MergeFinishMenu.h"

#include "game/events/merge/period/MergeActivityBase.h"
#include "game/framework/sound/SoundExtension.h"
#include "game/ui/GameUIComponent.h"

FORM(MergeFinishMenu)

void MergeFinishMenu::OnInit(const Value&)
{
    SoundExtension::PlayAudio(SoundType::SFX_shopBuySuccess);
}

Routine MergeFinishMenu::Celebrate(const MergeActivityBase& event)
{
    const auto isOver = std::make_shared<bool>(false);
    const Action goOn = [isOver] { *isOver = true; };
    GameManager::UI().ShowUIForm(
        event.NameOf("MergeFinishMenu"), [goOn](UIForm& form) { form.onHideCompleteAction += goOn; }, goOn);
    co_await Until([isOver] { return *isOver; });
}
