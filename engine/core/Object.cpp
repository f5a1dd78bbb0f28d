/*
 * Keeps the table by which handles find living objects. Construction takes a freed place or adds
 * one, and Forget empties it for the next object. The generation tells a place's present owner
 * from earlier ones.
 */
#include "engine/core/Object.h"

#include "engine/core/Ref.h"

#include <stdexcept>

std::vector<Object::Place> Object::places;
std::vector<uint32_t> Object::freePlaces;

Object::Object()
{
    if (freePlaces.empty()) {
        handle.slot = static_cast<uint32_t>(places.size());
        places.emplace_back();
    } else {
        handle.slot = freePlaces.back();
        freePlaces.pop_back();
    }
    handle.generation = places[handle.slot].generation;
    places[handle.slot].object = this;
}

void Object::Forget()
{
    // The destructor comes here even after an earlier Forget; a place freed twice would go to two
    // objects.
    if (!IsAlive())
        return;
    Place& place = places[handle.slot];
    place.object = nullptr;
    // A handle to place 3, generation 1, fails once this makes it 2.
    ++place.generation;
    freePlaces.push_back(handle.slot);
}

std::vector<Object*> Object::AllLiving()
{
    std::vector<Object*> living;
    for (const Place& place : places)
        if (place.object)
            living.push_back(place.object);
    return living;
}

void ThrowDeadReference(const void* reference)
{
    std::string name = Object::NameOfReference ? Object::NameOfReference(reference) : "";
    if (!name.empty())
        throw std::runtime_error(name + " was used, but its object was destroyed or its layout has none of that name");
    throw std::runtime_error("used an object that was destroyed or never set");
}
