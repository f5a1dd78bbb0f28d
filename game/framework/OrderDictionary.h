/*
 * Pairs a hash map, which finds the values, with a vector of keys, which holds their order.
 * Whatever adds or removes an entry changes both, so that each key in the map stands in the vector
 * exactly once. Iterators step through the vector by index and look up each value in the map.
 */
#pragma once

#include "engine/core/Format.h"

#include <algorithm>
#include <stdexcept>
#include <unordered_map>
#include <utility>
#include <vector>

// A map that remembers the order in which its keys came. Walk it, or Keys, wherever the player can see the order.
template <class Key, class T> class OrderDictionary {
public:
    using key_type = Key;
    using mapped_type = T;

    OrderDictionary() = default;
    // The order is whatever the hash map yields; where it matters, add the keys one by one.
    explicit OrderDictionary(std::unordered_map<Key, T> entries) : values(std::move(entries))
    {
        for (const auto& [key, value] : values)
            keys.push_back(key);
    }
    std::unordered_map<Key, T> ToDictionary() const { return values; }

    int Count() const { return static_cast<int>(keys.size()); }
    bool ContainsKey(const Key& key) const { return values.contains(key); }
    const std::vector<Key>& Keys() const { return keys; }

    void Add(const Key& key, T value)
    {
        // Throws before the key is noted, so a duplicate leaves the old value and the order as
        // they were.
        if (!values.emplace(key, std::move(value)).second)
            throw std::invalid_argument(Format("OrderDictionary Contain Key:{0}", key));
        keys.push_back(key);
    }
    void Remove(const Key& key)
    {
        // Searches the whole vector, but only for a key that was there. A key that is removed and
        // added again moves to the end.
        if (values.erase(key))
            std::erase(keys, key);
    }
    void Clear()
    {
        keys.clear();
        values.clear();
    }

    T& operator[](const Key& key) // added at the end when it is new
    {
        // Even reading a missing key adds it, with an empty value; Find and At do not.
        auto [entry, isNew] = values.try_emplace(key);
        if (isNew)
            keys.push_back(key);
        return entry->second;
    }
    const T& At(const Key& key) const { return values.at(key); }
    T* Find(const Key& key)
    {
        // The pointer stays good while other keys are added, until its own key is removed.
        auto found = values.find(key);
        return found == values.end() ? nullptr : &found->second;
    }
    Key GetLastKey() const { return keys.empty() ? Key() : keys.back(); }
    T GetLastValue() const { return keys.empty() ? T() : values.at(keys.back()); }

    // For range loops and for FIELDS: pairs of key and value, in order.
    class Iterator {
    public:
        Iterator(const OrderDictionary& map, size_t index) : map(map), index(index) {}
        // Refers into the vector and the map, so the keys must not change during a walk.
        std::pair<const Key&, const T&> operator*() const { return {map.keys[index], map.values.at(map.keys[index])}; }
        Iterator& operator++()
        {
            ++index;
            return *this;
        }
        bool operator!=(const Iterator& other) const { return index != other.index; }

    private:
        const OrderDictionary& map;
        size_t index;
    };
    Iterator begin() const { return {*this, 0}; }
    Iterator end() const { return {*this, keys.size()}; }
    size_t size() const { return keys.size(); }
    void clear() { Clear(); }

private:
    std::vector<Key> keys;
    std::unordered_map<Key, T> values;
};
