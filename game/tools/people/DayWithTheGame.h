#pragma once

#include "game/tools/Album.h"
#include "game/tools/people/LookShopper.h"
#include "game/tools/people/PersonAtMergeBoard.h"
#include "game/tools/people/PersonInLevel.h"
#include "game/tools/people/PersonOnFarm.h"

class DecorationOperationPanel;

// A person's day, from the start of the game until they put it away: levels, stars spent at home, what comes up, and in
// the end a look at the events, where they take what is ready.
class DayWithTheGame {
public:
    DayWithTheGame(Engine& engine, const Person& person, const std::string& albumFolder);

    const DaysWork& Live();

private:
    struct Offer;
    static const Offer Offers[];
    static constexpr const char* Tile = "a tile";

    std::string Act(); // says what was pressed; nothing: there is nothing to do yet
    bool ActInStory();
    std::string TakeOffer();
    static std::string TakeTreasure();
    static bool IsOnMap();
    std::string ActOnMap();
    std::string VisitNextEvent();
    static std::string ActAtHome(const DecorationOperationPanel& home);
    void NoteTile();
    void Watch(const std::string& deed);
    void EndRow(); // of popups

    // --- What they want
    bool IsTired() const;
    bool WantsAd() const;
    bool WantsSpin() const;
    bool WantsSpinForCoins() const;
    bool WantsPuzzle() const;
    bool WantsLeap() const;
    bool HasPassPrizes() const;
    bool WantsToGoOn() const;
    void NoteAd() { ++today.ads; }
    void NoteGoingOn() { ++today.tries.back().goneOn; }
    void NoteGoingOnForAd();

    Engine& engine;
    const Person person;
    Random random = Random::FromEntropy();
    DaysWork today;
    Album album;
    PersonInLevel inLevel{person, today, random};
    PersonAtMergeBoard atMergeBoard{random};
    PersonOnFarm onFarm{random};
    LookShopper looks;

    const bool likesPuzzles = random.Chance(0.7f); // today
    int idle = 0;                                  // steps without a deed
    bool isOver = false;
    bool hasAskedFor = false; // whatever comes up
    size_t eventsVisited = 0; // when they have had enough of levels
    int adsWatched = 0;       // of their own choice
    size_t levelsBegun = 0;
    double lastTile = 0; // when it was tapped; 0: they have gone elsewhere since
    std::string row;     // of popups that nobody has asked for
};
