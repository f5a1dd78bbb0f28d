#include "game/events/merge/beach/ClodView.h"

#include "game/events/merge/beach/BeachProps.h"

COMPONENT(ClodView)

void ClodView::OnInit(Prop& newProp)
{
    PropView::OnInit(newProp);
    Refresh();
}

void ClodView::OnChanged()
{
    PropView::OnChanged();
    Refresh();
}

void ClodView::Refresh()
{
    const auto* clod = dynamic_cast<const ClodProp_BeachAdventure*>(GetProp());
    const int total = clod ? clod->TotalDigNum() : 0, left = clod ? clod->LastDigNum() : 0;
    m_ProgressBarCanvas->SetActive(left < total);
    for (int digs = 1; digs <= static_cast<int>(m_Progress.size()); ++digs) {
        const SceneObject& bars = *m_Progress[static_cast<size_t>(digs - 1)];
        m_Progress[static_cast<size_t>(digs - 1)]->SetActive(digs == total);
        for (int bar = 0; bar < static_cast<int>(bars.Children().size()); ++bar)
            bars.Child(bar).SetActive(bar < left);
    }
}
