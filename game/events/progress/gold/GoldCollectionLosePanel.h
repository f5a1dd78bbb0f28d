#pragma once

#include "engine/text/Text.h"
#include "game/events/common/LadderBar.h"
#include "game/framework/language/LocalizedText.h"
#include "game/level/lost/BaseGameFailPanel.h"

// What a lost level costs in the mine: its gold, or a cart that would be full.
class GoldCollectionLosePanel : public BaseGameFailPanel {
public:
    GameFailPanelPriorityType PriorityType() const override
    {
        return GameFailPanelPriorityType::GoldCollectionLosePanel;
    }
    FailPanelSimplifyPriorityType SimplifyPriority() const override
    {
        return FailPanelSimplifyPriorityType::GoldCollection;
    }
    void ShowFailPanel() override;

private:
    Ref<SceneObject> goldArea;
    Ref<SceneObject> sliderArea;
    Ref<Text> goldCount;
    Ref<LadderBar> bar;
    Ref<LocalizedText> describeText;

    FIELDS(GoldCollectionLosePanel, BaseGameFailPanel, goldArea, sliderArea, goldCount, bar, describeText)
};
