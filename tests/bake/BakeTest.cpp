/*
 * Runs the real baker on small folders of content and looks at what it leaves behind: the bundle
 * base.zip, the painted page in the cache and its messages. Whether something was made again shows
 * in the time of its last change, so the tests of reuse note the times after a first bake and
 * compare them after the next.
 */
#include "tests/bake/ContentOfOurOwn.h"

#include <fstream>
#include <gtest/gtest.h>

namespace fs = std::filesystem;

namespace {

// When the only page of our content was painted.
fs::file_time_type PaintedWhen(const ContentOfOurOwn& content)
{
    for (const fs::directory_entry& entry : fs::recursive_directory_iterator(content.root / "cache"))
        if (entry.path().extension() == ".webp")
            return entry.last_write_time();
    // No page at all gives the clock's epoch, which the test of the forgetful cache takes as the
    // sign that nothing was painted.
    return {};
}

TEST(Bake, only_what_changed_is_made_again)
{
    ContentOfOurOwn content;
    ASSERT_TRUE(content.Bake()) << content.Said();
    const auto firstTime = fs::last_write_time(content.File("base.zip"));
    const auto painted = PaintedWhen(content);
    ASSERT_TRUE(content.Bake());
    EXPECT_EQ(fs::last_write_time(content.File("base.zip")), firstTime);

    content.Write("text/en/shop.txt", "Buy now");
    EXPECT_TRUE(content.Bake()) << content.Said();
    EXPECT_NE(fs::last_write_time(content.File("base.zip")), firstTime);
    // The text is not part of the picture, so the bundle is new while the page in the cache stays
    // as it was.
    EXPECT_EQ(PaintedWhen(content), painted);
}

TEST(Bake, what_one_copy_has_painted_serves_the_others)
{
    ContentOfOurOwn first, second;
    ASSERT_TRUE(first.Bake()) << first.Said();
    const auto painted = PaintedWhen(first);
    // Both now share one cache, and what the second bake paints would land in the folder that the
    // first is asked about.
    fs::create_directory_symlink(first.root / "cache", second.root / "cache");
    EXPECT_TRUE(second.Bake()) << second.Said();
    EXPECT_TRUE(fs::exists(second.File("base.zip")));
    EXPECT_EQ(PaintedWhen(first), painted);
}

TEST(Bake, the_cache_forgets_what_was_not_used_for_longest)
{
    ContentOfOurOwn content;
    const fs::path old = content.root / "cache/old";
    fs::create_directory(old.parent_path());
    std::ofstream(old) << "pages";
    // 3 << 30 is 3 GiB, 3221225472 bytes, more than a 32-bit int can hold, hence the wider type.
    fs::resize_file(old, uintmax_t{3} << 30); // takes no room on the disk
    // An hour back makes it older than the page that this bake paints.
    fs::last_write_time(old, fs::file_time_type::clock::now() - std::chrono::hours(1));
    ASSERT_TRUE(content.Bake()) << content.Said();
    EXPECT_FALSE(fs::exists(old));
    EXPECT_NE(PaintedWhen(content), fs::file_time_type());
}

TEST(Bake, mistakes_are_named_where_they_stand)
{
    const struct {
        const char* file;
        const char* text;
        const char* message;
    } cases[] = {
        {"sprites/a.tsv", "# things\nFlower\t1f33c\n", "a.tsv:2, Flower: there is no picture 1f33c"},
        {"sprites/a.tsv", "Twin\tbox.svg\n", "things.tsv:2, Twin is there already: a.tsv:1, Twin"},
        {"sprites/a.tsv", "Flower box.svg\n", "a.tsv:1: \"Flower box.svg\" needs 2 fields"},
        {"sprites/a.tsv", "Flower\tbox.svg 10 wide\n", "\"wide\" is out of place"},
        {"layouts/shop/Form.xml", "<Object/>", "layouts/level/Form.xml and layouts/shop/Form.xml"},
        {"layouts/shop/Row.xml", "<Object>\n<Image></Object>", "layouts/shop/Row.xml:2: Start-end tags mismatch"},
        {"terms/Shop.txt", "Shop.Buy\n    Germn = Kaufen\n", "terms/Shop.txt:2: \"Germn = Kaufen\" should begin"},
        {"terms/Shop.txt", "Shop.Buy\nGerman = Kaufen\n", "terms/Shop.txt:2: \"German = Kaufen\" belongs below"},
        {"fonts/fonts.tsv", "Round\tround.ttf\n", "fonts.tsv:1, Round: there is no font round.ttf"},
        {"levels/Level/1.json", R"({"AllLayerTileDict": {"1": {"0": "2"}}})",
         "levels/Level/1.json:\n    kind 2 makes no threes"},
        {"bundles.tsv", "text\tmore\ndata\tmore\tlater\n", "bundles.tsv:2: \"later\""},
    };
    for (const auto& mistake : cases) {
        ContentOfOurOwn content;
        content.Write(mistake.file, mistake.text);
        EXPECT_FALSE(content.Bake()) << mistake.message;
        EXPECT_NE(content.Said().find(mistake.message), std::string::npos) << content.Said();
    }
}

TEST(Bake, missing_packages_say_how_to_get_them)
{
    ContentOfOurOwn content;
    content.Remove("../packages/.package-lock.json");
    EXPECT_FALSE(content.Bake());
    EXPECT_NE(content.Said().find("npm ci"), std::string::npos) << content.Said();
}

} // namespace
