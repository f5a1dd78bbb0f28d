#pragma once

#include "engine/render/Image.h"
#include "engine/text/Text.h"
#include "game/framework/events/CommonEventArgs.h"
#include "game/meta/map/entrances/EventEntrance.h"

// The way to the league: its cup, the player's place, and the time that is left. The medals of a won level fly in, and
// the bonus slides out behind it for a moment.
class PersonRankEntrance : public EventEntrance {
public:
    void OnInit(const Value& userData) override;
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;
    void Refresh() override;
    void OnButtonClick() override;
    void FlyReward() override;
    void SnapAfterInterrupt() override;

private:
    void OnEvent(const CommonEventArgs& e);
    void ShowRank();
    Routine ShowBonus(int before, int after);
    void HideBonus();

    Ref<SceneObject> tagTransform;
    Ref<Text> tagText;
    Ref<SceneObject> BgImages;
    Ref<Image> cupImage;
    Ref<Text> rankText;
    Ref<LocalizedText> UnlockText;
    bool wasOnline = true;

    FIELDS(PersonRankEntrance, EventEntrance, tagTransform, tagText, BgImages, cupImage, rankText, UnlockText)
};
