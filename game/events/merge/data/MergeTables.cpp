/*
 * Answers questions about one theme's tables and indexes its merge lines. Of builds one object for
 * a theme on first use and keeps it. Its constructor walks the merge routes once and notes for
 * each prop its successor and rank, so NextInLine and Rank need no search through the rows. The
 * other lookups go to the row tables and give null, 0 or an empty string when no row fits.
 */
#include "game/events/merge/data/MergeTables.h"

#include "engine/assets/Assets.h"
#include "game/data/tables/Rows.h"
#include "game/framework/PerGame.h"

namespace {

PerGame<std::map<MergeTheme, MergeTables>> ofThemes;
// Handed out by reference, so it has to outlive the calls that return it.
const std::string Nothing;

} // namespace

// --- Cells

std::string BoardCell::ToText() const
{
    return std::to_string(PropId) + "/" + std::to_string(AttachmentId) + "/" + std::to_string(CloudId);
}

bool BoardCell::SetText(std::string_view text)
{
    const auto parts = Cells::Split(text, '/');
    int* const numbers[] = {&PropId, &AttachmentId, &CloudId};
    // More than three parts are refused, but fewer are accepted and leave the later fields as they
    // were: "10102/2" does not touch CloudId.
    if (parts.size() > std::size(numbers))
        return false;
    for (size_t i = 0; i < parts.size(); ++i) {
        const std::optional<int> number = Cells::ToInt(parts[i]);
        if (!number)
            return false;
        *numbers[i] = *number;
    }
    return true;
}

// --- Tables

MergeTables::MergeTables(MergeTheme theme) : theme(theme)
{
    // For a route 10101, 10102, 10103 the middle prop gets next 10103 and rank 2, the last one
    // next 0 and rank 3. A prop that stands in several routes keeps its first place, because
    // try_emplace does not overwrite.
    for (const DRPropMerge& row : Get<DRPropMerge>().Rows)
        for (size_t i = 0; i < row.MergeRoute.size(); ++i)
            lines.try_emplace(row.MergeRoute[i], Place{i + 1 < row.MergeRoute.size() ? row.MergeRoute[i + 1] : 0,
                                                       static_cast<int>(i) + 1});
}

const MergeTables& MergeTables::Of(MergeTheme theme)
{
    // Adding another theme to a std::map does not move the ones already there, so references given
    // out earlier stay valid.
    return ofThemes->try_emplace(theme, theme).first->second;
}

std::string MergeTables::TextOf(const std::string& name)
{
    return Assets::Exists() ? Assets::Get().LoadText(AssetKind::Data, name) : "";
}

int MergeTables::NextInLine(int propId) const
{
    const auto found = lines.find(propId);
    return found == lines.end() ? 0 : found->second.next;
}

int MergeTables::Rank(int propId) const
{
    const auto found = lines.find(propId);
    return found == lines.end() ? 1 : found->second.rank;
}

int MergeTables::LastOfMainLine() const
{
    const DRPropMerge* line = Get<DRPropMerge>().Find(DRPropMerge::MainLine);
    return line && !line->MergeRoute.empty() ? line->MergeRoute.back() : 0;
}

const DRPropKind* MergeTables::KindOf(int propId) const
{
    // The kinds of all themes share one table, so the theme is compared too. Both ends of the
    // range belong to it.
    return FindRow(Common<DRPropKind>().Rows,
                   [&](const DRPropKind& row) { return row.Theme == theme && row.From <= propId && propId <= row.To; });
}

const std::string& MergeTables::AssetOf(int propId) const
{
    const DRProp* row = Get<DRProp>().Find(propId);
    return row ? row->AssetName : Nothing;
}

const std::string& MergeTables::AttachmentAsset(int attachmentId) const
{
    const DRAttachment* row = Get<DRAttachment>().Find(attachmentId);
    return row ? row->AssetName : Nothing;
}

int MergeTables::AttachmentCalled(const std::string& kind) const
{
    const DRAttachment* row = FindRow(Get<DRAttachment>().Rows, [&](const DRAttachment& each) {
        // The underscore keeps "Web" from matching a longer word that merely begins with it, while
        // "Web_1" still counts.
        return each.AssetName == kind || each.AssetName.starts_with(kind + "_");
    });
    return row ? row->Id : 0;
}

const DRMergeGenerateBubble* MergeTables::BubbleWith(int propId) const
{
    return FindRow(Get<DRMergeGenerateBubble>().Rows, &DRMergeGenerateBubble::GenerateBubble, propId);
}
