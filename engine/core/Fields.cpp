/*
 * Cuts a class's field list into names once, on first demand, and answers questions of descent by
 * walking the chain of bases.
 */
#include "engine/core/Fields.h"

#include "engine/core/Trimmed.h"

namespace {

std::vector<std::string> SplitNames(std::string_view list)
{
    std::vector<std::string> names;
    while (!list.empty()) {
        size_t comma = list.find(',');
        names.emplace_back(Trimmed(list.substr(0, comma)));
        list.remove_prefix(comma == list.npos ? list.size() : comma + 1);
    }
    return names;
}

} // namespace

const std::vector<std::string>& ClassInfo::FieldNames() const
{
    return names.Get([this] { return SplitNames(list); });
}

bool ClassInfo::IsA(const void* otherTag) const
{
    // The class itself counts, and the walk ends where base() returns null.
    for (const ClassInfo* info = this; info; info = info->base())
        if (info->tag == otherTag)
            return true;
    return false;
}
