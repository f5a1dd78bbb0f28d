/*
 * Lays pictures out in rows on a white sheet and writes it as a PNG file. There is a last row from
 * the start, which Add fills and BeginRow follows with a new one. Save lets Paint measure the rows
 * before it copies a pixel, since the sheet must have its full size first.
 */
#include "engine/render/PictureSheet.h"

#include <SDL.h>
#include <SDL_image.h>
#include <algorithm>
#include <filesystem>
#include <memory>
#include <stdexcept>

namespace {

// Pixels between neighbours and between rows; the outer edges get none.
constexpr int Gap = 6;

void Paste(const Picture& picture, Picture& sheet, int left, int top)
{
    // Bytes in one row, at four for a pixel. Offsets are counted in ptrdiff_t because a large
    // sheet may have more bytes than an int holds.
    const ptrdiff_t length = ptrdiff_t{picture.width} * 4;
    for (int y = 0; y < picture.height; ++y)
        std::copy_n(picture.pixels.begin() + y * length, length,
                    sheet.pixels.begin() + (ptrdiff_t{top + y} * sheet.width + left) * 4);
}

} // namespace

void PictureSheet::Add(Picture picture)
{
    rows.back().push_back(std::move(picture));
}

void PictureSheet::BeginRow()
{
    // Calling this twice, or before the first Add, leaves no empty row between others.
    if (!rows.back().empty())
        rows.emplace_back();
}

Picture PictureSheet::Paint() const
{
    Picture sheet;
    std::vector<int> heights;
    for (const std::vector<Picture>& row : rows) {
        // Starts below zero to cancel the gap added with the first picture: widths of 100 and 50
        // give -6 + 106 + 56 = 156.
        int width = -Gap;
        heights.push_back(0);
        for (const Picture& picture : row) {
            width += Gap + picture.width;
            heights.back() = std::max(heights.back(), picture.height);
        }
        sheet.width = std::max(sheet.width, width);
        // The gap belongs above a row, so the first has none, nor has an empty last row: heights
        // of 40 and 30 give 76.
        sheet.height += heights.back() + (row.empty() || sheet.height == 0 ? 0 : Gap);
    }
    sheet.pixels.assign(static_cast<size_t>(sheet.width) * static_cast<size_t>(sheet.height) * 4, 255);
    int top = 0;
    for (size_t i = 0; i < rows.size(); ++i) {
        int left = 0;
        for (const Picture& picture : rows[i]) {
            Paste(picture, sheet, left, top);
            left += picture.width + Gap;
        }
        top += heights[i] + Gap;
    }
    return sheet;
}

void PictureSheet::Save(const std::string& pngFile) const
{
    Picture sheet = Paint();
    // The surface borrows the pixels of the sheet and does not free them. The sheet is declared
    // first, so it is destroyed after the surface.
    std::unique_ptr<SDL_Surface, void (*)(SDL_Surface*)> surface(
        SDL_CreateRGBSurfaceWithFormatFrom(sheet.pixels.data(), sheet.width, sheet.height, 32, sheet.width * 4,
                                           SDL_PIXELFORMAT_RGBA32),
        SDL_FreeSurface);
    if (const std::filesystem::path folder = std::filesystem::path(pngFile).parent_path(); !folder.empty())
        std::filesystem::create_directories(folder);
    if (!surface || IMG_SavePNG(surface.get(), pngFile.c_str()) != 0)
        throw std::runtime_error("Could not write " + pngFile + ": " + SDL_GetError());
}
