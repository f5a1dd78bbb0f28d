#pragma once

#include <functional>
#include <map>
#include <mutex>
#include <optional>
#include <string>
#include <string_view>

// Things by name, each made when it is first wanted. Any thread may ask, and nobody waits while another makes one:
// should two make the same, the first one counts. They stay where they are until all are forgotten.
template <class T> class Kept {
public:
    // make gives a std::optional<T>. Without a value there is none, null is the answer, and the next one asks again.
    template <class Make> const T* Get(std::string_view name, Make make)
    {
        if (const T* known = Find(name))
            return known;
        std::optional<T> made = make();
        if (!made)
            return nullptr;
        std::lock_guard lock(mutex);
        return &all.try_emplace(std::string(name), std::move(*made)).first->second;
    }

    const T* Find(std::string_view name) const
    {
        std::lock_guard lock(mutex);
        const auto found = all.find(name);
        return found == all.end() ? nullptr : &found->second;
    }

    void Forget()
    {
        std::lock_guard lock(mutex);
        all.clear();
    }

private:
    mutable std::mutex mutex;
    std::map<std::string, T, std::less<>> all;
};
