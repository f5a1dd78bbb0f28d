#pragma once

#include <utility>

// Ends what belongs to the running game, the newest first, so that the next one in the same process begins anew.
class GameLife {
public:
    static void AtEnd(void (*end)(void* what), void* what);
    static void End();
};

// The one T of the running game: made when it is first used, gone when the game ends. For everything that would else be
// static: saved models, managers, flags.
//
//     static inline PerGame<bool, true> IsHintOn;               true in each new game
//     LevelModel& LevelModel::Instance() { return *instance; }  static inline PerGame<LevelModel> instance;
template <class T, auto... Initial> class PerGame {
public:
    PerGame() = default;
    PerGame(const PerGame&) = delete; // "const bool was = IsHintOn", not "auto"
    PerGame& operator=(const PerGame&) = delete;

    T& operator*() { return value ? *value : Make(); }
    T* operator->() { return &**this; }
    operator T&() { return **this; }
    template <class U> T& operator=(U&& other) { return **this = std::forward<U>(other); }
    bool Exists() const { return value; }

private:
    T& Make()
    {
        value = new T{Initial...};
        GameLife::AtEnd([](void* self) { delete std::exchange(static_cast<PerGame*>(self)->value, nullptr); }, this);
        return *value;
    }

    T* value = nullptr;
};
