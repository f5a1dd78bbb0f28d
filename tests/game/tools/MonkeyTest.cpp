/*
 * Lets a monkey play the game with random deeds on a device whose game is closed, killed or robbed
 * of parts of its saves between lives, and checks that the player loses nothing. One seed decides
 * on the player, the events and the chances, so a failing run can be repeated by its number.
 * Attack leads a run: it prepares the player, then in each life begins an event, lets the monkey
 * act, goes on or ends the game, and compares belongings and stars. Lives keeps what outlasts an
 * engine: the folder of saves and the time.
 */
#include "game/tools/Monkey.h"
#include "game/flow/ProcedureMap.h"
#include "game/framework/Cheats.h"
#include "game/framework/saves/PlayerPrefsPro.h"
#include "game/resources/ResourceManager.h"
#include "game/tools/WayOn.h"
#include "services/content/ContentDelivery.h"
#include "tests/FullDisk.h"
#include "tests/GameUnderTest.h"
#include "tests/game/tools/LightContent.h"

#include <algorithm>
#include <cstdlib>
#include <filesystem>
#include <fstream>
#include <map>
#include <optional>
#include <sstream>
#include <unistd.h>

namespace {

namespace fs = std::filesystem;

// Nothing is played to nobody.
class Silence : public Component {
    // Said again at each frame, so that sound which the game itself turns on again does not last.
    void EachFrame() override { Engine::Get().audio.SetPaused(true); }
    FIELDS(Silence, Component)
};

// One player on a device on which the game is ended and killed again and again.
class Lives {
public:
    Lives(DateTime birth, bool hasRealAds) : now(birth), hasRealAds(hasRealAds) { Begin(); }
    ~Lives() { End(); }

    void Begin()
    {
        // Static, so the light pages and sounds are written once and serve all lives of all
        // monkeys.
        static const LightContent content;
        EngineOptions options = GameUnderTest::OptionsFor(Saves());
        options.looseFolder = content.folder.path;
        // The time at which the last life ended, so that a new life goes on from there.
        options.startTime = now;
        engine.emplace(options);
        game.emplace();
        engine->scene.Root().AddChild("Silence").Add<Silence>();
        ContentDelivery::Get().isPatient = true; // so that the same seed does the same
        if (!hasRealAds)
            GameManager::Ads().KeepAtHand();
    }
    void End()
    {
        // Read while the engine still stands. The game is taken down before the engine, the
        // reverse of the order in Begin.
        now = Clock::Get().Now();
        game.reset();
        engine.reset();
    }
    // What lies on the disk at this moment is all that the next game finds.
    void Kill()
    {
        // The saves are copied while the game still runs, and it is ended only afterwards. What it
        // writes on closing goes to the old folder, which is then removed, so the next life never
        // sees it. Raising the count is what makes Saves() name the new folder; ending the game
        // first would turn a kill into an orderly end.
        const std::string left = Saves();
        ++count;
        fs::create_directories(Saves());
        for (const fs::directory_entry& file : fs::directory_iterator(left)) {
            std::error_code gone; // an unfinished download, for one
            fs::copy(file, fs::path(Saves()) / file.path().filename(), fs::copy_options::recursive, gone);
        }
        End();
        fs::remove_all(left);
    }
    // As a failing disk leaves them: cut off, or with a hole.
    void DamageSaves(Random& fate) const
    {
        // Either the database or its write-ahead log. To be called between End and Begin, when no
        // game has them open.
        const std::string file = Saves() + (fate.Chance(0.5f) ? "/preferences.db" : "/preferences.db-wal");
        std::error_code missing;
        const auto size = fs::file_size(file, missing);
        if (missing || size == 0)
            return;
        const auto place = static_cast<uintmax_t>(fate.Range(0, static_cast<int>(size)));
        if (fate.Chance(0.5f))
            return fs::resize_file(file, place);
        // Opened for reading as well, because writing alone would empty the file first.
        std::fstream hole(file, std::ios::in | std::ios::out | std::ios::binary);
        hole.seekp(static_cast<std::streamoff>(place));
        // At most 4096 zeros and never past the end, so the length stays the same: in a file of
        // 10000 bytes a hole at 9000 has 1000.
        hole << std::string(std::min<size_t>(size - place, 4096), '\0');
    }

    std::optional<Engine> engine;
    std::optional<Game> game;

private:
    std::string Saves() const { return folder.path + "/" + std::to_string(count); }

    const PassingFolder folder;
    int count = 0;
    DateTime now;
    const bool hasRealAds;
};

// Text that is no number counts as 0, so MONKEYS=x plays nobody.
int Setting(const char* name, int usual)
{
    const char* text = std::getenv(name);
    return text ? std::atoi(text) : usual;
}

int Megabytes()
{
    // The second number in statm is the resident memory in pages: 25600 pages of 4096 bytes are
    // 100 MB. Where the file cannot be read, the answer is 0.
    size_t all = 0, resident = 0;
    std::ifstream("/proc/self/statm") >> all >> resident;
    return static_cast<int>(resident * static_cast<size_t>(getpagesize()) >> 20);
}

// Puts equal lines together with their number, in the order of their text: a, b, a becomes "2 x a"
// and "1 x b".
std::string EachOnce(const std::string& lines)
{
    std::map<std::string, int> counts;
    std::istringstream text(lines);
    for (std::string line; std::getline(text, line);)
        ++counts[line];
    std::string all;
    for (const auto& [line, count] : counts)
        all += "    " + std::to_string(count) + " x " + line + "\n";
    return all;
}

class MonkeyTest : public testing::Test {
protected:
    // Attack sets this for some seeds. It is static and would otherwise slow down the tests that
    // follow.
    void TearDown() override { ResourceManager::Lateness = 0; }

    // What a killed game remembers is what the player owned a moment ago: nothing is half there.
    static void ExpectNothingLost(const Monkey& monkey)
    {
        const Belongings kept = Belongings::OfPlayer();
        const auto& memory = monkey.Memory();
        if (memory.empty()) // the game was asked to end before the monkey did anything
            return;
        // An older moment will do, since the last changes may not have reached the disk before a
        // kill. What matches no moment at all, such as the coins of one with the boosters of
        // another, is a failure.
        EXPECT_TRUE(std::ranges::any_of(memory, [&kept](const auto& moment) { return moment.second == kept; }))
            << "kept:  " << kept.ToText() << "\nowned: " << memory.back().second.ToText();
    }

    // Stars come from won levels and go into the home, and nowhere else.
    static int StarsOfUnknownOrigin()
    {
        const Belongings owned = Belongings::OfPlayer();
        // Need not be 0, since cheats give stars that nobody has won. What counts is that the
        // number stays the same through the run.
        return owned.CountOf(TotalItemType::Star) - owned.StarsEarned();
    }

    static void GoOn(Lives& device, const char* otherwise)
    {
        device.engine->device.facts.reachability = Reachability::Wifi;
        // A script that cannot get through throws. That is a failure, explained by the words in
        // otherwise, unless the game is quitting, for then no script can be expected to finish.
        try {
            Script("journey 1").Play(*device.engine);
        } catch (const std::exception& error) {
            EXPECT_TRUE(Device::Get().IsQuitting()) << otherwise << " " << error.what(); // it may have been asked to
        }
    }

    // The next event, on its day: the clock of that device is never right for long.
    static void Begin(Lives& device, size_t number)
    {
        constexpr int Patience = 60;
        const auto& [day, luck] = Events[number % std::size(Events)];
        device.engine->device.facts.reachability = Reachability::Wifi;
        // The step may lead back in time, for the table is not in the order of days: entry 18,
        // which seed 5 visits right after entry 11, lies before it.
        Clock::Get().Advance(day - DateTime::Now());
        Script("won 0; wait 1").Play(*device.engine);
        // Up to 60 steps towards the map with a wait of 0.25 after each, 15 seconds of waiting in
        // all. After that the event is begun wherever the player stands.
        for (int idle = 0; idle < Patience && !ProcedureMap::IsInFront(); ++idle) { // or that would cover the event
            WayOn::Take(idle);
            Script("wait 0.25").Play(*device.engine);
        }
        Guarded("luck", [&] { Script(luck).Play(*device.engine); }); // it may have ended in the life before
        Script("wait 1").Play(*device.engine);
        PlayerPrefsPro::SaveImmediate(); // what was given by nobody is no reason to complain
    }

    static void Act(Monkey& monkey, int deeds)
    {
        for (int i = 0; i < deeds && !Device::Get().IsQuitting(); ++i)
            monkey.Act();
    }

    void Attack(int seed, int lives, int deeds)
    {
        SCOPED_TRACE("MONKEY=" + std::to_string(seed));
        // The game's own chance, the decisions made here and the monkey each have a generator, all
        // from the one seed. Another draw from fate therefore does not shift what the monkey
        // draws.
        Random::Repeat(static_cast<uint64_t>(seed));
        Random fate(static_cast<uint64_t>(seed));
        Monkey monkey(static_cast<uint64_t>(seed));
        // Seeds count from 1 and the tables from 0. With 12 players and 26 events, seed 14 is
        // player 1 on the day of event 13, and the pairs repeat after 156 seeds.
        const size_t number = static_cast<size_t>(seed - 1), player = number % std::size(Players);
        Lives device(Events[number % std::size(Events)].day, fate.Chance(0.3f));
        // Each third seed plays with resources that come late.
        ResourceManager::Lateness = seed % 3 ? 0 : 0.5f;
        // Gifts first, then the save, then the count of stars. Unsaved, the gifts could be lost in
        // an early kill, and counted before them, the stars would seem to come from nowhere.
        Cheats::Do(Players[player]);
        PlayerPrefsPro::SaveImmediate();
        int stars = StarsOfUnknownOrigin();
        device.game->Start();

        for (int life = 0; life < lives && !HasFailure(); ++life) {
            // Each life moves seven entries on, so seed 5 meets events 4, 11, 18 and 25. As 7 and
            // 26 share no factor, none comes twice within 26 lives.
            if (player >= Beginners && !Device::Get().IsQuitting())
                Begin(device, number + static_cast<size_t>(7 * life));
            const bool endsAtOnce = fate.Chance(0.1f);
            if (!endsAtOnce && fate.Chance(0.1f)) {
                // Lasts to the end of this block, so a quarter of the deeds meet a full disk and
                // those after it do not.
                const FullDisk disk;
                Act(monkey, deeds / 4);
            }
            // Asked before the remaining deeds. A game that is quitting by now is ended in good
            // order below and never killed, whatever fate would say.
            const bool couldNotSave = Device::Get().IsQuitting();
            Act(monkey, endsAtOnce ? 2 : deeds);
            if (!Device::Get().IsQuitting() && fate.Chance(0.4f)) {
                GoOn(device, "There is no way out.");
            } else {
                couldNotSave || fate.Chance(0.3f) ? device.End() : device.Kill();
                const bool isDamaged = fate.Chance(0.1f);
                if (isDamaged)
                    device.DamageSaves(fate);
                device.Begin();
                // Damage may cost the player something, so belongings are not compared and the
                // stars are counted anew. What is still asked is that the game starts and can be
                // played on.
                if (isDamaged)
                    stars = StarsOfUnknownOrigin();
                else
                    ExpectNothingLost(monkey);
                // Only now, so that the belongings were compared as they came from the disk,
                // before the game could add to them.
                device.game->Start();
                GoOn(device, "The next game is stuck.");
            }
            EXPECT_EQ(StarsOfUnknownOrigin(), stars);
            EXPECT_EQ(monkey.Riddles(), "");
            if (!Device::Get().IsQuitting())
                PlayerPrefsPro::SaveImmediate(); // the next life may end before this one is written
            monkey.Forget();
        }
        if (HasFailure())
            std::cout << "After these deeds:\n" << monkey.LastDeeds();
    }

    // Some begin anew, others further on. Beginners know no events.
    static constexpr size_t Beginners = 4;
    // The order matters: those before index Beginners get no events from Attack, so an entry put
    // in front moves that border. Any new entry also changes which player a seed stands for.
    static constexpr const char* Players[]{"",
                                           "Level 8; Coins",
                                           "Level 21; Coins; Stars",
                                           "Level 34; Coins; Stars; Area 2",
                                           "Level 40; Coins; PiggyBank",
                                           "Level 50; Coins; Stars; Area 3",
                                           "Level 62; Coins",
                                           "Level 75; Stars; Area 4",
                                           "Level 88; Coins",
                                           "Level 101; Coins; PiggyBank",
                                           "Level 120; Coins; Stars; Area 8",
                                           "Level 205; Boosters"};

    // A day in each event, and what brings the player into the middle of it.
    struct Event {
        DateTime day;
        const char* luck;
    };
    // Picked by place, from the seed and the life. An entry added or moved changes what a known
    // seed plays.
    static inline const Event Events[]{
        {{2026, 5, 29, 9}, "open PinataStartPanel; wait 1; tap startButton; until PinataMainMenu; cheat Sticks 20"},
        {{2026, 12, 18, 13}, "cheat MergeEvent 7; cheat MergeBoxes; open MergeMainMenu_Xmas; open MergeOfferMenu_Xmas"},
        {{2026, 6, 22, 10}, "cheat Cup; cheat CupPoints 3000; open WorldCupMainPanel"},
        {{2027, 1, 1, 13},
         "cheat MergeEvent 11; cheat MergeBoxes; open MergeMainMenu_Makeup; open MergeOfferMenu_Makeup"},
        {{2026, 5, 5, 10}, "cheat Duel 9; open PkGameStartPanel"},
        {{2027, 1, 15, 13},
         "cheat MergeEvent 5; cheat MergeBoxes; open MergeMainMenu_GemMerchant; open MergeOfferMenu_GemMerchant"},
        {{2026, 5, 6, 10}, "cheat LavaWin 5; open LavaDungeonMenu"},
        {{2027, 1, 29, 13},
         "cheat MergeEvent 10; cheat MergeBoxes; open MergeMainMenu_SecretRealmGate; open "
         "MergeOfferMenu_SecretRealmGate"},
        {{2026, 5, 9, 10}, "open FarmSudokuStartPanel; cheat FarmWheat"},
        {{2027, 2, 12, 13},
         "cheat MergeEvent 8; cheat MergeBoxes; open MergeMainMenu_Valentine; open MergeOfferMenu_Valentine"},
        {{2026, 5, 10, 10}, "cheat Balloons; open BalloonRiseStartMenu"},
        {{2027, 2, 26, 13},
         "cheat MergeEvent 9; cheat MergeBoxes; open MergeMainMenu_LoveGiftBattle; open MergeOfferMenu_LoveGiftBattle"},
        {{2026, 5, 11, 10}, "cheat League 5; wait 0.5; open PersonRankMenu"},
        {{2027, 3, 26, 13},
         "cheat MergeEvent 3; cheat MergeBoxes; open MergeMainMenu_Easter; open MergeOfferMenu_Easter"},
        {{2026, 5, 12, 10}, "cheat Roses 35; open ClimbBeanstalkMenu_Midsummer"},
        {{2027, 4, 9, 13},
         "cheat MergeEvent 12; cheat MergeBoxes; open MergeMainMenu_Carnival; open MergeOfferMenu_Carnival"},
        {{2026, 5, 14, 10}, "open GoldCollectionStartPanel; cheat Gold 15"},
        {{2027, 5, 7, 13},
         "cheat MergeEvent 13; cheat MergeBoxes; open MergeMainMenu_BeachAdventure; open "
         "MergeOfferMenu_BeachAdventure"},
        {{2026, 6, 2, 10}, "cheat CardSet 1; cheat CardStars 60; open CardSetMainMenu"},
        {{2027, 10, 29, 13},
         "cheat MergeEvent 14; cheat MergeBoxes; cheat GuestThread 500; open MergeMainMenu_Halloween; open "
         "MergePassMenu_Halloween"},
        {{2026, 5, 24, 10},
         "cheat PassBegins; cheat OilDrums 20; open TilePassMainMenu; wait 5; open TilePassActivateMenu"},
        {{2027, 11, 19, 13},
         "cheat MergeEvent 1; cheat MergeBoxes; open MergeMainMenu_Thanksgiving; open MergeOfferMenu_Thanksgiving"},
        {{2026, 5, 18, 10}, "cheat MergeEvent 0; cheat MergeBoxes; open MergeMainMenu; open MergeOfferBoxMenu"},
        {{2026, 5, 20, 10},
         "cheat MergeEvent 2; cheat MergeBoxes; open MergeMainMenu_SaveDog; open MergeOfferMenu_SaveDog"},
        {{2026, 5, 22, 10}, "cheat MergeEvent 4; cheat MergeBoxes; open MergeMainMenu_Lily; open MergeOfferMenu_Lily"},
        {{2026, 12, 12, 10}, "cheat Roses 4; open ClimbBeanstalkMenu_Christmas"}};
    LogWitness log{LogLevel::Error};
};

// The long run: MONKEYS=200 ./check Monkey. One that failed: MONKEY=17 ./check Monkey.
TEST_F(MonkeyTest, finds_nothing_to_break)
{
    const int first = Setting("MONKEY", 1);
    const int count = Setting("MONKEYS", 1);
    // A single named MONKEY counts as long too. It then does 200 deeds a life, as it did among
    // many, and so comes to the same failure again; with 60 it might stop short of it.
    const bool isLong = count > 1 || std::getenv("MONKEY");
    for (int seed = first; seed < first + count && !HasFailure(); ++seed) {
        Attack(seed, 4, isLong ? 200 : 60);
        if (isLong)
            std::cout << "monkey " << seed << ": " << Megabytes() << " MB\n" << EachOnce(log.Said()) << std::flush;
    }
}

} // namespace
