/*
 * Measures how long interfaces take to load and how smoothly frames run meanwhile. Begin opens a
 * measurement under an id, BeginStage and EndStage time its parts, and End turns it into a Record
 * that is logged and kept for export. In between, a component in the scene adds each frame's
 * length to all open measurements, along with the cost of doing so, which is taken off the
 * results. Measuring calls do nothing while Enabled is off, and stages and End need an id that has
 * begun.
 */
#include "game/ui/InterfaceLoadProfiler.h"

#include "engine/core/Clock.h"
#include "engine/core/Format.h"
#include "engine/device/Device.h"
#include "engine/scene/Scene.h"
#include "game/framework/Log.h"

#include <algorithm>
#include <cerrno>
#include <cmath>
#include <cstring>
#include <fstream>
#include <map>
#include <numeric>

namespace {

using Record = InterfaceLoadProfiler::Record;
using StageDuration = InterfaceLoadProfiler::StageDuration;

constexpr const char* LogTag = "[InterfaceLoad]";
constexpr const char* SamplerName = "__InterfaceLoadProfilerSampler__";

// What is gathered for one load between Begin and End.
struct Measurement {
    int64_t startTick = 0;
    // Start ticks of stages that have begun but not ended; EndStage takes its entry out.
    std::map<std::string, int64_t> openStages;
    // Finished stages, in the order in which they first ended.
    std::vector<StageDuration> stages;
    std::vector<double> frameSamplesMs;
    double samplingOverheadTotalMs = 0;
    double samplingOverheadPeakMs = 0;
    int samplingOverheadSamples = 0;
};

// Loads under way by interface id. End moves each from here into records, so an id is measured
// once at a time.
PerGame<std::map<std::string, Measurement>> running;
PerGame<std::vector<Record>> records;

// Whole milliseconds, so raw and stage durations have no fraction until the overhead is taken off.
int64_t Tick()
{
    return static_cast<int64_t>(Clock::Get().RealTime() * 1000);
}

// The open measurement for an id, or null if there is none or profiling is off. The pointer holds
// only until that entry is removed.
Measurement* Running(const std::string& interfaceId)
{
    if (!InterfaceLoadProfiler::Enabled)
        return nullptr;
    auto found = running->find(interfaceId);
    return found == running->end() ? nullptr : &found->second;
}

// Keeps one entry for each name: a stage that runs twice keeps its first place but shows only the
// last duration, not the sum.
void SetStage(std::vector<StageDuration>& stages, const std::string& name, double durationMs)
{
    auto same = std::find_if(stages.begin(), stages.end(), [&](const StageDuration& s) { return s.stageName == name; });
    if (same == stages.end())
        stages.push_back({name, durationMs});
    else
        same->durationMs = durationMs;
}

// Takes its own copy to sort, so the caller's frames stay in the order they came.
double Percentile(std::vector<double> values, float percent)
{
    if (values.empty())
        return 0;
    std::sort(values.begin(), values.end());
    const int last = static_cast<int>(values.size()) - 1;
    // Nearest rank, counted from 0. For 30 values and 95 percent, 28.5 rounds up to 29, which
    // gives index 28, the second highest. The clamp keeps 0 percent from giving -1.
    const int at = static_cast<int>(std::ceil(percent / 100 * static_cast<float>(values.size()))) - 1;
    return values[static_cast<size_t>(std::clamp(at, 0, last))];
}

int CountOver(const std::vector<double>& values, double limit)
{
    return static_cast<int>(std::count_if(values.begin(), values.end(), [=](double value) { return value > limit; }));
}

// Needs rawDurationMs to be set already, since the corrected duration is derived from it.
void FillFrames(Record& record, const Measurement& measured)
{
    record.samplingOverheadTotalMs = measured.samplingOverheadTotalMs;
    record.samplingOverheadPeakMs = measured.samplingOverheadPeakMs;
    if (measured.samplingOverheadSamples > 0)
        record.samplingOverheadAvgMs = measured.samplingOverheadTotalMs / measured.samplingOverheadSamples;
    record.durationMs = std::max(0.0, record.rawDurationMs - measured.samplingOverheadTotalMs);
    record.frameSamplesMs = measured.frameSamplesMs;
    // A load that ended before any frame was sampled counts as one frame as long as the whole
    // load. The list is then never empty, which the average and the maximum below rely on.
    if (record.frameSamplesMs.empty())
        record.frameSamplesMs.push_back(record.durationMs);
    const std::vector<double>& frames = record.frameSamplesMs;
    record.frameCount = static_cast<int>(frames.size());
    record.avgFrameMs = std::accumulate(frames.begin(), frames.end(), 0.0) / record.frameCount;
    record.peakFrameMs = *std::max_element(frames.begin(), frames.end());
    record.p95FrameMs = Percentile(frames, 95);
    // The counts overlap: a frame of 70 ms is in the first three but not in the last.
    record.framesOver16Ms = CountOver(frames, 16.7);
    record.framesOver33Ms = CountOver(frames, 33.3);
    record.framesOver60Ms = CountOver(frames, 60);
    record.framesOver100Ms = CountOver(frames, 100);
}

// The stages add up to the corrected duration again.
void TakeOffOverhead(std::vector<StageDuration>& stages, double overheadMs)
{
    const double sum = std::accumulate(stages.begin(), stages.end(), 0.0, [](double total, const StageDuration& stage) {
        return total + stage.durationMs;
    });
    // Also keeps the division below from dividing by zero when no stage took any time.
    if (overheadMs <= 0 || sum <= 0)
        return;
    // Each stage gives up a share in proportion to its length. Stages of 60 and 40 ms with 10 ms
    // overhead are scaled by 0.9, to 54 and 36.
    for (StageDuration& stage : stages)
        stage.durationMs *= std::max(0.0, sum - overheadMs) / sum;
}

// Only the log uses these names; the JSON keeps the stage names as they were given. A stage not
// listed here is shown under its own name.
std::string DisplayName(const std::string& stageName)
{
    static const std::map<std::string, std::string> names = {
        {InterfaceLoadProfiler::StageResourceLoading, "资源加载"},
        {InterfaceLoadProfiler::StageInitialization, "初始化"},
        {InterfaceLoadProfiler::StageShowPreparation, "显示准备"},
        {InterfaceLoadProfiler::StageUIGroupRefresh, "UI组刷新"},
        {InterfaceLoadProfiler::StageActivationFrameWait, "激活帧等待"},
    };
    auto found = names.find(stageName);
    return found == names.end() ? stageName : found->second;
}

template <class Items, class Write> std::string Joined(const Items& items, const char* separator, Write write)
{
    std::string joined;
    // Empty text so far marks the first item, which gets no separator. This works because what the
    // callers here write is never empty.
    for (const auto& item : items)
        joined += (joined.empty() ? "" : separator) + write(item);
    return joined;
}

void LogSummary(const Record& record)
{
    if (!record.success) {
        Log::Info(std::string(LogTag) + " " + record.interfaceId + " 加载失败");
        return;
    }
    std::string line =
        Format("{0} {1} 总:{2:F1}ms(原始:{3:F1}ms) 帧:{4} 峰值:{5:F1}ms P95:{6:F1}ms 采样开销:{7:F3}ms(已扣除)", LogTag,
               record.interfaceId, record.durationMs, record.rawDurationMs, record.frameCount, record.peakFrameMs,
               record.p95FrameMs, record.samplingOverheadTotalMs);
    if (!record.stages.empty())
        line += " [" +
                Joined(record.stages, ", ",
                       [](const StageDuration& stage) {
                           return Format("{0}:{1:F1}ms", DisplayName(stage.stageName), stage.durationMs);
                       }) +
                "]";
    Log::Info(line);
}

// Puts a backslash before quotes and backslashes, so that a"b becomes a\"b; other letters pass
// unchanged.
std::string Escaped(const std::string& text)
{
    std::string escaped;
    for (char letter : text) {
        if (letter == '\\' || letter == '"')
            escaped += '\\';
        escaped += letter;
    }
    return escaped;
}

std::string ToJson(const Record& record)
{
    // The doubled brace is Format's way to write a single one. The object stays open here, as the
    // lists below are optional, and the return closes it. The last two literals join into the
    // placeholder {16}.
    std::string json = Format(
        "{{\"interfaceId\":\"{0}\",\"durationMs\":{1:F2},\"rawDurationMs\":{2:F2},\"samplingOverheadTotalMs\":{3:F4},"
        "\"samplingOverheadAvgMs\":{4:F4},\"samplingOverheadPeakMs\":{5:F4},\"frameCount\":{6},\"avgFrameMs\":{7:F2},"
        "\"peakFrameMs\":{8:F2},\"p95FrameMs\":{9:F2},\"framesOver16Ms\":{10},\"framesOver33Ms\":{11},"
        "\"framesOver60Ms\":{12},\"framesOver100Ms\":{13},\"platform\":\"{14}\",\"timestamp\":\"{15}\",\"success\":{"
        "16}",
        Escaped(record.interfaceId), record.durationMs, record.rawDurationMs, record.samplingOverheadTotalMs,
        record.samplingOverheadAvgMs, record.samplingOverheadPeakMs, record.frameCount, record.avgFrameMs,
        record.peakFrameMs, record.p95FrameMs, record.framesOver16Ms, record.framesOver33Ms, record.framesOver60Ms,
        record.framesOver100Ms, record.platform, Escaped(record.timestamp), record.success ? "true" : "false");
    if (!record.frameSamplesMs.empty())
        json += ",\"frameSamplesMs\":[" +
                Joined(record.frameSamplesMs, ",", [](double sample) { return Format("{0:F2}", sample); }) + "]";
    if (!record.stages.empty())
        json += ",\"stages\":{" +
                Joined(record.stages, ",",
                       [](const StageDuration& stage) {
                           return Format("\"{0}\":{1:F2}", Escaped(stage.stageName), stage.durationMs);
                       }) +
                "}";
    return json + "}";
}

} // namespace

// Hands on the length of every frame, and what handing it on has cost.
class FrameSamplerBehaviour : public Component {
protected:
    // The order matters: SampleFrame appends this frame, and the compensation then corrects that
    // last entry. The measured cost covers only the SampleFrame call.
    void EachFrame() override
    {
        const double before = Clock::Get().RealTime();
        InterfaceLoadProfiler::SampleFrame(Clock::Get().UnscaledDelta() * 1000.0);
        InterfaceLoadProfiler::CompensateSamplingOverhead((Clock::Get().RealTime() - before) * 1000);
    }

    FIELDS(FrameSamplerBehaviour, Component)
};
COMPONENT(FrameSamplerBehaviour)

namespace {

void EnsureFrameSampler()
{
    SceneObject& lasting = Scene::Get().Lasting();
    // Looks for a sampler first, as a second one would add every frame twice.
    if (!lasting.GetBelow<FrameSamplerBehaviour>())
        lasting.AddChild(SamplerName).Add<FrameSamplerBehaviour>();
}

} // namespace

// Beginning an id that is still under way throws its earlier measurement away.
void InterfaceLoadProfiler::Begin(const std::string& interfaceId)
{
    if (!Enabled || interfaceId.empty())
        return;
    EnsureFrameSampler();
    (*running)[interfaceId] = Measurement();
    (*running)[interfaceId].startTick = Tick();
}

void InterfaceLoadProfiler::BeginStage(const std::string& interfaceId, const std::string& stageName)
{
    Measurement* measured = Running(interfaceId);
    if (measured && !stageName.empty())
        measured->openStages[stageName] = Tick();
}

void InterfaceLoadProfiler::EndStage(const std::string& interfaceId, const std::string& stageName)
{
    Measurement* measured = Running(interfaceId);
    if (!measured)
        return;
    // A stage that was never begun, or has already ended, is ignored.
    auto open = measured->openStages.find(stageName);
    if (open == measured->openStages.end())
        return;
    SetStage(measured->stages, stageName, static_cast<double>(Tick() - open->second));
    measured->openStages.erase(open);
}

// Closes the measurement and stores its record, for failed loads too. A second End for the same id
// finds nothing and does nothing.
void InterfaceLoadProfiler::End(const std::string& interfaceId, bool success)
{
    if (!Running(interfaceId))
        return;
    // Taken out of running first, so that no later frame is added to it.
    Measurement measured = std::move(running->extract(interfaceId).mapped());
    const int64_t now = Tick();
    // Stages still open end together with the load, so a missing EndStage doesn't lose them.
    for (const auto& [name, start] : measured.openStages)
        SetStage(measured.stages, name, static_cast<double>(now - start));

    Record record;
    record.interfaceId = interfaceId;
    record.rawDurationMs = static_cast<double>(now - measured.startTick);
    FillFrames(record, measured);
    // Must come after the open stages are closed, so that they are scaled too, and before the
    // stages are moved into the record.
    TakeOffOverhead(measured.stages, measured.samplingOverheadTotalMs);
    record.platform = "Android";
    record.timestamp = Clock::Get().Now().Format("yyyy-MM-dd HH:mm:ss");
    record.success = success;
    record.stages = std::move(measured.stages);
    records->push_back(std::move(record));
    // Logs the stored record, since the local one has just been moved from.
    LogSummary(records->back());
}

// Loads that overlap each get the whole frame, as each of them lasted through it.
void InterfaceLoadProfiler::SampleFrame(double frameMs)
{
    if (Enabled)
        for (auto& [id, measured] : *running)
            measured.frameSamplesMs.push_back(frameMs);
}

void InterfaceLoadProfiler::CompensateSamplingOverhead(double overheadMs)
{
    if (!Enabled || overheadMs <= 0 || running->empty())
        return;
    // The cost is split evenly: 0.6 ms with three loads under way takes 0.2 ms off each.
    const double share = overheadMs / static_cast<double>(running->size());
    for (auto& [id, measured] : *running) {
        // The last sample is the frame that was just added; it can't fall below zero.
        if (!measured.frameSamplesMs.empty())
            measured.frameSamplesMs.back() = std::max(0.0, measured.frameSamplesMs.back() - share);
        measured.samplingOverheadTotalMs += share;
        measured.samplingOverheadPeakMs = std::max(measured.samplingOverheadPeakMs, share);
        ++measured.samplingOverheadSamples;
    }
}

// Refers to the live list, so a later End or Clear changes what the caller sees and may invalidate
// references to its records.
const std::vector<Record>& InterfaceLoadProfiler::GetRecords()
{
    return *records;
}

std::string InterfaceLoadProfiler::ExportToJson()
{
    return "{\"records\":[" + Joined(*records, ",", ToJson) + "]}";
}

// Returns the path written to, or empty text on failure. An empty path means the default file in
// the data folder, and an existing file is replaced.
std::string InterfaceLoadProfiler::ExportToFile(std::string path)
{
    if (path.empty())
        path = Device::Get().dataFolder + "/InterfaceLoadProfiler.json";
    std::ofstream file(path, std::ios::binary | std::ios::trunc);
    file << ExportToJson();
    // Closed before the test, because closing writes out what is still buffered and may be what
    // fails. A file that couldn't be opened is caught by the same test.
    file.close();
    if (!file) {
        Log::Warning(std::string(LogTag) + " 导出失败: " + std::strerror(errno));
        return "";
    }
    Log::Info(Format("{0} 已导出 {1} 条记录到: {2}", LogTag, records->size(), path));
    return path;
}

// Drops open measurements as well, so a load under way now leaves no record when it ends.
void InterfaceLoadProfiler::Clear()
{
    running->clear();
    records->clear();
}
