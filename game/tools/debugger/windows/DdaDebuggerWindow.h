#pragma once

#include "game/tools/debugger/windows/ScrollableDebuggerWindowBase.h"

struct DdaModelData;
struct DdaProfile;

// How the difficulty sees the player, what it has done in this level, and buttons to make it think otherwise.
class DdaDebuggerWindow : public ScrollableDebuggerWindowBase {
    void OnDrawScrollableWindow() override;
    static void DrawSwitch();
    static void DrawProfile(const DdaProfile& profile, const DdaModelData& data);
    static void DrawDiagnostics();
    void DrawOverride(DdaModelData& data);
    void DrawScoreEvents(DdaModelData& data);
    void SetScore(DdaModelData& data, int score);

    std::string overrideScoreText;
};
