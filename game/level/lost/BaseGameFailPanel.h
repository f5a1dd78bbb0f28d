#pragma once

#include "engine/core/Delegate.h"
#include "engine/core/Registry.h"
#include "engine/scene/Component.h"

// In which order the cards of a loss are shown, the first one first. That of an event which is not listed comes after
// those of the others.
enum class GameFailPanelPriorityType {
    None,
    WorldCupFailPanel,
    NormalGameFailPanel,
    GameMoreStarFailPanel,
    CoinPatternFailPanel,
    PkGameFailPanel,
    PersonRankLosePanel,
    GoldCollectionLosePanel,
    PinataGameFailPanel,
    VacuumGameFailPanel,
    ClimbBeanstalkLosePanel,
    ClimbBeanstalkLevelLosePanel,
    CalendarChallengelFailPanel,
    MergeLevelLosePanel,
    FarmSudokuLosePanel,
    LavaDungeonLosePanel,
    BalloonRiseLosePanel,
    ChristmasSmallTown,
    LoseReward_GameFailPanel
};

// The place of a card on the short way to give up. There only the last two and those of the cup and the league are
// shown.
enum class FailPanelSimplifyPriorityType {
    None,
    LavaDungeon,
    BalloonRise,
    WorldCup,
    Pk,
    GoldCollection,
    PersonRank,
    ClimbLevel,
    Merge,
    FarmSudoku,
    ClimbProp,
    Pinata,
    XmasTown,
    Star,
    Normal,
    Vacuum,
    CoinPattern,
    Simple_Normal,
    Simple_LoseReward
};

// A card that tells what the loss of this level costs, shown in the offer to play on and before a level is left. Those
// of events come with them, in a layout of their own name, 796 wide and 372 high (396 when the level is left):
//
//     class PkGameLose : public BaseGameFailPanel { … };
//     FAIL_PANEL(PkGameLose, [] { return …isOpen; })      in the .cpp; SIMPLE_FAIL_PANEL for the short way
class BaseGameFailPanel : public Component {
public:
    struct OfEvent {
        bool isOnShortWay;
        std::function<bool()> isDue; // asked before there is a card at all: most events rest most of the time
    };
    static inline Registry<OfEvent> OfEvents; // by their names

    virtual bool IsShowFailPanel() { return true; }       // whether it has something to say about this moment
    virtual bool IsSpecialPanel() const { return false; } // then only such cards are shown
    virtual bool IsWarning() const { return true; }       // false: it tells only what has happened
    virtual GameFailPanelPriorityType PriorityType() const { return GameFailPanelPriorityType::None; }
    virtual FailPanelSimplifyPriorityType SimplifyPriority() const { return FailPanelSimplifyPriorityType::None; }
    virtual void ShowFailPanel() {}                          // fills it; it is on the screen
    virtual void CloseFailPanel(const Action& finishAction); // and calls that when it has gone

private:
    FIELDS(BaseGameFailPanel, Component)
};

#define FAIL_PANEL(Class, ...) COMPONENT(Class) REGISTER(BaseGameFailPanel::OfEvents, 0, Class, {false, __VA_ARGS__})
#define SIMPLE_FAIL_PANEL(Class, ...)                                                                                  \
    COMPONENT(Class) REGISTER(BaseGameFailPanel::OfEvents, 0, Class, {true, __VA_ARGS__})
