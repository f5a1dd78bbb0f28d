#pragma once

#include <filesystem>
#include <string>
#include <string_view>
#include <vector>

// Says to which bundle each file of content/ belongs, and which bundles players download later. What no rule names is
// in the base bundle, which every other one may rely on.
class BundleRules {
public:
    static constexpr const char* Base = "base";

    explicit BundleRules(const std::filesystem::path& table);
    std::string BundleOf(std::string_view path) const; // below content/
    bool IsInBuild(std::string_view bundle) const;

private:
    struct Rule {
        std::string beginning; // of a path
        std::string bundle;
        bool isDownloaded = false;
    };
    std::vector<Rule> rules;
};
