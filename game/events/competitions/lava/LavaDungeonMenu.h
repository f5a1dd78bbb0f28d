#pragma once

#include "engine/render/Group.h"
#include "engine/text/Text.h"
#include "game/events/competitions/lava/LavaDungeonHeadIcon.h"
#include "game/events/competitions/lava/LavaDungeonPlatform.h"
#include "game/framework/language/LocalizedText.h"
#include "game/ui/CenterForm.h"
#include "game/ui/widgets/ClockBar.h"

// The way over the lava, as it stands. What the last level has changed is played here: the crowd jumps on, some slip,
// and the stone behind them goes under. Between a level and the map it is opened with the way out, and a tap leads on.
class LavaDungeonMenu : public CenterForm {
public:
    void OnInit(const Value& userData) override;
    void OnShow() override;
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;
    void OnClose() override;
    void OnHide() override;

private:
    static constexpr int CrowdSize = 11; // that is seen; the last one is the player
    static constexpr int FallingSize = 3;

    bool IsInLevel() const { return static_cast<bool>(closeEvent); }
    void ShowStones(int current);
    void ShowTop(int stone, int people);
    void PlaceCrowd(int stone, int people);
    void SetAtRest();
    Routine PlayStep(bool isWon, int from, int peopleBefore);
    float JumpHeight(int from) const; // in the world
    Routine Jump(bool isWon, int from);
    Routine Fall(bool isWon, int from);
    void CountDown(int before, int now);
    void LeadToReward();
    Routine Guide();
    void PutCrowdBack(); // from the guide's bright spot
    Routine Explain(const char* term, Placed& target, Vec2 beside);
    void PlayLevel();
    bool IsSeen(int head) const { return head >= CrowdSize - shownCrowd; }

    Ref<DelayButton> explainButton;
    Ref<DelayButton> closeButton;
    Ref<DelayButton> playButton;
    Ref<Text> levelText;
    Ref<Text> peopleText;
    Ref<LocalizedText> normalText;
    Ref<SceneObject> headIconArea;
    Ref<SceneObject> failHeadIconArea;
    Ref<DelayButton> guide;
    Ref<SceneObject> tapTip;
    Ref<LocalizedText> guideText;
    Ref<SceneObject> guideTip;
    Ref<SceneObject> guideTarget1;
    Ref<SceneObject> guideTarget2;
    Ref<SceneObject> guideTarget3;
    Ref<ClockBar> clockBar;
    std::vector<Ref<LavaDungeonPlatform>> targetPos;
    Ref<SceneObject> gameWin;
    Ref<SceneObject> gameFail;
    std::vector<Ref<LavaDungeonHeadIcon>> headIconArray;

    Action closeEvent; // the way out of a level
    int shownCrowd = CrowdSize;
    bool isAtRest = false;
    bool isTapped = false;

    FIELDS(LavaDungeonMenu, CenterForm, explainButton, closeButton, playButton, levelText, peopleText, normalText,
           headIconArea, failHeadIconArea, guide, tapTip, guideText, guideTip, guideTarget1, guideTarget2, guideTarget3,
           clockBar, targetPos, gameWin, gameFail, headIconArray)
};
