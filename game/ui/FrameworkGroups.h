/*
 * Declares UI groups that differ only in their class and group name. STATIC_GROUP writes each
 * class whole, and FrameworkGroups.cpp has a COMPONENT line for each.
 */
#pragma once

#include "game/ui/UIGroup.h"

// The framework's own layers. Each shows all its forms at once.
#define STATIC_GROUP(Class, name)                                                                                      \
    class Class : public UIGroup {                                                                                     \
    public:                                                                                                            \
        std::string_view GroupName() const override { return name; }                                                   \
        UIGroupType GroupType() const override { return UIGroupType::Static; }                                         \
        FIELDS(Class, UIGroup)                                                                                         \
    };

// GroupName returns a string_view of this text, so it must be a literal or something else that
// lasts.
STATIC_GROUP(EditorUIManager, "EditorUI")
STATIC_GROUP(FuzzyBoundaryUIManager, "FuzzyBoundaryUI")
STATIC_GROUP(GeneralUIManager, "GeneralUI")
