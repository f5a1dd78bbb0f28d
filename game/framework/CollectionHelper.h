#pragma once

#include "engine/core/Random.h"
#include "engine/core/Value.h"

#include <algorithm>
#include <deque>
#include <vector>

// What the standard algorithms lack and features ask for again and again.
namespace CollectionHelper {

template <class T> std::vector<T>& Initialize(std::vector<T>& list, int count)
{
    list.assign(static_cast<size_t>(std::max(count, 0)), T());
    return list;
}

// Puts an element in the place of the first that matches, or at the end.
template <class T, class Predicate> std::vector<T>& Merge(std::vector<T>& list, T element, Predicate matches)
{
    auto found = std::find_if(list.begin(), list.end(), matches);
    if (found == list.end())
        list.push_back(std::move(element));
    else
        *found = std::move(element);
    return list;
}

template <class List, class Predicate> bool Has(const List& list, Predicate matches)
{
    return std::any_of(list.begin(), list.end(), matches);
}

template <class T> void Renew(std::vector<T>& list, const T& element)
{
    if (std::find(list.begin(), list.end(), element) == list.end())
        list.push_back(element);
}

template <class T> T Get(const std::vector<T>& list, int index)
{
    return index >= 0 && index < static_cast<int>(list.size()) ? list[static_cast<size_t>(index)] : T();
}

// Grows the list as far as needed. When the value may stand there once, its old place becomes empty.
template <class T> void Set(std::vector<T>& list, int index, const T& value, const T& empty, bool isUnique)
{
    if (isUnique)
        if (auto old = std::find(list.begin(), list.end(), value); old != list.end())
            *old = empty;
    if (index < 0)
        return;
    if (index >= static_cast<int>(list.size()))
        list.resize(static_cast<size_t>(index) + 1, empty);
    list[static_cast<size_t>(index)] = value;
}

template <class T> std::vector<T> TryGetRange(const std::vector<T>& list, size_t index, size_t count)
{
    size_t from = std::min(index, list.size());
    size_t to = from + std::min(count, list.size() - from);
    return std::vector<T>(list.begin() + static_cast<long>(from), list.begin() + static_cast<long>(to));
}

template <class Map, class Key, class T> T Get(const Map& map, const Key& key, T fallback)
{
    auto found = map.find(key);
    return found == map.end() ? fallback : found->second;
}

template <class Map, class Key> void Increase(Map& map, const Key& key, int amount)
{
    map[key] += amount;
}

// Adds to the list at a key.
template <class Map, class Key, class T> void Add(Map& map, const Key& key, const T& value, bool isUnique)
{
    auto& list = map[key];
    if (!isUnique || std::find(list.begin(), list.end(), value) == list.end())
        list.push_back(value);
}

template <class Map, class Key, class Predicate> void Remove(Map& map, const Key& key, Predicate matches)
{
    auto found = map.find(key);
    if (found == map.end())
        return;
    std::erase_if(found->second, matches);
    if (found->second.empty())
        map.erase(found);
}

template <class T> void Enqueue(std::deque<T>& queue, T element, size_t maximum)
{
    queue.push_back(std::move(element));
    if (queue.size() > maximum)
        queue.pop_front();
}

} // namespace CollectionHelper
