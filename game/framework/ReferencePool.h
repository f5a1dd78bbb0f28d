#pragma once

#include <atomic>
#include <concepts>
#include <cstddef>
#include <deque>
#include <mutex>
#include <string>
#include <typeinfo>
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

// The free objects of one type.
class ReferenceCollection {
public:
    ReferenceCollection(const std::type_info& type, IReference* (*make)());

    IReference* Acquire();
    void Release(IReference& reference);
    void Add(int count);
    void Remove(int count);
    ReferencePoolInfo Info() const;

private:
    friend class ReferencePool;
    IReference* Make();

    const std::type_info& type;
    IReference* (*make)();
    mutable std::mutex mutex;
    std::deque<IReference*> free;
    bool isListed = false;
    std::atomic<int> inUse = 0, acquired = 0, released = 0, added = 0, removed = 0;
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
    template <std::derived_from<IReference> T> static void RemoveAll()
    {
        CollectionOf<T>().Remove(CollectionOf<T>().Info().UnusedReferenceCount);
    }

    static int Count(); // of types in use
    static std::vector<ReferencePoolInfo> GetAllReferencePoolInfos();
    static void ClearAll();

    // Finds objects that are released twice. Searches, so it is for tests and hunts.
    static inline std::atomic<bool> EnableStrictCheck = false;

private:
    template <class T> static ReferenceCollection& CollectionOf()
    {
        static auto* collection = new ReferenceCollection(typeid(T), []() -> IReference* { return new T; });
        return Listed(*collection);
    }
    static ReferenceCollection& Listed(ReferenceCollection& collection);
};
