/*
 * Splits UTF-8 text with ICU into characters as a reader sees them. One walk reports the byte
 * where each character ends, and the functions count, cut or filter by what they do in its
 * callback.
 */
#include "engine/ui/Characters.h"

#include <memory>
#include <unicode/ubrk.h>
#include <unicode/utext.h>

namespace {

// Calls back with the byte at which each character ends, until it is told to stop.
template <class Visit> void EachCharacterEnd(std::string_view text, Visit visit)
{
    // ICU calls do nothing once status holds a failure, so one check after the last of them is
    // enough; the text then counts as having no characters.
    UErrorCode status = U_ZERO_ERROR;
    std::unique_ptr<UText, UText* (*)(UText*)> bytes(
        utext_openUTF8(nullptr, text.data(), static_cast<int64_t>(text.size()), &status), utext_close);
    std::unique_ptr<UBreakIterator, void (*)(UBreakIterator*)> breaks(
        ubrk_open(UBRK_CHARACTER, "", nullptr, 0, &status), ubrk_close);
    ubrk_setUText(breaks.get(), bytes.get(), &status);
    if (U_FAILURE(status))
        return;
    for (int32_t end = ubrk_next(breaks.get()); end != UBRK_DONE && visit(static_cast<size_t>(end));)
        end = ubrk_next(breaks.get());
}

} // namespace

int CountCharacters(std::string_view text)
{
    int count = 0;
    EachCharacterEnd(text, [&](size_t) { return ++count; });
    return count;
}

size_t ByteOfCharacter(std::string_view text, int index)
{
    size_t byte = 0;
    EachCharacterEnd(text, [&](size_t end) {
        // With index 2 in "abc" the ends 1 and 2 are kept and the third call stops, giving byte 2.
        // An index of 0 or less gives 0.
        if (index-- <= 0)
            return false;
        byte = end;
        return true;
    });
    return byte;
}

std::string_view FirstCharacters(std::string_view text, int count)
{
    return text.substr(0, ByteOfCharacter(text, count));
}

std::string CharactersThat(std::string_view text, const std::function<bool(std::string_view character)>& fits)
{
    std::string kept;
    size_t start = 0;
    EachCharacterEnd(text, [&](size_t end) {
        const std::string_view character = text.substr(start, end - start);
        start = end;
        if (fits(character))
            kept += character;
        return true;
    });
    return kept;
}
