/*
 * Gathers log messages as they are logged and draws them as a filtered list with the details of
 * the chosen one. Initialize puts a sink before the old one; on the thread that logs,
 * OnLogMessageReceived makes a node and queues it under the mutex. When drawing starts,
 * RefreshCount moves the queue into the list, which the loggers never touch and which needs no
 * lock. A message is known by its number, not its place, so the choice holds while older lines
 * leave. Shutdown has to give the old sink back, as the new one points to this window.
 */
#include "game/tools/debugger/windows/ConsoleWindow.h"

#include "engine/core/Clock.h"
#include "engine/core/Format.h"
#include "game/tools/debugger/DebuggerComponent.h"
#include "game/tools/gui/Gui.h"

#include <algorithm>
#include <iterator>
#include <limits>

namespace {

// Has to follow the calls between the log and this window: too low, and the trace opens with the
// logger's own calls; too high, and it loses the caller.
constexpr int CallsOfTheLog = 4; // from the message to this window

Color OfBytes(int red, int green, int blue)
{
    constexpr float Whole = 255;
    return {static_cast<float>(red) / Whole, static_cast<float>(green) / Whole, static_cast<float>(blue) / Whole};
}

int ByteOf(float part)
{
    // The half rounds to the nearest: 235 / 255 * 255 may come out just below 235 and would be cut
    // to 234.
    return static_cast<int>(part * 255 + 0.5f);
}

} // namespace

LogNode LogNode::Create(LogLevel logType, std::string_view logMessage, StackTrace stackTrack)
{
    return {DateTime::UtcNow(), Clock::Get().FrameCount(), logType, std::string(logMessage), std::move(stackTrack)};
}

ConsoleWindow::ConsoleWindow()
    : kinds{{"Info", OfBytes(255, 255, 255)},
            {"Warning", OfBytes(255, 235, 4)},
            {"Error", OfBytes(255, 0, 0)},
            {"Fatal", OfBytes(178, 51, 51)}}
{
}

void ConsoleWindow::Initialize(const std::vector<Value>&)
{
    isListening = true;
    before = SetLogSink([this](LogLevel level, std::string_view message) {
        OnLogMessageReceived(level, message);
        if (before)
            before(level, message);
    });
}

void ConsoleWindow::Shutdown()
{
    // Without a sink of our own in place, as on a second call, the current one must stay: before
    // would be empty.
    if (std::exchange(isListening, false))
        SetLogSink(std::move(before));
    Clear();
}

void ConsoleWindow::Clear()
{
    // What still waits is taken first, or it would turn up in the list after the clearing.
    // Counting the lines as dropped also puts the chosen number out of range, which empties the
    // details.
    TakeArrived();
    dropped += static_cast<int>(logNodes.size());
    logNodes.clear();
}

void ConsoleWindow::OnLogMessageReceived(LogLevel logType, std::string_view logMessage)
{
    // To follow the calls takes longer than most of what is logged.
    const bool isFollowed = notesCalls || logType >= LogLevel::Warning;
    LogNode node = LogNode::Create(logType, logMessage, isFollowed ? StackTrace::Here(CallsOfTheLog) : StackTrace());
    const std::lock_guard lock(mutex);
    arrived.push_back(std::move(node));
    // Keeps the queue short while nobody draws. A message lost here never had a number, so dropped
    // stays as it is.
    if (static_cast<int>(arrived.size()) > MaxLine)
        arrived.pop_front();
}

void ConsoleWindow::TakeArrived()
{
    std::deque<LogNode> taken;
    {
        const std::lock_guard lock(mutex);
        // Loggers wait for no more than this swap; the moving is done outside the lock.
        taken.swap(arrived);
    }
    std::ranges::move(taken, std::back_inserter(logNodes));
    // With MaxLine at 100, 98 lines and 5 new ones make 103: three leave at the front and dropped
    // grows by 3.
    for (; static_cast<int>(logNodes.size()) > MaxLine; ++dropped)
        logNodes.pop_front();
}

ConsoleWindow::Kind& ConsoleWindow::KindOf(LogLevel logType)
{
    // Levels below Info are raised to it and land at index 0. The kinds must therefore stand in
    // the order of the levels, without gaps.
    return kinds[static_cast<size_t>(std::max(logType, LogLevel::Info)) - static_cast<size_t>(LogLevel::Info)];
}

void ConsoleWindow::RefreshCount()
{
    TakeArrived();
    for (Kind& kind : kinds)
        kind.count = 0;
    for (const LogNode& node : logNodes)
        ++KindOf(node.LogType).count;
}

std::string ConsoleWindow::ColorTag(LogLevel logType)
{
    // The warning colour of 255, 235, 4 begins its tag with ffeb04; alpha comes last.
    const Color& color = KindOf(logType).color;
    return Format("<color=#{0:x2}{1:x2}{2:x2}{3:x2}>", ByteOf(color.r), ByteOf(color.g), ByteOf(color.b),
                  ByteOf(color.a));
}

std::string ConsoleWindow::GetLogString(const LogNode& logNode)
{
    // The message is joined on after formatting, so braces in it are not taken for placeholders.
    return ColorTag(logNode.LogType) +
           Format("[{0:HH:mm:ss.fff}][{1}] ", logNode.LogTime.ToLocal(), logNode.LogFrameCount) + logNode.LogMessage +
           "</color>";
}

void ConsoleWindow::OnDraw()
{
    // Comes first, since the filter buttons show the counts and the list needs the new lines.
    RefreshCount();
    DrawControls();
    DrawList();
    DrawDetails();
}

void ConsoleWindow::DrawControls()
{
    constexpr float Height = 44;
    if (Gui::Button("Clear All", {.height = Height}))
        Clear();
    Gui::Beside();
    LockScroll = Gui::Toggle("Lock Scroll", LockScroll, {.height = Height});
    for (Kind& kind : kinds) {
        if (&kind != &kinds.front())
            Gui::Beside();
        kind.isListed = Gui::Toggle(Format("{0}({1})", kind.name, kind.count), kind.isListed);
    }
}

void ConsoleWindow::DrawList()
{
    constexpr float RoomBelow = 320;
    if (LockScroll)
        logScrollPosition.y = std::numeric_limits<float>::max();
    Gui::Scroll("List", logScrollPosition, -RoomBelow, [this] {
        bool isSelectedListed = false;
        for (int i = 0; i < static_cast<int>(logNodes.size()); ++i) {
            const LogNode& node = logNodes[static_cast<size_t>(i)];
            if (!KindOf(node.LogType).isListed)
                continue;
            // Stays the same while the list shifts: index 5 with 3 dropped is 8, and so is index 3
            // with 5 dropped.
            const int number = dropped + i;
            if (Gui::Line(GetLogString(node), number == selected, {.fontSize = 20})) {
                selected = number == selected ? -1 : number;
                stackScrollPosition = {};
            }
            isSelectedListed = isSelectedListed || number == selected;
        }
        // A chosen line that was filtered out or has left the list is let go, so the details never
        // show what the list does not.
        if (!isSelectedListed)
            selected = -1;
    });
}

void ConsoleWindow::DrawDetails()
{
    Gui::Scroll("Details", stackScrollPosition, 0, [this] {
        // Covers both no choice, as -1 is below any count, and a line removed by Clear earlier in
        // this draw. What passes is a valid index once dropped is taken off.
        if (selected < dropped)
            return;
        const LogNode& node = logNodes[static_cast<size_t>(selected - dropped)];
        const std::string calls = node.StackTrack.ToText();
        if (Gui::WordButton("<b>" + ColorTag(node.LogType) + node.LogMessage + "</color></b>\n\n" + calls,
                            {.fontSize = 20}))
            DebuggerComponent::CopyToClipboard(node.LogMessage + "\n" + calls);
    });
}
