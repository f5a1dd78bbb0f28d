#pragma once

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
