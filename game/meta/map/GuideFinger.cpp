#include "engine/core/Clock.h"
#include "engine/motion/Puppet.h"
#include "engine/ui/Pointer.h"
#include "game/data/PlayerDataComponent.h"
#include "game/meta/map/MapTopPanelManager.h"
#include "game/ui/Borrower.h"
#include "game/ui/GameUIComponent.h"
#include "game/ui/UIGroup.h"

// A finger that taps what comes next when a new player does nothing for a while: the level button that it stands on, or
// the next story.
class GuideFinger : public Borrower {
protected:
    void EachFrame() override;
    void WhenDisabled() override;

private:
    static bool HasToWait();
    void ShowFinger();

    Ref<SceneObject> guideFingerObject;
    double lastInputTime = 0; // 0: it has not begun to wait

    FIELDS(GuideFinger, Borrower)
};
COMPONENT(GuideFinger)

// For a popup, for another guide, and for the end of the opening story, after which the owl leads home first.
bool GuideFinger::HasToWait()
{
    const auto isShown = [](UIFormType layer) {
        const UIGroup* group = GameManager::UI().GetUIGroup(layer);
        const UIForm* form = group ? group->CurrentUIForm() : nullptr;
        return form && form->IsActiveInTree();
    };
    return isShown(UIFormType::PopupUI) || isShown(UIFormType::GuideUI) || GameManager::UI().IsShown("BlurBgPanel");
}

void GuideFinger::EachFrame()
{
    constexpr int LastLevel = 5;
    constexpr double Patience = 5; // seconds
    if (GameManager::PlayerData().NowLevel() > LastLevel)
        return;
    const double now = Clock::Get().Time();
    if (lastInputTime == 0 || Pointer::Get().IsDown() || HasToWait()) {
        lastInputTime = now;
        if (guideFingerObject)
            guideFingerObject->SetActive(false);
    } else if (now - lastInputTime > Patience) {
        lastInputTime = now;
        ShowFinger();
    }
}

void GuideFinger::ShowFinger()
{
    if (guideFingerObject && guideFingerObject->IsActive())
        return;
    if (!guideFingerObject)
        guideFingerObject = InstantiateSync("SimpleGuideFinger", this);
    if (!guideFingerObject)
        return;
    const Vec3 besideItsMiddle = WorldPosition() - Parent()->WorldPosition();
    if (const auto* map = GetAbove<MapTopPanelManager>())
        guideFingerObject->SetWorldPosition(map->NextStep().WorldPosition() + besideItsMiddle);
    guideFingerObject->SetActive(true);
    if (Puppet* finger = guideFingerObject->GetBelow<Puppet>())
        finger->SetClip("03", true);
}

void GuideFinger::WhenDisabled()
{
    GiveBack();
    lastInputTime = 0;
}
