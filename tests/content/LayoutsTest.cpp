#include "engine/core/Log.h"
#include "engine/platform/Engine.h"
#include "engine/scene/Layout.h"

#include <filesystem>
#include <gtest/gtest.h>

// Whoever edits a layout learns here of a name, a value or a sprite that does not exist.
TEST(Layouts, none_has_a_wrong_name)
{
    std::string complaints;
    LogSink before = SetLogSink([&](LogLevel level, std::string_view message) {
        if (level >= LogLevel::Warning)
            complaints += std::string(message) + "\n";
    });
    EngineOptions options;
    options.window.isOffscreen = true;
    options.isByHand = true;
    options.dataFolder = std::filesystem::temp_directory_path() / "plinket-layouts";
    {
        Engine engine(options);
        std::vector<std::string> layouts = engine.assets.Keys(AssetKind::Layout);
        EXPECT_FALSE(layouts.empty());
        for (const std::string& name : layouts)
            complaints += CheckLayout(name);
    }
    SetLogSink(before);
    EXPECT_EQ(complaints, "");
}
