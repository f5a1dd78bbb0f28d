#include "engine/scene/LayoutReader.h"

#include <algorithm>
#include <sstream>

namespace {

[[noreturn]] void Fail(const std::string& place, const std::string& what)
{
    throw std::runtime_error(place + ": " + what);
}

bool IsPlacement(std::string_view name)
{
    static constexpr std::string_view Names[] = {"at",     "size",    "anchor", "pivot", "scale",
                                                 "rotate", "stretch", "wide",   "tall",  "active"};
    return std::find(std::begin(Names), std::end(Names), name) != std::end(Names);
}

bool IsDeclaration(std::string_view tag)
{
    return tag == "Parameters" || tag == "Look";
}

bool HasField(const ClassInfo& info, const std::string& name)
{
    for (const ClassInfo* at = &info; at; at = at->base())
        if (const auto& names = at->FieldNames(); std::find(names.begin(), names.end(), name) != names.end())
            return true;
    return false;
}

size_t Distance(std::string_view a, std::string_view b)
{
    std::vector<size_t> row(b.size() + 1);
    for (size_t i = 0; i < row.size(); ++i)
        row[i] = i;
    for (size_t i = 1; i <= a.size(); ++i)
        for (size_t j = 1, diagonal = std::exchange(row[0], i); j <= b.size(); ++j) {
            size_t change = diagonal + (a[i - 1] != b[j - 1]);
            diagonal = std::exchange(row[j], std::min({row[j] + 1, row[j - 1] + 1, change}));
        }
    return row.back();
}

std::string Suggest(std::string_view wrong, const std::vector<std::string>& names)
{
    auto nearest = std::min_element(names.begin(), names.end(), [&](const std::string& a, const std::string& b) {
        return Distance(wrong, a) < Distance(wrong, b);
    });
    return nearest == names.end() || Distance(wrong, *nearest) > 3 ? "" : "; did you mean " + *nearest + "?";
}

std::vector<std::string> FieldNames(const LayoutNode& node)
{
    std::vector<std::string> names{"at", "size", "anchor", "pivot", "scale", "rotate", "stretch", "wide", "tall"};
    for (const LayoutNode::Part& part : node.parts)
        for (const ClassInfo* info = &part.type->info(); info; info = info->base())
            names.insert(names.end(), info->FieldNames().begin(), info->FieldNames().end());
    return names;
}

// The last one counts.
void Set(std::vector<LayoutNode::Setting>& settings, const LayoutNode::Setting& setting)
{
    std::erase_if(settings, [&](const LayoutNode::Setting& old) { return old.name == setting.name; });
    settings.push_back(setting);
}

LayoutNode::Part& PartFor(LayoutNode& node, const ComponentClass& type)
{
    for (LayoutNode::Part& part : node.parts)
        if (part.type == &type)
            return part;
    return node.parts.emplace_back(LayoutNode::Part{&type, {}});
}

// A form that extends a layout takes the place of the more general class at its root.
void SetMainClass(LayoutNode& node, const ComponentClass& type)
{
    for (LayoutNode::Part& part : node.parts)
        if (type.info().IsA(part.type->info().tag)) {
            part.type = &type;
            return;
        }
    node.parts.insert(node.parts.begin(), LayoutNode::Part{&type, {}});
}

bool RemoveBelow(LayoutNode& node, std::string_view name)
{
    if (std::erase_if(node.children, [&](const LayoutNode& child) { return child.name == name; }))
        return true;
    return std::any_of(node.children.begin(), node.children.end(),
                       [&](LayoutNode& child) { return RemoveBelow(child, name); });
}

} // namespace

LayoutNode* LayoutNode::FindBelow(std::string_view wanted)
{
    for (LayoutNode& child : children)
        if (child.name == wanted)
            return &child;
    for (LayoutNode& child : children)
        if (LayoutNode* found = child.FindBelow(wanted))
            return found;
    return nullptr;
}

LayoutNode LayoutReader::Read(const std::string& name)
{
    return ReadFile(name, {});
}

bool LayoutReader::IsLayout(const std::string& name)
{
    return source(name).has_value();
}

LayoutNode LayoutReader::ReadFile(const std::string& name, Use use)
{
    std::optional<std::string> text = source(name);
    if (!text)
        throw std::runtime_error("There is no layout " + name);
    if (std::find(reading.begin(), reading.end(), name) != reading.end())
        throw std::runtime_error(name + ".xml uses itself");

    const std::string file = name + ".xml";
    Scope scope{file, *text, {}, &use.children};
    pugi::xml_document document;
    pugi::xml_parse_result result = document.load_buffer(text->data(), text->size(), pugi::parse_default);
    if (!result)
        Fail(PlaceOf({}, scope) + std::to_string(std::count(text->begin(), text->begin() + result.offset, '\n') + 1),
             result.description());

    reading.push_back(name);
    pugi::xml_node root = document.document_element();
    scope.parameters = TakeParameters(root, scope, use.settings);
    LayoutNode node = ReadRoot(root, scope, std::move(use.settings));
    for (LayoutNode& child : use.children) // no Slot asked for them
        node.children.push_back(std::move(child));
    reading.pop_back();
    return node;
}

LayoutNode LayoutReader::ReadRoot(const pugi::xml_node& root, Scope& scope, Settings settings)
{
    LayoutNode node;
    if (std::string base = root.attribute("extends").value(); !base.empty()) {
        Use use{ReadSettings(root, scope), {}};
        std::erase_if(use.settings, [](const LayoutNode::Setting& setting) { return setting.name == "extends"; });
        for (const pugi::xml_node& child : root.children())
            if (std::string_view tag = child.name(); !IsDeclaration(tag) && tag != "Change" && tag != "Remove")
                use.children.push_back(ReadElement(child, scope));
        node = ReadFile(base, std::move(use));
        if (const ComponentClass* type = ComponentClass::Find(root.name()))
            SetMainClass(node, *type);
        for (const pugi::xml_node& child : root.children())
            ChangeInherited(child, scope, node);
    } else {
        node.place = PlaceOf(root, scope);
        if (const ComponentClass* type = ComponentClass::Find(root.name()))
            node.parts.push_back({type, {}});
        for (const LayoutNode::Setting& setting : ReadSettings(root, scope))
            Apply(node, setting);
        ReadChildren(root, scope, node);
    }
    node.name = scope.file.substr(0, scope.file.size() - 4);
    for (const LayoutNode::Setting& setting : settings)
        Apply(node, setting);
    return node;
}

LayoutReader::Parameters LayoutReader::TakeParameters(const pugi::xml_node& root, const Scope& scope,
                                                      Settings& settings)
{
    Parameters parameters;
    for (const pugi::xml_attribute& attribute : root.child("Parameters").attributes())
        parameters[attribute.name()] = attribute.value();

    Parameters given;
    std::erase_if(settings, [&](const LayoutNode::Setting& setting) {
        bool isParameter = parameters.contains(setting.name);
        if (isParameter)
            given[setting.name] = setting.value;
        return isParameter;
    });
    if (parameters.contains("look")) {
        ApplyLook(root, scope, parameters["look"], parameters); // words that the use leaves out keep their usual look
        if (given.contains("look"))
            ApplyLook(root, scope, given["look"], parameters);
    }
    for (auto& [name, value] : given)
        parameters[name] = std::move(value);
    return parameters;
}

void LayoutReader::ApplyLook(const pugi::xml_node& root, const Scope& scope, std::string_view words,
                             Parameters& parameters)
{
    std::istringstream stream{std::string(words)};
    for (std::string word; stream >> word;) {
        pugi::xml_node look = root.find_child_by_attribute("Look", "name", word.c_str());
        if (!look)
            Fail(PlaceOf(root, scope), "there is no look \"" + word + "\"");
        for (const pugi::xml_attribute& attribute : look.attributes())
            if (std::string_view(attribute.name()) != "name")
                parameters[attribute.name()] = attribute.value();
    }
}

void LayoutReader::ReadChildren(const pugi::xml_node& xml, Scope& scope, LayoutNode& node)
{
    for (const pugi::xml_node& child : xml.children()) {
        std::string_view tag = child.name();
        if (child.type() != pugi::node_element || IsDeclaration(tag))
            continue;
        if (pugi::xml_attribute condition = child.attribute("if")) {
            std::string value = Substitute(condition.value(), scope, PlaceOf(child, scope));
            if (value.empty() || value == "false" || value == "0")
                continue;
        }
        if (tag == "Slot") {
            for (LayoutNode& given : *scope.slot)
                node.children.push_back(std::move(given));
            scope.slot->clear();
        } else {
            node.children.push_back(ReadElement(child, scope));
        }
    }
}

LayoutNode LayoutReader::ReadElement(const pugi::xml_node& xml, Scope& scope)
{
    const std::string tag = xml.name();
    const ComponentClass* type = ComponentClass::Find(tag);
    const std::string place = PlaceOf(xml, scope);
    LayoutNode node;
    // Within Button.xml the tag Button is the class; everywhere else it is the widget.
    if (std::find(reading.begin(), reading.end(), tag) == reading.end() && IsLayout(tag)) {
        LayoutNode children;
        ReadChildren(xml, scope, children);
        node = ReadFile(tag, {ReadSettings(xml, scope), std::move(children.children)});
        if (!xml.attribute("name"))
            node.name = tag;
        return node;
    }
    if (!type && tag != "Object")
        Fail(place, "there is no widget and no component " + tag + Suggest(tag, ComponentClass::Names()));
    node.name = tag;
    node.place = place;
    if (type)
        node.parts.push_back({type, {}});
    for (const LayoutNode::Setting& setting : ReadSettings(xml, scope))
        Apply(node, setting);
    ReadChildren(xml, scope, node);
    return node;
}

void LayoutReader::ChangeInherited(const pugi::xml_node& xml, Scope& scope, LayoutNode& root)
{
    std::string_view tag = xml.name();
    if (tag != "Change" && tag != "Remove")
        return;
    const std::string name = xml.attribute("name").value();
    const std::string place = PlaceOf(xml, scope);
    if (tag == "Remove") {
        if (!RemoveBelow(root, name))
            Fail(place, "there is nothing called " + name + " to remove");
        return;
    }
    LayoutNode* changed = root.FindBelow(name);
    if (!changed)
        Fail(place, "there is nothing called " + name + " to change");
    for (const LayoutNode::Setting& setting : ReadSettings(xml, scope))
        Apply(*changed, setting);
    ReadChildren(xml, scope, *changed);
}

LayoutReader::Settings LayoutReader::ReadSettings(const pugi::xml_node& xml, const Scope& scope)
{
    Settings settings;
    const std::string place = PlaceOf(xml, scope);
    for (const pugi::xml_attribute& attribute : xml.attributes())
        if (std::string_view(attribute.name()) != "if")
            settings.push_back({attribute.name(), Substitute(attribute.value(), scope, place), place});
    return settings;
}

// {name} stands for a parameter; {0} and the like belong to the text.
std::string LayoutReader::Substitute(std::string_view value, const Scope& scope, const std::string& place)
{
    std::string out;
    while (true) {
        size_t brace = value.find('{');
        out += value.substr(0, brace);
        if (brace == value.npos)
            return out;
        value.remove_prefix(brace);
        size_t end = value.find('}');
        bool isName = end != value.npos && value.size() > 1 && std::isalpha(static_cast<unsigned char>(value[1]));
        if (!isName) {
            out += '{';
            value.remove_prefix(1);
            continue;
        }
        auto found = scope.parameters.find(value.substr(1, end - 1));
        if (found == scope.parameters.end())
            Fail(place, "there is no parameter " + std::string(value.substr(0, end + 1)));
        out += found->second;
        value.remove_prefix(end + 1);
    }
}

std::string LayoutReader::PlaceOf(const pugi::xml_node& xml, const Scope& scope) const
{
    if (!xml)
        return scope.file + ":";
    auto offset = std::min(static_cast<size_t>(xml.offset_debug()), scope.text.size());
    auto lineStart = scope.text.rfind('\n', offset);
    auto line = std::count(scope.text.begin(), scope.text.begin() + static_cast<long>(offset), '\n') + 1;
    return scope.file + ":" + std::to_string(line) + ":" +
           std::to_string(lineStart == std::string::npos ? offset : offset - lineStart - 1);
}

void LayoutReader::Apply(LayoutNode& node, const LayoutNode::Setting& setting)
{
    const std::string& name = setting.name;
    if (name == "name") {
        node.name = setting.value;
    } else if (name == "with") {
        std::istringstream classes(setting.value);
        for (std::string word; classes >> word;) {
            const ComponentClass* type = ComponentClass::Find(word);
            if (!type)
                Fail(setting.place, "there is no component " + word + Suggest(word, ComponentClass::Names()));
            PartFor(node, *type);
        }
    } else if (size_t dot = name.find('.'); dot != std::string::npos) {
        const std::string owner = name.substr(0, dot);
        LayoutNode::Setting inner{name.substr(dot + 1), setting.value, setting.place};
        if (LayoutNode* object = node.FindBelow(owner))
            Apply(*object, inner);
        else if (const ComponentClass* type = ComponentClass::Find(owner); type && HasField(type->info(), inner.name))
            Set(PartFor(node, *type).settings, inner);
        else
            Fail(setting.place, "there is no " + name);
    } else {
        for (LayoutNode::Part& part : node.parts)
            if (HasField(part.type->info(), name))
                return Set(part.settings, setting);
        if (!IsPlacement(name))
            Fail(setting.place, node.name + " has no attribute " + name + Suggest(name, FieldNames(node)));
        Set(node.placement, setting);
    }
}
