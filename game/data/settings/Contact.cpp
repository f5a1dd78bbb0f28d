/*
 * Gives the web and mail addresses from stored settings, with built-in defaults, and escapes text
 * for use in a link.
 */
#include "game/data/settings/Contact.h"

#include "game/framework/saves/PlayerPrefsPro.h"

#include <string_view>

std::string Contact::WebPage(const std::string& name)
{
    // The page name is joined on directly, so a stored site must end with a slash.
    return PlayerPrefsPro::GetString("WebSite", "https://plinket.example/") + name;
}

std::string Contact::SupportAddress()
{
    return PlayerPrefsPro::GetString("SupportAddress", "support@plinket.example");
}

std::string Contact::MyEscapeURL(const std::string& text)
{
    constexpr std::string_view Plain = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789-_.~";
    constexpr const char* Digits = "0123456789ABCDEF";
    std::string escaped;
    // Bytes are taken unsigned, since a negative value would index outside Digits. A blank, 32,
    // gives 2 and 0.
    for (unsigned char letter : text)
        if (Plain.find(static_cast<char>(letter)) != std::string_view::npos)
            escaped += static_cast<char>(letter);
        else
            escaped += {'%', Digits[letter / 16], Digits[letter % 16]};
    return escaped;
}
