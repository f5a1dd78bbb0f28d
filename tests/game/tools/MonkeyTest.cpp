#include "game/tools/Monkey.h"
#include "tests/GameUnderTest.h"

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

// One player on a device on which the game is ended and killed again and again.
class Lives {
public:
    Lives() { Begin(); }
    ~Lives() { End(); }

    void Begin()
    {
        EngineOptions options = GameUnderTest::OptionsFor(Saves());
        options.startTime = now;
        engine.emplace(options);
        game.emplace();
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
        fs::copy(left, Saves(), fs::copy_options::recursive);
        End();
        fs::remove_all(left);
    }

    std::optional<Engine> engine;
    std::optional<Game> game;

private:
    std::string Saves() const { return folder.path + "/" + std::to_string(count); }

    const PassingFolder folder;
    int count = 0;
    DateTime now{2026, 5, 4, 9, 0, 0};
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
        all += std::to_string(count) + " x " + line + "\n";
    return all;
}

class MonkeyTest : public testing::Test {
protected:
    // What a killed game remembers is what the player owned a moment ago: nothing is half there.
    void ExpectNothingLost(const Monkey& monkey) const
    {
        const Belongings kept = Belongings::OfPlayer();
        const auto& memory = monkey.Memory();
        EXPECT_TRUE(std::ranges::any_of(memory, [&kept](const auto& moment) { return moment.second == kept; }))
            << "kept:  " << kept.ToText() << "\nowned: " << memory.back().second.ToText();
    }

    // Stars come from won levels and go into the home, and nowhere else.
    void ExpectStarsAddUp() const
    {
        const Belongings owned = Belongings::OfPlayer();
        const auto stars = owned.items.find("Star");
        EXPECT_EQ(stars == owned.items.end() ? 0 : stars->second, StarsAtFirst + owned.StarsEarned()) << owned.ToText();
    }

    void Attack(int seed, int lives, int deeds)
    {
        SCOPED_TRACE("MONKEY=" + std::to_string(seed));
        Random::Repeat(static_cast<uint64_t>(seed));
        Lives device;
        Monkey monkey(static_cast<uint64_t>(seed));
        Random fate(static_cast<uint64_t>(seed));
        for (int life = 0; life < lives && !HasFailure(); ++life) {
            device.game->Start();
            for (int i = 0; i < deeds && !device.engine->device.IsQuitting(); ++i)
                monkey.Act();
            device.engine->device.facts.reachability = Reachability::Wifi;
            if (!device.engine->device.IsQuitting() && fate.Chance(0.5f))
                EXPECT_NO_THROW(Script("journey 1").Play(*device.engine)) << "There is no way out.";
            else {
                fate.Chance(0.5f) ? device.Kill() : device.End();
                device.Begin();
                ExpectNothingLost(monkey);
                device.game->Start();
                EXPECT_NO_THROW(Script("journey 1").Play(*device.engine)) << "The next game is stuck.";
            }
            ExpectStarsAddUp();
            monkey.Forget();
            device.End();
            device.Begin();
        }
        if (HasFailure())
            std::cout << "After these deeds:\n" << monkey.LastDeeds();
    }

    static constexpr int StarsAtFirst = 2;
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
            std::cout << "monkey " << seed << ": " << Megabytes() << " MB\n";
    }
    if (isLong)
        std::cout << "What the game complained of:\n" << EachOnce(log.Said());
}

} // namespace
