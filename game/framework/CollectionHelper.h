#pragma once

#include "engine/core/Value.h"
#include "game/framework/Dice.h"

#include <algorithm>
#include <deque>
#include <iterator>
#include <stdexcept>
#include <vector>

// What the standard algorithms lack and features ask for again and again.
namespace CollectionHelper {

template <class T> std::vector<T>& Initialize(std::vector<T>& list, int count)
{
    list.assign(static_cast<size_t>(std::max(count, 0)), T());
    return list;
}

// What is there of a list of pointers, references or other things that may be missing.
template <class T> std::vector<T> Filter(const std::vector<T>& list)
{
    std::vector<T> present;
    std::copy_if(list.begin(), list.end(), std::back_inserter(present), [](const T& element) { return !!element; });
    return present;
}

// The same, and leaves the list empty.
template <class T> std::vector<T> Load(std::vector<T>& list)
{
    return Filter(std::exchange(list, {}));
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

// Of a list or an array; an empty element where there is none.
template <class List> auto Get(const List& list, int index)
{
    using T = std::remove_cvref_t<decltype(*std::begin(list))>;
    return index >= 0 && index < std::ssize(list) ? *(std::begin(list) + index) : T();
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

// As much of the range as there is.
template <class T> std::vector<T> TryGetRange(const std::vector<T>& list, int index, int count)
{
    if (index < 0 || count < 0)
        throw std::out_of_range("A range of a list is negative.");
    const int size = static_cast<int>(list.size());
    const int from = std::min(index, size);
    return std::vector<T>(list.begin() + from, list.begin() + from + std::min(count, size - from));
}

template <class List> List& Shuffle(List& list)
{
    Dice().Shuffle(list);
    return list;
}

template <class Map, class Key, class T> T Get(const Map& map, const Key& key, T fallback)
{
    auto found = map.find(key);
    return found == map.end() ? fallback : found->second;
}

template <class Map, class Key, class T> void Set(Map& map, const Key& key, T value)
{
    map[key] = std::move(value);
}
template <class Map, class Key, class T> void Renew(Map& map, const Key& key, T value)
{
    Set(map, key, std::move(value));
}
template <class Map, class Key> void TryRemove(Map& map, const Key& key)
{
    map.erase(key);
}

// What a form was opened with, as what it is; throws when it is something else.
template <class T> T ChangeType(const Value& value)
{
    return value.As<T>();
}

// Loose values as what is wanted of them: a number from its text, a truth value as 1 or 0, nothing as 0 or false. One
// that says something else throws.
double ToDouble(const Value& value);
int ToInt(const Value& value); // halves round to even
bool ToBool(const Value& value);

template <class Map, class Key> double GetDouble(const Map& map, const Key& key)
{
    return ToDouble(Get(map, key, Value()));
}
template <class Map, class Key> int GetInt(const Map& map, const Key& key)
{
    return ToInt(Get(map, key, Value()));
}
template <class Map, class Key> bool GetBool(const Map& map, const Key& key)
{
    return ToBool(Get(map, key, Value()));
}

template <class Map, class Key> void Increase(Map& map, const Key& key, int amount)
{
    if constexpr (std::is_same_v<typename Map::mapped_type, Value>)
        map[key] = GetInt(map, key) + amount;
    else
        map[key] += amount;
}

// Adds all entries of another map, which must not have a key in common with it.
template <class Map> void Combine(Map& map, const Map& other)
{
    for (const auto& [key, value] : other)
        if (!map.emplace(key, value).second)
            throw std::invalid_argument("Both maps have an entry of the same key.");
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
