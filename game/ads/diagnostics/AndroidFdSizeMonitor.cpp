/*
 * Reads from the proc file system how many file descriptor slots the process has, which is not the
 * number of open files. The last good size is kept for thirty seconds.
 */
#include "game/ads/diagnostics/AndroidFdSizeMonitor.h"

#include "engine/core/Trimmed.h"
#include "game/ads/diagnostics/AdDiagnosticClock.h"
#include "game/data/tables/Cells.h"
#include "game/framework/Log.h"

#include <cerrno>
#include <cstring>
#include <fstream>

int AndroidFdSizeMonitor::GetFdSize(bool forceRefresh)
{
    constexpr int64_t RefreshIntervalMs = 30000;
    const int64_t now = AdDiagnosticClock::NowMs();
    // While no size is known, each call reads again.
    if (!forceRefresh && known->size != Invalid && now - known->readAtMs < RefreshIntervalMs)
        return known->size;
    const int read = ReadFdSizeFromProc();
    // A failed read keeps the earlier size but still renews the time, so the next try waits the
    // full interval unless it is forced.
    known->readAtMs = now;
    if (read > 0)
        known->size = read;
    Log::Info("[AndroidFdSizeMonitor] FDSize={0} (read={1}, threshold={2}, over={3})", known->size, read, FuseThreshold,
              known->size >= FuseThreshold);
    return known->size;
}

int AndroidFdSizeMonitor::ReadFdSizeFromProc()
{
    constexpr std::string_view Key = "FDSize:";
    std::ifstream status(StatusFile->empty() ? "/proc/self/status" : *StatusFile);
    if (!status)
        Log::Warning("[AndroidFdSizeMonitor] read failed: " + std::string(std::strerror(errno)));
    // "FDSize:" followed by a tab and 256 gives 256. If the file did not open, the loop does not
    // run and Invalid is returned.
    for (std::string line; std::getline(status, line);)
        if (line.starts_with(Key))
            if (const auto size = Cells::ToInt(Trimmed(std::string_view(line).substr(Key.size()))))
                return *size;
    return Invalid;
}
