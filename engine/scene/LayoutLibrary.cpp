#include "engine/scene/LayoutLibrary.h"

#include "engine/scene/LayoutReader.h"

#include <stdexcept>

LayoutLibrary& LayoutLibrary::Get()
{
    static LayoutLibrary library;
    return library;
}

void LayoutLibrary::SetSource(LayoutSource newSource, std::function<std::vector<std::string>()> newNames)
{
    source = std::move(newSource);
    allNames = std::move(newNames);
    Forget();
}

void LayoutLibrary::Forget()
{
    entries.clear();
    dressed.clear();
    files.clear();
}

const LayoutFile* LayoutLibrary::File(const std::string& name)
{
    if (auto found = files.find(name); found != files.end())
        return found->second.get();
    std::optional<std::string> text = source ? source(name) : std::nullopt;
    if (!text)
        return nullptr;
    return files.emplace(name, std::make_unique<LayoutFile>(name, std::move(*text))).first->second.get();
}

const LayoutLibrary::Entry& LayoutLibrary::Read(std::string_view wanted, std::string_view look)
{
    const auto& known = look.empty() ? entries : dressed;
    const std::string key = look.empty() ? std::string(wanted) : std::string(wanted) + " " + std::string(look);
    if (auto found = known.find(key); found != known.end())
        return found->second;
    const std::string name(wanted);
    const LayoutFile* file = File(name);
    if (!file)
        throw std::runtime_error("There is no layout " + name);
    LayoutReader reader(*this);
    LayoutNode root = reader.Read(*file, look);
    auto& place = look.empty() ? entries : dressed;
    return place.emplace(key, Entry{std::move(root), std::move(reader.complaints)}).first->second;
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
