/*
 * Lists facts about the device, the window and the game, read anew at each draw from Device and
 * Window. The helpers turn values into the words shown, and a tap on a value copies it.
 */
#include "game/tools/debugger/windows/SystemInformationWindow.h"

#include "engine/core/Format.h"
#include "engine/device/Device.h"
#include "engine/platform/Window.h"
#include "game/framework/language/Language.h"
#include "game/tools/gui/Gui.h"

#include <array>
#include <unistd.h>

namespace {

std::string NameOf(Reachability reachability)
{
    switch (reachability) {
    case Reachability::None:
        return "NotReachable";
    case Reachability::Mobile:
        return "ReachableViaCarrierDataNetwork";
    // Any connection that is not mobile is reported as a local network.
    default:
        return "ReachableViaLocalAreaNetwork";
    }
}

std::string NameOfDevice()
{
    std::array<char, 256> name{};
    // The array starts as zeros and its last byte is kept back, so the text has an end even when a
    // long name is cut to fit.
    gethostname(name.data(), name.size() - 1);
    return name.data();
}

} // namespace

void SystemInformationWindow::OnDrawScrollableWindow()
{
    Gui::Label("<b>System Information</b>");
    Gui::Box([] {
        const Device& device = Device::Get();
        const auto width = static_cast<float>(Window::Get().Width());
        const auto height = static_cast<float>(Window::Get().Height());
        const Margins& safe = device.facts.safeArea;
        DrawItem("Product Name", WindowOptions().title);
        DrawItem("Application Version", device.facts.appVersion);
        DrawItem("System Language", ToText(LanguageOfCode(device.facts.language)));
        DrawItem("Target Frame Rate", std::to_string(device.TargetFrameRate()));
        DrawItem("Internet Reachability", NameOf(device.facts.reachability));
        DrawItem("Device Model", device.facts.model);
        DrawItem("Device Model Name", NameOfDevice());
        DrawItem("Screen Area", Format("({0},{1})", Window::Get().Width(), Window::Get().Height()));
        // The window less its margins, as a size and without its position: 1080 by 2400 with 90 at
        // the top and 60 at the bottom gives (1080,2250). Decimals appear only where there are
        // some.
        DrawItem("Safe Area",
                 Format("({0:0.##},{1:0.##})", width - safe.left - safe.right, height - safe.top - safe.bottom));
    });
}

std::string SystemInformationWindow::GetBatteryLevelString(float batteryLevel)
{
    // An empty battery at 0 is still a known level and shown as such; 0.87 becomes 87 percent.
    return batteryLevel < 0 ? "Unavailable" : Format("{0:P0}", batteryLevel);
}
