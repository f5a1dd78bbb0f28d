#pragma once

#include <atomic>
#include <mutex>

// Something worked out on first use, from any thread, and kept for good. Can stand in a constant.
template <class T> class Lazy {
public:
    template <class Make> const T& Get(Make make) const
    {
        if (const T* known = value.load(std::memory_order_acquire))
            return *known;
        static std::mutex mutex;
        std::lock_guard lock(mutex);
        if (!value)
            value = new T(make());
        return *value;
    }

private:
    mutable std::atomic<const T*> value{};
};
