#pragma once

#include "game/events/merge/period/MergeEnding.h"
#include "game/framework/language/LocalizedText.h"
#include "game/ui/PopupMenuForm.h"

// The event is over: lists what was left on the board has turned into. All of it is the player's already. It is opened
// with a MergeSettlement.
class MergeEndMenu : public PopupMenuForm {
public:
    void OnInit(const Value& userData) override;

protected:
    MergeSettlement settlement;

private:
    Ref<SceneObject> m_SlotRoot;
    Ref<SceneObject> m_TopDescribeText;  // above the prizes
    Ref<SceneObject> m_AreaDescribeText; // when there are none
    Ref<LocalizedText> okText;

    FIELDS(MergeEndMenu, PopupMenuForm, m_SlotRoot, m_TopDescribeText, m_AreaDescribeText, okText)
};
