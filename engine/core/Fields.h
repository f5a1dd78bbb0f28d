#pragma once

#include "engine/core/Enums.h"

#include <cstddef>
#include <iterator>
#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

// One description per class. FIELDS names a class, its base and its members once; from that list come layouts,
// JSON both ways, cloning, comparing and the cloud save. Nothing here is a template over the whole class, so a class
// of twenty fields costs a millisecond or two where it is included.
//
//     struct PiggyBankModelData {
//         int Coins = 0;
//         DateTime EndTime;
//         FIELDS(PiggyBankModelData, void, Coins, EndTime)
//     };
//
// The second word is the base class, or void. Renaming a field renames its saved key.

struct ClassInfo;
struct HookFinder; // sees which hooks a component has

enum class FieldKind { Bool, Int, Real, Text, Enum, List, Set, Map, Record, Ref, Written, Opaque };

// All that JSON, layouts and saves know of a field's type.
struct FieldType {
    FieldKind kind = FieldKind::Opaque;
    int size = 0;
    bool isSigned = false;
    const FieldType* element = nullptr; // of a list, or the values of a map
    const FieldType* key = nullptr;     // of a map or a set
    const void* target = nullptr;       // of a reference: TagOf<the class it points to>
    bool mayBeMissing = false;          // the same: what it refers to
    const ClassInfo& (*record)() = nullptr;
    const EnumInfo& (*names)() = nullptr;

    size_t (*count)(const void*) = nullptr;  // list
    void* (*at)(void*, size_t) = nullptr;    // list
    void (*resize)(void*, size_t) = nullptr; // list; map and set: only to 0
    void (*each)(const void*, void* context,
                 void (*visit)(void* context, const void* key, const void* value)) = nullptr; // set: without values
    void* (*insert)(void*, const void* key) = nullptr; // map: the value at the key, made anew

    std::string (*write)(const void*) = nullptr; // types that are one text: ToText / SetText members
    bool (*read)(void*, std::string_view) = nullptr;
    void (*copy)(void* to, const void* from) = nullptr;
};

template <class T> constexpr FieldType MakeFieldType();

template <class T> inline constexpr FieldType TypeOf = MakeFieldType<T>();

template <class T> inline constexpr char TagOf{}; // its address names a class that need only be declared

struct FieldValue {
    void* at = nullptr;
    const FieldType* type = nullptr;

    FieldValue() = default;
    template <class T> FieldValue(T& field) : at(&field), type(&TypeOf<T>) {}
};

// Receives an object's fields, one call for each class of its line, the base first.
struct FieldSink {
    virtual ~FieldSink() = default;
    virtual void Take(const ClassInfo& info, const FieldValue* fields, size_t count) = 0;
};

struct ClassInfo {
    const char* name;
    const void* tag;
    const ClassInfo* (*base)();
    const char* list; // the fields as they were written
    void (*fields)(void* object, FieldSink& sink);
    Lazy<std::vector<std::string>> names{};

    const std::vector<std::string>& FieldNames() const; // of this class alone, in order of declaration
    bool IsA(const void* otherTag) const;
};

// The one door to private lists.
struct Fields {
    template <class T> static constexpr bool AreListed() { return requires { T::Class_(); }; }

    template <class T> static const ClassInfo* Of()
    {
        if constexpr (std::is_void_v<T>)
            return nullptr;
        else
            return &T::Class_();
    }

    template <class Base, class T> static void List(T& object, FieldSink& sink)
    {
        if constexpr (!std::is_void_v<Base>)
            static_cast<Base&>(object).Base::List_(sink);
    }
};

#define FIELDS(Self, Base, ...)                                                                                        \
    friend struct ::Fields;                                                                                            \
    friend struct ::HookFinder;                                                                                        \
    static const ::ClassInfo& Class_()                                                                                 \
    {                                                                                                                  \
        static constinit const ::ClassInfo info{                                                                       \
            #Self, &::TagOf<Self>, &::Fields::Of<Base>, #__VA_ARGS__,                                                  \
            [](void* object, ::FieldSink& sink) { static_cast<Self*>(object)->List_(sink); }};                         \
        return info;                                                                                                   \
    }                                                                                                                  \
    void List_(::FieldSink& sink)                                                                                      \
    {                                                                                                                  \
        ::Fields::List<Base>(*this, sink);                                                                             \
        const ::FieldValue fields[] = {__VA_ARGS__ __VA_OPT__(, )::FieldValue()};                                      \
        sink.Take(Class_(), fields, std::size(fields) - 1);                                                            \
    }

template <class T> const ClassInfo& ClassOf()
{
    return *Fields::Of<T>();
}

// What a text can name: the keys of saved maps and the members of saved sets.
template <class T>
concept NamedKey = std::is_integral_v<T> || std::is_enum_v<T> || std::is_same_v<T, std::string>;

template <class T> constexpr FieldType MakeFieldType()
{
    FieldType type;
    type.size = sizeof(T);
    if constexpr (std::is_copy_assignable_v<T>)
        type.copy = [](void* to, const void* from) { *static_cast<T*>(to) = *static_cast<const T*>(from); };

    if constexpr (std::is_same_v<T, bool>) {
        type.kind = FieldKind::Bool;
    } else if constexpr (std::is_integral_v<T>) {
        type.kind = FieldKind::Int;
        type.isSigned = std::is_signed_v<T>;
    } else if constexpr (std::is_floating_point_v<T>) {
        type.kind = FieldKind::Real;
    } else if constexpr (std::is_same_v<T, std::string>) {
        type.kind = FieldKind::Text;
    } else if constexpr (std::is_enum_v<T>) {
        type.kind = FieldKind::Enum;
        type.names = []() -> const EnumInfo& { return InfoOf(T{}); };
    } else if constexpr (requires { typename T::Target; }) {
        type.kind = FieldKind::Ref;
        type.target = &TagOf<typename T::Target>;
        type.mayBeMissing = requires
        {
            T::MayBeMissing;
        };
    } else if constexpr (requires(T t, std::string_view s) {
                             t.ToText();
                             t.SetText(s);
                         }) {
        type.kind = FieldKind::Written;
        type.write = [](const void* v) -> std::string { return static_cast<const T*>(v)->ToText(); };
        type.read = [](void* v, std::string_view text) -> bool { return static_cast<T*>(v)->SetText(text); };
    } else if constexpr (requires { requires NamedKey<typename T::key_type>; }) {
        type.key = &TypeOf<typename T::key_type>;
        type.resize = [](void* v, size_t) { static_cast<T*>(v)->clear(); };
        if constexpr (requires { typename T::mapped_type; }) {
            type.kind = FieldKind::Map;
            type.element = &TypeOf<typename T::mapped_type>;
            type.each = [](const void* v, void* context, void (*visit)(void*, const void*, const void*)) {
                for (const auto& [key, value] : *static_cast<const T*>(v))
                    visit(context, &key, &value);
            };
            type.insert = [](void* v, const void* key) -> void* {
                auto& value = (*static_cast<T*>(v))[*static_cast<const typename T::key_type*>(key)];
                value = typename T::mapped_type();
                return &value;
            };
        } else {
            type.kind = FieldKind::Set;
            type.each = [](const void* v, void* context, void (*visit)(void*, const void*, const void*)) {
                for (const auto& key : *static_cast<const T*>(v))
                    visit(context, &key, nullptr);
            };
            type.insert = [](void* v, const void* key) -> void* {
                static_cast<T*>(v)->insert(*static_cast<const typename T::key_type*>(key));
                return nullptr;
            };
        }
    } else if constexpr (requires(T t) { t.resize(1); }) {
        type.kind = FieldKind::List;
        type.element = &TypeOf<typename T::value_type>;
        type.count = [](const void* v) -> size_t { return static_cast<const T*>(v)->size(); };
        type.at = [](void* v, size_t i) -> void* { return &(*static_cast<T*>(v))[i]; };
        type.resize = [](void* v, size_t n) { static_cast<T*>(v)->resize(n); };
    } else if constexpr (Fields::AreListed<T>()) {
        type.kind = FieldKind::Record;
        type.record = []() -> const ClassInfo& { return ClassOf<T>(); };
    }
    return type;
}
