#pragma once

#include "engine/motion/Puppet.h"
#include "engine/render/Image.h"
#include "engine/scene/SceneObject.h"
#include "engine/text/Text.h"
#include "game/events/common/NeighbourStory.h"
#include "game/events/competitions/league/PersonRankData.h"
#include "game/ui/widgets/DelayButton.h"

// One row of the league: the place, who it is, the medals, and what the place pays. A green arrow moves up.
class PersonRankPanel : public Component {
public:
    void Show(const PersonRankData& data, int newPlace);
    void Explain(Action tellPrize, Action tellArrow); // at a tap

    int Place() const { return place; }
    Placed& Cup() const { return *cup; }
    Vec3 PrizePlace() const { return rewardButton->WorldPosition(); }
    Vec3 ArrowPlace() const { return arrowButton->WorldPosition(); }

    // --- Motion
    void WaitAside() { Root->SetPosition({Aside, 0}); }
    Routine SlideIn();
    void TakeMedal(int score); // one has flown in
    Routine TakeOff(bool isHigher);
    Routine Touchdown();

protected:
    void WhenDisabled() override; // it may serve somebody else next

private:
    static constexpr float Aside = 1100;

    Ref<SceneObject> Root;
    Ref<Image> rankImg;
    Ref<Text> rankText;
    Ref<Image> head;
    Ref<Text> nameText;
    Ref<NeighbourStory> Story;
    Ref<Image> cup;
    Ref<Text> scoreText;
    Ref<DelayButton> arrowButton;
    Ref<DelayButton> rewardButton;
    Ref<Image> chest;
    Ref<Text> coinText;
    Ref<Puppet> Tile_LevelUp_Skeleton;
    Ref<Puppet> Tile_LevelUp_Button_Effect_Skeleton;
    int place = 0;

    FIELDS(PersonRankPanel, Component, Root, rankImg, rankText, head, nameText, Story, cup, scoreText, arrowButton,
           rewardButton, chest, coinText, Tile_LevelUp_Skeleton, Tile_LevelUp_Button_Effect_Skeleton)
};
