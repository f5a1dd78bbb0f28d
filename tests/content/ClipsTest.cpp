/*
 * Loads the clips and effects of the built content, and the examples from their documentation, and
 * checks that the sprites they name exist. Both kinds go through ExpectSprites, which reports a
 * missing sprite and goes on to the next.
 */
#include "engine/motion/ParticlePreset.h"
#include "engine/motion/PuppetClip.h"
#include "tests/BakedContent.h"
#include "tests/DocumentedExamples.h"

#include <gtest/gtest.h>

#include <set>

namespace {

class ClipsTest : public testing::Test, protected BakedContent {
protected:
    void ExpectSprites(const PuppetRig& rig)
    {
        std::set<std::string> keys;
        for (const PuppetPart& part : rig.parts)
            keys.insert(part.sprite);
        for (const auto& [skin, sprites] : rig.skins)
            for (const auto& [part, sprite] : sprites)
                keys.insert(sprite);
        for (const PuppetClip& clip : rig.clips)
            for (const PuppetPicture& picture : clip.pictures)
                keys.insert(picture.sprite);
        // A part or picture may go without a sprite, which leaves an empty key that is not to be
        // looked up.
        keys.erase("");
        for (const std::string& key : keys)
            EXPECT_TRUE(assets.Has(AssetKind::Sprite, key)) << rig.name << " wants " << key;
    }

    void ExpectSprites(const ParticleEffect& effect, const std::string& name)
    {
        for (const ParticlePreset& source : effect)
            for (const std::string& key : source.sprites)
                EXPECT_TRUE(assets.Has(AssetKind::Sprite, key)) << name << " wants " << key;
    }
};

} // namespace

TEST_F(ClipsTest, every_clip_and_effect_can_be_read_and_has_its_sprites)
{
    // Without this, content that holds no clips would pass, as the loop below would have nothing
    // to check.
    EXPECT_FALSE(assets.Keys(AssetKind::Clip).empty());
    for (const std::string& name : assets.Keys(AssetKind::Clip))
        EXPECT_NO_THROW(ExpectSprites(*PuppetRig::Load(name))) << name;
    for (const std::string& name : assets.Keys(AssetKind::Effect))
        EXPECT_NO_THROW(ExpectSprites(*LoadEffect(name), name)) << name;
}

TEST_F(ClipsTest, the_examples_that_explain_them_are_true)
{
    std::vector<std::string> clips = ExamplesIn("docs/clips.md", "clip");
    std::vector<std::string> effects = ExamplesIn("docs/clips.md", "effect");
    ASSERT_EQ(clips.size() + effects.size(), 2);
    // Parsed from the text of the document, while the sprites are still looked up in the built
    // content.
    EXPECT_NO_THROW(ExpectSprites(PuppetRig::Parse(clips[0], "Example")));
    EXPECT_NO_THROW(ExpectSprites(ParseEffect(effects[0], "Example"), "Example"));
}
