/*
 * Converts vectors to and from JSON objects by way of two private structs, whose FIELDS supply the
 * names x, y and z.
 */
#pragma once

#include "engine/core/Geometry.h"
#include "engine/core/Json.h"

// Vectors as other programs hold them in JSON, {"x":3.0,"y":4.0}. A vector among our own fields reads "3 4".
class VectorConverter {
public:
    static std::string WriteJson(Vec2 vector) { return ToJson(Flat{vector.x, vector.y}); }
    // The inner braces fill the Flat base, the last value is z.
    static std::string WriteJson(Vec3 vector) { return ToJson(Deep{{vector.x, vector.y}, vector.z}); }

    static bool ReadJson(Vec2& vector, std::string_view text)
    {
        Flat read;
        // Read into a local first, so that the caller's vector stays unchanged on failure.
        if (!FromJson(read, text))
            return false;
        vector = {read.x, read.y};
        return true;
    }

    static bool ReadJson(Vec3& vector, std::string_view text)
    {
        Deep read;
        if (!FromJson(read, text))
            return false;
        vector = {read.x, read.y, read.z};
        return true;
    }

private:
    struct Flat {
        float x = 0;
        float y = 0;
        FIELDS(Flat, void, x, y)
    };

    struct Deep : Flat {
        float z = 0;
        FIELDS(Deep, Flat, z)
    };
};
