/*
 * Picks the first registered banner whose condition holds and keeps that one until Release.
 * CreateCanShowBanner must come before ShowCanShowBanner, which does nothing without a banner. The
 * same choice is registered with BringsLayouts under the manager's name.
 */
#include "game/level/lost/LevelBannerManager.h"

#include "engine/core/Log.h"
#include "engine/scene/BroughtLayouts.h"
#include "engine/scene/Layout.h"
#include "game/flow/ProcedureUtil.h"
#include "game/level/lost/LevelBannerBase.h"

COMPONENT(LevelBannerManager)

namespace {

std::vector<std::string> BannerThatIsDue() // or none
{
    // A calendar challenge gets no banner, whatever the events say.
    if (!ProcedureUtil::IsPlayingCalendarChallenge())
        for (const auto& banner : LevelBannerManager::Banners)
            if (banner.what())
                return {banner.name};
    return {};
}

const Registration banner = BringsLayouts<LevelBannerManager>("LevelBannerManager", BannerThatIsDue);

} // namespace

bool LevelBannerManager::CreateCanShowBanner()
{
    // The banner of an earlier offer goes first, so that two do not lie under the manager.
    Release();
    const std::vector<std::string> due = BannerThatIsDue();
    // The test for an empty list comes first because front() needs an element.
    return !due.empty() && Guarded(due.front(), [&] { curBanner = Instantiate<LevelBannerBase>(due.front(), this); });
}

void LevelBannerManager::ShowCanShowBanner()
{
    if (curBanner)
        curBanner->Show();
}

void LevelBannerManager::Release()
{
    if (!curBanner)
        return;
    curBanner->Hide();
    curBanner->Destroy();
}
