#pragma once

#include <functional>
#include <utility>

// Something that holds for as long as this is kept: an answer to a question, a place in a registry. What a feature
// registers for the whole run stands at the top of its .cpp; a component or a test keeps it as a member.
class [[nodiscard]] Registration {
public:
    Registration() = default;
    explicit Registration(std::function<void()> end) : end(std::move(end)) {}
    Registration(Registration&& other) noexcept : end(std::exchange(other.end, nullptr)) {}
    Registration& operator=(Registration&& other) noexcept
    {
        std::swap(end, other.end);
        return *this;
    }
    ~Registration()
    {
        if (end)
            end();
    }

private:
    std::function<void()> end;
};

#define JOINED_(a, b) a##b
#define JOINED(a, b) JOINED_(a, b)
