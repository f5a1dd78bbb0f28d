/*
 * Turns the compiler's name for a type into a readable one, or returns it unchanged when that
 * fails.
 */
#include "game/framework/TypeName.h"

#include <cstdlib>
#include <cxxabi.h>
#include <memory>

std::string TypeName(std::type_index type)
{
    int status = 0;
    // The demangled text is allocated with malloc, so it must go back through free.
    std::unique_ptr<char, void (*)(void*)> name(abi::__cxa_demangle(type.name(), nullptr, nullptr, &status), std::free);
    return name ? name.get() : type.name();
}
