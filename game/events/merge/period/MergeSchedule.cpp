/*
 * Decides which merge event can run at a given time, and which theme's pictures should be fetched
 * for it. Themed events come from the schedule table; when none can come, a substitute is made up
 * from a short list of themes. Choosing a substitute changes nothing in the record: its times and
 * serial count only once MergeManager::Start has saved them, and from then on Find rebuilds the
 * same row from there. The handlers near the top give other code the same answers with themes as
 * plain names.
 */
#include "game/events/merge/period/MergeSchedule.h"

#include "engine/core/Random.h"
#include "game/data/tables/Rows.h"
#include "game/events/merge/data/MergeModel.h"
#include "game/events/merge/data/MergeTables.h"
#include "game/events/merge/data/MergeThemeAssets.h"
#include "game/framework/AnviloUtility.h"
#include "game/framework/RemoteConfig.h"
#include "game/resources/DownloadAsset.h"
#include "game/resources/MergeBackgroundDownloadContributor.h"
#include "game/resources/NetworkUtil.h"

#include <ranges>

namespace {

const std::vector<DRMergeSchedule>& Rows()
{
    return MergeTables::Common<DRMergeSchedule>().Rows;
}

DRMergeSchedule StandIn(int period, MergeTheme theme, DateTime start, DateTime end)
{
    // Makes a row like those of the table for an event that has none there. Only Ocean gets tile
    // ids here; other themes keep the defaults of the row.
    DRMergeSchedule row{.Id = period, .StartTime = start, .EndTime = end, .Theme = theme, .IsInBuild = true};
    if (theme == MergeTheme::Ocean) {
        row.TileId = 1003;
        row.TileRewardId = 90003;
    }
    return row;
}

// Always the same for one device and period, so that what is offered does not change from minute to minute.
uint64_t SeedOf(int period)
{
    constexpr uint32_t Basis = 2166136261, Prime = 16777619;
    // FNV-1a over the bytes of the device id, with the period mixed in at the end as one more
    // value. The unsigned arithmetic is meant to wrap.
    uint32_t hash = Basis;
    for (unsigned char letter : AnviloUtility::DeviceUniqueIdentifier())
        hash = (hash ^ letter) * Prime;
    return (hash ^ static_cast<uint32_t>(period)) * Prime;
}

ANSWER(MergeThemes::NeededTheme, [](DateTime now, int level) -> std::optional<std::string> {
    const std::optional<MergeTheme> theme = MergeSchedule::NeededTheme(now, level);
    return theme ? std::optional(ToText(*theme)) : std::nullopt;
})
ANSWER(MergeThemes::IsThemeReady, [](const std::string& theme) {
    // An unknown name is answered as if it were Ocean, while MergeThemeByName gives nothing for
    // it.
    return MergeThemeAssets::IsThemeReady(FromText<MergeTheme>(theme).value_or(MergeTheme::Ocean));
})
ANSWER(MergeThemes::UnlockLevel, MergeSchedule::UnlockLevel)
ANSWER(MergeThemes::SubstituteThemes, [] {
    std::vector<std::string> names;
    for (MergeTheme theme : MergeSchedule::SubstituteThemes())
        names.push_back(ToText(theme));
    return names;
})
ANSWER(DownloadAsset::MergeThemeByName, [](const std::string& name) -> std::optional<int> {
    const std::optional<MergeTheme> theme = FromText<MergeTheme>(name);
    return theme ? std::optional(static_cast<int>(*theme)) : std::nullopt;
})

} // namespace

const std::vector<MergeTheme>& MergeSchedule::SubstituteThemes()
{
    static const std::vector themes{MergeTheme::Ocean, MergeTheme::SaveDog, MergeTheme::Lily};
    return themes;
}

int MergeSchedule::UnlockLevel()
{
    return static_cast<int>(RemoteConfig::Long("Merge_Open_Level", 21));
}

std::optional<DRMergeSchedule> MergeSchedule::Find(int period)
{
    const MergeModel& model = MergeModel::Instance();
    // Only the substitute with the recorded serial can be found. An earlier one has no times left
    // to rebuild it from, so it gives nothing.
    if (IsSubstitute(period))
        return period == SubstitutePeriodBase + model.Data.substituteSerial
                   ? std::optional(StandIn(period, static_cast<MergeTheme>(model.Data.substituteTheme),
                                           model.SubstituteStart(), model.SubstituteEnd()))
                   : std::nullopt;
    const DRMergeSchedule* row = FindRow(Rows(), &DRMergeSchedule::Id, period);
    return row ? std::optional(*row) : std::nullopt;
}

bool MergeSchedule::IsObsolete(MergeTheme theme)
{
    // A theme without a row in the theme table is obsolete, even a substitute one. Substitute
    // themes need no more than that row. Any other is judged by its last row in the schedule,
    // which must exist and be in the build; earlier rows do not matter.
    if (!FindRow(MergeTables::Common<DRMergeTheme>().Rows, &DRMergeTheme::Theme, theme))
        return true;
    if (std::ranges::count(SubstituteThemes(), theme))
        return false;
    const auto newest = std::ranges::find(Rows() | std::views::reverse, theme, &DRMergeSchedule::Theme);
    return newest == Rows().rend() || !newest->IsInBuild;
}

// --- What can begin

std::optional<DRMergeSchedule> MergeSchedule::Startable(DateTime now, int level)
{
    if (level < UnlockLevel())
        return std::nullopt;
    const std::optional<DRMergeSchedule> formal = Formal(now);
    // A themed event needs its pictures, or a network to fetch them. Offline and without them the
    // player gets a substitute instead of an event that cannot be shown.
    const bool canCome = formal && (MergeThemeAssets::IsThemeReady(formal->Theme) || NetworkUtil::IsNetwork());
    return canCome ? formal : Substitute(now);
}

std::optional<DRMergeSchedule> MergeSchedule::Formal(DateTime now)
{
    const int lastEnded = MergeModel::Instance().Data.lastEndedPeriod;
    const DRMergeSchedule* row = FindRow(Rows(), [&](const DRMergeSchedule& each) {
        // The start belongs to the event and the end does not, so of two events that meet at noon
        // only the later one runs at noon. The id check keeps out those that have been closed
        // already.
        return each.StartTime <= now && now < each.EndTime && each.Id > lastEnded && !IsObsolete(each.Theme);
    });
    return row ? std::optional(*row) : std::nullopt;
}

int MergeSchedule::LastBegun(DateTime now)
{
    int last = 0;
    for (const DRMergeSchedule& row : Rows())
        if (row.StartTime <= now.AddDays(1))
            last = std::max(last, row.Id);
    return last;
}

std::optional<DRMergeSchedule> MergeSchedule::Coming(DateTime now)
{
    const DRMergeSchedule* row =
        FindRow(Rows(), [now](const DRMergeSchedule& each) { return now < each.EndTime && !IsObsolete(each.Theme); });
    return row ? std::optional(*row) : std::nullopt;
}

std::optional<DRMergeSchedule> MergeSchedule::Substitute(DateTime now)
{
    // The serial moves on only when a substitute begins, so until then each call means the same
    // period and gets the same shuffle.
    const int period = SubstitutePeriodBase + MergeModel::Instance().Data.substituteSerial + 1;
    std::vector<MergeTheme> themes;
    for (MergeTheme theme : SubstituteThemes())
        if (theme != MergeModel::Instance().LastPlayedTheme() && !IsObsolete(theme))
            themes.push_back(theme);
    if (themes.empty())
        return std::nullopt;
    Random random(SeedOf(period));
    random.Shuffle(themes);
    // They go to the end, so the theme played last is chosen only when none of the shuffled ones
    // is ready.
    if (!NetworkUtil::IsNetwork()) // the last one again, where no other can be fetched
        themes.insert(themes.end(), SubstituteThemes().begin(), SubstituteThemes().end());
    // The first ready theme wins: with Lily before Ocean and only Ocean ready, it is Ocean. If
    // none is ready the front one is taken, and NeededTheme can then name it for download. The
    // times start from now and so differ between calls until one is saved.
    const auto ready = std::ranges::find_if(themes, MergeThemeAssets::IsThemeReady);
    return StandIn(period, ready == themes.end() ? themes.front() : *ready, now, now.AddHours(SubstituteDurationHours));
}

// --- Pictures

bool MergeSchedule::IsOutsideSettlementProtectWindow(DateTime end, DateTime now)
{
    constexpr double Days = 3;
    // Parts of a day count: exactly three days after the end is still inside, a minute later is
    // outside. Before the end the difference is negative, so that is inside too.
    return (now - end).TotalDays() > Days;
}

// A themed event that is over needs none: who has not begun it sees nothing of it any more.
std::optional<MergeTheme> MergeSchedule::NeededTheme(DateTime now, int level)
{
    constexpr int LevelsAhead = 5, DaysAhead = 7;
    // With an unlock level of 21, pictures are wanted from level 16 on; the lower bound is level
    // 1.
    if (level < std::max(UnlockLevel() - LevelsAhead, 1))
        return std::nullopt;
    // The running event comes first, as long as its farewell can still be shown; after that time
    // its pictures are no longer worth fetching.
    const auto running = Find(MergeModel::Instance().Data.period);
    if (running && !IsObsolete(running->Theme) && !MergeThemeAssets::IsThemeReady(running->Theme) &&
        !IsOutsideSettlementProtectWindow(running->EndTime, now))
        return running->Theme;
    // A substitute is considered only when nothing is recorded as running and no themed event is
    // open. An open themed event is left to the search below.
    if (const auto next = Formal(now) ? std::nullopt : Substitute(now);
        !running && next && !MergeThemeAssets::IsThemeReady(next->Theme))
        return next->Theme;
    // Searched from the end of the table, so an event that starts within seven days goes before
    // one that is open now. Readiness is not checked here, so the theme named may already be
    // there.
    const auto coming = std::ranges::find_if(Rows() | std::views::reverse, [&](const DRMergeSchedule& row) {
        return row.StartTime.AddDays(-DaysAhead) <= now && now < row.EndTime && !IsObsolete(row.Theme);
    });
    return coming == Rows().rend() ? std::nullopt : std::optional(coming->Theme);
}
