#pragma once

#include <string>

// Seasons of the pass go by road and by air in turns. What looks different by air has a layout or a picture of the same
// name that ends with "_Travel_PassCard"; all else is the same in both.
class TilePassSkinStrings {
public:
    static int GetActiveSkinTableIndex();                       // 0 by road, 1 by air
    static std::string GetLoadAddress(const std::string& name); // of the season that the player is in
    static const char* Look() { return GetActiveSkinTableIndex() == 0 ? "road" : "air"; } // for ApplyLook
};
