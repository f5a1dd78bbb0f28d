#pragma once

#include "engine/motion/Particles.h"
#include "game/events/competitions/cup/WorldCupBubble.h"
#include "game/events/competitions/cup/WorldCupGameTopDetail.h"
#include "game/events/competitions/cup/WorldCupGameTopPlayer.h"
#include "game/framework/language/LocalizedText.h"
#include "game/ui/widgets/ClockBar.h"
#include "game/ui/widgets/DelayButton.h"

#include <deque>

// The race of a match, over a level: the ball rolls towards whoever is behind. Points fly there from where they were
// made, and count when they land.
class WorldCupGameTopSlider : public Component {
public:
    void Init(); // shows the running match as it stands
    void PlaySelfScoreFly(Vec3 from, int points);
    void TryShowProgressGuide(Action done);
    void TryShowLockGuide();

    Tween PlayExitSlideUp(float hold);
    Tween PlayEnterSlideDown();

protected:
    void WhenCreated() override;
    void EachFrame() override;
    void WhenDisabled() override { bubble.Hide(); }

private:
    struct Points {
        Vec3 from;
        int count;
    };
    // What shows the points of one side.
    struct Side {
        Ref<Image> fill;
        Ref<SceneObject> ball; // that flies
        std::string words;     // the layout that says how many
        int score = 0;         // as it is shown
        Tween shining;
        bool isFlying = false;
    };

    void FollowMatch();
    Routine Fly(Side& side, Points points, float hold);
    void Land(Side& side, int score);
    void Shine(Side& side);
    void CountLead(float newLead);
    void ShowLead(float newLead);
    float ShareNow() const;
    void ShowShare(float newShare);

    Ref<SceneObject> Root;
    Ref<WorldCupGameTopPlayer> SelfPlayer;
    Ref<WorldCupGameTopPlayer> TargetPlayer;
    Ref<LocalizedText> TittleText;
    Ref<::ClockBar> ClockBar;
    Ref<Image> SelfSlider;
    Ref<Image> TargetSlider;
    Ref<Text> LeftText;
    Ref<Text> RightText;
    Ref<SceneObject> CupIcon;
    Ref<SceneObject> IconImageTransform;
    Ref<Particles> EffectParticle;
    Ref<SceneObject> SelfBall;
    Ref<SceneObject> TargetBall;
    Ref<SceneObject> TargetIconRoot;
    Ref<DelayButton> DetailBtn;
    Ref<DelayButton> LockLeftBtn;
    Ref<DelayButton> LockRightBtn;
    Ref<WorldCupGameTopDetail> DetailPanel;
    Ref<SceneObject> LockLeftPanel;
    Ref<SceneObject> LockRightPanel;
    Ref<LocalizedText> SelfLockText;
    Ref<LocalizedText> TargetLockText;
    Ref<SceneObject> Guide1Root; // the bar
    Ref<SceneObject> Guide2Root; // the padlock

    Side self, target;
    std::deque<Points> waiting; // the player's, to fly one after the other
    int matchId = -1;
    float lead = 0, share = 0.5f;
    Tween counting, rolling, sliding;
    WorldCupBubble bubble;

    FIELDS(WorldCupGameTopSlider, Component, Root, SelfPlayer, TargetPlayer, TittleText, ClockBar, SelfSlider,
           TargetSlider, LeftText, RightText, CupIcon, IconImageTransform, EffectParticle, SelfBall, TargetBall,
           TargetIconRoot, DetailBtn, LockLeftBtn, LockRightBtn, DetailPanel, LockLeftPanel, LockRightPanel,
           SelfLockText, TargetLockText, Guide1Root, Guide2Root)
};
