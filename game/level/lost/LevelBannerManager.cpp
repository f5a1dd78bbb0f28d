#include "game/level/lost/LevelBannerManager.h"

#include "engine/core/Log.h"
#include "engine/scene/Layout.h"
#include "game/flow/ProcedureUtil.h"
#include "game/level/lost/LevelBannerBase.h"

COMPONENT(LevelBannerManager)

bool LevelBannerManager::CreateCanShowBanner()
{
    Release();
    if (ProcedureUtil::IsPlayingCalendarChallenge())
        return false;
    for (const auto& banner : Banners)
        if (banner.what())
            return Guarded(banner.name, [&] { m_CurBanner = Instantiate<LevelBannerBase>(banner.name, this); });
    return false;
}

void LevelBannerManager::ShowCanShowBanner()
{
    if (m_CurBanner)
        m_CurBanner->Show();
}

void LevelBannerManager::Release()
{
    if (!m_CurBanner)
        return;
    m_CurBanner->Hide();
    m_CurBanner->Destroy();
}
