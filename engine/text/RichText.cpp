/*
 * Turns UTF-8 with tags into characters, each with the index of the span that describes its look.
 * The last entry of spans is the current look: a tag adds a new entry rather than changing an old
 * one, since earlier characters still point there. Parser alternates between plain stretches,
 * which Append copies, and brackets, which Take either carries out or refuses, and then they stay
 * as text. Spans must hold one entry before parsing begins, which TakePlain sees to.
 */
#include "engine/text/RichText.h"

#include <charconv>
#include <unicode/utf8.h>

namespace {

constexpr char32_t SpriteCharacter = U'\xFFFC';

std::string_view WithoutQuotes(std::string_view text)
{
    // Quotes need not match or be there: "Coin", 'Coin and Coin all give the same.
    while (!text.empty() && (text.front() == '"' || text.front() == '\''))
        text.remove_prefix(1);
    while (!text.empty() && (text.back() == '"' || text.back() == '\''))
        text.remove_suffix(1);
    return text;
}

// Tabs and the like would be drawn as boxes.
void Append(std::u32string& characters, std::string_view text)
{
    const auto length = static_cast<int32_t>(text.size());
    for (int32_t i = 0; i < length;) {
        UChar32 character = 0;
        // The macro moves i on by the bytes it has read, so the loop has no step of its own.
        U8_NEXT_OR_FFFD(reinterpret_cast<const uint8_t*>(text.data()), i, length, character);
        characters += character < ' ' && character != '\n' ? U' ' : static_cast<char32_t>(character);
    }
}

class Parser {
public:
    explicit Parser(RichText& result) : result(result) {}

    void Parse(std::string_view text)
    {
        while (!text.empty()) {
            size_t bracket = text.find('<');
            // Without a bracket this takes all that is left, as substr cuts npos down to the
            // length.
            Append(text.substr(0, bracket));
            if (bracket == text.npos)
                break;
            text.remove_prefix(bracket);
            size_t end = text.find('>');
            // The text begins with the bracket here: in <b> the end is 2, and the tag is the one
            // character between.
            if (end != text.npos && Take(text.substr(1, end - 1))) {
                text.remove_prefix(end + 1);
            } else {
                // Gives up the bracket alone and reads on right after it. In "1 < 2 <b>x" the
                // first try is " 2 <b", which is refused, and the real tag is still found.
                Append("<");
                text.remove_prefix(1);
            }
        }
    }

private:
    void Append(std::string_view text)
    {
        ::Append(result.characters, text);
        // Resize fills in the new characters only; earlier ones keep their span. Indices have 16
        // bits, so a text can use 65536 spans.
        result.spanOf.resize(result.characters.size(), static_cast<uint16_t>(result.spans.size() - 1));
    }

    template <class Edit> void Change(Edit edit)
    {
        RichSpan span = result.spans.back();
        // A sprite belongs to one character and must not pass on to the next span.
        span.sprite = Sprite();
        edit(span);
        result.spans.push_back(span);
    }

    // Each opening tag remembers what its closing one brings back.
    template <class Edit> bool Open(Edit edit)
    {
        before.push_back(result.spans.back());
        Change(edit);
        return true;
    }

    bool Close()
    {
        if (before.empty())
            return true;
        // Brings back what stood before the innermost open tag, whatever its name: in
        // <b><size=40>x</b>y the y is bold and of usual size. A closing tag with nothing open just
        // disappears.
        RichSpan span = before.back();
        before.pop_back();
        result.spans.push_back(span);
        return true;
    }

    bool Take(std::string_view tag)
    {
        size_t equals = std::min(tag.find('='), tag.size());
        std::string_view name = tag.substr(0, equals);
        // Substr throws beyond the end, hence the min for tags without a value. From size=40 come
        // the name size and the value 40.
        std::string_view value = WithoutQuotes(tag.substr(std::min(equals + 1, tag.size())));
        if (name == "b")
            return Open([](RichSpan& span) { span.isBold = true; });
        if (name == "s")
            return Open([](RichSpan& span) {
                span.isStruck = true;
                span.strike = span.color;
            });
        if (name == "br")
            return Append("\n"), true;
        if (name == "/b" || name == "/s" || name == "/color" || name == "/size" || name == "/i")
            return Close();
        // Opened all the same, so that its closing tag does not take back another one.
        if (name == "i") // our letters have no slanted form
            return Open([](RichSpan&) {});
        if (Color color; name == "color" && color.SetText(value))
            return Open([&](RichSpan& span) { span.color = color; });
        if (name == "size") {
            float size = 0;
            // What is no number leaves size at 0, and the tag stays in the text. Letters after a
            // number are ignored: 40px counts as 40.
            std::from_chars(value.data(), value.data() + value.size(), size);
            return size > 0 && Open([&](RichSpan& span) { span.size = size; });
        }
        if (name == "sprite") {
            Sprite sprite;
            if (!sprite.SetText(value))
                return true; // logged; the text goes on without it
            // One span for the sprite's character and another after it without the sprite. Nothing
            // is remembered, as this tag has no closing one.
            Change([&](RichSpan& span) { span.sprite = sprite; });
            result.characters += SpriteCharacter;
            result.spanOf.push_back(static_cast<uint16_t>(result.spans.size() - 1));
            Change([](RichSpan&) {});
            return true;
        }
        return false;
    }

    RichText& result;
    std::vector<RichSpan> before;
};

} // namespace

std::u32string DecodeUtf8(std::string_view text)
{
    std::u32string characters;
    Append(characters, text);
    return characters;
}

void RichText::Parse(std::string_view text)
{
    // Clears what was there and puts in the plain span that the parser starts from.
    TakePlain("");
    Parser(*this).Parse(text);
}

void RichText::TakePlain(std::string_view text)
{
    characters.clear();
    Append(characters, text);
    spanOf.assign(characters.size(), 0);
    spans.assign(1, RichSpan());
}

void RichText::CutAt(size_t length)
{
    // Spaces before the dots go: "Hello world" cut at 6 becomes "Hello…". The length must not
    // exceed the number of characters.
    while (length > 0 && characters[length - 1] == ' ')
        --length;
    // The dots look like the last character that is kept; if none is, they take span 0, which is
    // there in any case.
    const uint16_t span = length > 0 ? spanOf[length - 1] : uint16_t{0};
    characters.resize(length);
    spanOf.resize(length);
    characters += U'…';
    spanOf.push_back(span);
}
