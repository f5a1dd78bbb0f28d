#pragma once

#include "engine/core/Fields.h"

#include <string>
#include <string_view>

// Objects with a FIELDS list, and lists and maps of such, to JSON and back. Members stand in order of declaration;
// enumerations are written as numbers and read as names or numbers; members that a text lacks keep their values, and
// those that a class lacks are passed over. A text that does not fit changes nothing.
std::string WriteJson(const FieldValue& value, bool isPretty = false);
// Reads in place: where it fails, what came before stands. FromJson leaves all as it was.
bool ReadJson(const FieldValue& value, std::string_view text, std::string* error = nullptr);

template <class T> std::string ToJson(const T& value, bool isPretty = false)
{
    return WriteJson(FieldValue(const_cast<T&>(value)), isPretty);
}

template <class T> bool FromJson(T& value, std::string_view text, std::string* error = nullptr)
{
    T read = value;
    if (!ReadJson(FieldValue(read), text, error))
        return false;
    value = std::move(read);
    return true;
}
