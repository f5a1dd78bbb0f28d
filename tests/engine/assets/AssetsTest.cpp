/*
 * Bakes a small content of its own, opens it and checks what Assets hands out: sprites, texts,
 * bundles and pages. Tests write their extra files before they call Open, because that is when the
 * content is baked; what is written later counts only as a loose file. The log is caught as well,
 * since missing and damaged things are reported there.
 */
#include "engine/assets/Assets.h"

#include "engine/assets/BundleFiles.h"
#include "engine/assets/PageLoader.h"
#include "engine/core/Log.h"
#include "tests/bake/ContentOfOurOwn.h"

#include <atomic>
#include <chrono>
#include <fstream>
#include <gtest/gtest.h>
#include <thread>

namespace {

class AssetsTest : public testing::Test {
protected:
    AssetsTest()
    {
        // The sink holds on to this fixture, so the destructor has to put the old one back before
        // the fixture is gone.
        oldSink = SetLogSink([this](LogLevel level, std::string_view message) {
            if (level > LogLevel::Debug)
                log += std::string(message) + "\n";
        });
    }
    ~AssetsTest() override { SetLogSink(oldSink); }

    Assets& Open()
    {
        EXPECT_TRUE(content.Bake()) << content.Said();
        assets.Open(content.File(""));
        return assets;
    }

    ContentOfOurOwn content;
    Assets assets;
    std::string log;
    LogSink oldSink;
};

TEST_F(AssetsTest, a_sprite_keeps_its_size_its_empty_edges_and_its_corners)
{
    // The full size stays 40 by 20 although the part that is kept is only 22 by 18, so layouts
    // need not know of the trimming.
    Sprite box = Open().LoadSprite("Kit[box]");
    ASSERT_TRUE(box);
    EXPECT_EQ(box->size, Vec2(40, 20));
    EXPECT_EQ(box->trimmed, Rect(-1, -1, 22, 18)); // with the clear edge
    EXPECT_EQ(box->margins, (Margins{5, 0, 5, 0}));
    EXPECT_EQ(assets.LoadSprite("Twin")->uv, box->uv); // one picture for both
    EXPECT_TRUE(box->texture->whiteSpot);
    EXPECT_FALSE(assets.LoadSprite("Kit[bix]"));
    // Comparing the whole log also proves that the loads before it complained of nothing.
    EXPECT_EQ(log, "There is no Sprite Kit[bix].\n");
}

TEST_F(AssetsTest, pages_of_half_the_size_show_the_same)
{
    const Sprite whole = Open().LoadSprite("Kit[box]");
    // The switch is static and must stay on until the sprite is loaded. It is turned off again at
    // once, so that no other test gets halved pages.
    PageLoader::IsHalving = true;
    Assets small;
    small.Open(content.File(""));
    const Sprite half = small.LoadSprite("Kit[box]");
    PageLoader::IsHalving = false;
    EXPECT_EQ(half->texture->Width(), whole->texture->Width() / 2);
    // The uv are fractions of the page and therefore do not change with its size.
    EXPECT_EQ(half->uv, whole->uv);
    EXPECT_EQ(half->trimmed, whole->trimmed);
    EXPECT_EQ(half->texture->whiteSpot, whole->texture->whiteSpot);
}

TEST_F(AssetsTest, texts_keep_their_folders_and_loose_files_go_first)
{
    Open();
    EXPECT_EQ(assets.LoadText(AssetKind::Text, "en/shop"), "Buy");
    EXPECT_TRUE(assets.Has(AssetKind::Layout, "Form"));
    // Written after the bake, so the bundle still says "Buy" and only the loose folder has the new
    // text. What the folder lacks, such as the sprite below, still comes from the bundles.
    content.Write("text/en/shop.txt", "Buy now");
    assets.MountInFront((content.root / "content").string());
    EXPECT_EQ(assets.LoadText(AssetKind::Text, "en/shop"), "Buy now");
    EXPECT_TRUE(assets.LoadSprite("Kit[box]"));
}

TEST_F(AssetsTest, a_downloaded_bundle_comes_and_goes)
{
    content.Write("sprites/views.tsv", "BG_1\tbox.svg\nBG_12\tbox.svg 80\n");
    // BG_1 fits both rows and stays in the base. BG_12 fits only the pattern, and its key takes
    // the place of the star: View_BG_12.
    content.Write("bundles.tsv", "sprites/views/BG_1\tbase\nsprites/views/*\tView_*\tdownload\n");
    Open();
    EXPECT_TRUE(assets.Has("BG_1"));
    EXPECT_FALSE(assets.Has("BG_12"));
    const BundleInfo* bundle = assets.Catalog().Find("View_BG_12");
    ASSERT_TRUE(bundle);
    EXPECT_FALSE(bundle->inBuild);
    EXPECT_EQ(bundle->keys, std::vector<std::string>{"BG_12"});
    // The catalog tells of the sprite although its bundle is not mounted.
    EXPECT_NE(assets.LoadText(AssetKind::Data, "catalog").find("BG_12"), std::string::npos);

    const std::string downloaded = content.File("View_BG_12-0a1b.zip");
    std::filesystem::copy(content.File(bundle->file), downloaded);
    ASSERT_TRUE(assets.MountBundle(downloaded));
    EXPECT_TRUE(assets.LoadSprite("BG_12"));
    assets.UnmountBundle(downloaded);
    EXPECT_FALSE(assets.Has("BG_12"));
}

TEST_F(AssetsTest, a_damaged_bundle_is_named_and_passed_over)
{
    content.Write("bundles.tsv", "text\ttexts\n");
    // Baked by hand and opened directly, because the fixture's Open would bake again after the
    // archive has been spoilt.
    ASSERT_TRUE(content.Bake());
    std::ofstream(content.File("texts.zip")) << "no archive";
    assets.Open(content.File(""));
    EXPECT_NE(log.find("texts.zip cannot be read"), std::string::npos) << log;
    EXPECT_TRUE(assets.LoadSprite("Kit[box]"));
}

TEST_F(AssetsTest, pages_load_beside_the_game_and_leave_when_nothing_needs_them)
{
    Open();
    int done = 0;
    assets.Prepare("Kit[box]", [&] { ++done; });
    assets.Prepare("Twin", [&] { ++done; });
    // An unknown name has to call back too, or whoever waits for it would wait for ever.
    assets.Prepare("unknown", [&] { ++done; });
    EXPECT_EQ(done, 0); // never inside the call
    // The callbacks come from Update. The loop gives the loader at least 5000 * 2 ms = 10 seconds
    // before the test fails.
    for (int i = 0; i < 5000 && done < 3; ++i) {
        assets.Update();
        std::this_thread::sleep_for(std::chrono::milliseconds(2));
    }
    EXPECT_EQ(done, 3);
    Sprite box = assets.LoadSprite("Kit[box]");
    // The sprite in hand keeps its page loaded; once it is let go, the same call drops the page.
    assets.UnloadUnused();
    EXPECT_EQ(assets.LoadedPages(), 1);
    box = {};
    assets.UnloadUnused();
    EXPECT_EQ(assets.LoadedPages(), 0);
}

TEST_F(AssetsTest, files_can_be_read_while_bundles_come_and_go)
{
    Open();
    BundleFiles files;
    const std::string steady = (content.root / "content").string(), passing = content.File("");
    // This folder has the text and stays mounted throughout, so every read must succeed, whatever
    // happens to the other mount at that moment.
    ASSERT_TRUE(files.Mount(steady, BundleFiles::Place::Behind));
    std::atomic<bool> isOver = false;
    std::thread reader([&] {
        while (!isOver)
            EXPECT_TRUE(files.Read("text/en/shop.txt"));
    });
    for (int i = 0; i < 2000; ++i) {
        files.Mount(passing, BundleFiles::Place::InFront);
        files.Unmount(passing);
    }
    // The reader runs until it sees this, so it must be set before join.
    isOver = true;
    reader.join();
}

} // namespace
