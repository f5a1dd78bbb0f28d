#pragma once

#include "engine/core/Geometry.h"
#include "game/tools/debugger/IDebuggerWindow.h"
#include "game/tools/debugger/windows/LogNode.h"

#include <atomic>
#include <deque>
#include <mutex>

// The last messages of the log, by kind, and where the chosen one came from. It listens from the start of the game on,
// whether the debugger is open or not.
class ConsoleWindow : public IDebuggerWindow {
public:
    // How a kind of message is shown.
    struct Kind {
        std::string name;
        Color color;
        bool isListed = true; // the filter
        int count = 0;
    };

    ConsoleWindow();

    void Initialize(const std::vector<Value>& args) override;
    void Shutdown() override;
    void OnDraw() override;

    void Clear();
    void OnLogMessageReceived(LogLevel logType, std::string_view logMessage); // on any thread
    void NoteCalls(bool isOn) { notesCalls = isOn; } // of every message; else only of warnings and what is worse
    void RefreshCount();                             // also takes what has come since
    const std::deque<LogNode>& LogNodes() const { return logNodes; }
    Kind& KindOf(LogLevel logType); // debug messages count as information
    std::string GetLogString(const LogNode& logNode);

    bool LockScroll = true; // the newest line stays in view
    int MaxLine = 100;

private:
    std::string ColorTag(LogLevel logType);
    void DrawControls();
    void DrawList();
    void DrawDetails();

    void TakeArrived();

    std::atomic<bool> notesCalls = false;
    std::mutex mutex;
    std::deque<LogNode> arrived; // on any thread; the rest belongs to the game's own
    std::deque<LogNode> logNodes;
    std::vector<Kind> kinds;
    int dropped = 0;   // so many have left the list since the start
    int selected = -1; // counted from the first message of all
    Vec2 logScrollPosition;
    Vec2 stackScrollPosition;
    LogSink before;
    bool isListening = false;
};
