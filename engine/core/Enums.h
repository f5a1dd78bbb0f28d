#pragma once

#include "engine/core/Lazy.h"

#include <optional>
#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

// An enumeration that knows its names. Names become saved keys, asset names and messages, so they come from this
// list and never from the compiler. Values count on from the last one given, as in any enumeration.
//
//     ENUM(Fruit, Apple = 1, Pear, Plum = 7)
//     ToText(Fruit::Pear) == "Pear",  FromText<Fruit>("Plum") == Fruit::Plum,  AllOf<Fruit>()
struct EnumInfo {
    struct Entry {
        std::string name;
        long value;
    };

    const char* name;
    const char* list; // the arguments of ENUM as they were written
    void (*replay)(); // evaluates the list once more, so that Enumerator sees every value
    Lazy<std::vector<Entry>> entries{};

    const std::vector<Entry>& Entries() const;
    const std::string& NameOf(long value) const;              // the number as text when no name has the value
    std::optional<long> ValueOf(std::string_view text) const; // takes a name or a number
};

// Stands in for an enumerator while a list is replayed; each one constructed notes its value.
struct Enumerator {
    long value;

    Enumerator();
    Enumerator(long given);
    operator long() const { return value; }
};

#define ENUM_(link, E, ...)                                                                                            \
    enum class E { __VA_ARGS__ };                                                                                      \
    link const ::EnumInfo& InfoOf(E)                                                                                   \
    {                                                                                                                  \
        static constinit const ::EnumInfo info{#E, #__VA_ARGS__, [] { [[maybe_unused]] ::Enumerator __VA_ARGS__; }};   \
        return info;                                                                                                   \
    }

#define ENUM(E, ...) ENUM_(inline, E, __VA_ARGS__)
#define INNER_ENUM(E, ...) ENUM_(friend, E, __VA_ARGS__) // inside a class

template <class E> const std::string& ToText(E value) requires std::is_enum_v<E>
{
    return InfoOf(value).NameOf(static_cast<long>(value));
}

template <class E> std::optional<E> FromText(std::string_view text)
{
    std::optional<long> value = InfoOf(E{}).ValueOf(text);
    return value ? std::optional<E>(static_cast<E>(*value)) : std::nullopt;
}

template <class E> std::vector<E> AllOf()
{
    std::vector<E> all;
    for (const EnumInfo::Entry& entry : InfoOf(E{}).Entries())
        all.push_back(static_cast<E>(entry.value));
    return all;
}
