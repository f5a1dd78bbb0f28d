#include "game/tools/Monkey.h"
#include "game/framework/saves/PlayerPrefsPro.h"
#include "game/tools/cheats/Cheats.h"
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
        static const LightContent content;
        EngineOptions options = GameUnderTest::OptionsFor(Saves());
        options.looseFolder = content.folder.path;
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
        now = Clock::Get().Now();
        game.reset();
        engine.reset();
    }
    // What lies on the disk at this moment is all that the next game finds.
    void Kill()
    {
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
        const std::string file = Saves() + (fate.Chance(0.5f) ? "/preferences.db" : "/preferences.db-wal");
        std::error_code missing;
        const auto size = fs::file_size(file, missing);
        if (missing || size == 0)
            return;
        const auto place = static_cast<uintmax_t>(fate.Range(0, static_cast<int>(size)));
        if (fate.Chance(0.5f))
            return fs::resize_file(file, place);
        std::fstream hole(file, std::ios::in | std::ios::out | std::ios::binary);
        hole.seekp(static_cast<std::streamoff>(place));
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

int Setting(const char* name, int usual)
{
    const char* text = std::getenv(name);
    return text ? std::atoi(text) : usual;
}

int Megabytes()
{
    size_t all = 0, resident = 0;
    std::ifstream("/proc/self/statm") >> all >> resident;
    return static_cast<int>(resident * static_cast<size_t>(getpagesize()) >> 20);
}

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
    // What a killed game remembers is what the player owned a moment ago: nothing is half there.
    static void ExpectNothingLost(const Monkey& monkey)
    {
        const Belongings kept = Belongings::OfPlayer();
        const auto& memory = monkey.Memory();
        EXPECT_TRUE(std::ranges::any_of(memory, [&kept](const auto& moment) { return moment.second == kept; }))
            << "kept:  " << kept.ToText() << "\nowned: " << memory.back().second.ToText();
    }

    // Stars come from won levels and go into the home, and nowhere else.
    static int StarsOfUnknownOrigin()
    {
        const Belongings owned = Belongings::OfPlayer();
        return owned.CountOf(TotalItemType::Star) - owned.StarsEarned();
    }

    static void GoOn(Lives& device, const char* otherwise)
    {
        device.engine->device.facts.reachability = Reachability::Wifi;
        EXPECT_NO_THROW(Script("journey 1").Play(*device.engine)) << otherwise;
    }

    static void Act(Monkey& monkey, int deeds)
    {
        for (int i = 0; i < deeds && !Device::Get().IsQuitting(); ++i)
            monkey.Act();
    }

    void Attack(int seed, int lives, int deeds)
    {
        SCOPED_TRACE("MONKEY=" + std::to_string(seed));
        Random::Repeat(static_cast<uint64_t>(seed));
        Random fate(static_cast<uint64_t>(seed));
        Monkey monkey(static_cast<uint64_t>(seed));
        constexpr int DaysApart = 37; // so that they live in all seasons
        Lives device(DateTime(2026, 5, 4, 9).AddDays((seed - 1) * DaysApart % 365), fate.Chance(0.3f));
        Cheats::Do(Players[static_cast<size_t>(seed - 1) % std::size(Players)]);
        PlayerPrefsPro::SaveImmediate();
        int stars = StarsOfUnknownOrigin();

        for (int life = 0; life < lives && !HasFailure(); ++life) {
            device.game->Start();
            const bool endsAtOnce = fate.Chance(0.1f);
            if (!endsAtOnce && fate.Chance(0.1f)) {
                const FullDisk disk;
                Act(monkey, deeds / 4);
            }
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
                if (isDamaged)
                    stars = StarsOfUnknownOrigin();
                else
                    ExpectNothingLost(monkey);
                device.game->Start();
                GoOn(device, "The next game is stuck.");
            }
            EXPECT_EQ(StarsOfUnknownOrigin(), stars);
            EXPECT_EQ(monkey.Riddles(), "");
            monkey.Forget();
            device.End();
            device.Begin();
        }
        if (HasFailure())
            std::cout << "After these deeds:\n" << monkey.LastDeeds();
    }

    // Some begin anew, others further on.
    static constexpr const char* Players[]{"",
                                           "Level 8; Coins",
                                           "Level 14; Coins; Stars",
                                           "Level 22; Coins; Stars; Area 2",
                                           "Level 35; Coins; PiggyBank",
                                           "Level 49; Coins; Stars; Area 3",
                                           "Level 75; Stars; Area 4",
                                           "Level 120; Coins; Stars; Area 8",
                                           "Level 205; Boosters"};
    LogWitness log{LogLevel::Error};
};

// The long run: MONKEYS=200 ./check Monkey. One that failed: MONKEY=17 ./check Monkey.
TEST_F(MonkeyTest, finds_nothing_to_break)
{
    const int first = Setting("MONKEY", 1);
    const int count = Setting("MONKEYS", 1);
    const bool isLong = count > 1 || std::getenv("MONKEY");
    for (int seed = first; seed < first + count && !HasFailure(); ++seed) {
        Attack(seed, 4, isLong ? 200 : 60);
        if (isLong)
            std::cout << "monkey " << seed << ": " << Megabytes() << " MB\n" << EachOnce(log.Said()) << std::flush;
    }
}

} // namespace
