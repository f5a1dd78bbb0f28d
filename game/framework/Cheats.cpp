/*
 * Holds the registered cheats and runs them from text. Rows wraps each action so that ShowChange
 * is asked after it, then registers the cheat under its order and name. Do splits a text at
 * semicolons and hands each piece to DoOne, which looks the name up in the registry.
 */
#include "game/framework/Cheats.h"

#include "engine/core/Format.h"
#include "engine/core/ToNumber.h"
#include "engine/core/Trimmed.h"
#include "engine/platform/Script.h"

#include <sstream>
#include <stdexcept>

// A step for scripts:
//
//     cheat Level 35; cheat Coins    what ./play --cheat does at the start
namespace {

const Registration step = Script::OwnSteps.Add(0, "cheat", [](Engine&, const std::string& what) { Cheats::Do(what); });

} // namespace

std::string CheatNumber::ToText() const
{
    return mayTypeBeyond || highest == Any ? "a number" : Format("a number from {0} to {1}", lowest, highest);
}

Cheats::Rows::Rows(OperationsTab tab, std::initializer_list<Cheat> cheats)
{
    // Taken by value, since the elements of an initializer_list are const and the actions get
    // replaced.
    for (Cheat cheat : cheats) {
        // An empty action must stay empty: once wrapped it would count as present, and Names and
        // DoOne would take a row that only tells something for a cheat.
        if (cheat.press)
            cheat.press = [press = std::move(cheat.press)] {
                press();
                ShowChange();
            };
        if (cheat.pressWith)
            cheat.pressWith = [press = std::move(cheat.pressWith)](int number) {
                press(number);
                ShowChange();
            };
        registrations.push_back(all.Add(cheat.order, cheat.name, {tab, std::move(cheat)}));
    }
}

std::vector<const Cheat*> Cheats::Of(OperationsTab tab)
{
    // The pointers lead into the registry, so they are good only as long as the cheats stay
    // registered.
    std::vector<const Cheat*> found;
    for (const auto& entry : all)
        if (entry.what.tab == tab)
            found.push_back(&entry.what.cheat);
    return found;
}

std::string Cheats::Names()
{
    std::string names;
    for (OperationsTab tab : AllOf<OperationsTab>()) {
        std::string line;
        for (const Cheat* cheat : Of(tab))
            if (cheat->press || cheat->TakesNumber())
                line += std::string(" ") + cheat->name + (cheat->TakesNumber() ? " N" : "");
        if (!line.empty())
            names += ToText(tab) + ":" + line + "\n";
    }
    return names;
}

void Cheats::Do(const std::string& steps)
{
    std::istringstream parts(steps);
    // A step that throws ends the loop: those before it have taken effect, those after it are not
    // run.
    for (std::string part; std::getline(parts, part, ';');)
        if (const std::string one(Trimmed(part)); !one.empty())
            DoOne(one);
}

void Cheats::DoOne(const std::string& step)
{
    // Without a space, find gives npos and substr takes the whole step, which leaves rest empty.
    // "Level 35" becomes "Level" and "35".
    const std::string name = step.substr(0, step.find(' '));
    const std::string rest(Trimmed(std::string_view(step).substr(name.size())));
    for (const auto& [order, known, entry] : all) {
        if (known != name || (!entry.cheat.press && !entry.cheat.TakesNumber()))
            continue;
        if (!entry.cheat.TakesNumber() && rest.empty())
            return entry.cheat.press();
        // Reached with "Coins 5" too, where Coins takes no number: the next test fails and the
        // throw says "nothing more". A missing, unreadable or disallowed number ends there as
        // well.
        const std::optional<int> number = ToNumber<int>(rest);
        if (entry.cheat.TakesNumber() && number && entry.cheat.number.Allows(*number))
            return entry.cheat.pressWith(*number);
        throw std::runtime_error("The cheat " + name + " takes " +
                                 (entry.cheat.TakesNumber() ? entry.cheat.number.ToText() : "nothing more"));
    }
    throw std::runtime_error("There is no cheat " + name + ". There are:\n" + Names());
}
