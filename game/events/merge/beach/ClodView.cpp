#include "game/events/merge/beach/BeachProps.h"
#include "game/events/merge/screen/PropView.h"

#include <vector>

// A clod, and once it has been hit, how often it must still be.
class ClodView : public PropView {
public:
    void OnInit(Prop& newProp) override;
    void OnChanged() override;

private:
    void Refresh();

    Ref<SceneObject> m_ProgressBarCanvas;
    std::vector<Ref<SceneObject>> m_Progress; // for one, two and three hits, each with as many bars

    FIELDS(ClodView, PropView, m_ProgressBarCanvas, m_Progress)
};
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
