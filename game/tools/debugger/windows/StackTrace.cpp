/*
 * Takes down the addresses of the running calls and turns them into names later. Here is cheap
 * enough to run while logging; the costly lookup waits for ToText.
 */
#include "game/tools/debugger/windows/StackTrace.h"

#include "engine/core/Format.h"

#include <array>
#include <cstdlib>
#include <cxxabi.h>
#include <dlfcn.h>
#include <execinfo.h>
#include <memory>

namespace {

std::string NameOf(void* call)
{
    Dl_info known{};
    if (!dladdr(call, &known))
        return "?";
    if (known.dli_sname) {
        // The readable name is allocated with malloc, hence std::free. It is null for names that
        // are not C++, which are then shown as they are.
        const std::unique_ptr<char, void (*)(void*)> readable(
            abi::__cxa_demangle(known.dli_sname, nullptr, nullptr, nullptr), std::free);
        return readable ? readable.get() : known.dli_sname;
    }
    const std::string file = known.dli_fname ? known.dli_fname : "";
    // The distance from where the library was loaded, which stays the same between runs although
    // the address does not.
    const auto offset = static_cast<const char*>(call) - static_cast<const char*>(known.dli_fbase);
    return Format("{0}+0x{1:x}", file.substr(file.rfind('/') + 1), offset);
}

} // namespace

StackTrace StackTrace::Here(int leftOut)
{
    std::array<void*, 40> found{};
    const int count = backtrace(found.data(), static_cast<int>(found.size()));
    StackTrace trace;
    // One more is skipped for Here itself: with 4 left out, at most 35 of the 40 remain. The min
    // yields an empty trace when there are fewer calls than that.
    trace.calls.assign(found.begin() + std::min(leftOut + 1, count), found.begin() + count);
    return trace;
}

std::string StackTrace::ToText() const
{
    std::string text;
    for (void* call : calls)
        text += NameOf(call) + "\n";
    return text;
}
