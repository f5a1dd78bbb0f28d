#pragma once

#include "engine/core/Delegate.h"
#include "engine/core/Fields.h"
#include "engine/core/Registry.h"

#include <functional>
#include <string>
#include <vector>

// What components put into their layout that it does not tell, such as what depends on the day. It is made ready with
// the layout, and asked for each time.
//
//     const Registration cards = BringsLayouts<GiveUpForm>("Cards", [] { return CardsThatAreDue(); });
struct Brought {
    using Names = std::function<std::vector<std::string>()>;

    const void* component; // the tag of its class
    Names layouts;
    Names pictures;
    std::function<Action()> work; // to be done beside the game

    static inline Registry<Brought> All;
};

template <class T> Registration BringsLayouts(std::string name, Brought::Names layouts)
{
    return Brought::All.Add(0, std::move(name), {&TagOf<T>, std::move(layouts), nullptr, nullptr});
}

template <class T> Registration BringsPictures(std::string name, Brought::Names pictures)
{
    return Brought::All.Add(0, std::move(name), {&TagOf<T>, nullptr, std::move(pictures), nullptr});
}

// Something that takes long when it is done first, such as the reading of fonts. It touches nothing of the game.
template <class T> Registration BringsWork(std::string name, std::function<Action()> work)
{
    return Brought::All.Add(0, std::move(name), {&TagOf<T>, nullptr, nullptr, std::move(work)});
}
