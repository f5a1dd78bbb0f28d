/*
 * Shows one of two objects on a chest, depending on whether it is unlocked. Both OnInit and
 * OnChanged let the base class go first and then call Refresh; only a change is heard.
 */
#include "game/events/merge/screen/PropView.h"
#include "game/events/merge/scrolling/board/kinds/MakeupChestProp.h"
#include "game/framework/sound/SoundExtension.h"

// A chest with a lock, until its key has been brought.
class MakeupChestView : public PropView {
public:
    void OnInit(Prop& newProp) override;
    void OnChanged() override;

private:
    void Refresh();

    Ref<SceneObject> m_MaxSprite;
    Ref<SceneObject> m_ProgressBar;

    FIELDS(MakeupChestView, PropView, m_MaxSprite, m_ProgressBar)
};
COMPONENT(MakeupChestView)

void MakeupChestView::OnInit(Prop& newProp)
{
    PropView::OnInit(newProp);
    Refresh();
}

void MakeupChestView::OnChanged()
{
    PropView::OnChanged();
    Refresh();
    SoundExtension::PlayAudio("SFX_DigTreasure_Unlock_Box_Element");
    SoundExtension::PlayAudio(SoundType::SFX_Help_Chapter_Unlock);
}

void MakeupChestView::Refresh()
{
    const auto* chest = dynamic_cast<const MakeupChestProp*>(GetProp());
    // If the prop is no MakeupChestProp the cast gives null, and both objects are hidden.
    m_MaxSprite->SetActive(chest && chest->IsUnlock());
    m_ProgressBar->SetActive(chest && !chest->IsUnlock());
}
