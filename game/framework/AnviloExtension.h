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

    static void SetPositionX(Placed& object, float x) { object.SetWorldPosition(WithX(object.WorldPosition(), x)); }
    static void SetPositionY(Placed& object, float y) { object.SetWorldPosition(WithY(object.WorldPosition(), y)); }
    static void SetLocalPositionX(Placed& object, float x)
    {
        object.SetLocalPosition(WithX(object.LocalPosition(), x));
    }
    static void SetLocalPositionY(Placed& object, float y)
    {
        object.SetLocalPosition(WithY(object.LocalPosition(), y));
    }
    static void SetLocalScaleX(Placed& object, float x) { object.SetScale(WithX(object.Scale(), x)); }
    static void SetLocalScaleY(Placed& object, float y) { object.SetScale(WithY(object.Scale(), y)); }

private:
    static Vec3 WithX(Vec3 v, float x) { return {x, v.y, v.z}; }
    static Vec3 WithY(Vec3 v, float y) { return {v.x, y, v.z}; }
};
