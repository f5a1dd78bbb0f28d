#pragma once

#include "engine/core/Fields.h"

#include <string_view>

// As ReadJson, but entries of maps and sets under names that only a newer version knows are passed over.
bool ReadKnownNames(const FieldValue& value, std::string_view text);
