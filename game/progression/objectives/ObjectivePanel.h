#pragma once

#include "engine/ui/Toggle.h"
#include "game/framework/events/CommonEventArgs.h"
#include "game/ui/CenterForm.h"
#include "game/ui/widgets/ScrollArea.h"

#include <set>
#include <vector>

class CoinBarManager;
class HeadPortrait;
class ObjectiveRow;
struct ItemData;

// The notice board with all goals: three for today, and the big ones. It opens where there is something to collect.
class ObjectivePanel : public CenterForm {
public:
    void OnInit(const Value& userData) override;
    void OnShow() override;
    void OnHide() override;

private:
    enum Tab { Daily, AllTime };

    static bool HasReached(Tab tab);
    static Tab BestTab();
    void Open(Tab newTab);
    void ShowList();
    void ShowRow(ObjectiveRow& row, int id, int index);
    void ShowDots();
    void OnCommonEvent(const CommonEventArgs& e);

    void Claim(ObjectiveRow& row);
    Routine ShowClaim(Ref<ObjectiveRow> row);
    Tween Collapse(const Ref<ObjectiveRow>& row);
    void ShowWhereItGoes(const ItemData& prize);
    void HideWhereItGoes();
    void LockList(bool isLocked);
    ScrollArea& List() const { return tab == Daily ? *m_DailyScrollView : *m_AllTimeScrollViews; }

    Ref<DelayButton> m_CloseButton;
    Ref<ScrollArea> m_DailyScrollView;
    Ref<SceneObject> Friends; // below today's goals, where there is room
    Ref<ScrollArea> m_AllTimeScrollViews;
    std::vector<Ref<Toggle>> m_AllToggles;
    std::vector<Ref<SceneObject>> m_WarningIcons;
    Ref<CoinBarManager> m_CoinBar;
    Ref<HeadPortrait> m_HeadPortrait;

    Tab tab = Daily;
    double openedAt = 0;
    std::set<int> arrived; // the rows that have come in since then
    RunningRoutine claiming;
    Tween farewell;

    FIELDS(ObjectivePanel, CenterForm, m_CloseButton, m_DailyScrollView, Friends, m_AllTimeScrollViews,
           m_AllToggles, m_WarningIcons, m_CoinBar, m_HeadPortrait)
};
