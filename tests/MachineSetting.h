#pragma once

#include <cstdlib>
#include <ctime>
#include <optional>
#include <string>

// While it lives, the machine is set up like that: MachineSetting("TZ", "Asia/Tokyo"), or "LC_ALL" for its language.
class MachineSetting {
public:
    MachineSetting(const char* name, const char* value)
        : name(name), usual(std::getenv(name) ? std::optional<std::string>(std::getenv(name)) : std::nullopt)
    {
        setenv(name, value, 1);
        tzset();
    }
    ~MachineSetting()
    {
        usual ? setenv(name, usual->c_str(), 1) : unsetenv(name);
        tzset();
    }
    MachineSetting(const MachineSetting&) = delete;
    MachineSetting& operator=(const MachineSetting&) = delete;

private:
    const char* name;
    const std::optional<std::string> usual;
};
