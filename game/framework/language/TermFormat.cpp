/*
 * Chooses the plural form within a text and puts arguments into its gaps. GetPluralTranslation
 * cuts out one form and has NumberPlaceholders turn names into numbers, since Fill understands
 * only numbered gaps.
 */
#include "game/framework/language/TermFormat.h"

#include <algorithm>
#include <charconv>
#include <stdexcept>

namespace {

constexpr std::string_view Mark = "[ruq_";

size_t FindIgnoringCase(std::string_view text, std::string_view wanted, size_t from = 0)
{
    auto lower = [](char c) { return c >= 'A' && c <= 'Z' ? static_cast<char>(c + ('a' - 'A')) : c; };
    auto found = std::search(text.begin() + static_cast<ptrdiff_t>(from), text.end(), wanted.begin(), wanted.end(),
                             [&](char a, char b) { return lower(a) == lower(b); });
    return found == text.end() ? text.npos : static_cast<size_t>(found - text.begin());
}

std::string NumberPlaceholders(std::string text)
{
    // Each round gives one number to all places with the same name: "{[A]} of {[B]}, {[A]}"
    // becomes "{0} of {1}, {0}". It ends when no complete name is left.
    for (int number = 0;; ++number) {
        size_t open = text.find("{[");
        size_t close = open == text.npos ? open : text.find("]}", open);
        if (close == text.npos)
            return text;
        const std::string name = text.substr(open, close + 2 - open);
        const std::string numbered = "{" + std::to_string(number) + "}";
        for (size_t at = open; (at = text.find(name, at)) != text.npos; at += numbered.size())
            text.replace(at, name.size(), numbered);
    }
}

} // namespace

std::string TermFormat::GetPluralTranslation(std::string_view type, std::string_view text)
{
    const std::string tag = std::string(Mark) + std::string(type) + "]";
    size_t found = FindIgnoringCase(text, tag);
    // A missing mark leaves the start at 0, which is the first form. The form runs to the next
    // mark or, as min caps npos, to the end of the text.
    size_t start = found == text.npos ? 0 : found + tag.size();
    size_t end = std::min(FindIgnoringCase(text, Mark, start), text.size());
    return NumberPlaceholders(std::string(text.substr(start, end - start)));
}

std::string TermFormat::Fill(std::string_view text, const std::vector<std::string>& args)
{
    std::string out;
    while (!text.empty()) {
        size_t brace = std::min(text.find_first_of("{}"), text.size());
        out += text.substr(0, brace);
        text.remove_prefix(brace);
        // Doubled braces stand for a single one and must be tested before placeholders, or "{{"
        // would throw.
        if (text.starts_with("{{") || text.starts_with("}}")) {
            out += text[0];
            text.remove_prefix(2);
        } else if (!text.empty()) {
            size_t number = 0;
            auto [end, problem] = std::from_chars(text.data() + 1, text.data() + text.size(), number);
            // The digits must fill the braces completely, so "{}" and "{0:N}" throw. The end is
            // tested before it is read.
            if (text[0] == '}' || problem != std::errc() || end == text.data() + text.size() || *end != '}')
                throw std::invalid_argument("Input string was not in a correct format.");
            if (number >= args.size())
                throw std::invalid_argument("There are only " + std::to_string(args.size()) + " arguments.");
            out += args[number];
            // Continues behind the closing brace; the inserted argument is not scanned, so braces
            // in it stay as they are.
            text.remove_prefix(static_cast<size_t>(end + 1 - text.data()));
        }
    }
    return out;
}
