/*
 * Reads category, sort key and short label out of a package name. The TryGet functions extract the
 * number behind a known prefix, and the other functions build on them, so a new kind of name has
 * to be added to GetCategory, GetSortKey and GetShortLabel alike. Apart from the order of merge
 * themes, which MergeThemeByName supplies, the answers depend on the name and category alone.
 */
#include "game/resources/DownloadAsset.h"

#include "engine/core/ToNumber.h"

#include <algorithm>
#include <limits>
#include <tuple>

namespace {

constexpr std::string_view Low = "_Low";
constexpr std::string_view MergePrefix = "Merge_";
constexpr std::string_view Beanstalk = "ClimbBeanstalk";
constexpr int Last = std::numeric_limits<int>::max();

struct EventLabel {
    std::string_view abName;
    std::string_view label;
};

constexpr EventLabel Events[] = {{"LavaDungeon", "Act_Lava"},
                                 {"PinataTask", "Act_Pinata"},
                                 {"ChristmasSmallTown", "Act_Xmas"},
                                 {"TileScene", "Act_Scene"}};

const EventLabel* FindEvent(std::string_view abName)
{
    auto event = std::find_if(std::begin(Events), std::end(Events),
                              [=](const EventLabel& known) { return known.abName == abName; });
    return event == std::end(Events) ? nullptr : event;
}

std::optional<int> NumberAfter(std::string_view prefix, std::string_view name)
{
    if (!name.starts_with(prefix))
        return std::nullopt;
    name.remove_prefix(prefix.size());
    // A leading minus is refused here, so "BG_12" gives 12 but "BG_-1" is no background.
    return name.starts_with('-') ? std::nullopt : ToNumber<int>(name);
}

std::string Labelled(std::string_view prefix, std::string_view text, size_t longest = std::string_view::npos)
{
    return std::string(prefix).append(text.substr(0, longest));
}

std::string BeanstalkLabel(std::string_view theme)
{
    // With nothing but underscores, or nothing at all, find_first_not_of returns npos; min cuts
    // that to the size, since remove_prefix must not go beyond the end. "_Desert" becomes
    // "Act_Dese".
    theme.remove_prefix(std::min(theme.find_first_not_of('_'), theme.size()));
    return theme.empty() ? "Act_Climb" : Labelled("Act_", theme, 4);
}

} // namespace

std::optional<int> DownloadAsset::TryGetDecorationAreaNumber(std::string_view abName)
{
    // The light variant shares its area's number: "DecorationArea_12_Low" gives 12 as well.
    // Callers that must tell them apart test the suffix themselves.
    if (abName.ends_with(Low))
        abName.remove_suffix(Low.size());
    return NumberAfter("DecorationArea_", abName);
}

std::optional<int> DownloadAsset::TryGetBgNumber(std::string_view abName)
{
    return NumberAfter("BG_", abName);
}

std::optional<int> DownloadAsset::TryGetCardSetNumber(std::string_view abName)
{
    return NumberAfter("CardSet", abName);
}

std::optional<int> DownloadAsset::TryGetMergeThemeSortKey(std::string_view abName)
{
    if (abName == "Merge")
        return 0;
    if (!abName.starts_with(MergePrefix))
        return std::nullopt;
    // An unknown theme has no key here, yet GetCategory still calls it Merge by its prefix, and
    // GetSortKey puts it last.
    return MergeThemeByName(std::string(abName.substr(MergePrefix.size())));
}

DownloadAssetCategory DownloadAsset::GetCategory(std::string_view abName)
{
    using enum DownloadAssetCategory;
    if (TryGetDecorationAreaNumber(abName))
        return abName.ends_with(Low) ? ChapterLow : Chapter;
    if (TryGetBgNumber(abName))
        return Background;
    if (abName == "Merge" || abName.starts_with(MergePrefix))
        return Merge;
    if (abName.starts_with("CardSet") || abName.starts_with(Beanstalk) || FindEvent(abName))
        return Activity;
    return Other;
}

int DownloadAsset::GetSortKey(std::string_view abName, DownloadAssetCategory category)
{
    switch (category) {
    case DownloadAssetCategory::Chapter:
    case DownloadAssetCategory::ChapterLow:
        return TryGetDecorationAreaNumber(abName).value_or(Last);
    case DownloadAssetCategory::Background:
        return TryGetBgNumber(abName).value_or(Last);
    case DownloadAssetCategory::Merge:
        return TryGetMergeThemeSortKey(abName).value_or(Last);
    case DownloadAssetCategory::Activity:
        return TryGetCardSetNumber(abName).value_or(100000); // after all card sets
    case DownloadAssetCategory::Other:
        break;
    }
    // Other names all share key 0, so CompareAssetNames orders them by name alone.
    return 0;
}

bool DownloadAsset::CompareAssetNames(std::string_view left, std::string_view right, DownloadAssetCategory category)
{
    // Numbers come before text, so "BG_9" precedes "BG_10", which plain text order would reverse.
    // The name settles equal keys. Both names are judged by the one category given, so it should
    // be that of both.
    return std::tuple(GetSortKey(left, category), left) < std::tuple(GetSortKey(right, category), right);
}

std::string DownloadAsset::GetShortLabel(std::string_view abName)
{
    // The tests go from numbered names to looser prefixes. "DecorationArea_12_Low" becomes
    // "DeL_12" and "Merge_Halloween" becomes "Mg_Hallow"; a name that fits nothing is cut to 8
    // characters.
    if (auto area = TryGetDecorationAreaNumber(abName))
        return (abName.ends_with(Low) ? "DeL_" : "De_") + std::to_string(*area);
    if (auto background = TryGetBgNumber(abName))
        return "BG_" + std::to_string(*background);
    if (auto cardSet = TryGetCardSetNumber(abName))
        return "Card_" + std::to_string(*cardSet);
    if (abName == "Merge")
        return "Mg_Ocean";
    if (abName.starts_with(MergePrefix))
        return Labelled("Mg_", abName.substr(MergePrefix.size()), 6);
    if (abName.starts_with(Beanstalk))
        return BeanstalkLabel(abName.substr(Beanstalk.size()));
    if (const EventLabel* event = FindEvent(abName))
        return std::string(event->label);
    return Labelled("", abName, 8);
}
