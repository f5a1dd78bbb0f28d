/*
 * Confirming this popup closes it and hands over to the garden screen, which does the actual
 * change.
 */
#include "engine/scene/BroughtLayouts.h"
#include "game/events/merge/gate/screen/MergeMainMenu_SecretRealmGate.h"
#include "game/ui/PopupMenuForm.h"

// The gate is open. Whoever goes through takes everything along.
class MergeNewStageMenu_SecretRealmGate : public PopupMenuForm {
public:
    void OnInit(const Value& userData) override;

private:
    Ref<DelayButton> m_OKButton;

    FIELDS(MergeNewStageMenu_SecretRealmGate, PopupMenuForm, m_OKButton)
};
FORM(MergeNewStageMenu_SecretRealmGate)

namespace {

// It is there when the whirl is over.
const Registration nextScenery = BringsPictures<MergeNewStageMenu_SecretRealmGate>("NextGarden", [] {
    // The last garden has none behind it, so the number is capped there and names its own picture
    // again.
    const int next = std::min(GardenChessboard::BoardStage() + 1, GardenChessboard::MaxBoardStage);
    return std::vector{MergeMainMenu_SecretRealmGate::SceneryOf(next)};
});

} // namespace

void MergeNewStageMenu_SecretRealmGate::OnInit(const Value&)
{
    m_OKButton->OnInit([this] {
        OnClose();
        // If the current screen is another one, or there is none, the cast gives null and the tap
        // just closes the popup.
        if (auto* menu = dynamic_cast<MergeMainMenu_SecretRealmGate*>(MergeMainMenuBase::Current()))
            menu->GoThroughGate();
    });
}
