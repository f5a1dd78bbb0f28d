/*
 * Keeps released objects in one linked queue per type and hands them out again, the oldest first.
 * Collections register themselves by type when constructed, while listed holds those used since
 * the last ClearAll. An object finds its way back through its home pointer, so Release needs no
 * type. Each collection has its own mutex; where listMutex is needed too, it is taken first.
 */
#include "game/framework/pools/ReferencePool.h"

#include "game/framework/Log.h"
#include "game/framework/TypeName.h"

#include <map>
#include <stdexcept>

namespace {

// Each type that somebody acquires is here before the game begins.
std::map<std::type_index, ReferenceCollection*>& Collections()
{
    // Built on first use, because collections register during static initialisation, whose order
    // across source files is not fixed.
    static std::map<std::type_index, ReferenceCollection*> collections; // of the process
    return collections;
}

std::mutex listMutex;                     // of the process, as other threads come here
std::vector<ReferenceCollection*> listed; // of the process: empty when a game has ended

} // namespace

ReferenceCollection::ReferenceCollection(std::type_index type, IReference* (*make)()) : make(make)
{
    info.Type = TypeName(type);
    Collections()[type] = this;
}

IReference* ReferenceCollection::Make()
{
    IReference* reference = make();
    // Marks the object as pooled; ReferencePool::Release deletes those without a home.
    reference->home = this;
    return reference;
}

// The caller holds the mutex. In an empty queue last is null, and the object becomes the first as
// well.
void ReferenceCollection::Append(IReference& reference)
{
    reference.isFree = true;
    reference.next = nullptr;
    (last ? last->next : first) = &reference;
    last = &reference;
    ++info.UnusedReferenceCount;
}

// The caller holds the mutex and has checked that the queue is not empty. Taking the only object
// resets last, or Append would hang the next one behind an object in use.
IReference* ReferenceCollection::Take()
{
    IReference* reference = first;
    first = reference->next;
    if (!first)
        last = nullptr;
    reference->isFree = false;
    --info.UnusedReferenceCount;
    return reference;
}

IReference* ReferenceCollection::Acquire()
{
    {
        std::lock_guard lock(mutex);
        ++info.UsingReferenceCount;
        ++info.AcquireReferenceCount;
        if (first)
            return Take();
        ++info.AddReferenceCount;
    }
    // The lock has ended, so the constructor may itself acquire from this collection.
    return Make();
}

void ReferenceCollection::Release(IReference& reference)
{
    if (reference.isFree) { // twice in the queue, it would be handed to two users
        if (ReferencePool::EnableStrictCheck)
            throw std::logic_error("The reference has been released.");
        return Log::Error("The reference has been released.");
    }
    // Cleared before it is queued, as another thread may take it at once, and outside the lock, so
    // Clear may release objects of the same type.
    reference.Clear();
    std::lock_guard lock(mutex);
    Append(reference);
    ++info.ReleaseReferenceCount;
    --info.UsingReferenceCount;
}

void ReferenceCollection::Add(int count)
{
    std::lock_guard lock(mutex);
    for (; count > 0; --count, ++info.AddReferenceCount)
        Append(*Make());
}

void ReferenceCollection::Remove(int count)
{
    std::lock_guard lock(mutex);
    // Deletes free objects only. With 3 free and a count of 5 it stops after 3.
    for (; count > 0 && first; --count, ++info.RemoveReferenceCount)
        delete Take();
}

ReferencePoolInfo ReferenceCollection::Info() const
{
    std::lock_guard lock(mutex);
    return info;
}

void ReferenceCollection::ResetCounts()
{
    std::lock_guard lock(mutex);
    // Sets the unused count to 0 as well, so the queue must be empty by now; ClearAll calls Remove
    // first.
    info = {info.Type};
}

ReferenceCollection& ReferencePool::CollectionOf(std::type_index type)
{
    const auto found = Collections().find(type);
    if (found == Collections().end())
        throw std::invalid_argument("Reference type '" + TypeName(type) + "' is invalid.");
    return Listed(*found->second);
}

void ReferencePool::List(ReferenceCollection& collection)
{
    std::lock_guard lock(listMutex);
    // Two threads may both find the collection unlisted and come here; exchange lets just one of
    // them add it.
    if (!collection.isListed.exchange(true))
        listed.push_back(&collection);
}

void ReferencePool::Release(IReference* reference)
{
    if (!reference)
        Log::Warning("Reference is invalid.");
    else if (reference->home)
        Listed(*reference->home).Release(*reference);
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
        collection->Remove(std::numeric_limits<int>::max());
        collection->ResetCounts();
        // The collection stays registered, and its next use lists it again.
        collection->isListed = false;
    }
    listed.clear();
}
