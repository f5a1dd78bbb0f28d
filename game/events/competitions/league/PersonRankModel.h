#pragma once

#include "game/data/items/ItemData.h"
#include "game/events/common/EventModel.h"
#include "game/events/competitions/league/PersonRankData.h"
#include "game/events/competitions/league/PersonRankLevel.h"
#include "game/events/competitions/league/PersonRankSeat.h"
#include "game/events/competitions/league/PersonRankTerm.h"

#include <optional>

// None: a term runs without the player. Finished: it is over, and its prize waits.
ENUM(PersonRankState, None, Playing, Finished)

struct PersonRankRecordedData {
    int RankTerm = 0;
    PersonRankLevel RankLevel = PersonRankLevel::Bronze;
    std::string Ticket;    // with which the seat is drawn: asked for twice, it is one seat all the same
    std::string SerialNum; // the seat; empty: none yet
    int Score = 0;
    int LastScore = 0;         // before the last level
    int LevelPass = 0;         // won in this term
    int ContinuousWinTime = 0; // a step of the bonus
    int LastContinuousWinTime = 0;
    int ScoreInGame = 0; // medals of the last level that have not flown in yet
    int LastRank = 0;    // the place before them
    int LastUpRank = 0;  // as the list last showed it
    int LastMaxRank = 0;
    int UnsentWins = 0; // since the others last heard of the player
    bool IsNoShowInGroup = false;
    bool IsPaid = false;          // it was settled once, while the clock was ahead
    bool HasShownWelcome = false; // or the player went past it
    bool HasShownPersonRankGuide = false;
    std::vector<PersonRankData> RankDatas; // the group as it was last read

    FIELDS(PersonRankRecordedData, void, RankTerm, RankLevel, Ticket, SerialNum, Score, LastScore, LevelPass,
           ContinuousWinTime, LastContinuousWinTime, ScoreInGame, LastRank, LastUpRank, LastMaxRank, UnsentWins,
           IsNoShowInGroup, IsPaid, HasShownWelcome, HasShownPersonRankGuide, RankDatas)
};

// The league: in a term of three or four days each won level brings medals, and fifty gardeners compare theirs. The
// best go one league up. The first level that is won after the welcome brings the player a seat among them; a term that
// ends before that leaves no trace, and a finished one waits until its prize is taken.
class PersonRankModel : public EventModel<PersonRankModel, PersonRankRecordedData> {
public:
    struct Result {
        PersonRankLevel RankLevel;
        int Rank;
        bool IsLevelUp;
        std::vector<ItemData> Rewards;
    };

    static bool IsUnlocked();
    static bool IsInSight(); // its button tells from which level on it is there
    PersonRankState TaskState() const;
    bool IsOpen() const { return IsUnlocked() && Data.HasShownWelcome; }
    DateTime EndTime() const { return PersonRankTerm::Of(Data.RankTerm).EndTime; }

    void GameWin();
    void GameLose();
    void TakeSeat(const PersonRankSeat& seat);
    void TakeGroup(std::vector<PersonRankData> rows); // as the others are now

    std::vector<PersonRankData> RankDatas() const; // the group as of now, in order
    PersonRankData LocalData() const;              // the player's row
    int Rank() const;                              // 0: not among them
    int UpRange() const;                           // who ends here or better moves up
    bool WillLevelUp() const;                      // when the term ends like this
    std::vector<ItemData> RewardsOf(int rank) const;

    std::optional<Result> Settle();           // gives the prize, and begins anew; none when nothing has ended
    void Abandon() { Begin(Data.RankLevel); } // the same without a prize

protected:
    void FollowCalendar(DateTime now) override;

private:
    void Begin(PersonRankLevel level); // the term that runs
    static void TellChange();

    FIELDS(PersonRankModel, void)
};
