/*
 * Scales the pages up from nothing one after another, and refuses to close until the last has
 * settled. OnShowInit clears the flag and shrinks the pages, OnShow builds the sequence that sets
 * the flag at its end, and OnClose tests it, so taps during the motion do nothing.
 */
#include "game/ui/screens/CommonRulesPanel.h"

#include "engine/scene/SceneObject.h"
#include "engine/ui/Pointer.h"
#include "game/framework/events/CommonEventArgs.h"
#include "game/framework/events/EventComponent.h"
#include "game/framework/sound/SoundExtension.h"

FORM(CommonRulesPanel)

void CommonRulesPanel::OnShowInit()
{
    isAnimFinish = false;
    for (const Ref<SceneObject>& page : guides)
        page->SetScale(0);
}

void CommonRulesPanel::OnShow()
{
    if (guides.empty())
        return; // nothing to read: only whoever opened it closes it
    Sequence entry;
    // Page i starts at 0.2 * i seconds and takes half a second, so neighbours overlap: three pages
    // start at 0, 0.2 and 0.4 and are done at 0.9.
    for (size_t i = 0; i < guides.size(); ++i) {
        const float start = 0.2f * static_cast<float>(i);
        entry.Insert(start, guides[i]->ScaleTo(1.1f, 0.25f)).Insert(start + 0.25f, guides[i]->ScaleTo(1, 0.25f));
    }
    pages = entry.LinkTo(this).OnComplete([this] { isAnimFinish = true; });
}

void CommonRulesPanel::OnUpdate(float, float)
{
    if (Pointer::Get().WentUp())
        OnClose();
}

void CommonRulesPanel::OnClose()
{
    if (!isAnimFinish)
        return;
    GameManager::Event().Fire(this, CommonEventArgs::Create(CommonEventType::PersonRankRuleHide));
    PopupMenuForm::OnClose();
}

// The pages are all the motion there is, so the popup's own is left out.
void CommonRulesPanel::Appear()
{
    SetActive(true);
    SoundExtension::PlayUIOpenSound();
}

void CommonRulesPanel::Disappear()
{
    SetActive(false);
    SoundExtension::PlayUICloseSound();
}
