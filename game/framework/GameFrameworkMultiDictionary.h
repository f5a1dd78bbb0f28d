#pragma once

#include "game/framework/GameFrameworkLinkedList.h"

#include <unordered_map>

// A map from a key to any number of values, in the order in which they came. All of them stand in one list, those of a
// key beside each other, with an empty element behind them.
template <class Key, class T> class GameFrameworkMultiDictionary {
public:
    using Range = GameFrameworkLinkedListRange<T>;

    GameFrameworkMultiDictionary() = default;
    GameFrameworkMultiDictionary(const GameFrameworkMultiDictionary&) = delete; // the ranges point into its own list
    GameFrameworkMultiDictionary& operator=(const GameFrameworkMultiDictionary&) = delete;

    int Count() const { return static_cast<int>(ranges.size()); } // of keys
    bool Contains(const Key& key) const { return ranges.contains(key); }
    bool Contains(const Key& key, const T& value) const { return (*this)[key].Contains(value); }
    Range operator[](const Key& key) const // an invalid one when the key has no values
    {
        const auto found = ranges.find(key);
        return found == ranges.end() ? Range() : found->second;
    }
    bool TryGetValue(const Key& key, Range& range) const
    {
        range = (*this)[key];
        return range.IsValid();
    }

    void Add(const Key& key, T value)
    {
        if (const Range range = (*this)[key]; range.IsValid()) {
            list.AddBefore(range.Terminal(), std::move(value));
            return;
        }
        const auto first = list.AddLast(std::move(value));
        ranges.emplace(key, Range(first, list.AddLast(T())));
    }
    bool Remove(const Key& key, const T& value) // the first such value of the key
    {
        const Range range = (*this)[key];
        const auto found = range.IsValid() ? std::find(range.First(), range.Terminal(), value) : range.Terminal();
        if (found == range.Terminal())
            return false;
        if (std::next(range.First()) == range.Terminal())
            return RemoveAll(key);
        if (found == range.First())
            ranges[key] = Range(std::next(found), range.Terminal());
        list.Remove(found);
        return true;
    }
    bool RemoveAll(const Key& key)
    {
        const Range range = (*this)[key];
        if (!ranges.erase(key))
            return false;
        for (auto node = range.First(); node != range.Terminal();)
            list.Remove(node++);
        list.Remove(range.Terminal());
        return true;
    }
    void Clear()
    {
        ranges.clear();
        list.Clear();
    }

    auto begin() const { return ranges.begin(); } // pairs of key and range
    auto end() const { return ranges.end(); }

private:
    GameFrameworkLinkedList<T> list;
    std::unordered_map<Key, Range> ranges;
};
