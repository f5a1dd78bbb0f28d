/*
 * Picks groups of three open tiles that lie at different depths and gives each group a kind that
 * no other tile is dealt. Each place first gets a depth from the places above it; ChainSearch then
 * sorts the places into pools by depth and draws from them, with a set of used cells shared by all
 * draws. TryLockDdaRoadblocks supplies the places and writes the kinds into the level, which must
 * happen before the rest is dealt.
 */
#include "game/level/model/rules/deal/Roadblocks.h"

#include "game/framework/Log.h"
#include "game/framework/RemoteConfig.h"
#include "game/level/model/rules/board/BoardGeometry.h"
#include "game/level/model/rules/difficulty/DdaConstants.h"

#include <algorithm>

namespace {

struct Slot {
    TilePlace place;
    int depth = 0; // so many of the others lie on it, one upon the other
};

// Computes the longest pile of given places above each place. Going from the top layer down, each
// upper depth is final when it is read: three tiles stacked on layers 3, 2 and 1 get 0, 1 and 2.
// Tiles outside the list add nothing, and neighbours on the same layer do not count. The pointers
// in fromTop need slots to keep its size.
std::vector<Slot> WithDepths(const std::vector<TilePlace>& places)
{
    std::vector<Slot> slots;
    for (TilePlace place : places)
        slots.push_back({place});
    std::vector<Slot*> fromTop;
    for (Slot& slot : slots)
        fromTop.push_back(&slot);
    std::ranges::stable_sort(fromTop, std::greater(), [](const Slot* slot) { return slot->place.Layer; });
    for (Slot* slot : fromTop)
        for (const Slot* upper : fromTop)
            if (upper->place.Layer > slot->place.Layer &&
                PlinketUtil::CellsTouching(slot->place.MapID).Has(upper->place.MapID))
                slot->depth = std::max(slot->depth, upper->depth + 1);
    return slots;
}

class ChainSearch {
public:
    ChainSearch(const std::vector<TilePlace>& places, Random& random) : slots(WithDepths(places)), random(random)
    {
        for (const Slot& slot : slots)
            deepest = std::max(deepest, slot.depth);
    }

    std::vector<RoadblockChain> Find(int count)
    {
        // Too few places for all the chains asked for gives none at all. Even with enough, fewer
        // may come out, because places on different layers can share a cell. The chains are moved
        // out, so a search serves once.
        if (static_cast<int>(slots.size()) >= 3 * count)
            deepest < 2 ? FindInShallow(count) : FindInDeep(count);
        return std::move(chains);
    }

private:
    using Pool = std::vector<Slot>;

    // The first one whose cell is free.
    const Slot* Peek(const Pool& pool) const
    {
        const auto free = std::ranges::find_if(pool, [this](const Slot& slot) { return !used.Has(slot.place.MapID); });
        return free == pool.end() ? nullptr : &*free;
    }
    const Slot* Take(std::initializer_list<const Pool*> pools, const Pool*& from)
    {
        // The order of the pools is the order of preference. The result points into its pool,
        // which therefore must not change while chains are drawn.
        for (const Pool* pool : pools)
            if (const Slot* slot = Peek(*pool)) {
                used.Add(slot->place.MapID);
                from = pool;
                return slot;
            }
        return nullptr;
    }
    void AddChain(std::array<Slot, 3> three, bool isFallback)
    {
        // Sorting by depth puts the deepest last, so whatever pools the three came from, Bottom is
        // never shallower than Top.
        std::ranges::stable_sort(three, {}, &Slot::depth);
        chains.push_back({three[2].place, three[1].place, three[0].place, isFallback});
    }

    // With no depth beyond 1 there is nothing to tell early from late, so the threes are random
    // and count as fallbacks. When free cells run out, the chains already complete are kept.
    void FindInShallow(int count)
    {
        random.Shuffle(slots);
        const Pool* from = nullptr;
        for (int i = 0; i < count; ++i) {
            std::array<Slot, 3> three;
            for (Slot& slot : three) {
                const Slot* taken = Take({&slots}, from);
                if (!taken)
                    return;
                slot = *taken;
            }
            AddChain(three, true);
        }
    }

    void FindInDeep(int count)
    {
        Pool early, latePreferred, lateFallback, middle;
        for (const Slot& slot : slots) {
            // With a deepest place of 5, depths 0 and 1 are early, 2 is middle and 3 to 5 are
            // late. With a deepest of 2, depth 2 is late and the middle pool stays empty, so each
            // chain becomes a fallback.
            const bool isLate = slot.depth >= 3 || slot.depth == deepest;
            (slot.depth <= 1         ? early
             : !isLate               ? middle
             : slot.place.Layer <= 2 ? latePreferred
                                     : lateFallback)
                .push_back(slot);
        }
        for (Pool* pool : {&early, &latePreferred, &lateFallback, &middle})
            random.Shuffle(*pool);
        for (int i = 0; i < count; ++i) {
            const Pool *fromA = nullptr, *fromB = nullptr, *fromC = nullptr;
            // The early and the late place are drawn before the middle one, as the middle one may
            // come from any pool and could use up the places they need.
            const Slot* a = Take({&early, &middle}, fromA);
            const Slot* b = Take({&latePreferred, &lateFallback, &middle}, fromB);
            const Slot* c = Take({&middle, &early, &latePreferred, &lateFallback}, fromC);
            if (!a || !b || !c)
                return;
            AddChain({*a, *c, *b}, fromA != &early || fromB != &latePreferred || fromC != &middle);
        }
    }

    std::vector<Slot> slots;
    Random& random;
    int deepest = 0;
    CellSet used;
    std::vector<RoadblockChain> chains;
};

} // namespace

std::vector<RoadblockChain> FindRoadblockChains(const std::vector<TilePlace>& places, int count, Random& random)
{
    return ChainSearch(places, random).Find(count);
}

std::vector<int> PlinketUtil::TryLockDdaRoadblocks(Plinket_LevelData& level, const DealSettings& settings,
                                                   Random& random)
{
    if (settings.DdaTier < 1 || !RemoteConfig::Bool("Dda_Enabled", false))
        return {};
    std::vector<TilePlace> still, all; // those that are not fanned out serve best
    level.EachTile([&](int layer, int cell, const TileInfo& tile) {
        if (!IsNeedRandom(tile.TileID))
            return;
        all.push_back({layer, cell});
        if (tile.TileID == static_cast<int>(TileMoveDirectionType::None))
            still.push_back({layer, cell});
    });
    // The second search runs only when the first finds nothing; a first result with fewer chains
    // than asked for is kept.
    std::vector<RoadblockChain> chains = FindRoadblockChains(still, settings.DdaTier, random);
    if (chains.empty())
        chains = FindRoadblockChains(all, settings.DdaTier, random);

    std::vector<int> fresh = settings.SkinKinds, familiar, used;
    fresh.insert(fresh.end(), settings.UnlockColors.begin(), settings.UnlockColors.end());
    // Only kinds that could be shown become familiar. The erase succeeds once for each kind, so a
    // kind listed twice in the level is still added once.
    for (int kind : level.TileItemArray)
        if (std::erase(fresh, kind) && !DdaConstants::IsSpecialTile(kind))
            familiar.push_back(kind);
    for (const RoadblockChain& chain : chains) {
        // Kinds that the level does not use come first; its own serve only when those have run
        // out. Taking a kind removes it, so no two roadblocks share one.
        std::vector<int>& kinds = fresh.empty() ? familiar : fresh;
        if (kinds.empty()) {
            Log::Warning("[DDA2] 可用花色耗尽，仅生成 {0}/{1} 组卡点", used.size(), chains.size());
            break;
        }
        used.push_back(random.Take(kinds));
        for (TilePlace place : {chain.Bottom, chain.Middle, chain.Top}) {
            TileInfo& tile = level.AllLayerTileDict[place.Layer][place.MapID];
            tile.TileID = used.back();
            // The mark makes DealWhole pass over this kind and makes DDATileAssigner::Assign leave
            // the tile as it is.
            tile.IsDdaRoadblockTile = true;
        }
    }
    return used;
}
