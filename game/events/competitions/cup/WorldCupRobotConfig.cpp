/*
 * Builds the settings for the contestants that the game plays, once per PerGame slot, and hands
 * them out by round. Rows of the table are laid over built-in round values; if no row is usable,
 * the three built-in rounds serve alone.
 */
#include "game/events/competitions/cup/WorldCupRobotConfig.h"

#include "engine/core/Json.h"
#include "game/framework/Log.h"
#include "game/framework/PerGame.h"

namespace {

// MergeRoundRows overwrites the habits given here, so beside a table row only the name and the two
// targets last. Rounds from 4 on take the targets of round 1.
WorldCupRoundConfig CreateRoundSkeleton(int roundId)
{
    switch (roundId) {
    case 1:
        return {{3, 8, 0.4f, 0.5f, 2000, 0.1f, 60, 180}, roundId, "1/4决赛", 3, 450};
    case 2:
        return {{2, 5, 0.55f, 0.7f, 3000, 0.05f, 45, 120}, roundId, "半决赛", 4, 580};
    case 3:
        return {{1, 3, 0.7f, 0.85f, 5000, 0.02f, 30, 60}, roundId, "总决赛", 5, 720};
    default:
        return {{}, roundId, "Round " + std::to_string(roundId), 3, 450};
    }
}

} // namespace

const WorldCupRobotConfig& WorldCupRobotConfig::Get()
{
    static PerGame<std::optional<WorldCupRobotConfig>> config;
    if (!*config)
        *config = Create();
    return **config;
}

WorldCupRobotConfig WorldCupRobotConfig::Create()
{
    WorldCupRobotConfig config;
    config.MergeRoundRows(DTWorldCupPKRobotData::Get().Rows);
    if (!config.Rounds.empty())
        return config;
    Log::Warning("[WorldCup] DTWorldCupPKRobotData 未加载，轮次模拟参数使用代码兜底。");
    return CreateDefault();
}

WorldCupRobotConfig WorldCupRobotConfig::CreateDefault()
{
    return {.Rounds = {CreateRoundSkeleton(1), CreateRoundSkeleton(2), CreateRoundSkeleton(3)}};
}

std::optional<WorldCupRobotConfig> WorldCupRobotConfig::LoadFromJson(std::string_view json)
{
    WorldCupRobotConfig config;
    std::string error;
    if (FromJson(config, json, &error))
        return config;
    Log::Error("WorldCupRobotConfig: {0}", error);
    return {};
}

// A round without an entry falls back on its place in the list, then on the first entry. With
// rounds 1 and 2 only, round 3 has place 2, which is past the end, and gets round 1. Value 0 wraps
// to a huge place and ends there too.
WorldCupRoundConfig WorldCupRobotConfig::GetRoundConfig(WorldCupRound round) const
{
    const auto found = std::ranges::find(Rounds, static_cast<int>(round), &WorldCupRoundConfig::RoundId);
    if (found != Rounds.end())
        return *found;
    const size_t place = static_cast<size_t>(round) - 1;
    return Rounds.empty() ? WorldCupRoundConfig() : Rounds[place < Rounds.size() ? place : 0];
}

void WorldCupRobotConfig::MergeRoundRows(const std::vector<WorldCupPKRobotRow>& rows)
{
    for (const WorldCupPKRobotRow& row : rows) {
        if (row.Round <= 0)
            continue;
        // The binary search needs Rounds sorted by RoundId; inserting at the place it finds keeps
        // them so, whatever the order of the rows.
        auto round = std::ranges::lower_bound(Rounds, row.Round, {}, &WorldCupRoundConfig::RoundId);
        if (round == Rounds.end() || round->RoundId != row.Round)
            round = Rounds.insert(round, CreateRoundSkeleton(row.Round));
        // Assigns the habits alone, so name and targets stay. A second row for the same round
        // replaces the habits of the first.
        static_cast<WorldCupHabits&>(*round) = row;
        if (!row.Remark.empty())
            round->Name = row.Remark;
    }
}
