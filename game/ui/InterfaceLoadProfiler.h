#pragma once

#include "game/framework/PerGame.h"

#include <string>
#include <vector>

// Measures how long each form takes from the request to the moment it is seen, stage by stage, and the frames that the
// player saw meanwhile. Off unless somebody switches it on; what it costs itself is taken off its figures.
class InterfaceLoadProfiler {
public:
    static constexpr const char* StageResourceLoading = "ResourceLoading";
    static constexpr const char* StageInitialization = "Initialization";
    static constexpr const char* StageShowPreparation = "ShowPreparation";
    static constexpr const char* StageUIGroupRefresh = "UIGroupRefresh";
    static constexpr const char* StageActivationFrameWait = "ActivationFrameWait";

    struct StageDuration {
        std::string stageName;
        double durationMs = 0;
    };

    struct Record {
        std::string interfaceId;
        double durationMs = 0; // without the sampling
        double rawDurationMs = 0;
        double samplingOverheadTotalMs = 0;
        double samplingOverheadAvgMs = 0;
        double samplingOverheadPeakMs = 0;
        int frameCount = 1;
        double avgFrameMs = 0;
        double peakFrameMs = 0;
        double p95FrameMs = 0;
        int framesOver16Ms = 0;
        int framesOver33Ms = 0;
        int framesOver60Ms = 0;
        int framesOver100Ms = 0;
        std::vector<double> frameSamplesMs;
        std::string platform;
        std::string timestamp;
        bool success = false;
        std::vector<StageDuration> stages;
    };

    static inline PerGame<bool> Enabled;

    static void Begin(const std::string& interfaceId); // again: starts anew
    static void BeginStage(const std::string& interfaceId, const std::string& stageName);
    static void EndStage(const std::string& interfaceId, const std::string& stageName);
    static void End(const std::string& interfaceId, bool success);

    static const std::vector<Record>& GetRecords();
    static std::string ExportToJson();
    static std::string ExportToFile(std::string path); // "" for the usual place; answers where it is, "" on failure
    static void Clear();

    static void SampleFrame(double frameMs); // of every running measurement
    static void CompensateSamplingOverhead(double overheadMs);
};
