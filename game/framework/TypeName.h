#pragma once

#include <compare>
#include <string>
#include <typeindex>

// A class's name for messages and statistics. Saved keys and asset names never come from here: see FIELDS.
std::string TypeName(std::type_index type);

template <class T> std::string TypeName()
{
    return TypeName(typeid(T));
}

// Tells apart things of one class by a name, which may be empty.
struct TypeNamePair {
    std::type_index type;
    std::string name;

    TypeNamePair(std::type_index type, std::string name = "") : type(type), name(std::move(name)) {}
    auto operator<=>(const TypeNamePair&) const = default;
    std::string ToText() const { return name.empty() ? TypeName(type) : TypeName(type) + "." + name; }
};
