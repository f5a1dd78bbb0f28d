/*
 * Sets a field from text by the kind of the field. Numbers are parsed into a value of their own
 * and stored only when that worked; whole ones also pass through SetWhole, which checks them
 * against the size of the field. SetList splits its text and hands each part back to SetFromText,
 * so elements follow the same rules as single fields.
 */
#include "engine/scene/FieldText.h"

#include "engine/core/ToNumber.h"

#include <cstring>
#include <limits>

namespace {

template <class Number> bool SetNumber(void* at, std::string_view text)
{
    const std::optional<Number> number = ToNumber<Number>(text);
    if (number)
        *static_cast<Number*>(at) = *number;
    return number.has_value();
}

bool SetBool(bool& value, std::string_view text)
{
    // Any other word stores false as well; only the result tells it from a real "false".
    value = text == "true" || text == "yes" || text == "1";
    return value || text == "false" || text == "no" || text == "0";
}

// Integers and enumerations of any size.
bool SetWhole(const FieldValue& field, long value)
{
    const int bits = field.type->size * 8;
    const bool isSigned = field.type->isSigned || field.type->kind == FieldKind::Enum;
    // With 8 bits the limit is 128 if signed, which allows -128 to 127, and 256 if not, which
    // allows 0 to 255. So 300 is refused instead of being cut to 44. At 64 bits the shift would
    // not be defined, and a long needs no such check.
    if (bits < 64) {
        const long limit = 1L << (isSigned ? bits - 1 : bits);
        if (value >= limit || value < (isSigned ? -limit : 0))
            return false;
    }
    std::memcpy(field.at, &value, static_cast<size_t>(field.type->size)); // the lowest byte comes first
    return true;
}

bool SetList(const FieldValue& field, std::string_view text)
{
    // One comma anywhere makes spaces part of the text: "red fox, owl" gives "red fox" and "owl",
    // while "red fox" alone gives two parts.
    const char separator = text.find(',') == text.npos ? ' ' : ',';
    std::vector<std::string_view> parts;
    while (!text.empty()) {
        size_t end = std::min(text.find(separator), text.size());
        std::string_view part = text.substr(0, end);
        // A part of nothing but spaces finds no other character; the smaller of the two numbers
        // then removes all of it.
        part.remove_prefix(std::min(part.size(), part.find_first_not_of(' ')));
        if (!part.empty())
            parts.push_back(part);
        text.remove_prefix(std::min(end + 1, text.size()));
    }
    // The list gets its length before any part is read, so it keeps that length even if a part
    // fails.
    field.type->resize(field.at, parts.size());
    for (size_t i = 0; i < parts.size(); ++i) {
        FieldValue element;
        element.at = field.type->at(field.at, i);
        element.type = field.type->element;
        if (!SetFromText(element, parts[i]))
            return false;
    }
    return true;
}

} // namespace

bool SetFromText(const FieldValue& field, std::string_view text)
{
    switch (field.type->kind) {
    case FieldKind::Bool:
        return SetBool(*static_cast<bool*>(field.at), text);
    case FieldKind::Int: {
        const std::optional<long> value = ToNumber<long>(text);
        return value && SetWhole(field, *value);
    }
    case FieldKind::Real:
        return field.type->size == sizeof(float) ? SetNumber<float>(field.at, text) : SetNumber<double>(field.at, text);
    case FieldKind::Text:
        static_cast<std::string*>(field.at)->assign(text);
        return true;
    case FieldKind::Enum: {
        std::optional<long> value = field.type->names().ValueOf(text);
        // A name that the enumeration does not know gives no value, and the field stays as it was.
        return value && SetWhole(field, *value);
    }
    case FieldKind::Written:
        return field.type->read(field.at, text);
    case FieldKind::List:
        return SetList(field, text);
    default:
        return false;
    }
}
