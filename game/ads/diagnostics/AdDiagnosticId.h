#pragma once

#include <string>

struct AdDiagnosticId {
    static std::string NewId(); // 32 hexadecimal digits, never the same twice; from any thread
};
