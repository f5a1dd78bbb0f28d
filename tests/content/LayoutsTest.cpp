#include "engine/platform/Engine.h"
#include "engine/scene/Layout.h"
#include "tests/DocumentedExamples.h"
#include "tests/LogWitness.h"

#include <filesystem>
#include <gtest/gtest.h>
#include <map>
#include <unistd.h>

namespace {

class Layouts : public testing::Test {
protected:
    ~Layouts() override { std::filesystem::remove_all(engine.options.dataFolder); }

    static EngineOptions Options()
    {
        EngineOptions options;
        options.window.isOffscreen = true;
        options.isByHand = true;
        options.dataFolder = std::filesystem::temp_directory_path() / ("plinket-layouts-" + std::to_string(getpid()));
        return options;
    }

    LogWitness log;
    Engine engine{Options()};
};

} // namespace

// Whoever edits a layout learns here of a name, a value or a sprite that does not exist.
TEST_F(Layouts, have_no_wrong_names)
{
    std::string complaints;
    std::vector<std::string> layouts = engine.assets.Keys(AssetKind::Layout);
    EXPECT_FALSE(layouts.empty());
    for (const std::string& name : layouts)
        complaints += CheckLayout(name);
    EXPECT_EQ(complaints + log.Said(), "");
}

TEST_F(Layouts, are_explained_by_true_examples)
{
    std::map<std::string, std::string, std::less<>> examples;
    for (const std::string& example : ExamplesIn("docs/layouts.md", "xml"))
        examples[example.substr(5, example.find(".xml") - 5)] = example; // <!-- Name.xml -->
    SetLayoutSource([&](std::string_view name) -> std::optional<std::string> {
        if (auto found = examples.find(name); found != examples.end())
            return found->second;
        if (engine.assets.Has(AssetKind::Layout, name))
            return engine.assets.LoadText(AssetKind::Layout, name);
        return std::nullopt;
    });
    std::string complaints;
    for (const auto& [name, text] : examples)
        complaints += CheckLayout(name);
    EXPECT_EQ(complaints + log.Said(), "");
    EXPECT_EQ(examples.size(), 4u);
}
