#pragma once

#include "engine/core/Fields.h"

#include <string>
#include <vector>

class Component;

// A component's fields, those of its bases first: what layouts fill and clones copy.
struct NamedField {
    const std::string* name;
    FieldValue value;
};

std::vector<NamedField> FieldsOf(Component& component);

// Sets a field from the text of an attribute. False when the text does not fit.
bool SetFromText(const FieldValue& field, std::string_view text);
