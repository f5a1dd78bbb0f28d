#pragma once

#include <string>
#include <typeinfo>

// A class's name for messages and statistics. Saved keys and asset names never come from here: see FIELDS.
std::string TypeName(const std::type_info& type);

template <class T> std::string TypeName()
{
    return TypeName(typeid(T));
}
