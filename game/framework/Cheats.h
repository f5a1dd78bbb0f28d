#pragma once

#include "engine/core/Delegate.h"
#include "engine/core/Enums.h"
#include "engine/core/Question.h"
#include "engine/core/Registry.h"

#include <initializer_list>
#include <limits>
#include <optional>
#include <string>
#include <vector>

// The pages of cheats in the debugger.
ENUM(OperationsTab, Level, Ads, Resource, Activity, Turntable, Card, Merge, Decoration, System)

// What a row says: a text, or something that tells how things stand.
class CheatLabel {
public:
    CheatLabel(const char* words) : text([words] { return std::string(words); }) {}
    template <class Say>
    requires std::is_invocable_r_v<std::string, Say> CheatLabel(Say say) : text(std::move(say)) {}
    std::string operator()() const { return text(); }

    // A switch says what a press will do: "关闭" while it is on, "开启" while it is off.
    static CheatLabel Switch(std::function<bool()> isOn, std::string what)
    {
        return [isOn = std::move(isOn), what = std::move(what)] { return (isOn() ? "关闭" : "开启") + what; };
    }

private:
    std::function<std::string()> text;
};

// A number that somebody chooses before the press.
struct CheatNumber {
    static constexpr int Any = std::numeric_limits<int>::max();

    std::function<int()> usual; // while none is chosen
    int lowest = -Any;          // that the arrows reach
    int highest = Any;
    bool mayTypeBeyond = false;

    bool Allows(int number) const { return mayTypeBeyond || (number >= lowest && number <= highest); }
    std::string ToText() const; // "a number from 1 to 79"
};

// Something that developers do to the game: a row in the debugger, and by its name a word on the command line and in
// scripts.
struct Cheat {
    int order = 0;
    const char* name = "";
    CheatLabel label = "";
    Action press; // none: the row only tells something

    // In place of press, for those that take a number.
    std::function<void(int number)> pressWith;
    CheatNumber number{};

    std::function<bool()> isShown; // none: always
    float height = 50;             // points
    float spaceAbove = 0;

    bool TakesNumber() const { return static_cast<bool>(pressWith); }
};

// All cheats. Each feature registers its own at the top of a source file:
//
//     CHEATS(Resource, {{20, "Coins", "添加金币 100000", [] { GameManager::PlayerData().AddItemNum(Coin, 100000); }}})
//
// Then ./play --cheat Coins starts with them, and the script step "cheat Coins" gives them on the way.
class Cheats {
public:
    static std::vector<const Cheat*> Of(OperationsTab tab); // in their order
    static void Do(const std::string& steps);               // "Level 35; Coins". Throws when there is no such cheat.
    static std::string Names();                             // a line for each tab

    static inline Question<void()> ShowChange{[] {}}; // asked after each: things stand differently now

    class Rows {
    public:
        Rows(OperationsTab tab, std::initializer_list<Cheat> cheats);

    private:
        std::vector<Registration> registrations;
    };

private:
    struct Entry {
        OperationsTab tab;
        Cheat cheat;
    };
    static void DoOne(const std::string& step);
    static inline Registry<Entry> all;
};

#define CHEATS(Tab, ...)                                                                                               \
    [[maybe_unused]] static const ::Cheats::Rows JOINED(cheats, __LINE__)(::OperationsTab::Tab, __VA_ARGS__);
