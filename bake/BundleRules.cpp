#include "bake/BundleRules.h"

#include "bake/Table.h"

#include <algorithm>
#include <stdexcept>

BundleRules::BundleRules(const std::filesystem::path& table)
{
    for (const TableRow& row : ReadTable(table, 2)) {
        const std::string flag = row.Field(2);
        if (!flag.empty() && flag != "download")
            throw std::runtime_error(row.place + ": \"" + flag + "\" should be \"download\" or nothing");
        Rule rule{row.fields[0], row.fields[1], flag == "download"};
        for (const Rule& other : rules)
            if (other.bundle == rule.bundle && other.isDownloaded != rule.isDownloaded)
                throw std::runtime_error(row.place + ": " + rule.bundle + " is in the build in one line only");
        if (rule.bundle == Base && rule.isDownloaded)
            throw std::runtime_error(row.place + ": nothing works without the base bundle, so it is never downloaded");
        rules.push_back(std::move(rule));
    }
}

std::string BundleRules::BundleOf(std::string_view path) const
{
    auto rule =
        std::find_if(rules.begin(), rules.end(), [path](const Rule& rule) { return path.starts_with(rule.beginning); });
    return rule == rules.end() ? Base : rule->bundle;
}

bool BundleRules::IsInBuild(std::string_view bundle) const
{
    return std::none_of(rules.begin(), rules.end(),
                        [bundle](const Rule& rule) { return rule.bundle == bundle && rule.isDownloaded; });
}
