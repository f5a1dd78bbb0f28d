#include "game/framework/CollectionHelper.h"

#include "engine/core/ToNumber.h"

#include <cmath>
#include <limits>

double CollectionHelper::ToDouble(const Value& value)
{
    if (value.IsEmpty())
        return 0;
    if (value.Is<bool>())
        return value.As<bool>();
    if (!value.Is<std::string>())
        return value.As<double>();
    const std::string text = value.As<std::string>();
    const std::optional<double> number = ToNumber<double>(text);
    if (!number)
        throw std::invalid_argument("\"" + text + "\" is no number.");
    return *number;
}

int CollectionHelper::ToInt(const Value& value)
{
    // In the default rounding mode 2.5 becomes 2 and 3.5 becomes 4.
    const double number = std::nearbyint(ToDouble(value));
    // Negated so that NaN, which fails every comparison, is refused too; casting it to int would
    // be undefined.
    if (!(std::abs(number) <= std::numeric_limits<int>::max()))
        throw std::out_of_range("A number is too great.");
    return static_cast<int>(number);
}

bool CollectionHelper::ToBool(const Value& value)
{
    if (value.Is<std::string>()) {
        const std::string text = value.As<std::string>();
        if (text == "True" || text == "true")
            return true;
        if (text == "False" || text == "false")
            return false;
        throw std::invalid_argument("\"" + text + "\" is no truth value.");
    }
    return ToDouble(value) != 0;
}
