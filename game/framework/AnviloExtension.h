#pragma once

#include "engine/text/Text.h"
#include "game/framework/TotalItemData.h"

// Texts that look the same wherever they stand, and places of which one coordinate changes.
class AnviloExtension {
public:
    // How many of an item: "x 3", tight "x3"; coins are the number alone.
    static void SetItemText(Text& text, int num, const TotalItemData& type, bool tight = false)
    {
        const char* sign = type.Type() == TotalItemType::Coin ? "" : tight ? "x" : "x ";
        text.SetText(sign + std::to_string(num));
    }
    // How many are added: "+ 3", tight "+3".
    static void SetItemAddText(Text& text, int num, bool tight = false)
    {
        text.SetText((tight ? "+" : "+ ") + std::to_string(num));
    }
    // The count on a red badge, which has little room.
    static void SetRedNumSignText(Text& text, int num)
    {
        text.SetFontSize(num > 9 ? 44 : 54);
        text.SetText(std::to_string(num));
    }

// SetPositionX, AddPositionX and so on: the other coordinates stay.
#define COORDINATE(Kind, Read, Write, Axis, axis)                                                                      \
    static void Set##Kind##Axis(Placed& object, float newValue)                                                        \
    {                                                                                                                  \
        Vec3 changed = object.Read();                                                                                  \
        changed.axis = newValue;                                                                                       \
        object.Write(changed);                                                                                         \
    }                                                                                                                  \
    static void Add##Kind##Axis(Placed& object, float deltaValue)                                                      \
    {                                                                                                                  \
        Set##Kind##Axis(object, object.Read().axis + deltaValue);                                                      \
    }
#define COORDINATES(Kind, Read, Write)                                                                                 \
    COORDINATE(Kind, Read, Write, X, x)                                                                                \
    COORDINATE(Kind, Read, Write, Y, y)                                                                                \
    COORDINATE(Kind, Read, Write, Z, z)
    COORDINATES(Position, WorldPosition, SetWorldPosition)
    COORDINATES(LocalPosition, LocalPosition, SetLocalPosition)
    COORDINATES(LocalScale, Scale, SetScale)
#undef COORDINATES
#undef COORDINATE
};
