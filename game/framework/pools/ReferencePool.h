#pragma once

#include <atomic>
#include <concepts>
#include <limits>
#include <mutex>
#include <string>
#include <typeindex>
#include <vector>

class ReferenceCollection;

// Something short-lived that is used again: events, tasks, messages. Clear drops all it holds, so that the next user
// finds it as new.
class IReference {
public:
    virtual ~IReference() = default;
    virtual void Clear() = 0;

private:
    friend class ReferencePool;
    friend class ReferenceCollection;
    ReferenceCollection* home = nullptr;
    IReference* next = nullptr; // while it is free: the one to be used after it
    bool isFree = false;
};

// How much of one type is about.
struct ReferencePoolInfo {
    std::string Type;
    int UnusedReferenceCount = 0;
    int UsingReferenceCount = 0;
    int AcquireReferenceCount = 0;
    int ReleaseReferenceCount = 0;
    int AddReferenceCount = 0;
    int RemoveReferenceCount = 0;
};

// The free objects of one type, the one freed first at the front.
class ReferenceCollection {
public:
    ReferenceCollection(std::type_index type, IReference* (*make)());

    IReference* Acquire();
    void Release(IReference& reference);
    void Add(int count);
    void Remove(int count);
    ReferencePoolInfo Info() const;

private:
    friend class ReferencePool;
    IReference* Make();
    void Append(IReference& reference);
    IReference* Take();
    void ResetCounts();

    IReference* (*make)();
    std::atomic<bool> isListed = false;
    mutable std::mutex mutex; // of all below
    IReference* first = nullptr;
    IReference* last = nullptr;
    ReferencePoolInfo info;
};

// Hands out pooled objects, from any thread. An object belongs to whoever acquired it until it is released, once.
class ReferencePool {
public:
    template <std::derived_from<IReference> T> static T* Acquire()
    {
        return static_cast<T*>(CollectionOf<T>().Acquire());
    }
    static void Release(IReference* reference);
    template <std::derived_from<IReference> T> static void Add(int count) { CollectionOf<T>().Add(count); }
    template <std::derived_from<IReference> T> static void Remove(int count) { CollectionOf<T>().Remove(count); }
    template <std::derived_from<IReference> T> static void RemoveAll() { Remove<T>(std::numeric_limits<int>::max()); }

    // The same for a type that is known only at run time. One that nobody acquires by its name throws.
    static IReference* Acquire(std::type_index type) { return CollectionOf(type).Acquire(); }
    static void Add(std::type_index type, int count) { CollectionOf(type).Add(count); }
    static void Remove(std::type_index type, int count) { CollectionOf(type).Remove(count); }
    static void RemoveAll(std::type_index type) { Remove(type, std::numeric_limits<int>::max()); }

    static int Count(); // of types in use
    static std::vector<ReferencePoolInfo> GetAllReferencePoolInfos();
    static void ClearAll();

    // Releasing an object twice is logged and has no effect; checked strictly, it throws.
    static inline std::atomic<bool> EnableStrictCheck = false; // of the process: for its makers

private:
    template <class T> static ReferenceCollection& Known()
    {
        static auto* const collection = new ReferenceCollection(typeid(T), []() -> IReference* { return new T; });
        return *collection;
    }
    template <class T> static inline const bool isKnown = (Known<T>(), true); // from the start of the program
    template <class T> static ReferenceCollection& CollectionOf()
    {
        static_cast<void>(isKnown<T>);
        return Listed(Known<T>());
    }
    static ReferenceCollection& CollectionOf(std::type_index type);
    static ReferenceCollection& Listed(ReferenceCollection& collection)
    {
        if (!collection.isListed.load(std::memory_order_acquire))
            List(collection);
        return collection;
    }
    static void List(ReferenceCollection& collection);
};
