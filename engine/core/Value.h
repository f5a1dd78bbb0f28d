#pragma once

#include "engine/core/Ref.h"

#include <any>
#include <cstdint>
#include <optional>
#include <stdexcept>
#include <string>
#include <string_view>
#include <type_traits>
#include <variant>

// One loose value: nothing, a truth value, a number, a text, or any other copyable thing. Used where a sender and a
// receiver agree on more than the road between them knows: user data of forms, arguments of general events, data
// nodes. Reading it as the wrong type throws and names both types; numbers convert into each other.
class Value {
public:
    Value() = default;
    Value(std::nullptr_t) {}
    Value(bool value) : content(value) {}
    Value(const char* value) : content(std::string(value)) {}
    Value(std::string value) : content(std::move(value)) {}
    Value(std::string_view value) : content(std::string(value)) {}
    template <class T>
    requires(std::is_integral_v<T> && !std::is_same_v<T, bool>) Value(T value) : content(static_cast<int64_t>(value)) {}
    template <class T>
    requires std::is_floating_point_v<T> Value(T value) : content(static_cast<double>(value)) {}
    template <class T>
    requires(!std::is_arithmetic_v<T> && !std::is_same_v<T, Value> && !std::is_convertible_v<T, std::string>)
        Value(T value)
        : content(std::any(std::move(value)))
    {
    }

    bool IsEmpty() const { return content.index() == 0; }
    bool IsWhole() const { return std::holds_alternative<int64_t>(content); } // a number without a fraction
    explicit operator bool() const { return !IsEmpty(); }

    template <class T> bool Is() const { return Find<T>().has_value(); }
    template <class T> T As() const
    {
        if (std::optional<T> found = Find<T>())
            return *std::move(found);
        ThrowMismatch(typeid(T).name());
    }
    template <class T> T Or(T fallback) const { return Find<T>().value_or(std::move(fallback)); }

private:
    template <class T> std::optional<T> Find() const
    {
        if constexpr (std::is_same_v<T, bool>) {
            if (const bool* value = std::get_if<bool>(&content))
                return *value;
        } else if constexpr (std::is_arithmetic_v<T>) {
            if (const int64_t* value = std::get_if<int64_t>(&content))
                return static_cast<T>(*value);
            if (const double* value = std::get_if<double>(&content))
                return static_cast<T>(*value);
        } else if constexpr (std::is_same_v<T, std::string>) {
            if (const std::string* value = std::get_if<std::string>(&content))
                return *value;
        } else if (const std::any* value = std::get_if<std::any>(&content)) {
            if (const T* held = std::any_cast<T>(value))
                return *held;
        }
        return std::nullopt;
    }
    [[noreturn]] void ThrowMismatch(const char* wanted) const;

    std::variant<std::monostate, bool, int64_t, double, std::string, std::any> content;
};
