#pragma once

#include <map>
#include <stdexcept>
#include <utility>

// A map with two keys: of maps, which are added by its own operations.
//
//     MultiKeyDictionary<int, std::string, float> prices;
//     prices[level];                   now there is a map for it
//     prices.Add(level, "hammer", 3);
template <class Key1, class Key2, class T> class MultiKeyDictionary : public std::map<Key1, std::map<Key2, T>> {
public:
    bool IsContain(const Key1& key1, const Key2& key2, T& value) const
    {
        const auto inner = this->find(key1);
        const bool isThere = inner != this->end() && inner->second.contains(key2);
        value = isThere ? inner->second.at(key2) : T();
        return isThere;
    }
    T Get(const Key1& key1, const Key2& key2) const // an empty value when the inner map lacks the key
    {
        const std::map<Key2, T>& inner = this->at(key1);
        const auto found = inner.find(key2);
        return found == inner.end() ? T() : found->second;
    }
    void Add(const Key1& key1, const Key2& key2, T value)
    {
        if (!this->at(key1).emplace(key2, std::move(value)).second)
            throw std::invalid_argument("An item with the same key has already been added.");
    }
};
