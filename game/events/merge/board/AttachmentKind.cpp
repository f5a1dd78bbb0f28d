/*
 * Finds what a cover does from the beginning of its asset's name, and decides whether something
 * done on a neighbouring square breaks it.
 */
#include "game/events/merge/board/AttachmentKind.h"

#include "game/data/tables/Rows.h"
#include "game/events/merge/data/MergeTables.h"

const AttachmentKind* AttachmentKind::Find(MergeTheme theme, const std::string& asset)
{
    const std::vector<AttachmentKind>& kinds = MergeTables::Common<AttachmentKind>().Rows;
    const std::string name = asset.substr(0, asset.find('_'));
    // The theme's own row wins wherever it stands in the table; null when neither row is there.
    const AttachmentKind* own =
        FindRow(kinds, [&](const AttachmentKind& row) { return row.Name == name && row.Theme == ToText(theme); });
    return own ? own : FindRow(kinds, [&](const AttachmentKind& row) { return row.Name == name && row.Theme == "-"; });
}

bool AttachmentKind::BreaksAt(PropOperation operation) const
{
    return BreaksBy == CoverBreaksBy::Dig || (BreaksBy == CoverBreaksBy::Merge && operation == PropOperation::Merge);
}
