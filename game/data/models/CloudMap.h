#pragma once

#include "engine/core/Fields.h"
#include "engine/core/Value.h"

#include <map>
#include <string>
#include <string_view>
#include <vector>

// What a player's document in the cloud holds: whole numbers, fractions, truth values and texts by name.
using CloudMap = std::map<std::string, Value>;

// A field of a saved record that travels in the cloud, under its model's name and its own: "LevelModel.Level". Lists,
// maps and records travel as JSON, moments as milliseconds since the year 1.
struct CloudField {
    std::string name;
    FieldValue field;
};
using CloudFields = std::vector<CloudField>;
#define CLOUD(record, field)                                                                                           \
    CloudField                                                                                                         \
    {                                                                                                                  \
#field, FieldValue((record).field)                                                                             \
    }

Value ToCloud(const FieldValue& field);
void FromCloud(const FieldValue& field, const Value& value); // as leniently as can be; throws where it cannot be read

int CloudToInt(const Value& value);
std::string CloudToText(const Value& value);
