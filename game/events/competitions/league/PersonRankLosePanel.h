#pragma once

#include "engine/render/Image.h"
#include "game/events/competitions/league/PersonRankDoublePanelManager.h"
#include "game/level/lost/BaseGameFailPanel.h"

// What a lost level costs in the league: the bonus for wins in a row. Whoever gives up sees it go.
class PersonRankLosePanel : public BaseGameFailPanel {
public:
    GameFailPanelPriorityType PriorityType() const override { return GameFailPanelPriorityType::PersonRankLosePanel; }
    FailPanelSimplifyPriorityType SimplifyPriority() const override
    {
        return FailPanelSimplifyPriorityType::PersonRank;
    }
    void ShowFailPanel() override;
    void CloseFailPanel(const Action& finishAction) override;

private:
    Routine StepDown(Action finishAction);

    Ref<PersonRankDoublePanelManager> personRankDoublePanelManager;

    FIELDS(PersonRankLosePanel, BaseGameFailPanel, personRankDoublePanelManager)
};

// The same with a single number, where there is little time.
class SimplePersonRankLosePanel : public PersonRankLosePanel {
public:
    void ShowFailPanel() override;

private:
    Ref<Image> Medal;

    FIELDS(SimplePersonRankLosePanel, PersonRankLosePanel, Medal)
};
