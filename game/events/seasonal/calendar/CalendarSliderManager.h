#pragma once

#include "engine/core/DateTime.h"
#include "engine/motion/Particles.h"
#include "engine/text/Text.h"
#include "engine/ui/Slider.h"
#include "game/ui/widgets/DelayButton.h"

#include <functional>
#include <vector>

// How many days of a month have bloomed, and its four chests: real ones in even months, presents in odd ones.
class CalendarSliderManager : public Component {
public:
    std::function<void(int chest, Vec3 place)> OnChestTapped;

    void Init(DateTime month);
    Routine ShowSliderAnim(); // the day that was won last joins the others
    void ReceivePuzzle();     // it lands in the flower at the left
    SceneObject& Puzzle() const { return *largePuzzle; }
    Vec3 PlaceOfChest(int chest) const { return rewardBtns[static_cast<size_t>(chest)]->WorldPosition(); }
    void ShowOpened(int chest);

private:
    std::vector<Ref<DelayButton>> rewardBtns;
    Ref<Text> finishedText;
    Ref<Slider> slider;
    Ref<SceneObject> largePuzzle;
    Ref<Particles> punchEffect;
    DateTime month;
    int finishedDays = 0;

    FIELDS(CalendarSliderManager, Component, rewardBtns, finishedText, slider, largePuzzle, punchEffect)
};
