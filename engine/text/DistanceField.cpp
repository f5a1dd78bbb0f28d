#include "engine/text/DistanceField.h"

#include <algorithm>
#include <cmath>
#include <utility>
#include <vector>

namespace {

// The edge within one pixel: the way out of the letter, and how far outside the pixel's middle is. Knowing that to a
// fraction is what keeps wide outlines smooth: counted from pixel to pixel they would follow the grid.
struct Edge {
    float outX = 0, outY = 0; // both 0: there are several
    float distance = 0;
};

// How far outside the middle of a pixel is when a straight edge leaves that much of it covered.
float DistanceAt(float coverage, float outX, float outY)
{
    const float longer = std::max(std::abs(outX), std::abs(outY));
    const float shorter = std::min(std::abs(outX), std::abs(outY));
    if (shorter < 0.001f)
        return 0.5f - coverage;
    const float corner = 0.5f * shorter / longer; // up to here, only a corner is covered
    if (coverage < corner)
        return 0.5f * (longer + shorter) - std::sqrt(2 * longer * shorter * coverage);
    if (coverage > 1 - corner)
        return std::sqrt(2 * longer * shorter * (1 - coverage)) - 0.5f * (longer + shorter);
    return (0.5f - coverage) * longer;
}

class Field {
public:
    Field(const Font::Bitmap& letter, int reach)
        : reach(reach), width(letter.width + 2 * reach), height(letter.height + 2 * reach)
    {
        const auto cells = static_cast<size_t>(width * height);
        coverage.assign(cells, 0);
        edges.resize(cells);
        nearestRow.assign(cells, Nowhere);
        isSeen.assign(cells, false);
        for (int y = 0; y < letter.height; ++y)
            std::copy_n(letter.coverage.begin() + static_cast<ptrdiff_t>(y) * letter.width, letter.width,
                        coverage.begin() + Cell(reach, y + reach));
        for (int y = reach; y < height - reach; ++y)
            for (int x = reach; x < width - reach; ++x)
                FindEdge(x, y);
        SpreadAlongColumns();
        distances.resize(cells);
        for (int y = 0; y < height; ++y)
            for (int x = 0; x < width; ++x)
                distances[static_cast<size_t>(Cell(x, y))] = DistanceFrom(x, y);
        CloseSpecks();
    }

    Picture Draw() const
    {
        Picture picture{width, height, 1, {}};
        picture.pixels.reserve(distances.size());
        for (float distance : distances) {
            const float value = 0.5f - distance / static_cast<float>(2 * reach);
            picture.pixels.push_back(static_cast<uint8_t>(std::clamp(value, 0.0f, 1.0f) * 255 + 0.5f));
        }
        return picture;
    }

private:
    static constexpr int Nowhere = -1000;

    ptrdiff_t Cell(int x, int y) const { return static_cast<ptrdiff_t>(y) * width + x; }

    void FindEdge(int x, int y)
    {
        const uint8_t* at = &coverage[static_cast<size_t>(Cell(x, y))];
        const ptrdiff_t row = width;
        const bool endsHere = *at == 255 && (!at[1] || !at[-1] || !at[row] || !at[-row]);
        if (!endsHere && (*at == 0 || *at == 255))
            return;
        constexpr float Straight = 1.4142f;
        float outX = static_cast<float>(at[-row - 1] + at[row - 1] - at[1 - row] - at[row + 1]) +
                     static_cast<float>(at[-1] - at[1]) * Straight;
        float outY = static_cast<float>(at[-row - 1] + at[1 - row] - at[row - 1] - at[row + 1]) +
                     static_cast<float>(at[-row] - at[row]) * Straight;
        const float length = std::sqrt(outX * outX + outY * outY);
        const bool isClear = length > 60; // not so between two strokes that nearly touch
        outX = isClear ? outX / length : 0;
        outY = isClear ? outY / length : 0;
        edges[static_cast<size_t>(Cell(x, y))] = {outX, outY, DistanceAt(static_cast<float>(*at) / 255, outX, outY)};
        nearestRow[static_cast<size_t>(Cell(x, y))] = static_cast<int16_t>(y);
    }

    // Then each cell knows the nearest edge above or below it.
    void SpreadAlongColumns()
    {
        auto take = [this](int x, int y, int from) {
            int16_t& known = nearestRow[static_cast<size_t>(Cell(x, y))];
            const int16_t other = nearestRow[static_cast<size_t>(Cell(x, from))];
            if (std::abs(other - y) < std::abs(known - y))
                known = other;
        };
        for (int y = 1; y < height; ++y)
            for (int x = 0; x < width; ++x)
                take(x, y, y - 1);
        for (int y = height - 2; y >= 0; --y)
            for (int x = 0; x < width; ++x)
                take(x, y, y + 1);
    }

    // Looks to both sides, no further than the nearest edge found so far. Below 0 inside the letter.
    float DistanceFrom(int x, int y) const
    {
        const int16_t* rows = &nearestRow[static_cast<size_t>(Cell(0, y))];
        int squared = (reach + 1) * (reach + 1);
        int column = -1;
        auto look = [&](int at, int away) {
            const int down = rows[at] - y;
            if (away * away + down * down < squared) {
                squared = away * away + down * down;
                column = at;
            }
        };
        look(x, 0);
        for (int away = 1; away * away < squared; ++away) {
            if (x >= away)
                look(x - away, away);
            if (x + away < width)
                look(x + away, away);
        }
        const bool isInside = coverage[static_cast<size_t>(Cell(x, y))] > 127;
        if (column < 0)
            return static_cast<float>(isInside ? -reach : reach);
        const Edge& edge = edges[static_cast<size_t>(Cell(column, rows[column]))];
        if (squared == 0)
            return edge.distance;
        const float distance = DistanceTo(edge, static_cast<float>(x - column), static_cast<float>(y - rows[column]),
                                          std::sqrt(static_cast<float>(squared)), isInside);
        return isInside ? -distance : distance;
    }

    // From a place that far to the right of the edge's pixel and below it.
    static float DistanceTo(const Edge& edge, float right, float down, float length, bool isInside)
    {
        if (edge.outX == 0 && edge.outY == 0)
            return length + (isInside ? -edge.distance : edge.distance);
        constexpr float HalfPixel = 0.71f; // across a corner; so long is the edge to either side
        const float straight = edge.distance + right * edge.outX + down * edge.outY;
        const float aside = std::max(0.0f, std::abs(right * edge.outY - down * edge.outX) - HalfPixel);
        return std::clamp(std::sqrt(straight * straight + aside * aside), length - HalfPixel, length + HalfPixel);
    }

    // An outline nearly fills the eye of an "o". The speck that it would leave is taken for covered.
    void CloseSpecks()
    {
        const float covered = 0.5f * static_cast<float>(reach); // by any outline that is wide enough to do so
        const float wide = 0.98f * static_cast<float>(reach);
        for (size_t start = 0; start < distances.size(); ++start) {
            if (distances[start] <= covered || std::exchange(isSeen[start], true))
                continue;
            eye.assign(1, start);
            float widest = 0;
            for (size_t i = 0; i < eye.size(); ++i) {
                widest = std::max(widest, distances[eye[i]]);
                for (const ptrdiff_t step : {ptrdiff_t{-1}, ptrdiff_t{1}, -ptrdiff_t{width}, ptrdiff_t{width}}) {
                    const size_t next = eye[i] + static_cast<size_t>(step);
                    if (next < distances.size() && distances[next] > covered && !std::exchange(isSeen[next], true))
                        eye.push_back(next);
                }
            }
            if (widest < wide)
                for (const size_t cell : eye)
                    distances[cell] = covered;
        }
    }

    int reach;
    int width;
    int height;
    // One letter after the other uses the same memory.
    struct Memory {
        std::vector<uint8_t> coverage;
        std::vector<Edge> edges;
        std::vector<int16_t> nearestRow;
        std::vector<float> distances;
        std::vector<uint8_t> isSeen;
        std::vector<size_t> eye;
    };
    static Memory& MemoryOfThread()
    {
        thread_local Memory memory;
        return memory;
    }
    Memory& memory = MemoryOfThread();
    std::vector<uint8_t>& coverage = memory.coverage;
    std::vector<Edge>& edges = memory.edges;
    std::vector<int16_t>& nearestRow = memory.nearestRow;
    std::vector<float>& distances = memory.distances;
    std::vector<uint8_t>& isSeen = memory.isSeen;
    std::vector<size_t>& eye = memory.eye;
};

} // namespace

Picture DistanceField(const Font::Bitmap& letter, int reach)
{
    return Field(letter, reach).Draw();
}
