/*
 * Finds out in rounds what a set of layouts needs. Continue looks through the layouts known so
 * far, has the unread ones read and the collected work done on another thread, and is called again
 * when that is finished, since a layout just read may bring further ones. When a round finds
 * nothing new, the pictures are prepared and done is passed on. If A brings B, the first round
 * reads A, the second reads B, and the third goes on to the pictures.
 */
#include "engine/assets/PreparedLayouts.h"

#include "engine/assets/Assets.h"
#include "engine/scene/BroughtLayouts.h"
#include "engine/scene/LayoutLibrary.h"

#include <algorithm>
#include <iterator>
#include <set>
#include <utility>

namespace {

using Names = std::vector<std::string>;

// Layouts and their pictures, as far as it is known by now.
struct Preparation {
    Names layouts;
    Names pictures;
    Names tried; // of the layouts: those that were read, or cannot be
    std::vector<Action> work;
    std::set<const Brought*> working; // whose work is done or among it

    Names Unread();
    void AddNeedsOf(const std::string& layout);
    void AddWhatIsBrought(const Brought& brought);
};

bool Has(const Names& names, const std::string& name)
{
    return std::ranges::find(names, name) != names.end();
}

void Preparation::AddWhatIsBrought(const Brought& brought)
{
    if (brought.pictures)
        std::ranges::move(brought.pictures(), std::back_inserter(pictures));
    if (brought.layouts)
        for (std::string& layout : brought.layouts())
            if (!Has(layouts, layout))
                layouts.push_back(std::move(layout));
    // This is reached again for each layout with such a component and in each round, but the work
    // is fetched only the first time.
    if (brought.work && working.insert(&brought).second)
        work.push_back(brought.work());
}

void Preparation::AddNeedsOf(const std::string& layout)
{
    const LayoutLibrary::Needs& needs = LayoutLibrary::Get().NeedsOf(layout);
    pictures.insert(pictures.end(), needs.pictures.begin(), needs.pictures.end());
    for (const auto& [order, name, brought] : Brought::All) {
        const auto brings = [&](const ComponentClass* type) { return type->info().IsA(brought.component); };
        if (std::ranges::any_of(needs.classes, brings))
            Guarded(name, [&] { AddWhatIsBrought(brought); });
    }
}

Names Preparation::Unread()
{
    Names unread;
    // By index and with a copy of the name, because AddNeedsOf may append to layouts and thereby
    // move its strings.
    for (size_t i = 0; i < layouts.size(); ++i) // which become more meanwhile
        if (const std::string name = layouts[i]; LayoutLibrary::Get().Knows(name))
            AddNeedsOf(name);
        else if (!Has(tried, name))
            unread.push_back(name);
    // A layout that cannot be read does not become known; without this note it would be asked for
    // in each round, without end.
    tried.insert(tried.end(), unread.begin(), unread.end());
    return unread;
}

void Continue(Preparation preparation, const Action& done)
{
    // Collected anew, since Unread goes through all the known layouts again and would otherwise
    // add their pictures once more per round.
    preparation.pictures.clear();
    const Names unread = preparation.Unread();
    const std::vector<Action> work = std::exchange(preparation.work, {});
    // Work alone is enough for another round, so that it is finished before the pictures are asked
    // for.
    if (unread.empty() && work.empty())
        Assets::Get().Prepare(preparation.pictures, done);
    else
        Assets::Get().DoBeside(
            [unread, work] {
                LayoutLibrary::Get().ReadAhead(unread);
                for (const Action& each : work)
                    Guarded("work for a layout", each);
            },
            [preparation = std::move(preparation), done] { Continue(preparation, done); });
}

} // namespace

void PrepareLayouts(std::vector<std::string> names, Action done)
{
    Continue({std::move(names), {}, {}, {}, {}}, done);
}
