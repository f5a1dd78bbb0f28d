/*
 * Checks how a language is chosen, how terms turn into text and how labels, dates and layouts
 * follow a switch of language. The fixture writes the examples of docs/text.md into a loose folder
 * and mounts it in front of the other assets, so the documented examples are what the tests run
 * on. Labels are checked after Speak, which switches and then lets a moment pass; GetString is
 * asked right after SetLanguage.
 */
#include "engine/device/Device.h"
#include "engine/scene/Layout.h"
#include "engine/text/Text.h"
#include "game/framework/GameManager.h"
#include "game/framework/language/DateInWords.h"
#include "game/framework/language/LocalizationComponent.h"
#include "game/framework/language/LocalizedText.h"
#include "game/framework/language/TermFormat.h"
#include "tests/DocumentedExamples.h"
#include "tests/GameUnderTest.h"
#include "tests/MachineSetting.h"

#include <fstream>

namespace {

// The constructor appends this to the documented terms; the leading newline keeps it off the last
// line of the example. The German text has one comma inside a number and two between words, which
// the test of line breaks needs.
constexpr const char* Hint = "\nCards.Hint\n"
                             "    English = So much for that\n"
                             "    German = Noch 1,5 Minuten, dann ist alles vorbei, leider\n";

class LocalizationTest : public GameUnderTest {
protected:
    LocalizationTest()
    {
        std::filesystem::create_directories(folder + "/terms");
        std::filesystem::create_directories(folder + "/layouts");
        // The first example of each kind is taken, and at(0) throws when the document has none, so
        // a test cannot run on empty files.
        std::ofstream(folder + "/terms/Cards.txt") << ExamplesIn("docs/text.md", "terms").at(0) << Hint;
        std::ofstream(folder + "/layouts/CardsExample.xml") << ExamplesIn("docs/text.md", "xml").at(0);
        Assets::Get().MountInFront(folder);
        // Choosing the language already in use changes nothing, so the detour by French makes the
        // switch to English a real one, made after the folder is mounted.
        localization.SetLanguage(Language::French);
        Speak(Language::English);
    }
    // The language goes back to English while the files still exist; only then is the folder
    // removed.
    ~LocalizationTest() override
    {
        Speak(Language::English);
        std::filesystem::remove_all(folder);
    }

    // Part of the work after a switch is put off: two switches in a row lead to a single rebuild,
    // and only after a wait. The short wait lets that happen before a test looks at the labels.
    void Speak(Language language)
    {
        localization.SetLanguage(language);
        Wait(0.05f);
    }
    // The text is set before LocalizedText is added, because the component takes the term from the
    // text it finds in the label.
    LocalizedText& AddLabel(const std::string& text)
    {
        auto& label = Scene::Get().Root().AddChild("Label").Add<Text>();
        label.SetSize({300, 200});
        label.SetText(text);
        return label.ThisObject().Add<LocalizedText>();
    }

    const std::string folder = engine.options.dataFolder + "/loose";
    LocalizationComponent& localization = GameManager::Localization();
};

} // namespace

TEST_F(LocalizationTest, begins_in_the_saved_language_or_that_of_the_device)
{
    struct Case {
        const char* saved;
        const char* device;
        Language chosen;
    };
    // The script goes before the region: zh-Hans-HK is Simplified in spite of Hong Kong. "in" is
    // the older code for Indonesian. Hindi is not taken from the device but is accepted as a saved
    // choice, and a saved name that is not known leads to English, not to the German of the
    // device.
    for (const Case& each : {Case{"", "de-AT", Language::German},
                             {"", "zh-Hant", Language::ChineseTraditional},
                             {"", "zh-Hans-HK", Language::ChineseSimplified},
                             {"", "in-ID", Language::Indonesian},
                             {"", "pt-BR", Language::PortuguesePortugal},
                             {"", "hi-IN", Language::English},
                             {"", "nl", Language::English},
                             {"Hindi", "de", Language::Hindi},
                             {"Dutch", "de", Language::English}}) {
        Device::Get().facts.language = each.device;
        EXPECT_EQ(localization.ChooseLanguage(each.saved), each.chosen) << each.saved << each.device;
    }
    {
        // The setting has to stand before the Device is made, which then finds it. zh_TW names no
        // script, so here the region alone leads to Traditional. At the end of the block the
        // device goes first and the setting after it.
        const MachineSetting taiwan("LC_ALL", "zh_TW.UTF-8");
        const Device device;
        EXPECT_EQ(localization.SystemLanguage(), Language::ChineseTraditional);
    }
    Device::Get().facts.language = "xx"; // asks for no package, and does not fail
    EXPECT_FALSE(localization.IsNeedDownLoadLanguagePackage());
    Device::Get().facts.language = "ru";
    EXPECT_TRUE(localization.IsNeedDownLoadLanguagePackage());
}

TEST_F(LocalizationTest, finds_the_form_that_fits_a_number)
{
    struct Case {
        Language language;
        const char* number;
        const char* text;
    };
    // Russian goes by the last digits: 3 takes the form for a few, 11 the form for many although
    // it ends in 1, and 21 the form for one again. Japanese gets the English text here.
    for (const Case& each : {Case{Language::English, "1", "One card left"},
                             {Language::English, "3", "3 cards left"},
                             {Language::German, "1", "Noch eine Karte"},
                             {Language::Russian, "3", "3 карты"},
                             {Language::Russian, "11", "11 карт"},
                             {Language::Russian, "21", "21 карта"},
                             {Language::Japanese, "2", "2 cards left"}}) {
        localization.SetLanguage(each.language);
        EXPECT_EQ(localization.GetString("Cards.Left", {each.number}), each.text);
    }
    // Named places are numbered in the order in which they first appear, and a repeated name keeps
    // its number: [a] is 0, [b] is 1, and the second [a] is 0 again.
    EXPECT_EQ(TermFormat::GetPluralTranslation("One", "{[a]}/{[b]}/{[a]}"), "{0}/{1}/{0}");
}

TEST_F(LocalizationTest, what_has_no_text_is_shown_as_it_stands)
{
    // A string that names no term comes back unchanged, so names of players can pass through the
    // same call.
    EXPECT_EQ(localization.GetString("Anna & Ben"), "Anna & Ben");
    EXPECT_EQ(localization.GetString("Cards.Found", {"3", "5"}), "3 of 5 found\nKeep looking!");
    // One value for two places does not throw: the result starts with a mark, the term and the raw
    // text with its places unfilled.
    EXPECT_TRUE(localization.GetString("Cards.Found", {"3"}).starts_with("<Error>Cards.Found,{0} of {1} found"));
}

TEST_F(LocalizationTest, labels_follow_the_language)
{
    // The spaces around the term are there on purpose; they must not keep it from being found.
    LocalizedText& title = AddLabel("  Cards.Left ");
    title.SetParameterValue("Count", "1");
    EXPECT_EQ(title.Target()->GetText(), "One card left");
    Speak(Language::German);
    EXPECT_EQ(title.Target()->GetText(), "Noch eine Karte");

    // Both the language and the count change while the label is inactive, so it has to catch up
    // when it becomes active again.
    title.ThisObject().SetActive(false);
    Speak(Language::English);
    title.SetParameterValue("Count", "4", false);
    title.ThisObject().SetActive(true);
    EXPECT_EQ(title.Target()->GetText(), "4 cards left");

    // From here on the text no longer comes from the term, and the next switch must not overwrite
    // it.
    title.Target()->SetText("Anna");
    Speak(Language::German);
    EXPECT_EQ(title.Target()->GetText(), "Anna") << "what the game wrote itself stays";
}

TEST_F(LocalizationTest, dates_are_written_as_in_the_language)
{
    // Half an hour before midnight, a shift by one time zone to the east would show as March 10.
    const DateTime date(2026, 3, 9, 23, 30, 0);
    Speak(Language::English);
    EXPECT_EQ(MonthAndDay(date), "March 9");
    EXPECT_EQ(ShortDate(date), "3/9/26");
    Speak(Language::German);
    EXPECT_EQ(MonthAndDay(date), "9. März");
    EXPECT_EQ(ShortDate(date), "09.03.26");
    Speak(Language::Japanese);
    EXPECT_EQ(MonthAndDay(date), "3月9日");
    Speak(Language::Arabic);
    EXPECT_EQ(MonthAndDay(date), "9 مارس") << "our calendar, and the digits of the rest of the interface";
}

TEST_F(LocalizationTest, layouts_name_terms_as_documented)
{
    SceneObject& example = Instantiate("CardsExample", &Scene::Get().Root());
    auto& left = *example.GetBelow<LocalizedText>();
    Text& quit = *example.FindBelow("Quit_Btn")->GetBelow<Text>();
    EXPECT_EQ(quit.GetText(), "Quit");
    left.SetParameterValue("Count", "3");
    EXPECT_EQ(left.MainTranslation(), "3 cards left");
    left.SetTerm("Cards.Title");
    left.SetTerm("");
    EXPECT_EQ(left.Target()->GetText(), "My cards");
    // The same Text is asked before and after, so the existing label is rewritten in place.
    Speak(Language::German);
    EXPECT_EQ(quit.GetText(), "Beenden");
}

TEST_F(LocalizationTest, the_interface_is_built_anew_once_for_a_new_language)
{
    int times = 0;
    // The callback counts for as long as the Registration lives, so it is kept in a variable to
    // the end of the test.
    Registration interface = LocalizationManager::RebuildInterface.Answer([&] { ++times; });
    localization.SetLanguage(Language::Italian);
    localization.SetLanguage(Language::German);
    Wait(0.1f);
    EXPECT_EQ(times, 1);
    // Neither the language already in use nor Unspecified is a change: no second rebuild follows,
    // and German stays.
    localization.SetLanguage(Language::German);
    localization.SetLanguage(Language::Unspecified);
    Wait(0.1f);
    EXPECT_EQ(times, 1);
    EXPECT_EQ(localization.Language(), Language::German);
}

TEST_F(LocalizationTest, long_texts_may_break_after_commas_but_not_in_numbers)
{
    // A comma followed by a space becomes a comma and a line break, and the space goes. The comma
    // in 1,5 has a digit after it and stays as it is.
    AddLayout("Hint", R"(<Text with="LocalizedText" term="Cards.Hint" autoLineFeed="true" size="500 300"/>)");
    Speak(Language::German);
    EXPECT_EQ(Instantiate("Hint", &Scene::Get().Root()).Get<Text>()->GetText(),
              "Noch 1,5 Minuten,\ndann ist alles vorbei,\nleider");
}

TEST_F(LocalizationTest, every_material_preset_has_a_look)
{
    // Reading the log also empties it, so the check at the end sees only what the lookups wrote.
    // Their results are dropped, since a preset without a look is expected to show up as a
    // message.
    log.Said();
    for (MaterialPresetName preset : AllOf<MaterialPresetName>())
        if (preset != MaterialPresetName::None)
            FindTextStyle(ToText(preset));
    EXPECT_EQ(log.Said(), "");
}
