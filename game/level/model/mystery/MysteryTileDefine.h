#pragma once

#include "game/level/model/rules/board/TileItem.h"
#include "game/level/model/rules/level/Plinket_LevelData.h"

#include <string>

// Mystery tiles show their kind only when they lie in the rack. The makers can switch them off from afar, and a
// developer for one device.
struct MysteryTileDefine {
    static constexpr int AttachId = Attach::Mystery;
    static constexpr const char* AttachAssetName = "MysteryTile_Circle";
    static constexpr const char* LocalOverridePrefsKey = "MysteryTileLocalOverride";
    static constexpr const char* LegacyForceOpenPrefsKey = "IsForceOpenMysteryTile"; // of older versions
    static constexpr const char* RemoteEnableKey = "Elements_Mystery_Tile";
    static constexpr int LocalFollowRemote = 0, LocalForceOn = 1, LocalForceOff = -1;

    // How the reveal plays, in seconds.
    static constexpr const char* IdleRigformAnim = "idle";
    static constexpr const char* RevealRigformAnim = "active";
    static constexpr float RevealRigformFadeFallbackSec = 0.5f;
    static constexpr float RevealRigformFadeDelaySec = 0.2f;
    // Of its length, until a three may leave the rack.
    static constexpr float BarEliminateDelayOfExplodeRatio = 1.0f / 7;

    static bool IsFeatureEnabled();
    static int GetLocalOverride();
    static void SetLocalOverride(int value);
    static void ToggleLocalFeatureEnabled();
    static void ClearLocalOverride();

    static constexpr bool IsMysteryAttach(int attachId) { return attachId == AttachId; }
    static constexpr bool HasBlockingAttach(int attachId) { return attachId != Attach::None && attachId != AttachId; }
    static bool IsUnrevealedMystery(const TileItem& tile) { return tile.IsMysteryTile(); }
};

struct MysteryTileRuntimeRule {
    static void StripMysteryAttaches(Plinket_LevelData& level);
};

// What is heard of them, by what happens: "Mystery_Click", "Mystery_Reveal", "Mystery_Break", "Mystery_Guide_Show".
struct MysteryTileAudio {
    static void Play(const std::string& logicalKey);
    static void PlayClick() { Play("Mystery_Click"); }
    static void PlayReveal() { Play("Mystery_Reveal"); }
    static void PlayBreak() { Play("Mystery_Break"); }
    static void PlayGuideShow() { Play("Mystery_Guide_Show"); }
};
