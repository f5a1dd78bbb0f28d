#pragma once

#include "engine/motion/Puppet.h"
#include "engine/text/Text.h"
#include "game/events/merge/period/MergeEvents.h"
#include "game/framework/events/DownloadEventArgs.h"
#include "game/meta/map/entrances/EventEntrance.h"

// The way to the merge event, with the hero of its theme. The number on it says how many boxes can be opened. It is
// there even while the pictures of the event are not: a tap then fetches them, and the event opens when they have come.
class MergeEntrance : public EventEntrance {
public:
    void OnInit(const Value& userData) override;
    void Refresh() override;
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;
    void OnButtonClick() override;
    void FlyReward() override;

private:
    void OnBoxesChanged(const RefreshMergeEnergyBoxEventArgs&) { ShowBoxes(); }
    void OnDownloaded(const DownloadSuccessEventArgs& e);
    void OnDownloadFailed(const DownloadFailureEventArgs& e);
    bool EndWait(const std::string& download);
    void FetchPictures();
    void Open();
    void ShowBoxes();

    Ref<Puppet> Hero;
    Ref<SceneObject> finishBar;
    Ref<SceneObject> m_WarningSign;
    Ref<Text> m_NumText;
    std::string awaited; // the download that a tap has asked for
    bool endWaits = false;

    FIELDS(MergeEntrance, EventEntrance, Hero, finishBar, m_WarningSign, m_NumText)
};
