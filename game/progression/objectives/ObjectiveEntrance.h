#pragma once

#include "engine/text/Text.h"
#include "game/framework/events/CommonEventArgs.h"
#include "game/meta/map/entrances/EventEntrance.h"

// The way to the goals. Its badge tells how many of the big ones can be collected, and a change of that is played only
// where the player sees it: not below a popup, and not while prizes fly.
class ObjectiveEntrance : public EventEntrance {
public:
    void OnInit(const Value& userData) override;
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;
    void Refresh() override; // as it was last shown
    void OnButtonClick() override;

    static bool HasPendingChange();
    void PlayChange(Action then); // shows what it is now; ends at once when that is no news
    void TakeAsShown();           // whoever has changed it has shown it

private:
    void OnCommonEvent(const CommonEventArgs& e);
    bool IsVisibleToPlayer() const;
    void ShowCount(int count);
    Sequence CountChange(int from, int to);

    Ref<SceneObject> m_WarningIcon;
    Ref<Text> m_Text;
    Ref<SceneObject> m_ClaimBanner;
    Ref<SceneObject> m_Icon;
    bool isChangeDue = false;
    float seenFor = 0;
    Tween change;

    FIELDS(ObjectiveEntrance, EventEntrance, m_WarningIcon, m_Text, m_ClaimBanner, m_Icon)
};
