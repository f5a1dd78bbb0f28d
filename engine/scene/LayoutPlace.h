#pragma once

#include <string>

class LayoutFile;

// Where something stands in a layout's text; written out only when there is something to complain about.
struct LayoutPlace {
    const LayoutFile* file = nullptr;
    long offset = 0;

    std::string ToText() const; // "Popup.xml:12:5"
};
