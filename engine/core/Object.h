#pragma once

#include <compare>
#include <cstdint>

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
    virtual ~Object();

    ObjectHandle Handle() const { return handle; }
    bool IsAlive() const;
    static Object* Find(ObjectHandle handle); // null once destroyed

protected:
    void Forget(); // makes all references false; the memory stays until its owner lets it go

private:
    ObjectHandle handle;
};
