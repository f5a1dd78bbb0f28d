/*
 * Draws the player a seat in the league, sends their row and reads the group's rows back into
 * PersonRankModel. SyncData goes by the serial number: while it is empty Join draws a seat,
 * afterwards Write sends the row once in several wins and reads the group. The store answers
 * through callbacks, which ask for the current model again; Join and the read also check that the
 * term or seat is still the one they started with. lastRead is shared by the read and
 * RefreshWhenOld, to space the reads.
 */
#include "game/events/competitions/league/PersonRankSync.h"

#include "game/events/common/Ticket.h"
#include "game/events/competitions/league/PersonRankModel.h"
#include "game/framework/AnviloUtility.h"
#include "game/framework/Log.h"

namespace {

void WriteRow(Documents& documents, PersonRankLevel level, const PersonRankData& row)
{
    const PersonRankSeat seat = PersonRankSeat::Of(row.SerialNum);
    // The field is the bare index: serial "0012_0003_07" writes to field "7" in the document of
    // group 3.
    documents.Merge(seat.GroupPath(level), {{std::to_string(seat.index), row.Write()}});
}

void LogFailure(const char* what, bool isReached = false)
{
    Log::Error("{0} fail, Exception: {1}", what, isReached ? "list.Count==0!" : "the documents cannot be reached");
}

// A row that cannot be read is left out, and not the whole group.
std::vector<PersonRankData> RowsOf(const DocumentFields& group)
{
    std::vector<PersonRankData> rows;
    for (const auto& [seat, value] : group)
        Guarded("League, seat " + seat, [&, &value = value] {
            // Besides unreadable rows, those without a name, without medals or marked
            // IsNoShowInGroup are dropped here.
            PersonRankData row = PersonRankData::Read(value.As<DocumentFields>());
            if (!row.Name.empty() && row.Score > 0 && !row.IsNoShowInGroup)
                rows.push_back(std::move(row));
        });
    return rows;
}

} // namespace

void PersonRankSync::SyncData()
{
    PersonRankModel::Now().Data.SerialNum.empty() ? Join() : Write();
}

void PersonRankSync::Join()
{
    constexpr int MostToBegin = 100; // medals; with more nobody can have played fair
    PersonRankModel& league = PersonRankModel::Now();
    PersonRankRecordedData& data = league.Data;
    // The ticket is saved before the draw, so a later try, even after a restart, hands the same
    // one to Ticket::Draw.
    if (data.Ticket.empty()) {
        league.Set(data.Ticket, Ticket::New());
        PlayerPrefsPro::SaveImmediate();
    }
    // Exactly 100 still passes; 101 sets the mark, and RowsOf then leaves out a row that carries
    // it.
    league.Set(data.IsNoShowInGroup, data.Score > MostToBegin);
    // Shared by both callbacks: the transaction fills it in, and the answer reads it after Join
    // has returned.
    const auto seat = std::make_shared<PersonRankSeat>();
    DocumentStore::Get().Transact(
        [=, term = data.RankTerm, level = data.RankLevel, ticket = data.Ticket,
         self = league.LocalData()](Documents& documents) mutable {
            const int position = Ticket::Draw(documents, PersonRankSeat::TermPath(term), ToText(level), ticket);
            *seat = PersonRankSeat::AtPosition(term, position);
            // Must come before WriteRow, which finds the group and the field from the serial
            // number.
            self.SerialNum = seat->SerialNumber();
            WriteRow(documents, level, self);
        },
        [seat](bool isWell) {
            PersonRankModel& now = PersonRankModel::Now();
            Log::Info("SyncData {0}", isWell);
            if (!isWell)
                return LogFailure("FirstAddToServer");
            // A new term may have begun during the draw; a seat of the old one is then dropped.
            if (now.Data.RankTerm != seat->term)
                return;
            // The seat comes first, because the read gives up while the serial number is empty.
            now.TakeSeat(*seat);
            GetPersonRankDataFromServer();
        });
}

void PersonRankSync::Write()
{
    constexpr int WinsBetween = 4;
    PersonRankModel& league = PersonRankModel::Now();
    // Counting from 0, the first three wins only read the group and the fourth writes.
    league.Set(league.Data.UnsentWins, league.Data.UnsentWins + 1);
    if (league.Data.UnsentWins < WinsBetween)
        return GetPersonRankDataFromServer();
    DocumentStore::Get().Transact([level = league.Data.RankLevel, self = league.LocalData()](
                                      Documents& documents) { WriteRow(documents, level, self); },
                                  [](bool isWell) {
                                      PersonRankModel& now = PersonRankModel::Now();
                                      Log::Info("SyncData {0}", isWell);
                                      // After a failure the count stays at 4 or more, so the next
                                      // win tries to write again.
                                      if (isWell)
                                          now.Set(now.Data.UnsentWins, 0);
                                      else
                                          LogFailure("SavePersonRankDataToServer");
                                      GetPersonRankDataFromServer();
                                  });
}

void PersonRankSync::GetPersonRankDataFromServer(Done done)
{
    const PersonRankRecordedData& data = PersonRankModel::Now().Data;
    if (data.SerialNum.empty()) {
        AnviloUtility::InvokeSafely(done, false);
        return;
    }
    DocumentStore::Get().Fetch(PersonRankSeat::Of(data.SerialNum).GroupPath(data.RankLevel),
                               [serial = data.SerialNum, done = std::move(done)](bool isWell, const auto& group) {
                                   PersonRankModel& league = PersonRankModel::Now();
                                   const bool isRead = isWell && group && !group->empty();
                                   if (!isRead)
                                       LogFailure("GetPersonRankDataFromServer", isWell);
                                   // Rows of a seat the player no longer holds are not taken in;
                                   // done is told only whether the answer could be read.
                                   if (isRead && league.Data.SerialNum == serial) {
                                       league.TakeGroup(RowsOf(*group));
                                       lastRead = DateTime::UtcNow();
                                   }
                                   AnviloUtility::InvokeSafely(done, isRead);
                               });
}

// By the calendar, which goes on while the phone sleeps: how often the map was seen tells nothing of how old the places
// are.
void PersonRankSync::RefreshWhenOld()
{
    constexpr double Old = 300; // seconds
    const DateTime now = DateTime::UtcNow(), last = lastRead;
    // A clock set back would put the last read in the future and hold up refreshing until it
    // caught up, so that counts as old too. Exactly 300 seconds does not yet.
    if (now < last || (now - last).TotalSeconds() > Old) {
        lastRead = now; // whether it answers or not
        GetPersonRankDataFromServer();
    }
}
