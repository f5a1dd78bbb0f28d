/*
 * Builds the error for a Value that is read as the wrong type, with readable names for what it
 * holds and what was wanted.
 */
#include "engine/core/Value.h"

#include <cstdlib>
#include <cxxabi.h>

namespace {

std::string Readable(const char* typeName)
{
    int status = 0;
    // The buffer comes from malloc, hence std::free. Null means that the name could not be
    // decoded, and the raw one serves.
    std::unique_ptr<char, void (*)(void*)> name(abi::__cxa_demangle(typeName, nullptr, nullptr, &status), std::free);
    return name ? name.get() : typeName;
}

} // namespace

void Value::ThrowMismatch(const char* wanted) const
{
    // In the order of the variant's alternatives, since index() picks from it. The last, std::any,
    // is named after what it holds.
    static constexpr const char* Names[] = {"nothing", "a truth value", "a whole number", "a number", "a text"};
    const std::any* held = std::get_if<std::any>(&content);
    throw std::runtime_error("a value is " + (held ? Readable(held->type().name()) : Names[content.index()]) +
                             " where " + Readable(wanted) + " was expected");
}
