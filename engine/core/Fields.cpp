#include "engine/core/Fields.h"

#include <algorithm>

namespace {

std::vector<std::string> SplitNames(std::string_view list)
{
    std::vector<std::string> names;
    while (!list.empty()) {
        size_t comma = list.find(',');
        std::string_view name = list.substr(0, comma);
        name.remove_prefix(std::min(name.size(), name.find_first_not_of(" \t\n")));
        names.emplace_back(name.substr(0, name.find_last_not_of(" \t\n") + 1));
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
    for (const ClassInfo* info = this; info; info = info->base())
        if (info->tag == otherTag)
            return true;
    return false;
}
