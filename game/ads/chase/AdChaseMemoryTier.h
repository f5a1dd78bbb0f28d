/*
 * Holds the default memory minimums of the chase's stages and the Decision that says which of
 * stages 2 and 3 a device may reach, with labels for logs and analytics.
 */
#pragma once

#include <string>

// How far the chase goes on a device, by its memory in megabytes.
struct AdChaseMemoryTier {
    static constexpr int DefaultStage1MinMemoryMb = 1800;
    static constexpr int DefaultStage2MinMemoryMb = 2800;
    static constexpr int DefaultStage3MinMemoryMb = 3600;

    struct Decision {
        int MemMb = 0;
        int Stage2MinMb = 0;
        int Stage3MinMb = 0;
        bool AllowStage2 = false;
        bool AllowStage3 = false;

        // Stage 3 is asked first, so a decision that allows both stages reads s3 and one that
        // allows neither reads s1.
        const char* StageCapLabel() const { return AllowStage3 ? "s3" : AllowStage2 ? "s2" : "s1"; }
        const char* MemoryTierLabel() const { return LabelForMemMb(MemMb); }
    };

    static int ReadMemMb();
    static const char* LabelForMemMb(int memMb);
    static bool IsStage1Allowed(int memMb, int stage1MinMb);
    static Decision Evaluate(int memMb, int stage2MinMb, int stage3MinMb);
    static void TrySetAnalyticsUserProperties(const Decision& decision); // once a run
};
