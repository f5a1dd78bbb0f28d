/*
 * Recovers the names and values of an ENUM list at run time, on first use. ReadEntries replays the
 * list with Enumerator objects, which note their values through the thread's replayed pointer,
 * then pairs these by position with names cut from the text. NameOf and ValueOf search the result
 * in order, so of two names with one value the first wins.
 */
#include "engine/core/Enums.h"

#include "engine/core/ToNumber.h"
#include "engine/core/Trimmed.h"

namespace {

thread_local std::vector<long>* replayed = nullptr;

long Note(long value)
{
    if (replayed)
        replayed->push_back(value);
    return value;
}

std::vector<EnumInfo::Entry> ReadEntries(const EnumInfo& info)
{
    std::vector<long> values;
    replayed = &values;
    info.replay();
    replayed = nullptr;

    std::vector<EnumInfo::Entry> entries;
    std::string_view list = info.list;
    for (long value : values) {
        size_t comma = list.find(',');
        std::string_view name = list.substr(0, comma);
        entries.push_back({std::string(Trimmed(name.substr(0, name.find('=')))), value});
        list.remove_prefix(comma == list.npos ? list.size() : comma + 1);
    }
    return entries;
}

} // namespace

Enumerator::Enumerator() : value(Note(replayed && !replayed->empty() ? replayed->back() + 1 : 0)) {}

Enumerator::Enumerator(long given) : value(Note(given)) {}

const std::vector<EnumInfo::Entry>& EnumInfo::Entries() const
{
    return entries.Get([this] { return ReadEntries(*this); });
}

const std::string& EnumInfo::NameOf(long value) const
{
    for (const Entry& entry : Entries())
        if (entry.value == value)
            return entry.name;
    // The returned reference holds this text only until the same thread asks for another unnamed
    // value.
    static thread_local std::string number;
    return number = std::to_string(value);
}

std::optional<long> EnumInfo::ValueOf(std::string_view text) const
{
    for (const Entry& entry : Entries())
        if (entry.name == text)
            return entry.value;
    return ToNumber<long>(text);
}
