#include "engine/core/Format.h"
#include "engine/ui/Button.h"
#include "game/resources/ResourceManager.h"
#include "game/tools/Belongings.h"
#include "game/tools/Finger.h"
#include "game/tools/SheetState.h"
#include "game/ui/GameUIComponent.h"
#include "services/content/ContentDelivery.h"
#include "tests/GameUnderTest.h"
#include "tests/game/tools/LightContent.h"

#include <algorithm>
#include <cstdlib>
#include <iterator>
#include <optional>
#include <set>

namespace {

// How a button is pressed that somebody has come to.
struct Attack {
    const char* name;
    double hours = 0; // that pass while its screen stands open
    int taps = 1;
    const char* cover = nullptr; // comes over the screen just after the tap, and goes again
    const char* then = "";       // what happens instead, while the game is still at it
    double hoursThen = 0;        // that the clock goes wrong by
    float apart = 0;             // seconds between the taps, on a phone that takes longer to open anything
};

constexpr double Year = 365 * 24;
constexpr Attack Attacks[]{{"tapped once"}, // the others are compared with it
                           {"tapped twice", 0, 2},
                           {"tapped again while it opens something", 0, 2, nullptr, "", 0, 0.1f},
                           {"when all events are over", 40 * 24, 2},
                           {"a year later", Year},
                           {"a year before", -Year},
                           {"then covered by a popup", 0, 1, "DownloadFailPanel"},
                           {"then covered by the shop", 0, 1, "ShopMenuManager"},
                           {"then covered by another screen", 0, 1, "ObjectivePanel"}, // that ends its routines
                           {"then offline", 0, 1, nullptr, "offline; wait 3"},
                           {"then the back key twice", 0, 1, nullptr, "back; wait 0.1; back"},
                           {"then left for a moment", 0, 1, nullptr, "away; wait 0.2"},
                           {"then the clock goes back", 0, 1, nullptr, "wait 0.1", -30 * 24},
                           {"then the clock goes ahead", 0, 1, nullptr, "wait 0.1", 30 * 24}};
constexpr std::string_view BackKey = "the back key";

SheetState WhenItOpens(SheetState state)
{
    if (state.EndsWithWait())
        state.steps.resize(state.steps.rfind("wait"));
    return state;
}

// Less of something, and nothing in return.
bool HasLost(const Belongings& owned, const Belongings& usual)
{
    bool isLess = false;
    for (const TotalItemType item : AllOf<TotalItemType>()) {
        if (owned.CountOf(item) > usual.CountOf(item))
            return false;
        isLess |= owned.CountOf(item) < usual.CountOf(item);
    }
    return isLess && owned.things == usual.things && owned.scenes == usual.scenes && owned.tiles == usual.tiles;
}

// A new player comes to a state of the game, does one thing there, and wants to play on.
class Visit {
public:
    explicit Visit(const SheetState& state, const std::string& rest = "wait 1.5")
    {
        ContentDelivery::Get().isPatient = true;
        GameManager::Ads().KeepAtHand();
        game.Start();
        Script(state.way + state.steps + "; " + rest).Play(engine);
    }

    // Of what looks alike, one is enough.
    std::vector<std::string> Buttons()
    {
        std::vector<std::string> paths{std::string(BackKey)};
        std::set<std::string> kinds;
        for (const Button* button : AllButtons()) {
            std::string kind = button->Path();
            std::erase_if(kind, [](char letter) { return letter >= '0' && letter <= '9'; });
            if (button->IsInteractable() && Finger::Reaches(*button) && kinds.insert(kind).second)
                paths.push_back(button->Path());
        }
        return paths;
    }

    void Suffer(const Attack& attack, const std::string& path)
    {
        engine.clock.Advance(TimeSpan::Hours(attack.hours));
        Script("wait 1").Play(engine);
        ResourceManager::Lateness = 5 * attack.apart;
        for (int i = 0; i < attack.taps; ++i) {
            Press(path);
            Script(Format("wait {0}", attack.apart)).Play(engine);
        }
        Script("wait 0.3").Play(engine);
        engine.clock.Advance(TimeSpan::Hours(attack.hoursThen));
        Script(attack.then).Play(engine);
        if (attack.cover)
            Cover(attack.cover);
        Script("wait 2").Play(engine);
        ResourceManager::Lateness = 0;
    }

    void Cover(const char* form)
    {
        GameManager::UI().ShowUIForm(form);
        Script("wait 1").Play(engine);
        GameManager::UI().HideUIForm(form);
        Script("wait 0.1").Play(engine); // nobody wins in the frame in which the screen is seen again
    }

    Belongings GoOn()
    {
        if (!engine.device.IsQuitting()) // it may have been asked to
            Script("online; won").Play(engine);
        return Belongings::OfPlayer();
    }

private:
    static EngineOptions Options(const std::string& saves)
    {
        static const LightContent content;
        Random::Repeat(1); // so that visits can be compared
        EngineOptions options = GameUnderTest::OptionsFor(saves);
        options.looseFolder = content.folder.path;
        return options;
    }

    // The game lies among what lasts, and the screens of others, such as the store's, may not.
    std::vector<Button*> AllButtons()
    {
        std::vector<Button*> buttons = engine.scene.Lasting().GetAllBelow<Button>();
        std::ranges::copy(engine.scene.Root().GetAllBelow<Button>(), std::back_inserter(buttons));
        return buttons;
    }

    void Press(const std::string& path)
    {
        if (path == BackKey)
            return engine.device.BackPressed();
        const std::vector<Button*> buttons = AllButtons();
        const auto button = std::ranges::find_if(buttons, [&path](const Button* each) { return each->Path() == path; });
        if (button == buttons.end() || !Finger::Reaches(**button))
            return;
        const Vec2 place = Finger::MiddleOf(**button);
        engine.pointer.Press(place);
        engine.pointer.Release(place);
    }

    const PassingFolder saves;
    Engine engine{Options(saves.path)};
    Game game;
    const Registration withoutStory = OpeningStory::IsOn.Answer([] { return false; });
};

} // namespace

// Screens of one feature, or all that hold a word: SIEGE=league/ ./check Siege
TEST(SiegeTest, there_is_a_way_on_whatever_is_pressed_at_the_worst_moment)
{
    const LogWitness log(LogLevel::Error);
    const char* wanted = std::getenv("SIEGE");
    for (const SheetState& state : SheetState::ReadAll("tests/sheets", wanted ? wanted : "pinata/pinata begins")) {
        if (state.steps.find("show ") != state.steps.npos)
            continue; // a picture, whose buttons do nothing
        if (wanted)
            std::cout << state.FullName() << std::endl;
        const std::vector<std::string> buttons = Visit(state).Buttons();
        EXPECT_TRUE(wanted || buttons.size() > 1) << "only the back key was found";
        for (const std::string& button : buttons) {
            std::optional<Belongings> usual;
            for (const Attack& attack : Attacks) {
                SCOPED_TRACE(Format("{0}: {1}, {2}", state.FullName(), button, attack.name));
                Visit visit(state);
                visit.Suffer(attack, button);
                Belongings owned;
                EXPECT_NO_THROW(owned = visit.GoOn());
                if (!usual)
                    usual = owned;
                EXPECT_FALSE(attack.cover && HasLost(owned, *usual)) << owned.ToText() << "\n" << usual->ToText();
            }
        }
        for (const char* rest : {"wait 0.5", "wait 3"}) {
            SCOPED_TRACE(Format("{0}: covered by another screen after {1}", state.FullName(), rest));
            Visit visit(WhenItOpens(state), rest);
            visit.Cover("ObjectivePanel");
            EXPECT_NO_THROW(visit.GoOn());
        }
    }
}
