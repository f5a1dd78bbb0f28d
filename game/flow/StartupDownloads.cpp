#include "game/data/PlayerDataComponent.h"
#include "game/flow/ProcedureResourcesPreload.h"
#include "game/framework/Log.h"
#include "game/framework/PerGame.h"
#include "game/framework/resources/ResourceComponent.h"
#include "game/resources/BackgroundDownloadPlanner.h"
#include "game/resources/DownloadComponent.h"
#include "game/resources/NetworkUtil.h"

// Content that the first map shows and that is not on the device yet. The start waits for it a moment; what takes
// longer goes on in the background.
class StartupDownloads {
public:
    static void Begin();
    static bool AreThere();
};

REGISTER(ProcedureResourcesPreload::Steps, 90, StartupDownloads,
         {StartupDownloads::Begin, StartupDownloads::AreThere, 2})

namespace {

PerGame<std::set<std::string>> wanted, ended;

std::vector<std::string> NeededNow()
{
    const PlayerDataComponent& player = GameManager::PlayerData();
    std::vector<std::string> names = player.GetNeedDownloadByMenu();
    names.push_back(BGModel::Instance().GetNeedDownloadBg());
    const DateTime now = DateTime::Now();
    for (const std::string& key : {BackgroundDownloadPlanner::GetStartupCardSetAssetKey(player.NowLevel(), now),
                                   BackgroundDownloadPlanner::GetStartupMergeAssetKey(player.NowLevel(), now)})
        if (!key.empty())
            names.push_back(key);
    return names;
}

} // namespace

void StartupDownloads::Begin()
{
    constexpr int LongestSilence = 3; // seconds
    if (!NetworkUtil::IsNetwork())
        return;
    wanted = GameManager::Resource().GetNeedDownLoadAssetSize(NeededNow());
    for (const std::string& key : *wanted) {
        Log::Info("ProcedureResourcesPreload:DownloadAsset:" + key);
        GameManager::Download().AddDownload(key, LongestSilence);
    }
}

bool StartupDownloads::AreThere()
{
    std::erase_if(*wanted, [](const std::string& key) {
        if (GameManager::Download().IsDownloading(key) || ended->insert(key).second)
            return false; // what has come is known to be there a frame later
        Log::Info("CheckNeedDownloadAsset:{0}:{1}", key, GameManager::Resource().IsHaveAsset(key) ? "Success" : "Fail");
        return true;
    });
    return wanted->empty();
}
