#pragma once

#include "bake/SpritePainter.h"
#include "engine/bundles/SpriteTable.h"

#include <map>
#include <string>
#include <vector>

struct AtlasPage {
    std::string name;
    Picture picture;
};

// Lays sprites onto as few pages as they need. Each keeps its distance from its neighbours, and every page has a white
// corner for plain rectangles. What fills a page by itself gets its own.
class AtlasPacker {
public:
    void Pack(const std::string& name, std::vector<PaintedSprite> sprites);
    const std::vector<AtlasPage>& Pages() const { return pages; }
    const std::vector<SpriteRow>& Rows() const { return rows; }

private:
    void PackAlone(const std::string& name, const PaintedSprite& sprite);
    std::vector<PaintedSprite> FillPage(const std::string& name, std::vector<PaintedSprite> sprites);
    static std::multimap<std::string, PaintedSprite> TakeTwins(std::vector<PaintedSprite>& sprites);

    std::vector<AtlasPage> pages;
    std::vector<SpriteRow> rows;
};
