/*
 * Turns drawings in text into Pictures. ReadPictures gathers a title and the rows under it until
 * an empty line; Drawn then reads the name and extras from the title and has DotsOf turn the signs
 * into places on the board. Drawn levels get their places from DotsOf as well.
 */
#include "levels/design/Picture.h"

#include "engine/core/Trimmed.h"
#include "levels/design/ArtFile.h"

#include <algorithm>
#include <sstream>
#include <stdexcept>

namespace {

int AttachmentNamed(const std::string& name)
{
    // Any other word, even a misspelt one, means Mystery.
    return name == "ice" ? Attach::Ice : name == "glue" ? Attach::Glue : Attach::Mystery;
}

Picture Drawn(const std::string& title, const std::vector<std::string>& rows)
{
    Picture picture;
    std::istringstream words(title);
    words >> picture.name;
    // The words after the name come in pairs, and whatever key is not hides sets suits.
    for (std::string what, value; words >> what >> value;) {
        if (what == "hides")
            picture.hides = value;
        else
            picture.suits = AttachmentNamed(value);
    }
    picture.dots = DotsOf(rows);
    picture.height = int(rows.size());
    for (const std::string& row : rows)
        picture.width = std::max(picture.width, int(row.size()));
    if (picture.width > 7 || picture.height > 7) // wider boards have smaller tiles
        throw std::runtime_error(picture.name + " is too large");
    return picture;
}

} // namespace

bool Picture::IsSymmetric() const
{
    return std::all_of(dots.begin(), dots.end(), [&](const Dot& dot) {
        return std::any_of(dots.begin(), dots.end(), [&](const Dot& other) {
            return other.place == dot.place.Mirrored() && other.sign == dot.sign;
        });
    });
}

std::vector<Picture::Dot> DotsOf(const std::vector<std::string>& rows)
{
    std::vector<Picture::Dot> dots;
    // Neighbours are two cells apart, and each row is centred on 7 by its own length: three signs
    // give columns 5, 7 and 9, four give 4, 6, 8 and 10. The rows are centred alike.
    for (int row = 0; row < int(rows.size()); ++row)
        for (int column = 0; column < int(rows[row].size()); ++column)
            if (rows[row][column] != '.')
                dots.push_back(
                    {{8 - int(rows.size()) + 2 * row, 8 - int(rows[row].size()) + 2 * column}, rows[row][column]});
    return dots;
}

std::vector<Picture> ReadPictures(const std::filesystem::path& file)
{
    std::vector<std::string> lines = ReadArt(file);
    lines.emplace_back(); // ends the last picture, too
    std::vector<Picture> pictures;
    std::string title;
    std::vector<std::string> rows;
    for (const std::string& each : lines) {
        const std::string line(Trimmed(each));
        if (line.empty()) {
            // Further empty lines add no picture, since the title is empty by then.
            if (!title.empty())
                pictures.push_back(Drawn(title, rows));
            title.clear();
            rows.clear();
        } else if (title.empty()) {
            title = line;
        } else {
            rows.push_back(line);
        }
    }
    return pictures;
}
