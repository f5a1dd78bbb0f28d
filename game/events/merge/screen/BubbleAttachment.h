#pragma once

#include "engine/text/Text.h"
#include "game/events/merge/screen/PropAttachment.h"

// A soap bubble with the time that is left to it.
class BubbleAttachment : public PropAttachment {
public:
    void OnInit(Prop& newProp) override { prop = newProp; }

protected:
    void EachFrame() override;

private:
    Ref<SceneObject> m_AdsTip;
    Ref<Text> m_TimeText;
    Ref<Prop> prop;
    int shown = -1; // seconds

    FIELDS(BubbleAttachment, PropAttachment, m_AdsTip, m_TimeText)
};
