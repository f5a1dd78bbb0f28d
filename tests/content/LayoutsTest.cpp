/*
 * Builds an engine without a visible window and makes each layout in turn, gathering every
 * complaint in one string that must stay empty, so that a failure shows all the bad layouts and
 * not just the first. The layouts in the build, those in downloadable bundles and those printed in
 * the document go through CheckLayout, while other tests walk the made objects for buttons, banner
 * room and mirrored words. Tests that make objects destroy them before the next layout, so that
 * layouts cannot meet in the scene.
 */
#include "engine/assets/PreparedLayouts.h"
#include "engine/core/PassingFolder.h"
#include "engine/motion/Puppet.h"
#include "engine/platform/Engine.h"
#include "engine/render/ClipArea.h"
#include "engine/render/Graphic.h"
#include "engine/scene/Layout.h"
#include "engine/scene/LayoutLibrary.h"
#include "engine/text/Text.h"
#include "engine/ui/Button.h"
#include "game/ads/HidesBanner.h"
#include "game/ui/UIForm.h"
#include "tests/DocumentedExamples.h"
#include "tests/LogWitness.h"

#include <gmock/gmock.h>
#include <map>

namespace {

class Layouts : public testing::Test {
protected:
    static EngineOptions OptionsFor(const PassingFolder& saves)
    {
        EngineOptions options;
        options.window.isOffscreen = true;
        // The engine moves on only when a test calls Frame, as the test of prepared layouts does.
        options.isByHand = true;
        options.dataFolder = saves.path;
        return options;
    }

    // The order of these fields matters: the engine's options read the path of saves, so saves
    // must stand before it. They are destroyed in reverse, so the engine goes while its folder and
    // the log still exist.
    LogWitness log;
    const PassingFolder saves;
    Engine engine{OptionsFor(saves)};
};

// Climbs from the place through its parents until one carries the mover component. Above the
// topmost parent the place is null, which ends the climb with false.
bool MakesRoomForBanner(const Placed* place)
{
    static const ComponentClass* const Mover = ComponentClass::Find("BannerRelatedObject");
    const auto isMover = [](const Component* each) { return &each->Type() == Mover; };
    return place && (std::ranges::any_of(place->Components(), isMover) || MakesRoomForBanner(place->Parent()));
}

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

// A tap reaches a button by the area of what can be seen of it. Most figures have none.
TEST_F(Layouts, have_no_buttons_that_nobody_can_tap)
{
    // A puppet without a size does not count even if it takes taps, since it has no area to hit. A
    // button whose graphics are all of that kind is listed as deaf.
    const auto takesTaps = [](const Graphic* part) {
        return part->TakesTaps() && !(dynamic_cast<const Puppet*>(part) && part->Size() == Vec2());
    };
    std::string deaf;
    for (const std::string& name : engine.assets.Keys(AssetKind::Layout)) {
        SceneObject& made = Instantiate(name);
        for (Button* button : made.GetAllBelow<Button>(true))
            if (!std::ranges::any_of(button->GetAllBelow<Graphic>(true), takesTaps))
                deaf += name + ": " + button->Path() + "\n";
        made.Destroy();
    }
    EXPECT_EQ(deaf, "");
}

// Nor have those that players fetch later, each bundle beside nothing but the base.
TEST_F(Layouts, of_downloads_have_none_either)
{
    std::string complaints;
    for (const BundleInfo& bundle : engine.assets.Catalog().bundles) {
        if (bundle.inBuild)
            continue;
        const std::string file = engine.assets.Folder() + "/" + bundle.file;
        ASSERT_TRUE(engine.assets.MountBundle(file));
        // The keys of a bundle do not tell their kind, so the ones that are no layouts are sifted
        // out here.
        for (const std::string& key : bundle.keys)
            if (engine.assets.Has(AssetKind::Layout, key))
                complaints += CheckLayout(key);
        // Without this a layout could borrow a sprite from a bundle mounted earlier, and the
        // result would hang on the order of the catalog.
        engine.assets.UnmountBundle(file);
    }
    EXPECT_EQ(complaints + log.Said(), "");
}

// Players who have bought nothing have an ad at the foot of the screen. A form that says something there hides it, or
// makes room for it.
TEST_F(Layouts, have_no_words_below_the_banner)
{
    SceneObject& screen = engine.scene.Root().AddChild("Screen");
    screen.SetSize({1080, 1920});
    // With the origin in the middle of a screen of 1080 by 1920, the foot is at -960 and the
    // banner reaches up to -960 + 168 = -792.
    constexpr Rect Banner{-540, -960, 1080, 168};
    std::string hidden;
    for (const std::string& name : engine.assets.Keys(AssetKind::Layout)) {
        SceneObject& made = Instantiate(name, &screen);
        // A form of another size than the screen is not judged here.
        const bool isWholeScreen = made.Get<UIForm>() && made.Size() == screen.Size();
        if (isWholeScreen && !made.GetBelow<HidesBanner>())
            for (const Text* text : made.GetAllBelow<Text>(true))
                if (text->WorldBounds().Overlaps(Banner) && !text->GetAbove<ClipArea>() && !MakesRoomForBanner(text))
                    hidden += text->Path() + "\n";
        made.Destroy();
    }
    EXPECT_EQ(hidden, "");
}

// What is turned round in Arabic turns its words back.
TEST_F(Layouts, have_no_words_in_mirror_writing)
{
    Text::SetLanguage("ar", "Lalezar", true);
    std::string mirrored;
    for (const std::string& name : engine.assets.Keys(AssetKind::Layout)) {
        SceneObject& made = Instantiate(name);
        if (made.Get<UIForm>())
            for (const Text* text : made.GetAllBelow<Text>())
                if (!text->GetText().empty() && text->WorldScale().x < 0)
                    mirrored += name + ": " + text->Path() + "\n";
        made.Destroy();
    }
    // The language is static and outlives this engine, so it is put back before the next test.
    Text::SetLanguage("en", "Baloo2-ExtraBold", false);
    EXPECT_EQ(mirrored, "");
}

TEST_F(Layouts, know_the_pictures_of_their_figures_and_effects)
{
    const std::vector<std::string>& pictures = LayoutLibrary::Get().NeedsOf("DecorationOperationPanel").pictures;
    EXPECT_THAT(pictures, testing::IsSupersetOf({"Restore[places]", "Broom[stick]", "Effect[spark]"}));
}

// The frame that makes a form has nothing to read.
TEST_F(Layouts, are_made_ready_beside_the_game_with_what_they_bring)
{
    bool isReady = false;
    // The unknown name must not keep the callback from coming. DecorationPanel is not asked for:
    // it has to come along because DecorationViewPanel brings it.
    PrepareLayouts({"NoSuchLayout", "DecorationViewPanel"}, [&isReady] { isReady = true; });
    // Right after the call nothing may be there yet, since the work belongs to the later frames.
    EXPECT_FALSE(LayoutLibrary::Get().Knows("DecorationPanel"));
    for (int frame = 0; frame < 20 && !isReady; ++frame)
        engine.Frame(0.02f);
    EXPECT_TRUE(isReady);
    ASSERT_TRUE(LayoutLibrary::Get().Knows("DecorationPanel"));
    for (const std::string& picture : LayoutLibrary::Get().NeedsOf("DecorationPanel").pictures)
        EXPECT_TRUE(engine.assets.IsReady(picture)) << picture;
}

TEST_F(Layouts, are_explained_by_true_examples)
{
    std::map<std::string, std::string, std::less<>> examples;
    // The name starts after the five characters that open the comment: in "<!-- Shop.xml -->" the
    // ending is found at 9, and 9 - 5 = 4 letters give "Shop".
    for (const std::string& example : ExamplesIn("docs/layouts.md", "xml"))
        examples[example.substr(5, example.find(".xml") - 5)] = example; // <!-- Name.xml -->
    // Examples go before the assets, so that the text of the document is checked even if a real
    // layout has the same name. Layouts that an example refers to still come from the assets.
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
    // Two examples of one name would fall together in the map, and one that ExamplesIn misses
    // would go unchecked; the count shows both.
    EXPECT_EQ(examples.size(), 4u);
}
