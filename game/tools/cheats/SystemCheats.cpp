/*
 * Offers cheats for the app as a whole: wiping the save, forcing a download server, opening the
 * rating form, silencing map popups and timing forms. Most act through one call or flag elsewhere.
 */
#include "engine/device/Device.h"
#include "game/flow/LegacyRegistrar.h"
#include "game/framework/Cheats.h"
#include "game/framework/GameManager.h"
#include "game/framework/saves/PlayerPrefsPro.h"
#include "game/resources/DownloadUrlManager.h"
#include "game/ui/GameUIComponent.h"
#include "game/ui/InterfaceLoadProfiler.h"

namespace {

void ClearAllSavedData()
{
    PlayerPrefsPro::EraseForGood(); // else the models would save themselves once more on the way out
    Device::Get().Quit();
}

// The first press finds the flag false, sets it and writes nothing. Each later press finds it true
// and exports what was measured, while measuring goes on.
void MeasureForms()
{
    if (std::exchange(*InterfaceLoadProfiler::Enabled, true))
        InterfaceLoadProfiler::ExportToFile("");
}

} // namespace

CHEATS(System, {{10, "NewPlayer", "Clear all Saved Data", ClearAllSavedData},
                {20, "RussianServer", "强制使用俄罗斯cdn下载", DownloadUrlManager::ForceUseRussiaCDN},
                {30, "Rating", "展示游戏内部评价弹框", [] { GameManager::UI().ShowUIForm("EvaluationMenu"); }},
                {40, "Quiet", "No popups on the map", [] { LegacyRegistrar::SparesPopups = true; }},
                {50, "MeasureForms", "Measure how long forms take to open; again: write it down", MeasureForms}})
