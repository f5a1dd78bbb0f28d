#include "game/events/competitions/league/PersonRankSync.h"

#include "engine/core/Clock.h"
#include "engine/core/Format.h"
#include "engine/core/Random.h"
#include "game/events/competitions/league/PersonRankModel.h"
#include "game/framework/AnviloUtility.h"
#include "game/framework/Log.h"

namespace {

// The same ticket brings the same seat, so that a game that ended before it heard the answer can ask again.
int DrawPosition(Documents& documents, int term, PersonRankLevel level, const std::string& ticket)
{
    const std::string termPath = PersonRankSeat::TermPath(term), ticketPath = termPath + "/Tickets/" + ticket;
    if (const Documents::Fields drawn = documents.Read(ticketPath))
        return FieldOf(*drawn, "Position", 0);
    const std::string counter = ToText(level);
    const int position = FieldOf(documents.Read(termPath).value_or(DocumentFields()), counter, 0) + 1;
    documents.Merge(termPath, {{counter, position}});
    documents.Write(ticketPath, {{"Position", position}});
    return position;
}

void WriteRow(Documents& documents, PersonRankLevel level, const PersonRankData& row)
{
    const PersonRankSeat seat = PersonRankSeat::Of(row.SerialNum);
    documents.Merge(seat.GroupPath(level), {{std::to_string(seat.index), row.Write()}});
}

// A row that cannot be read is left out, and not the whole group.
std::vector<PersonRankData> RowsOf(const DocumentFields& group)
{
    std::vector<PersonRankData> rows;
    for (const auto& [seat, value] : group)
        Guarded("League, seat " + seat, [&, &value = value] {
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
    if (data.Ticket.empty()) {
        Random chance = Random::FromEntropy();
        league.Set(data.Ticket, Format("{0:x8}{1:x8}", chance.Next(), chance.Next()));
        PlayerPrefsPro::SaveImmediate();
    }
    league.Set(data.IsNoShowInGroup, data.Score > MostToBegin);
    const auto seat = std::make_shared<PersonRankSeat>();
    DocumentStore::Get().Transact(
        [=, term = data.RankTerm, level = data.RankLevel, ticket = data.Ticket,
         self = league.LocalData()](Documents& documents) mutable {
            *seat = PersonRankSeat::AtPosition(term, DrawPosition(documents, term, level, ticket));
            self.SerialNum = seat->SerialNumber();
            WriteRow(documents, level, self);
        },
        [seat](bool isWell) {
            PersonRankModel& now = PersonRankModel::Now();
            if (!isWell)
                Log::Warning("League: FirstAddToServer fail");
            if (!isWell || now.Data.RankTerm != seat->term)
                return;
            now.TakeSeat(*seat);
            GetPersonRankDataFromServer();
        });
}

void PersonRankSync::Write()
{
    constexpr int WinsBetween = 4;
    PersonRankModel& league = PersonRankModel::Now();
    league.Set(league.Data.UnsentWins, league.Data.UnsentWins + 1);
    if (league.Data.UnsentWins < WinsBetween)
        return GetPersonRankDataFromServer();
    DocumentStore::Get().Transact([level = league.Data.RankLevel, self = league.LocalData()](
                                      Documents& documents) { WriteRow(documents, level, self); },
                                  [](bool isWell) {
                                      PersonRankModel& now = PersonRankModel::Now();
                                      if (isWell)
                                          now.Set(now.Data.UnsentWins, 0);
                                      else
                                          Log::Warning("League: SavePersonRankDataToServer fail");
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
                                   if (!isWell)
                                       Log::Warning("League: GetPersonRankDataFromServer fail");
                                   if (isWell && group && league.Data.SerialNum == serial) {
                                       league.TakeGroup(RowsOf(*group));
                                       lastRead = Clock::Get().RealTime();
                                   }
                                   AnviloUtility::InvokeSafely(done, isWell);
                               });
}

void PersonRankSync::RefreshWhenOld()
{
    constexpr double Old = 300; // seconds
    if (lastRead == 0 || Clock::Get().RealTime() - lastRead > Old) {
        lastRead = Clock::Get().RealTime(); // whether it answers or not
        GetPersonRankDataFromServer();
    }
}
