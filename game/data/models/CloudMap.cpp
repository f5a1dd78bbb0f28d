/*
 * Converts between the typed fields of saved records and the values of a cloud document, choosing
 * the form by the field's kind. ToCloud writes and FromCloud reads back, accepting some other
 * forms as well, such as numbers for texts. What cannot be read ends in Refuse, which throws
 * std::invalid_argument with the offending value in its message.
 */
#include "game/data/models/CloudMap.h"

#include "engine/core/DateTime.h"
#include "engine/core/Json.h"
#include "engine/core/JsonOfNewerVersion.h"
#include "game/framework/CollectionHelper.h"

#include <cmath>
#include <cstring>
#include <limits>
#include <stdexcept>

namespace {

[[noreturn]] void Refuse(const Value& value, const char* wanted)
{
    throw std::invalid_argument("\"" + CloudToText(value) + "\" is no " + wanted);
}

int64_t ToWhole(const Value& value)
{
    const double number = std::nearbyint(CollectionHelper::ToDouble(value)); // halves to the even one
    // Written as a negation so that NaN is refused too; the bound lies just below the largest
    // int64_t, which keeps the cast defined.
    if (!(std::abs(number) < 9.2e18))
        Refuse(value, "number in range");
    return static_cast<int64_t>(number);
}

bool IsMoment(const FieldValue& field)
{
    return field.type == &TypeOf<DateTime>;
}

// Reads through a signed type of the field's own size, so negative numbers keep their sign when
// widened.
int64_t WholeAt(const FieldValue& field)
{
    switch (field.type->size) {
    case 1:
        return *static_cast<const int8_t*>(field.at);
    case 2:
        return *static_cast<const int16_t*>(field.at);
    case 4:
        return *static_cast<const int32_t*>(field.at);
    default:
        return *static_cast<const int64_t*>(field.at);
    }
}

void SetWhole(const FieldValue& field, int64_t number, const Value& value)
{
    // One byte gives (1 << 7) - 1 = 127, hence -128 to 127. Eight bytes are taken apart, since
    // shifting by 63 would overflow.
    const int64_t limit =
        field.type->size == 8 ? std::numeric_limits<int64_t>::max() : (int64_t(1) << (8 * field.type->size - 1)) - 1;
    if (number > limit || number < -limit - 1)
        Refuse(value, "number of this size");
    std::memcpy(field.at, &number, static_cast<size_t>(field.type->size)); // the lower bytes come first
}

} // namespace

int CloudToInt(const Value& value)
{
    // Going through an int field brings the same rounding and range check as for saved records, so
    // this can throw.
    int number = 0;
    FromCloud(FieldValue(number), value);
    return number;
}

std::string CloudToText(const Value& value)
{
    if (value.Is<std::string>())
        return value.As<std::string>();
    if (value.Is<bool>())
        return value.As<bool>() ? "True" : "False";
    if (!value.Is<double>())
        return "";
    const double number = value.As<double>();
    // Whole numbers lose their fraction, 5.0 becoming "5". Below 9e15 a double still holds each
    // whole number exactly.
    if (number == std::trunc(number) && std::abs(number) < 9e15)
        return std::to_string(static_cast<int64_t>(number));
    return ToJson(number);
}

Value ToCloud(const FieldValue& field)
{
    switch (field.type->kind) {
    case FieldKind::Bool:
        return *static_cast<const bool*>(field.at);
    case FieldKind::Int:
    case FieldKind::Enum:
        return WholeAt(field);
    case FieldKind::Real:
        return field.type->size == 4 ? static_cast<double>(*static_cast<const float*>(field.at))
                                     : *static_cast<const double*>(field.at);
    case FieldKind::Text:
        return *static_cast<const std::string*>(field.at);
    default:
        if (IsMoment(field))
            return static_cast<double>(static_cast<const DateTime*>(field.at)->Ticks()) / 10000;
        return WriteJson(field);
    }
}

void FromCloud(const FieldValue& field, const Value& value)
{
    switch (field.type->kind) {
    case FieldKind::Bool:
        *static_cast<bool*>(field.at) = CollectionHelper::ToBool(value);
        break;
    case FieldKind::Int:
    case FieldKind::Enum:
        SetWhole(field, ToWhole(value), value);
        break;
    case FieldKind::Text:
        *static_cast<std::string*>(field.at) = CloudToText(value);
        break;
    case FieldKind::Real:
        // Unlike whole numbers, fractions are not converted from other kinds of value.
        if (!value.Is<double>())
            Refuse(value, "number");
        field.type->size == 4 ? void(*static_cast<float*>(field.at) = value.As<float>())
                              : void(*static_cast<double*>(field.at) = value.As<double>());
        break;
    default:
        if (IsMoment(field)) {
            *static_cast<DateTime*>(field.at) = DateTime::Min.AddMilliseconds(static_cast<double>(ToWhole(value)));
            break;
        }
        if (field.type->resize)
            field.type->resize(field.at, 0); // the cloud's map replaces the local one
        // A refusal here leaves a list already emptied. ReadFrom fills a copy of the record, so
        // the model's Data is untouched by it.
        if (!ReadKnownNames(field, CloudToText(value)))
            Refuse(value, "list or record that fits");
    }
}
