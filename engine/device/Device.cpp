/*
 * Gathers facts about the machine when constructed and passes requests such as opening a link on
 * to SDL. Facts that the constructor does not set keep their defaults. Vibrate and Quit only raise
 * events, so what follows from them is up to the listeners.
 */
#include "engine/device/Device.h"

#include "engine/core/Log.h"

#include <SDL.h>
#include <cstdlib>
#include <fstream>
#include <sys/utsname.h>

namespace {

std::string FirstLineValue(const char* file, std::string_view key)
{
    std::ifstream lines(file);
    // "model name : Quick 3" with the key "model name" gives "Quick 3": the search starts behind
    // the key and skips blanks and colons. With nothing after them it finds npos, which min turns
    // into the line's length and so into an empty value. A file that cannot be opened gives an
    // empty value as well.
    for (std::string line; std::getline(lines, line);)
        if (line.starts_with(key))
            return line.substr(std::min(line.size(), line.find_first_not_of(" \t:", key.size())));
    return {};
}

// "pt_BR.UTF-8" tells a language and a region.
void ReadLocale(DeviceFacts& facts)
{
    // The first variable that names a real language wins, in the order of precedence that POSIX
    // gives them. "C.UTF-8" is cut to "C" and passed over.
    for (const char* variable : {"LC_ALL", "LC_MESSAGES", "LANG"}) {
        std::string locale = std::getenv(variable) ? std::getenv(variable) : "";
        locale = locale.substr(0, locale.find_first_of(".@"));
        if (locale.empty() || locale == "C" || locale == "POSIX")
            continue;
        size_t line = locale.find('_');
        // "pt_BR" gives the region "BR" and the language "pt-BR"; a plain "de" leaves the region
        // as it was.
        if (line != std::string::npos) {
            facts.region = locale.substr(line + 1);
            locale[line] = '-';
        }
        facts.language = locale; // with the region, which tells how Chinese is written
        return;
    }
    facts.language = "en";
    facts.region = "US";
}

} // namespace

Device::Device()
{
    utsname system{};
    uname(&system);
    facts.operatingSystem = std::string(system.sysname) + " " + system.release;
    facts.model = system.machine;
    facts.processor = FirstLineValue("/proc/cpuinfo", "model name");
    facts.memoryMegabytes = SDL_GetSystemRAM();
    facts.graphicsMemoryMegabytes = facts.memoryMegabytes / 4; // shared with the processor, as on phones
    facts.appVersion = "1.0.0";
    facts.engineVersion = "1.0";
    facts.packageId = "plinket";
    ReadLocale(facts);
}

void Device::OpenUrl(const std::string& url)
{
    // Raised first, so that listeners hear of it even when no browser is opened.
    UrlOpened(url);
    // The driver's name is null until video has been started, and a string_view must not be made
    // from null.
    if (SDL_GetCurrentVideoDriver() && std::string_view(SDL_GetCurrentVideoDriver()) == "offscreen")
        return; // nobody is there to read it
    if (SDL_OpenURL(url.c_str()) != 0)
        LogWarning("Could not open " + url + ": " + SDL_GetError());
}

void Device::Vibrate(Haptic pattern)
{
    Vibrated(pattern);
}

void Device::Quit()
{
    if (isQuitting)
        return;
    // Set before the event, so that a listener that calls Quit again returns at once and Quitting
    // is raised only once.
    isQuitting = true;
    Quitting();
}

void Device::SetNeverSleeps(bool never)
{
    never ? SDL_DisableScreenSaver() : SDL_EnableScreenSaver();
}

void Device::SetClipboard(const std::string& text)
{
    SDL_SetClipboardText(text.c_str());
}
