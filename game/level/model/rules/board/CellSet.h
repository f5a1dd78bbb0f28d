/*
 * Keeps a set of numbers from 0 to 255 as one bit each in four 64-bit words, so that joining,
 * cutting and comparing sets takes a few word operations. A number picks its word by division by
 * 64 and its bit by the remainder. The iterator works on its own copy of the words and uses it up
 * bit by bit. Numbers are not checked, so callers must keep them in range.
 */
#pragma once

#include <array>
#include <bit>
#include <cstddef>
#include <cstdint>
#include <iterator>

// Some of the 256 cells of a layer, or of the tiles of a level, by their numbers. Walked from the lowest on.
class CellSet {
public:
    static constexpr int Capacity = 256;

    // Cell 130 is bit 2 of word 2. The 1 must be 64 bits wide, or shifts beyond the width of an
    // int would be undefined.
    constexpr void Add(int cell) { words[cell / 64u] |= uint64_t(1) << cell % 64; }
    constexpr void Remove(int cell) { words[cell / 64u] &= ~(uint64_t(1) << cell % 64); }
    constexpr bool Has(int cell) const { return words[cell / 64u] >> cell % 64 & 1; }
    constexpr bool IsEmpty() const { return !(words[0] | words[1] | words[2] | words[3]); }
    constexpr bool Meets(const CellSet& other) const
    {
        return (words[0] & other.words[0]) | (words[1] & other.words[1]) | (words[2] & other.words[2]) |
               (words[3] & other.words[3]);
    }
    constexpr int Count() const
    {
        return std::popcount(words[0]) + std::popcount(words[1]) + std::popcount(words[2]) + std::popcount(words[3]);
    }

    friend constexpr CellSet operator&(const CellSet& a, const CellSet& b)
    {
        return {a.words[0] & b.words[0], a.words[1] & b.words[1], a.words[2] & b.words[2], a.words[3] & b.words[3]};
    }
    friend constexpr CellSet operator|(const CellSet& a, const CellSet& b)
    {
        return {a.words[0] | b.words[0], a.words[1] | b.words[1], a.words[2] | b.words[2], a.words[3] | b.words[3]};
    }
    friend constexpr CellSet operator-(const CellSet& a, const CellSet& b)
    {
        return {a.words[0] & ~b.words[0], a.words[1] & ~b.words[1], a.words[2] & ~b.words[2], a.words[3] & ~b.words[3]};
    }

    // Since it copies the words, it may outlive the set it came from, and changes to that set
    // during a walk do not affect it.
    class Iterator {
    public:
        explicit Iterator(const CellSet& set) : left(set.words) { SkipEmpty(); }
        // Must not be read at the end, where word is 4 and lies outside the array.
        int operator*() const { return word * 64 + std::countr_zero(left[static_cast<size_t>(word)]); }
        Iterator& operator++()
        {
            // Clears the lowest bit that is set: binary 1100 & 1011 gives 1000.
            left[static_cast<size_t>(word)] &= left[static_cast<size_t>(word)] - 1;
            SkipEmpty();
            return *this;
        }
        bool operator!=(std::default_sentinel_t) const { return word < 4; }

    private:
        void SkipEmpty()
        {
            while (word < 4 && !left[static_cast<size_t>(word)])
                ++word;
        }
        std::array<uint64_t, 4> left;
        int word = 0;
    };
    Iterator begin() const { return Iterator(*this); }
    std::default_sentinel_t end() const { return {}; }

    // Has to be declared, because the private constructor below suppresses the implicit one.
    constexpr CellSet() = default;

private:
    constexpr CellSet(uint64_t a, uint64_t b, uint64_t c, uint64_t d) : words{a, b, c, d} {}

    std::array<uint64_t, 4> words{};
};
