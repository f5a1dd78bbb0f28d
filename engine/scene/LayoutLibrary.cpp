/*
 * Reads layouts on demand and keeps the results in separate stores: parsed files, trees in the
 * usual look, trees in other looks, and what a tree needs. A request works its way down: needs are
 * gathered from a tree, and a tree is read from files, which the reader fetches here too for
 * widgets and bases. The lock keeps forgetting and reading ahead apart, and references handed out
 * are good until the stores are forgotten.
 */
#include "engine/scene/LayoutLibrary.h"

#include "engine/core/Log.h"
#include "engine/scene/LayoutReader.h"
#include "engine/scene/Suggestion.h"

#include <algorithm>
#include <iterator>
#include <stdexcept>

namespace {

// Collects over the whole tree with repeats; NeedsOf drops these at the end.
void AddNeeds(const LayoutNode& node, LayoutLibrary::Needs& needs)
{
    for (const LayoutNode::Part& part : node.parts) {
        needs.classes.push_back(part.type);
        if (const std::string_view sprite = part.Value("sprite"); !sprite.empty())
            needs.pictures.emplace_back(sprite);
        for (const auto& more : LayoutNode::MorePictures)
            Guarded(more.name, [&] { std::ranges::move(more.what(part), std::back_inserter(needs.pictures)); });
    }
    for (const LayoutNode& child : node.children)
        AddNeeds(child, needs);
}

template <class T> void KeepOneOfEach(std::vector<T>& list)
{
    // Sorting comes first because unique removes equal neighbours only.
    std::ranges::sort(list);
    list.erase(std::unique(list.begin(), list.end()), list.end());
}

} // namespace

LayoutLibrary& LayoutLibrary::Get()
{
    static LayoutLibrary library;
    return library;
}

void LayoutLibrary::SetSource(LayoutSource newSource, std::function<std::vector<std::string>()> newNames)
{
    std::lock_guard lock(readingAhead);
    source = std::move(newSource);
    allNames = std::move(newNames);
    ForgetAll();
}

void LayoutLibrary::Forget()
{
    std::lock_guard lock(readingAhead);
    ForgetAll();
}

void LayoutLibrary::ForgetAll()
{
    // The files go last, since the places in kept trees point to them.
    needs.Forget();
    entries.Forget();
    dressed.Forget();
    files.Forget();
}

const LayoutFile* LayoutLibrary::File(const std::string& name)
{
    // Without a source, or without a text of that name, the result is null. Text that is no XML
    // throws from the constructor of LayoutFile.
    const auto* file = files.Get(name, [&]() -> std::optional<std::unique_ptr<const LayoutFile>> {
        std::optional<std::string> text = source ? source(name) : std::nullopt;
        if (!text)
            return std::nullopt;
        return std::make_unique<const LayoutFile>(name, std::move(*text));
    });
    return file ? file->get() : nullptr;
}

const LayoutLibrary::Entry& LayoutLibrary::Read(std::string_view name, std::string_view look)
{
    const auto read = [&] {
        const LayoutFile* file = File(std::string(name));
        if (!file)
            throw std::runtime_error("There is no layout " + std::string(name) + Suggestion(name, KnownTags()));
        LayoutReader reader(*this);
        LayoutNode root = reader.Read(*file, look);
        return std::optional(Entry{std::move(root), std::move(reader.complaints)});
    };
    // Another look has a key of its own: the look "open" of Button is kept under "Button open",
    // the usual one under "Button".
    return look.empty() ? *entries.Get(name, read) : *dressed.Get(std::string(name) + " " + std::string(look), read);
}

const LayoutLibrary::Needs& LayoutLibrary::NeedsOf(std::string_view name)
{
    return *needs.Get(name, [&] {
        Needs found;
        // Goes by the usual look, so a picture that appears in another look alone is not included.
        AddNeeds(Read(name).root, found);
        KeepOneOfEach(found.pictures);
        KeepOneOfEach(found.classes);
        return std::optional(std::move(found));
    });
}

bool LayoutLibrary::Knows(std::string_view name) const
{
    return needs.Find(name);
}

// Whoever makes one that cannot be read will hear why.
void LayoutLibrary::ReadAhead(const std::vector<std::string>& names)
{
    // Held for the whole list, so that Forget and SetSource wait until the last name is done.
    std::lock_guard lock(readingAhead);
    for (const std::string& name : names)
        try {
            NeedsOf(name);
        } catch (const std::exception&) {
            continue;
        }
}

std::vector<std::string> LayoutLibrary::LooksOf(std::string_view name)
{
    std::vector<std::string> looks;
    if (const LayoutFile* file = File(std::string(name)))
        for (const pugi::xml_node& look : file->Root().children("Look"))
            looks.emplace_back(look.attribute("name").value());
    return looks;
}

std::vector<std::string> LayoutLibrary::KnownTags() const
{
    std::vector<std::string> tags = ComponentClass::Names();
    for (const std::string& name : allNames ? allNames() : std::vector<std::string>())
        tags.push_back(name);
    return tags;
}
