#include "engine/motion/Puppet.h"
#include "game/framework/pools/Effects.h"
#include "game/framework/sound/SoundExtension.h"
#include "game/level/model/rules/hints/PlinketEliminateUtil.h"
#include "game/level/screen/PlinketPanel.h"
#include "game/level/tiles/TileItemView.h"

#include <algorithm>
#include <vector>

// A thumb goes up where a tap has opened the way to a new three: the player looked below the tiles. Threes that were
// there to be taken anyway are no reason for it.
class ThumbsUp : public LevelPart {
public:
    using LevelPart::LevelPart;

    void OnTap(TileItem& tile) override;
    void OnMoved(TotalItemData source) override;

private:
    struct Look {
        TileList open;                 // tiles on the board that can be taken
        std::vector<int> eliminatable; // kinds of which a three can be completed
    };
    Look LookAround(const TileItem* without) const;
    bool HasOpenedThree(const Look& now) const;
    void ShowThumbEffect(Vec3 pos);

    Look before;
    const TileItem* tapped = nullptr;
    Vec3 place;
    bool wasMystery = false;
    bool completesThree = false;
};
LEVEL_PART(66, ThumbsUp)

void ThumbsUp::OnTap(TileItem& tile)
{
    before = LookAround(nullptr);
    tapped = &tile;
    place = tile.View->WorldPosition();
    wasMystery = tile.IsMysteryTile();
    completesThree = !wasMystery && PlinketBarUtil::WillImmediateEliminate(Run().Rack(), tile.Data.TileID);
}

void ThumbsUp::OnMoved(TotalItemData source)
{
    if (source != TotalItemData::None || !tapped)
        return;
    // What was a secret is still one to the player.
    if (!completesThree && before.eliminatable.size() < 2 && HasOpenedThree(LookAround(wasMystery ? tapped : nullptr)))
        ShowThumbEffect(place);
    tapped = nullptr;
}

ThumbsUp::Look ThumbsUp::LookAround(const TileItem* without) const
{
    Look look{PlinketEliminateUtil::OpenTiles(Run()), {}};
    std::erase_if(look.open, [](const TileItem* tile) { return tile->IsMysteryTile(); });
    TileList rack = PlinketEliminateUtil::RackTiles(Run());
    std::erase(rack, without);
    look.eliminatable =
        PlinketEliminateUtil::GetEliminatableIds(rack, look.open, PlinketEliminateUtil::FreeSlots(Run()));
    return look;
}

bool ThumbsUp::HasOpenedThree(const Look& now) const
{
    const auto isNew = [&](int kind) {
        return std::ranges::count(now.eliminatable, kind) && !std::ranges::count(before.eliminatable, kind);
    };
    if (isNew(tapped->Data.TileID) && !wasMystery)
        return false;
    return std::ranges::any_of(now.open, [&](const TileItem* tile) {
        return !std::ranges::count(before.open, tile) && isNew(tile->Data.TileID);
    });
}

void ThumbsUp::ShowThumbEffect(Vec3 pos)
{
    After(0.1f, [] { SoundExtension::PlayAudio("SFX_Level_Praise"); });
    Effects::Show("GoodJobEffect", 2, pos, panel.Prop_Parent.Get(),
                  [](SceneObject& thumb) { thumb.GetBelow<Puppet>(true)->SetClip("idle2"); });
}
