#pragma once

#include "engine/core/Fields.h"
#include "services/documents/DocumentStore.h"

#include <string>
#include <vector>

// One row of the league.
struct PersonRankData {
    std::string Name;
    int Score = 0;
    std::string SerialNum; // the seat
    int HeadId = 0;
    bool IsNoShowInGroup = false; // came late with more medals than anybody could have: the others do not see it
    int Rank = 0;                 // from 1; the rest is as of now and not kept
    bool IsSelf = false;

    static PersonRankData Read(const DocumentFields& seat); // throws when something is not what it should be
    DocumentFields Write() const;

    // The best first, and each with its place. Who has as many medals as the player stands above.
    static std::vector<PersonRankData> Order(std::vector<PersonRankData> others, PersonRankData self);
    static int RankOfSelf(const std::vector<PersonRankData>& rows);

    FIELDS(PersonRankData, void, Name, Score, SerialNum, HeadId, IsNoShowInGroup)
};
