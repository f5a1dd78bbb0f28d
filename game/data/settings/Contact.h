#pragma once

#include <string>

// Where players reach the makers of the game. Both are settings: "WebSite" and "SupportAddress".
class Contact {
public:
    static std::string WebPage(const std::string& name);
    static std::string SupportAddress();
    static std::string MyEscapeURL(const std::string& text); // for a query; a blank is "%20"
};
