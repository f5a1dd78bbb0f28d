#include "game/events/competitions/duel/PkGameModel.h"
#include "game/events/competitions/duel/PkSorce.h"
#include "game/level/lost/LevelBannerBase.h"
#include "game/level/lost/LevelBannerManager.h"

// Who thinks of giving up a level sees how the duel stands that it belongs to.
class LevelBanner_PK : public LevelBannerBase {
protected:
    void WhenCreated() override { pkscore->Init(true); }

private:
    Ref<PkSorce> pkscore;

    FIELDS(LevelBanner_PK, LevelBannerBase, pkscore)
};
COMPONENT(LevelBanner_PK)

REGISTER(LevelBannerManager::Banners, 1, PKBanner, [] { return PkGameModel::Instance().Data.IsActivityOpen; })
