/*
 * Lends objects from one free list per type and counts the traffic. Acquire takes the object that
 * has been free longest, or makes one; Release clears it and puts it at the back. Two kinds of
 * lock are at work: listMutex guards the list of collections, and each collection's own mutex
 * guards its free objects. Where both are needed, listMutex comes first; keep that order, or two
 * threads can block each other.
 */
#include "game/framework/ReferencePool.h"

#include "game/framework/Log.h"
#include "game/framework/TypeName.h"

#include <algorithm>
#include <stdexcept>

namespace {

std::mutex listMutex;
std::vector<ReferenceCollection*> listed;

} // namespace

ReferenceCollection::ReferenceCollection(const std::type_info& type, IReference* (*make)()) : type(type), make(make) {}

IReference* ReferenceCollection::Make()
{
    ++added;
    IReference* reference = make();
    // Marks the object as pooled: ReferencePool::Release sends it back here, and deletes what has
    // no home.
    reference->home = this;
    return reference;
}

IReference* ReferenceCollection::Acquire()
{
    ++inUse;
    ++acquired;
    {
        // The lock covers just the free list and ends before Make, so a constructor run from here
        // may itself acquire from this collection.
        std::lock_guard lock(mutex);
        if (!free.empty()) {
            IReference* reference = free.front();
            free.pop_front();
            return reference;
        }
    }
    return Make();
}

void ReferenceCollection::Release(IReference& reference)
{
    // Clear runs before the lock is taken, so it may release other objects of the same type; the
    // mutex cannot be locked twice by one thread.
    reference.Clear();
    std::lock_guard lock(mutex);
    if (ReferencePool::EnableStrictCheck && std::find(free.begin(), free.end(), &reference) != free.end())
        throw std::logic_error("The reference has been released.");
    free.push_back(&reference);
    ++released;
    --inUse;
}

void ReferenceCollection::Add(int count)
{
    std::lock_guard lock(mutex);
    for (int i = 0; i < count; ++i)
        free.push_back(Make());
}

void ReferenceCollection::Remove(int count)
{
    std::lock_guard lock(mutex);
    // Ends early when the list runs out: Remove(5) with three free objects deletes three and adds
    // 3 to removed.
    for (int i = 0; i < count && !free.empty(); ++i, ++removed) {
        delete free.front();
        free.pop_front();
    }
}

ReferencePoolInfo ReferenceCollection::Info() const
{
    std::lock_guard lock(mutex);
    return {TypeName(type), static_cast<int>(free.size()), inUse, acquired, released, added, removed};
}

ReferenceCollection& ReferencePool::Listed(ReferenceCollection& collection)
{
    if (!collection.isListed) {
        std::lock_guard lock(listMutex);
        if (!std::exchange(collection.isListed, true))
            listed.push_back(&collection);
    }
    return collection;
}

void ReferencePool::Release(IReference* reference)
{
    if (!reference)
        Log::Warning("Reference is invalid.");
    else if (reference->home)
        reference->home->Release(*reference);
    else
        delete reference; // made by hand
}

int ReferencePool::Count()
{
    std::lock_guard lock(listMutex);
    return static_cast<int>(listed.size());
}

std::vector<ReferencePoolInfo> ReferencePool::GetAllReferencePoolInfos()
{
    std::lock_guard lock(listMutex);
    std::vector<ReferencePoolInfo> infos;
    for (const ReferenceCollection* collection : listed)
        infos.push_back(collection->Info());
    return infos;
}

void ReferencePool::ClearAll()
{
    std::lock_guard lock(listMutex);
    for (ReferenceCollection* collection : listed) {
        collection->Remove(collection->Info().UnusedReferenceCount);
        collection->inUse = collection->acquired = collection->released = collection->added = collection->removed = 0;
        // The collection itself lives on in CollectionOf, so objects still lent out keep a valid
        // home. Unmarking it lets its next use through Listed enter it again.
        collection->isListed = false;
    }
    listed.clear();
}
