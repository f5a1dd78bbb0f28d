#pragma once

#include "engine/render/Image.h"
#include "engine/ui/ScrollView.h"
#include "game/events/progress/beanstalk/ClimbRow.h"
#include "game/framework/language/LocalizedText.h"
#include "game/meta/map/CoinBarManager.h"
#include "game/ui/CenterForm.h"
#include "game/ui/widgets/ClockBar.h"
#include "game/ui/widgets/ItemPromptBox.h"

class ClimbBeanstalkGrandReward;
class ClimbGirl;

// The beanstalk from the ground to the clouds, and the player on it. It grows from where it was seen last to where it
// is now, and the prizes on the way are handed out; they are the player's since it opened.
class ClimbBeanstalkMenu : public CenterForm {
public:
    void OnInit(const Value& userData) override;
    void OnShow() override;
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;
    void OnHide() override;
    void OnClose() override; // not in the middle of the climb
    bool IsAtTop() const { return !leaves.empty() && to >= leaves.back().TargetNum; }

private:
    void ShowLeaves();
    void ShowLeaf(ClimbRow& row, size_t leaf);
    bool IsNew(const ClimbBeanstalkTaskDatas& leaf) const; // its prizes came with this visit
    void BreakOff();
    bool HasTopAhead() const { return !leaves.empty() && from < leaves.back().TargetNum; }
    bool HasDestination() const { return Destination && !leaves.empty(); }
    int RowCount() const { return static_cast<int>(leaves.size()) - HasDestination(); }
    void Play();

    Routine LookDown();
    Routine Sprout(); // out of the ground, up to the first leaf
    void ShowSprout(float grown);
    void ExplainRoses();
    void LeadToLevel(); // where they are
    Routine Grow();
    Routine Arrive(); // at the top
    void ClearTheView();
    Routine Shrink();
    Routine HandOut(ClimbRow* row);
    Routine OpenChest(ClimbRow* row);
    Routine LeaveWithChest(ClimbRow* row);
    void Lock(bool is);

    float HeightAt(int count) const; // of the player in the content, from its top
    Vec2 PlaceAt(int count) const;
    Tween Ascend(int count, float seconds);
    float Scroll(float height) const;
    ClimbRow& RowOf(size_t leaf) const;

    Ref<ScrollView> scrollView;
    Ref<SceneObject> Rows;
    OptionalRef<ClimbRow> Destination; // the last leaf, where that has a place of its own above the others
    Ref<SceneObject> backScene;
    Ref<SceneObject> myPortraitTransform;
    Ref<Image> myPortraitImage;
    Ref<SceneObject> Foot; // of the screen
    Ref<DelayButton> playButton;
    Ref<DelayButton> closeButton;
    Ref<LocalizedText> phaseText;
    OptionalRef<Text> targetNumText;
    Ref<ClockBar> clockBar;
    Ref<ItemPromptBox> itemPromptBox;
    Ref<CoinBarManager> coinBar;
    OptionalRef<Particles> stageTextEffect; // at the destination, which is shown first
    OptionalRef<Slider> bottomSlider;       // between the ground and the first leaf
    OptionalRef<Puppet> bottomHandle;       // its tip
    OptionalRef<Slider> topSlider;          // above the last leaf
    OptionalRef<ClimbBeanstalkGrandReward> GrandReward;
    ClimbGirl* girl = nullptr; // in the clouds, at midsummer
    float bottom = 560;        // of the content, below the lowest leaf
    float stand = 0;           // how much of a row the player stands above its place
    float left = 0, right = 0; // of the middle, on odd and on even steps
    float leap = 0;            // how high the player leaps from step to step; 0: not at all
    std::vector<ClimbBeanstalkTaskDatas> leaves;
    std::vector<ClimbBeanstalkTaskDatas> claimed; // since it was seen last
    int from = 0, to = 0;
    bool isReminder = false; // it has come by itself, as it does once a day
    bool hasMusic = false;   // of its own
    bool isLocked = false;   // something is shown

    FIELDS(ClimbBeanstalkMenu, CenterForm, scrollView, Rows, Destination, backScene, myPortraitTransform,
           myPortraitImage, Foot, playButton, closeButton, phaseText, targetNumText, clockBar, itemPromptBox, coinBar,
           stageTextEffect, bottomSlider, bottomHandle, topSlider, GrandReward, bottom, stand, left, right, leap)
};
