#include "game/events/merge/period/MergeEnding.h"
#include "game/framework/sound/SoundExtension.h"
#include "game/ui/GameUIComponent.h"
#include "game/ui/PopupMenuForm.h"

// All three are dressed, and the event is over.
class MergeFinishMenu_Halloween : public PopupMenuForm {
public:
    void OnInit(const Value&) override { SoundExtension::PlayAudio("SFX_shopBuySuccess"); }
    void OnClose() override { GameManager::UI().HideUIForm(this, MergeEnding::Settle); }

    FIELDS(MergeFinishMenu_Halloween, PopupMenuForm)
};

FORM(MergeFinishMenu_Halloween)
