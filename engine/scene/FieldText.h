#pragma once

#include "engine/core/Fields.h"

#include <string_view>

// Gives a field what an attribute says: a number, yes or no, a name of its enumeration, a colour, a sprite's key, or
// several between commas or spaces. False when the text does not fit.
bool SetFromText(const FieldValue& field, std::string_view text);
