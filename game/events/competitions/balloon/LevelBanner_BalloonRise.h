#pragma once

#include "engine/render/Image.h"
#include "engine/text/Text.h"
#include "game/events/competitions/balloon/BalloonRisePlayer.h"
#include "game/framework/language/LocalizedText.h"
#include "game/level/lost/LevelBannerBase.h"
#include "game/ui/widgets/DelayButton.h"

#include <vector>

// One of the five on the banner: the better the place, the longer the rope.
class BalloonRiseSmallPlayerPanel : public Component {
public:
    void OnInit(const BalloonRisePlayerBase& racer);

private:
    Ref<Text> otherName;
    Ref<Text> selfName;
    Ref<Image> avatar;
    Ref<Text> rank;
    Ref<Text> score;

    FIELDS(BalloonRiseSmallPlayerPanel, Component, otherName, selfName, avatar, rank, score)
};

// Who thinks of giving up a level sees how the race stands that it belongs to.
class LevelBanner_BalloonRise : public LevelBannerBase {
protected:
    void WhenCreated() override;

private:
    void ShowRacers();
    void OnStartButtonClicked();

    Ref<LocalizedText> title;
    Ref<SceneObject> startPanel;
    Ref<DelayButton> startButton;
    Ref<SceneObject> mainPanel;
    std::vector<Ref<BalloonRiseSmallPlayerPanel>> playerPanels; // the leader is the last one

    FIELDS(LevelBanner_BalloonRise, LevelBannerBase, title, startPanel, startButton, mainPanel, playerPanels)
};
