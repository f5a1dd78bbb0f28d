#pragma once

#include <cstdint>
#include <string>
#include <vector>

// The place of an object in the table of living objects. A place is used again, its generation never.
struct ObjectHandle {
    uint32_t slot = 0;
    uint32_t generation = 0; // 0 is nobody

    bool operator==(const ObjectHandle&) const = default;
};

// The base of everything that can be referred to by Ref: scene objects and components. Being destroyed makes every
// Ref false at once, whenever the memory goes.
class Object {
public:
    Object();
    Object(const Object&) = delete;
    Object& operator=(const Object&) = delete;
    virtual ~Object() { Forget(); }

    ObjectHandle Handle() const { return handle; }
    bool IsAlive() const { return Living(handle) == this; }

    static Object* Living(ObjectHandle handle) // null once destroyed
    {
        return handle.generation && places[handle.slot].generation == handle.generation ? places[handle.slot].object
                                                                                        : nullptr;
    }

    // For messages: what a reference that turned out empty is called, "MapSettingMenuPanel.Close_Btn"; or nothing.
    static inline std::string (*NameOfReference)(const void* reference) = nullptr;
    static std::vector<Object*> AllLiving();

protected:
    void Forget(); // makes all references false; the memory stays until its owner lets it go

private:
    struct Place {
        Object* object = nullptr;
        uint32_t generation = 1;
    };

    static std::vector<Place> places;
    static std::vector<uint32_t> freePlaces;
    ObjectHandle handle;
};
