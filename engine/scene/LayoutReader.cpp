/*
 * Turns the XML of a layout into one tree of nodes with all widgets, bases, looks and parameters
 * worked in. Each file is read in a scope that holds its parameters and the use made of it,
 * meaning the attributes and children given from outside. The file takes from the use what its
 * parameters and slots ask for; what is left of the attributes goes to the root of the tree, where
 * the last value counts. Placements are worked out at the very end. Problems with a value or
 * element are gathered as complaints, while a problem with the outermost file or its bases throws.
 */
#include "engine/scene/LayoutReader.h"

#include "engine/scene/LayoutLibrary.h"
#include "engine/scene/ObjectWords.h"
#include "engine/scene/Suggestion.h"

#include <algorithm>
#include <sstream>
#include <stdexcept>

namespace {

// A component has the fields of its base classes too, so the chain is followed up to the class
// without a base.
bool HasField(const ClassInfo& info, std::string_view name)
{
    for (const ClassInfo* at = &info; at; at = at->base())
        if (const auto& names = at->FieldNames(); std::find(names.begin(), names.end(), name) != names.end())
            return true;
    return false;
}

std::vector<std::string> AttributesOf(const LayoutNode& node)
{
    std::vector<std::string> names = ObjectWords::All();
    for (const LayoutNode::Part& part : node.parts)
        for (const ClassInfo* info = &part.type->info(); info; info = info->base())
            names.insert(names.end(), info->FieldNames().begin(), info->FieldNames().end());
    return names;
}

// Keeps one part for each class. The reference is good until another part is added, which may move
// the list.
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
    // If the base has a part of class Popup and the variant's class derives from Popup, that part
    // changes its class and keeps its settings. If no part is more general, the new class goes to
    // the front, where the class of the tag belongs.
    for (LayoutNode::Part& part : node.parts)
        if (type.info().IsA(part.type->info().tag)) {
            part.type = &type;
            return;
        }
    node.parts.insert(node.parts.begin(), LayoutNode::Part{&type, {}});
}

// The last one counts.
void Set(std::vector<LayoutNode::Setting>& settings, const LayoutNode::Setting& setting)
{
    // The new setting must not be an element of the list itself, as the old one of that name is
    // erased before it is copied.
    std::erase_if(settings, [&](const LayoutNode::Setting& old) { return old.name == setting.name; });
    settings.push_back(setting);
}

// Removes all children of that name at the first place where there are some, then stops. Direct
// children come first, then the branches in turn, which is the order of FindBelow.
bool RemoveBelow(LayoutNode& node, std::string_view name)
{
    if (std::erase_if(node.children, [&](const LayoutNode& child) { return child.name == name; }))
        return true;
    return std::any_of(node.children.begin(), node.children.end(),
                       [&](LayoutNode& child) { return RemoveBelow(child, name); });
}

void Append(std::vector<LayoutNode>& children, std::vector<LayoutNode>&& more)
{
    std::move(more.begin(), more.end(), std::back_inserter(children));
    // Left empty on purpose: a second Slot, or the end of ReadFile, must not find the same
    // children again.
    more.clear();
}

[[noreturn]] void Fail(const LayoutPlace& place, const std::string& what)
{
    throw std::runtime_error(place.ToText() + ": " + what);
}

bool Renames(const LayoutNode::Setting& setting)
{
    return setting.name == "name" || setting.name.ends_with(".name");
}

bool IsChange(std::string_view tag)
{
    return tag == "Change" || tag == "Remove";
}

} // namespace

// The view points into the setting, so it is good until the settings change.
std::string_view LayoutNode::Part::Value(std::string_view wanted) const
{
    const auto found = std::ranges::find(settings, wanted, &Setting::name);
    return found == settings.end() ? std::string_view() : found->value;
}

LayoutNode* LayoutNode::FindBelow(std::string_view wanted)
{
    // Direct children come first, then each child's whole branch in turn. A deeper match in an
    // earlier branch therefore comes before a shallower one in a later branch.
    for (LayoutNode& child : children)
        if (child.name == wanted)
            return &child;
    for (LayoutNode& child : children)
        if (LayoutNode* found = child.FindBelow(wanted))
            return found;
    return nullptr;
}

LayoutNode LayoutReader::Read(const LayoutFile& file, std::string_view look)
{
    Use use;
    // The look is passed as if it were an attribute of a use. A layout without a parameter "look"
    // does not take it, and it ends as a complaint about an unknown attribute of the root.
    if (!look.empty())
        use.settings.push_back({"look", std::string(look), file.PlaceOf(file.Root())});
    LayoutNode node = ReadFile(file, use);
    Apply(node, use.settings);
    // Done once for the finished tree, since until then outer files may still replace settings of
    // objects further in.
    WorkInPlacements(node);
    return node;
}

// --- Files

LayoutNode LayoutReader::ReadFile(const LayoutFile& file, Use& use)
{
    // The stack of files being read, by which FindFile notices a layout within itself. It is not
    // popped when something throws; TryRead cuts it back.
    reading.push_back(&file);
    Scope scope{file, {}, use};
    TakeParameters(scope);
    std::string base = file.Root().attribute("extends").value();
    LayoutNode node = base.empty() ? ReadRoot(scope) : ReadVariant(scope, base);
    // They stand after the file's own children. For a variant nothing is left by now, as
    // ReadVariant has handed them to the base.
    Append(node.children, std::move(use.children)); // no Slot asked for them
    reading.pop_back();
    return node;
}

LayoutNode LayoutReader::ReadRoot(Scope& scope)
{
    LayoutNode node;
    node.name = scope.file.Name();
    if (const ComponentClass* type = ClassOfRoot(scope))
        node.parts.push_back({type, {}});
    Apply(node, ReadSettings(scope.file.Root(), scope));
    ReadChildren(scope.file.Root(), scope, node.children);
    return node;
}

// The base gets this file's children and attributes as if it were used here, and is changed afterwards.
LayoutNode LayoutReader::ReadVariant(Scope& scope, const std::string& base)
{
    const pugi::xml_node root = scope.file.Root();
    // This file's attributes go first and those of its use after them, so the use wins: with
    // title="A" here and title="B" in the use, the base sees B.
    Use inner{ReadSettings(root, scope), {}, {}};
    inner.settings.insert(inner.settings.end(), scope.use.settings.begin(), scope.use.settings.end());
    ReadChildren(root, scope, inner.children);
    // The variant's own children come before those left over from its use, and the base then puts
    // both into its Slot or at its end.
    Append(inner.children, std::move(scope.use.children));
    const LayoutPlace place = scope.file.PlaceOf(root, root.attribute("extends"));
    const LayoutFile* file = FindFile(base, place);
    if (!file)
        Fail(place, "there is no layout " + base);
    LayoutNode node = ReadFile(*file, inner);
    node.name = scope.file.Name();
    if (const ComponentClass* type = ClassOfRoot(scope))
        SetMainClass(node, *type);
    // Comes after the base is complete and carries its new name and class, so that changes can
    // reach all of its objects.
    ReadChanges(root, scope, node);
    // What the base did not take as a parameter goes back to the caller, who applies it to the
    // root after the changes. The names of the base's parameters go along for suggestions.
    scope.use.settings = std::move(inner.settings);
    scope.use.parameterNames.insert(scope.use.parameterNames.end(), inner.parameterNames.begin(),
                                    inner.parameterNames.end());
    return node;
}

const LayoutFile* LayoutReader::FindFile(const std::string& name, const LayoutPlace& place)
{
    // While A reads B, the stack holds A and B; if B then asks for A, this fails instead of going
    // round forever. Null means that there is no such file, which the callers treat differently.
    const LayoutFile* file = library.File(name);
    if (file && std::find(reading.begin(), reading.end(), file) != reading.end())
        Fail(place, name + " would contain itself");
    return file;
}

const ComponentClass* LayoutReader::ClassOfRoot(const Scope& scope)
{
    const std::string tag = scope.file.Root().name();
    // An unknown class costs a complaint, and the root then stays without a component of its own.
    // "Object" asks for none.
    const ComponentClass* type = ComponentClass::Find(tag);
    if (!type && tag != "Object")
        Complain(scope.file.PlaceOf(scope.file.Root()),
                 "there is no component " + tag + Suggestion(tag, ComponentClass::Names()));
    return type;
}

// --- Parameters

void LayoutReader::TakeParameters(Scope& scope)
{
    Use& use = scope.use;
    // The defaults come first, because their names also decide which settings of the use are
    // parameters.
    for (const pugi::xml_attribute& attribute : scope.file.Root().child("Parameters").attributes()) {
        scope.parameters[attribute.name()] = attribute.value();
        use.parameterNames.emplace_back(attribute.name());
    }
    auto isForTheRoot = [&](const LayoutNode::Setting& setting) { return !scope.parameters.contains(setting.name); };
    // Settings for the root move to the front and those for parameters behind them. Both keep
    // their order, so that a later value still wins over an earlier one.
    auto given = std::stable_partition(use.settings.begin(), use.settings.end(), isForTheRoot);

    // Each look adds to those before, so that a use says only what is different. Single values have the last word.
    if (auto usual = scope.parameters.find("look"); usual != scope.parameters.end()) {
        ApplyLook(scope, std::string(usual->second), scope.file.PlaceOf(scope.file.Root().child("Parameters")));
        // Take color="white" by default, "grey" in the usual look and "green" in the look "done".
        // A use with look="done" gets green; one that also says color="red" gets red from the loop
        // further down.
        for (auto setting = given; setting != use.settings.end(); ++setting)
            if (setting->name == "look")
                ApplyLook(scope, setting->value, setting->place);
    }
    for (auto setting = given; setting != use.settings.end(); ++setting)
        scope.parameters[setting->name] = setting->value;
    // Parameters are used up here, so that they are not applied to the root as attributes as well.
    use.settings.erase(given, use.settings.end());
}

void LayoutReader::ApplyLook(Scope& scope, std::string_view words, const LayoutPlace& place)
{
    // Several looks may stand between spaces and are applied from left to right, so later ones
    // win. An unknown one is complained about and changes nothing, since an empty node has no
    // attributes.
    std::istringstream stream{std::string(words)};
    for (std::string word; stream >> word;) {
        pugi::xml_node look = scope.file.Root().find_child_by_attribute("Look", "name", word.c_str());
        if (!look) {
            std::string known;
            for (const pugi::xml_node& other : scope.file.Root().children("Look"))
                known += std::string(known.empty() ? "; it has " : ", ") + other.attribute("name").value();
            Complain(place, scope.file.Name() + " has no look " + word + known);
        }
        for (const pugi::xml_attribute& attribute : look.attributes())
            if (std::string_view(attribute.name()) != "name")
                scope.parameters[attribute.name()] = attribute.value();
    }
}

// {name} stands for a parameter; {0} and the like belong to the text.
std::string LayoutReader::Substitute(std::string_view value, const Scope& scope, const LayoutPlace& place)
{
    // With title="Shop", "{title} {0}" becomes "Shop {0}". The text is gone through once, so
    // braces within a parameter's value are not replaced in turn.
    std::string out;
    for (size_t brace; (brace = value.find('{')) != value.npos;) {
        size_t end = value.find('}', brace);
        std::string_view name = value.substr(brace + 1, end == value.npos ? 0 : end - brace - 1);
        out += value.substr(0, brace);
        // A brace that is never closed gives an empty name and ends here too, so further down the
        // closing brace is known to exist. Just the brace is copied, and the search goes on right
        // behind it.
        if (name.empty() || !std::isalpha(static_cast<unsigned char>(name[0]))) {
            out += '{';
            value.remove_prefix(brace + 1);
            continue;
        }
        if (auto found = scope.parameters.find(name); found != scope.parameters.end())
            out += found->second;
        else
            Complain(place, "there is no parameter {" + std::string(name) + "}");
        // An unknown parameter leaves nothing in its place.
        value.remove_prefix(end + 1);
    }
    return out.append(value);
}

// --- Elements

void LayoutReader::ReadChildren(const pugi::xml_node& xml, Scope& scope, std::vector<LayoutNode>& children)
{
    for (const pugi::xml_node& child : xml.children()) {
        std::string_view tag = child.name();
        // With its usual settings pugixml drops comments and mere white space, so what is no
        // element here is real text.
        if (child.type() != pugi::node_element)
            Complain(scope.file.PlaceOf(child), "words belong into an attribute, such as text");
        else if (tag == "Parameters" || tag == "Look" || IsChange(tag) || !IsWanted(child, scope))
            continue;
        else if (tag == "Slot")
            Append(children, std::move(scope.use.children));
        else
            TryRead(child, scope, children);
    }
}

// What cannot be made is left out, and the rest goes on.
void LayoutReader::TryRead(const pugi::xml_node& xml, Scope& scope, std::vector<LayoutNode>& children)
{
    // Remembered because files that were being read when something threw are still on the stack.
    // Left there, they would make later uses of the same widget look as if it contained itself.
    const size_t depth = reading.size();
    try {
        children.push_back(ReadElement(xml, scope));
    } catch (const std::exception& error) {
        complaints.emplace_back(error.what());
        reading.resize(depth);
    }
}

bool LayoutReader::IsWanted(const pugi::xml_node& xml, const Scope& scope)
{
    pugi::xml_attribute condition = xml.attribute("if");
    if (!condition)
        return true;
    // An empty value, "false" and "0" leave the element out; all else keeps it, even "no". An
    // unknown parameter is complained about and counts as empty.
    std::string value = Substitute(condition.value(), scope, scope.file.PlaceOf(xml, condition));
    return !value.empty() && value != "false" && value != "0";
}

LayoutNode LayoutReader::ReadElement(const pugi::xml_node& xml, Scope& scope)
{
    const std::string tag = xml.name();
    const LayoutPlace place = scope.file.PlaceOf(xml);
    const ComponentClass* type = ComponentClass::Find(tag);
    // Within Button.xml the tag Button is the class; everywhere else it is the widget.
    const bool isPlain = tag == "Object" || (type && tag == scope.file.Name());
    // A layout of that name goes before a component of that name. An Object is not looked up as a
    // file at all.
    if (const LayoutFile* widget = isPlain ? nullptr : FindFile(tag, place))
        return ReadWidget(*widget, xml, scope);
    if (!type && !isPlain)
        Fail(place, "there is no widget and no component " + tag + Suggestion(tag, library.KnownTags()));
    LayoutNode node;
    // The tag serves as the name until a "name" attribute replaces it.
    node.name = tag;
    if (type)
        node.parts.push_back({type, {}});
    Apply(node, ReadSettings(xml, scope));
    ReadChildren(xml, scope, node.children);
    return node;
}

LayoutNode LayoutReader::ReadWidget(const LayoutFile& file, const pugi::xml_node& xml, Scope& scope)
{
    Use use{ReadSettings(xml, scope), {}, {}};
    // Children are read here, in the scope of the user, so their parameters are those of the
    // surrounding file and not those of the widget.
    ReadChildren(xml, scope, use.children);
    LayoutNode node = ReadFile(file, use);
    // Applied after the widget's own attributes, so the use has the last word. The names of its
    // parameters are passed along just to be suggested when an attribute is misspelt.
    Apply(node, use.settings, use.parameterNames);
    ReadChanges(xml, scope, node);
    return node;
}

// What a variant, or the use of a widget, does to the objects it takes over.
void LayoutReader::ReadChanges(const pugi::xml_node& parent, Scope& scope, LayoutNode& root)
{
    // Changes work one after the other on the same tree, so a later one finds the names and
    // objects that the earlier ones left.
    for (const pugi::xml_node& xml : parent.children()) {
        if (!IsChange(xml.name()) || !IsWanted(xml, scope))
            continue;
        const std::string name = xml.attribute("name").value();
        LayoutNode* changed = root.FindBelow(name);
        if (!changed) {
            Complain(scope.file.PlaceOf(xml), "nothing is called " + name + " here");
        } else if (std::string_view(xml.name()) == "Remove") {
            RemoveBelow(root, name);
        } else {
            // The "name" that found the object is applied along with the rest and leaves it as it
            // was. New children are added behind those already there.
            Apply(*changed, ReadSettings(xml, scope));
            ReadChildren(xml, scope, changed->children);
        }
    }
}

// --- Attributes

LayoutReader::Settings LayoutReader::ReadSettings(const pugi::xml_node& xml, const Scope& scope)
{
    Settings settings;
    for (const pugi::xml_attribute& attribute : xml.attributes()) {
        std::string_view name = attribute.name();
        LayoutPlace place = scope.file.PlaceOf(xml, attribute);
        if (name == "extends" && xml != scope.file.Root())
            Complain(place,
                     "only a whole layout extends another; here <" + std::string(attribute.value()) + "> uses it");
        // IsWanted and ReadFile look at these two themselves; as settings they would be taken for
        // unknown attributes.
        if (name == "if" || name == "extends")
            continue;
        settings.push_back({std::string(name), Substitute(attribute.value(), scope, place), place});
    }
    return settings;
}

void LayoutReader::Apply(LayoutNode& node, const Settings& settings, const std::vector<std::string>& alsoKnown)
{
    // Whatever the order of the attributes: components come first, and new names last, since others may use the old.
    for (const LayoutNode::Setting& setting : settings)
        if (setting.name == "with")
            AddComponents(node, setting);
    // With Label.name="Title" and Label.text="Hi", the text has to be set while the object is
    // still called Label, so the renaming moves behind it.
    Settings others = settings;
    std::erase_if(others, [](const LayoutNode::Setting& setting) { return setting.name == "with"; });
    std::ranges::stable_partition(others, [](const LayoutNode::Setting& setting) { return !Renames(setting); });
    // An attribute that nothing takes is complained about, and the others are still applied.
    for (const LayoutNode::Setting& setting : others)
        if (!ApplyOne(node, setting)) {
            std::vector<std::string> names = AttributesOf(node);
            names.insert(names.end(), alsoKnown.begin(), alsoKnown.end());
            Complain(setting.place, node.name + " has no attribute " + setting.name + Suggestion(setting.name, names));
        }
}

bool LayoutReader::ApplyOne(LayoutNode& node, const LayoutNode::Setting& setting)
{
    const std::string& name = setting.name;
    if (name == "name") {
        node.name = setting.value;
        return true;
    }
    if (ObjectWords::Has(name)) {
        Set(node.ownSettings, setting);
        return true;
    }
    // When several components have a field of that name, the first takes the value. The others can
    // be reached by writing their class before a dot.
    for (LayoutNode::Part& part : node.parts)
        if (HasField(part.type->info(), name)) {
            Set(part.settings, setting);
            return true;
        }
    // Label.fontSize: of an object inside, or of the component of that class.
    size_t dot = name.find('.');
    if (dot == std::string::npos)
        return false;
    const LayoutNode::Setting inner{name.substr(dot + 1), setting.value, setting.place};
    // One name is taken off at each step: Row.Label.text finds Row, then Label below it, then its
    // text. Once an object has the name, a component class of the same name is no longer tried.
    if (LayoutNode* object = node.FindBelow(name.substr(0, dot)))
        return ApplyOne(*object, inner);
    const ComponentClass* type = ComponentClass::Find(name.substr(0, dot));
    // The field is checked before PartFor, which adds the component if it is not there yet; a
    // misspelt field must not bring in a component.
    if (!type || !HasField(type->info(), inner.name))
        return false;
    Set(PartFor(node, *type).settings, inner);
    return true;
}

void LayoutReader::AddComponents(LayoutNode& node, const LayoutNode::Setting& with)
{
    std::istringstream classes(with.value);
    // A class that the object already has is not added twice, and an unknown one does not keep the
    // rest from being added.
    for (std::string word; classes >> word;)
        if (const ComponentClass* type = ComponentClass::Find(word))
            PartFor(node, *type);
        else
            Complain(with.place, "there is no component " + word + Suggestion(word, ComponentClass::Names()));
}

void LayoutReader::WorkInPlacements(LayoutNode& node)
{
    // The object comes before its children, and what does not fit joins the reader's complaints.
    ObjectWords::WorkIn(node, complaints);
    for (LayoutNode& child : node.children)
        WorkInPlacements(child);
}

void LayoutReader::Complain(const LayoutPlace& place, const std::string& what)
{
    complaints.push_back(place.ToText() + ": " + what);
}
