#pragma once

#include "engine/motion/Particles.h"
#include "engine/render/Image.h"
#include "engine/scene/SceneObject.h"
#include "engine/text/Text.h"
#include "engine/ui/Slider.h"
#include "game/events/competitions/balloon/BalloonRisePlayer.h"
#include "game/ui/widgets/DelayButton.h"

// A balloon in its lane, which rises to its racer's score. The winner's goes on up to the cloud with the chest.
class BalloonRisePlayerPanel : public Component {
public:
    void Show(const BalloonRisePlayerBase& racer); // where its balloon was seen last
    void Rise(float delay);                        // to where it is now
    bool IsRising() const { return rising.IsRunning(); }
    void SetPictures(Sprite portrait, Sprite stageChest);
    void OnClaim(Action claim) { claimButton->OnInit(std::move(claim)); }

protected:
    void WhenResized() override { SetWay(); } // phones unfold

private:
    Routine RiseAfter(float delay);
    void SetWay();

    Ref<Text> normalName;
    Ref<Text> scoreText;
    Ref<Image> avatar;
    Ref<Slider> slider;
    Ref<SceneObject> rankMark;
    Ref<Particles> effect;
    Ref<SceneObject> reward;
    Ref<Image> chest;
    Ref<DelayButton> claimButton;
    Ref<Particles> forwardTrail;
    Ref<Particles> backTrail;
    RunningRoutine rising;
    float height = 0;
    bool hasWon = false;

    FIELDS(BalloonRisePlayerPanel, Component, normalName, scoreText, avatar, slider, rankMark, effect, reward, chest,
           claimButton, forwardTrail, backTrail)
};
