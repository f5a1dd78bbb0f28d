/*
 * Names the effect with which a tile bursts and fills object pools before they are needed. The
 * name depends on the tile's id, a remote switch and the device's memory. Preloading for a level
 * asks the same functions as the clearing of tiles does, so what lies ready is what will be asked
 * for.
 */
#include "game/level/tiles/TileClearEffects.h"

#include "game/framework/GameManager.h"
#include "game/framework/RemoteConfig.h"
#include "game/framework/device/SystemInfoManager.h"
#include "game/framework/pools/Effects.h"
#include "game/framework/pools/ObjectPoolComponent.h"
#include "game/level/model/rules/difficulty/DdaConstants.h"
#include "game/level/tiles/TileItemView.h"
#include "game/level/tiles/TileSkins.h"

#include <iterator>
#include <limits>

namespace {

constexpr int FirstKind = 2;
// The place in the table is the tile id less 2: id 2 takes the first name and id 41 the last of
// the forty. A name put in the middle would shift all kinds after it.
constexpr const char* EffectsOfKinds[] = {
    "Eff_huaban",    "Eff_taozi",        "Eff_pingguo",    "Eff_yingtao", "Eff_nagua",    "Eff_ningmeng",
    "Eff_xiangjiao", "Eff_yangtao",      "Eff_shuye",      "Eff_lanmei",  "Eff_shuidi",   "Eff_putao",
    "Eff_niuyouguo", "Eff_yezhi",        "Eff_xiangguo",   "Eff_chengzi", "Eff_mangguo",  "Eff_xigua",
    "Eff_lajiao",    "Eff_xilanhua",     "Eff_shutiao",    "Eff_pisa",    "Eff_regou",    "Eff_caomei",
    "Eff_shumei",    "Eff_huolongguo",   "Eff_bingqiling", "Eff_xuegao",  "Eff_pptang",   "Eff_buding",
    "Eff_qiaokeli",  "Eff_nailao",       "Eff_shanzhu",    "Eff_qiezi",   "Eff_yangcong", "Eff_shousi",
    "Eff_mianbao",   "Eff_tiantianquan", "Eff_yumi",       "Eff_lizi"};

} // namespace

std::string PlinketUtil::Effect_Chesspiece_Eliminate1()
{
    return SystemInfoManager::IsLowMemorySize() ? "Effect_Chesspiece_Eliminate_LowDevice"
                                                : "Effect_Chesspiece_Eliminate1";
}

std::string PlinketUtil::Effect_Chesspiece_Eliminate2()
{
    return SystemInfoManager::IsLowMemorySize() ? "Effect_Chesspiece_Eliminate2_LowDevice"
                                                : "Effect_Chesspiece_Eliminate2";
}

bool PlinketUtil::IsUseNewTileDestroyEffect()
{
    // Stays off when the remote configuration has no value.
    return RemoteConfig::Bool("Level_Remove_Animation", false);
}

bool PlinketUtil::IsNewTileByNewDestroyEffect()
{
    const int skin = CurTileImageIndex();
    return skin < 2 || skin == 101 || skin == Fruit3DTileSkinId;
}

// The order of the questions matters. A key has its own effect whether the switch is on or off,
// while the gold tile and the table count only when it is on.
std::string PlinketUtil::GetPlinketTileItemEffect(int tileId)
{
    if (tileId == DdaConstants::KeyTileID)
        return "Effects_Key Removal_baodian";
    if (!IsUseNewTileDestroyEffect())
        return Effect_Chesspiece_Eliminate1();
    if (tileId == DdaConstants::GoldTileID)
        return "Eff_Siyecao";
    // An id below 2 turns into a huge unsigned number: 1 - 2 becomes the largest size_t. The one
    // comparison below therefore catches ids on both sides of the table, and they get the common
    // burst.
    const size_t index = static_cast<size_t>(tileId - FirstKind);
    return index < std::size(EffectsOfKinds) ? EffectsOfKinds[index] : Effect_Chesspiece_Eliminate1();
}

void PlinketUtil::PreloadEffects(const std::string& pool, const Placed& parent, const std::vector<EffectStock>& effects)
{
    constexpr int LeastCapacity = 16;
    constexpr float Forever = std::numeric_limits<float>::infinity();
    ObjectPoolComponent& pools = GameManager::ObjectPool();
    // The capacity and the endless times apply only when the pool is made here; one that exists
    // keeps its own.
    if (!pools.HasObjectPool(pool))
        pools.CreateObjectPool<EffectObject>(pool, Forever, LeastCapacity, Forever);
    // Effects that the pool can already give are passed over, so calling this again for the next
    // level does not pile up copies.
    for (const EffectStock& effect : effects)
        if (!pools.GetObjectPool<EffectObject>(pool)->CanSpawn(effect.name))
            pools.PreloadObjectPool<EffectObject>(pool, effect.name, &parent, effect.count);
}

void PlinketUtil::PreloadTileDestroyEffect(const Placed& parent, const std::set<int>& tileIds)
{
    // Enough for three tiles of one kind that burst together. The burst for the last three is
    // stocked once, since one tile shows it for all.
    constexpr int AtOnce = 3;
    std::vector<EffectStock> effects{{"Eff_General_particle", 1}};
    if (IsUseNewTileDestroyEffect())
        for (const int tileId : tileIds)
            effects.push_back({GetPlinketTileItemEffect(tileId), AtOnce});
    else
        effects.insert(effects.end(), {{Effect_Chesspiece_Eliminate1(), AtOnce}, {Effect_Chesspiece_Eliminate2(), 1}});
    PreloadEffects(Effects::Pool, parent, effects);
}

void PlinketUtil::PreloadTileItemPool(int num)
{
    // The backgrounds are prepared before the tiles that will wear them.
    PrepareTileBgSprite();
    GameManager::ObjectPool().PreloadObjectPool<TileItemObject>(TileItemView::PoolName, "TileItemPrefab", 20,
                                                                std::numeric_limits<float>::max(), nullptr, num);
}
