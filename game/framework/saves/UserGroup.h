#pragma once

#include <string>

// The group an install belongs to, drawn once. One in a hundred reports how its advertisements load and show.
class UserGroup {
public:
    static std::string Current() { return EnsureInitialized(); }
    static std::string EnsureInitialized();
    static bool IsAdLoadShow() { return Current() == AdLoadShowGroup; }
    static void SetIsAdLoadShow(bool is); // in place of what was drawn
    static bool AllowsAdLoadShowTelemetry() { return IsAdLoadShow(); }
    static bool AllowsAdLoadShowTelemetryForBuild(bool isEditorOrDevelopmentBuild)
    {
        return isEditorOrDevelopmentBuild || IsAdLoadShow();
    }

private:
    static constexpr const char* PrefsKey = "userGroup";
    static constexpr const char* AdLoadShowGroup = "adLoadShow";
};
