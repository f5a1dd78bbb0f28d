#pragma once

#include <stdexcept>
#include <string>

// Makes the newest living instance of a service reachable as T::Get(). The engine owns one of each; a test may make
// its own, which serves until it goes out of scope.
template <class T> class Current {
public:
    Current(const Current&) = delete;
    Current& operator=(const Current&) = delete;

    static bool Exists() { return current; }
    static T& Get()
    {
        if (!current)
            throw std::logic_error("a service was used before the engine started it or after it ended");
        return *static_cast<T*>(current);
    }

protected:
    Current() : previous(current) { current = this; }
    ~Current() { current = previous; }

private:
    Current* previous;
    static inline Current* current = nullptr; // no T yet while it is being made
};
