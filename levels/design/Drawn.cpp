/*
 * Reads levels from text, line by line, into Sketches by name. Reader remembers the current level
 * and the rows of the layer being drawn; a line that is not a row ends that layer, which goes on
 * top of those before it. A level line has to come first, and a faces line before rows with
 * letters, since these look up the kinds.
 */
#include "levels/design/Drawn.h"

#include "levels/design/ArtFile.h"
#include "levels/design/Picture.h"

#include <iterator>
#include <sstream>

namespace {

class Reader {
public:
    std::map<std::string, Sketch> levels;

    void Read(const std::string& line)
    {
        std::istringstream words(line);
        std::string word;
        words >> word;
        const bool isRow = !word.empty() && word.find_first_not_of("#?*=.ABCDEFGH") == word.npos;
        if (isRow)
            rows.push_back(word);
        else if (!rows.empty())
            AddLayer();

        if (word == "level") {
            words >> word;
            // The pointer stays good when more levels come, as std::map doesn't move its elements.
            level = &levels[word];
        } else if (word == "faces") {
            level->kinds.assign(std::istream_iterator<int>(words), {});
            level->kindCount = int(level->kinds.size());
        } else if (word == "kinds") {
            for (TileLevelRandomLayerData band; words >> band.Layer1 >> band.Layer2 >> band.TileTypeNum;)
                level->bands.push_back(band);
        } else if (word == "pile") {
            AddPile(words);
        }
    }

private:
    void AddPile(std::istringstream& words)
    {
        Place place;
        std::string direction;
        int height = 0;
        words >> place.row >> place.column >> direction >> height;
        const int fan = direction == "up"     ? int(TileMoveDirectionType::Up)
                        : direction == "down" ? int(TileMoveDirectionType::Down)
                        : direction == "left" ? int(TileMoveDirectionType::Left)
                                              : int(TileMoveDirectionType::Right);
        // A pile takes layer numbers, too: one of height 3 before any rows makes the next rows
        // layer 4.
        for (int layer = 1; layer <= height; ++layer)
            level->layers[layer][place] = {fan};
    }

    void AddLayer()
    {
        Layer layer;
        for (const Picture::Dot& dot : DotsOf(rows))
            layer[dot.place] = TileFor(dot.sign);
        level->layers[level->layers.empty() ? 1 : level->layers.rbegin()->first + 1] = layer;
        rows.clear();
    }

    Tile TileFor(char sign) const
    {
        switch (sign) {
        case '#':
            return {};
        case '?':
            return {Tile::Dealt, Attach::Mystery};
        case '*':
            return {Tile::Dealt, Attach::Ice};
        case '=':
            return {Tile::Dealt, Attach::Glue};
        default:
            // After faces 5 and 9, B means 9; a letter beyond the list throws.
            return {level->kinds.at(sign - 'A')};
        }
    }

    Sketch* level = nullptr;
    std::vector<std::string> rows;
};

} // namespace

std::map<std::string, Sketch> ReadDrawnLevels(const std::filesystem::path& file)
{
    Reader reader;
    for (const std::string& line : ReadArt(file))
        reader.Read(line);
    // An empty line ends the last layer if the file stops right after its rows.
    reader.Read("");
    return reader.levels;
}
