#pragma once

#include <algorithm>
#include <list>
#include <stdexcept>
#include <utility>

// A list whose elements come and go all the time. A node that was removed waits for the next element, so that a list
// that keeps its length allocates nothing.
template <class T> class GameFrameworkLinkedList {
public:
    using Node = typename std::list<T>::iterator;

    int Count() const { return static_cast<int>(elements.size()); }
    int CachedNodeCount() const { return static_cast<int>(cached.size()); }
    Node First() { return elements.begin(); } // end() when there is none; so say the others
    Node Last() { return elements.empty() ? end() : std::prev(end()); }
    Node Find(const T& value) { return std::find(begin(), end(), value); }
    Node FindLast(const T& value)
    {
        const auto found = std::find(elements.rbegin(), elements.rend(), value);
        return found == elements.rend() ? end() : std::prev(found.base());
    }
    bool Contains(const T& value) { return Find(value) != end(); }

    Node AddFirst(T value) { return AddBefore(begin(), std::move(value)); }
    Node AddLast(T value) { return AddBefore(end(), std::move(value)); }
    Node AddAfter(Node node, T value) { return AddBefore(std::next(node), std::move(value)); }
    Node AddBefore(Node node, T value)
    {
        if (cached.empty())
            return elements.insert(node, std::move(value));
        const Node reused = cached.begin();
        *reused = std::move(value);
        elements.splice(node, cached, reused);
        return reused;
    }

    bool Remove(const T& value) // the first such element
    {
        const Node found = Find(value);
        if (found == end())
            return false;
        Remove(found);
        return true;
    }
    void Remove(Node node)
    {
        *node = T(); // lets go of what it held
        cached.splice(cached.end(), elements, node);
    }
    void RemoveFirst()
    {
        if (elements.empty())
            throw std::logic_error("First is invalid.");
        Remove(First());
    }
    void RemoveLast()
    {
        if (elements.empty())
            throw std::logic_error("Last is invalid.");
        Remove(Last());
    }
    void Clear()
    {
        while (!elements.empty())
            RemoveFirst();
    }
    void ClearCachedNodes() { cached.clear(); }

    Node begin() { return elements.begin(); }
    Node end() { return elements.end(); }

private:
    std::list<T> elements;
    std::list<T> cached; // nodes without an element, the oldest first
};

// Neighbours in such a list: from the first up to the terminal, which is none of them.
template <class T> class GameFrameworkLinkedListRange {
public:
    using Node = typename GameFrameworkLinkedList<T>::Node;

    GameFrameworkLinkedListRange() = default; // stands for none
    GameFrameworkLinkedListRange(Node first, Node terminal) : first(first), terminal(terminal) { RequireValid(); }

    bool IsValid() const { return first != terminal; }
    Node First() const { return first; }
    Node Terminal() const { return terminal; }
    int Count() const { return IsValid() ? static_cast<int>(std::distance(first, terminal)) : 0; }
    bool Contains(const T& value) const { return IsValid() && std::find(first, terminal, value) != terminal; }

    Node begin() const
    {
        RequireValid();
        return first;
    }
    Node end() const { return terminal; }

private:
    void RequireValid() const
    {
        if (!IsValid())
            throw std::invalid_argument("Range is invalid.");
    }

    Node first{};
    Node terminal{};
};
