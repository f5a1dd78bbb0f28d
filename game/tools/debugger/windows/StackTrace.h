#pragma once

#include <string>
#include <vector>

// Who called whom, up to some moment. Only the addresses are taken down: names are looked up when somebody reads it.
class StackTrace {
public:
    static StackTrace Here(int leftOut); // the innermost calls, beside this one
    std::string ToText() const;          // a line for each call

private:
    std::vector<void*> calls;
};
