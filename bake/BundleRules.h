#pragma once

#include <filesystem>
#include <string>
#include <string_view>
#include <vector>

// Says to which bundle each part of content/ belongs, and which bundles players download later. What no rule names is
// in the base bundle, which every other one may rely on.
class BundleRules {
public:
    struct Choice {
        std::string bundle;
        bool isDownloaded = false;
    };
    static constexpr const char* Base = "base";

    explicit BundleRules(const std::filesystem::path& table);

    // A path below content/. A sprite's is that of its list and its key: "sprites/views/BG_2".
    Choice For(std::string_view path) const;

private:
    struct Rule {
        std::string beginning; // of a path; one "*" stands for any name
        Choice choice;         // a "*" in the bundle stands for the same name
    };
    std::vector<Rule> rules;
};
