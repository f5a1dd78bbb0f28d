#pragma once

#include "game/events/merge/screen/PropView.h"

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
