/*
 * Finds the file of a level, reads it and sizes the board for the screen. A level number is first
 * turned into a folder, then into a text, where an edited file hides the one in the assets, and
 * then into level data. Main levels and calendar challenges share Load and its fallbacks. Saving
 * writes to the same path that reading tries first, so a saved level is the one played next.
 */
#include "game/level/model/LevelFiles.h"

#include "engine/assets/Assets.h"
#include "engine/device/Device.h"
#include "engine/platform/Engine.h"
#include "engine/render/SafeArea.h"
#include "game/data/OpeningStory.h"
#include "game/framework/Log.h"
#include "game/framework/RemoteConfig.h"
#include "game/framework/saves/PlayerPrefsPro.h"
#include "game/level/model/rules/level/Plinket_LevelData.h"

#include <filesystem>
#include <fstream>
#include <optional>

namespace {

const std::string UsualFolder = "Level";
constexpr int FirstChallenge = 9000000;

std::string FolderOf(int levelNum)
{
    // The order decides: the opening story beats a folder chosen for editing, and that beats the
    // remote setting.
    if (OpeningStory::IsToldAt(levelNum))
        return "Level_OpeningStory";
    if (std::string edited = PlayerPrefsPro::GetString("RecordLevelPathName"); !edited.empty())
        return edited;
    const std::string folders[] = {UsualFolder, "Level_A", "Level_B", "Level_Russia"};
    const long index = RemoteConfig::Long("Use_Level_Type_Index", 0);
    // An index outside 0 to 3 would read past the array, so it gets the usual folder.
    return index >= 0 && index < 4 ? folders[index] : UsualFolder;
}

// Beside the layouts and tables that are being edited; else it is for this device alone.
std::filesystem::path EditedFile(const std::string& name)
{
    const std::string loose = Engine::Exists() ? Engine::Get().options.looseFolder : "";
    return std::filesystem::absolute(loose.empty() ? Device::Get().dataFolder : loose) / "levels" / (name + ".json");
}

// What was edited comes before what came with the game. Empty when there is neither.
std::string TextOf(const std::string& folder, int number)
{
    const std::string name = folder + "/" + std::to_string(number);
    if (std::ifstream stream(EditedFile(name)); stream)
        return std::string(std::istreambuf_iterator<char>(stream), {});
    return Assets::Get().Has(AssetKind::Level, name) ? Assets::Get().LoadText(AssetKind::Level, name) : "";
}

// None when it is missing or cannot be read.
std::optional<Plinket_LevelData> Read(const std::string& folder, int number)
{
    std::optional<Plinket_LevelData> level;
    // The level is assigned after FromJson has returned, so a text it fails on leaves the optional
    // empty, just like a missing file.
    if (const std::string text = TextOf(folder, number); !text.empty())
        Guarded(folder + "/" + std::to_string(number), [&] { level = Plinket_LevelData::FromJson(text); });
    return level;
}

// A level that is not to be had gives way to the usual one, or to the last one before it.
Plinket_LevelData Load(const std::string& folder, int levelNum)
{
    Log::Info("{0}/{1}", folder, levelNum);
    std::optional<Plinket_LevelData> found = Read(folder, levelNum);
    if (!found)
        Log::Warning("关卡没有找到：{0}/{1},使用正常关", folder, levelNum);
    // If Level_A/12 fails, this tries Level/12, then Level/11 and so on down to 1. If Level/12
    // itself fails, it starts at 11, as 12 was just tried.
    for (int number = folder == UsualFolder ? levelNum - 1 : levelNum; !found && number > 0; --number)
        found = Read(UsualFolder, number);
    if (!found)
        throw std::runtime_error("There is no level " + std::to_string(levelNum));
    FitToScreen(*found);
    return std::move(*found);
}

} // namespace

void FitToScreen(Plinket_LevelData& level)
{
    const bool hasRaceBar = PlayerPrefsPro::GetInt("IsLocalForceShowWorldCupTopProgressBar") == 1 ||
                            RemoteConfig::Bool("Level_WorldCupTopProgressBar", true);
    level.SetMoveVect(hasRaceBar ? 7.0f : 7.8f, SafeArea::GetScaleChangeByScreenHeight());
}

Plinket_LevelData Plinket_LevelData::GetPlinketLevelTypeData(int levelNum)
{
    return Load(FolderOf(levelNum), levelNum);
}

Plinket_LevelData Plinket_LevelData::GetPlinketCalendarChallengeLevelTypeData(int levelNum)
{
    // Challenge files count from 1, so 9000001 reads Level_Challenge_Dif/1.
    return Load("Level_Challenge_Dif", levelNum - FirstChallenge);
}

std::string EditedLevelFile(int levelNum)
{
    return EditedFile(FolderOf(levelNum) + "/" + std::to_string(levelNum)).string();
}

bool IsLevelDamaged(int levelNum)
{
    const std::string folder = FolderOf(levelNum);
    // Goes through Read and not Load, because Load would hide the damage behind an earlier level.
    return !TextOf(folder, levelNum).empty() && !Read(folder, levelNum);
}

void Plinket_LevelData::SaveLocal(int levelNum, const Plinket_LevelData& data)
{
    const std::filesystem::path file = EditedLevelFile(levelNum);
    std::filesystem::create_directories(file.parent_path());
    std::ofstream stream(file);
    stream << ToJson(data);
    // Closing flushes what is still buffered, so the check after it also notices a write that
    // fails at the very end.
    stream.close();
    if (!stream)
        throw std::runtime_error("Could not write " + file.string());
}
