#pragma once

#include "engine/motion/Particles.h"
#include "engine/motion/Puppet.h"
#include "engine/text/Text.h"
#include "engine/ui/Button.h"
#include "engine/ui/Slider.h"
#include "game/events/progress/beanstalk/DTClimbBeanstalkTaskData.h"
#include "game/ui/widgets/ItemSlot.h"

// A leaf of a climb, with its prize or a chest, and the part of the stalk that leads up to it.
class ClimbRow : public Component {
public:
    // As it stood when the player last looked.
    void Show(const ClimbBeanstalkTaskDatas& leaf, int below, int count, bool isTaken);
    void Grow(int count, float seconds); // as far as so many roses let it
    virtual void Light() {}              // it has been reached, and its chest is still closed
    void TakePrize();                    // there is a tick in its place
    void LeaveSight(float delay);        // the leaf
    void SetTipActive(bool isActive);    // where the stalk grows
    void SetChestActive(bool isActive) { chestRigform->SetActive(isActive); }

    const ClimbBeanstalkTaskDatas& Leaf() const { return leaf; }
    std::string ChestKind() const; // the clip by which it opens
    Vec3 PrizePlace() const { return itemSlot ? itemSlot->WorldPosition() : ChestPlace(); }
    Vec3 ChestPlace() const { return chestRigform->WorldPosition(); }
    Button& ChestButton() const { return *chestButton; }

protected:
    virtual std::string LookOf(bool isTaken) const;

private:
    float PartOf(int count) const;
    void Blossom();
    void ShowChest(bool isTaken);

    OptionalRef<Slider> fill;
    OptionalRef<Puppet> handleAnim; // its tip
    OptionalRef<Puppet> lightRigform;
    OptionalRef<SceneObject> Branch;
    OptionalRef<SceneObject> flowerArray;
    OptionalRef<Particles> flowerEffect;
    Ref<Text> stageText;
    Ref<Puppet> chestRigform;
    Ref<Button> chestButton;
    OptionalRef<ItemSlot> itemSlot;
    ClimbBeanstalkTaskDatas leaf;
    int below = 0; // roses of the leaf below it

    FIELDS(ClimbRow, Component, fill, handleAnim, lightRigform, Branch, flowerArray, flowerEffect, stageText,
           chestRigform, chestButton, itemSlot)
};

// A step of those climbs in which each counts.
class ClimbStep : public ClimbRow {
public:
    void Light() override;

protected:
    std::string LookOf(bool isTaken) const override;

private:
    std::string Side() const;

    bool isDestination = false; // the last one, in the middle

    FIELDS(ClimbStep, ClimbRow, isDestination)
};
