#pragma once

#include "engine/core/Fields.h"

#include <string_view>
#include <vector>

class Component;

// A field that layouts fill and clones copy: its name, its type, and where it lies in every component of its class.
class ComponentField {
public:
    ComponentField(std::string_view name, const FieldType& type, size_t offset)
        : name(name), type(&type), offset(offset)
    {
    }

    static const std::vector<ComponentField>& Of(Component& component); // those of its bases first

    std::string_view Name() const { return name; }
    const FieldType& Type() const { return *type; }
    bool IsReference() const { return type->kind == FieldKind::Ref; }
    bool IsListOfReferences() const { return type->kind == FieldKind::List && type->element->kind == FieldKind::Ref; }
    FieldValue In(Component& component) const;

private:
    std::string_view name;
    const FieldType* type;
    size_t offset;
};
