#include "engine/render/Image.h"
#include "engine/scene/Component.h"
#include "game/level/screen/PlinketPanel.h"
#include "game/level/tiles/TileSkins.h"
#include "game/ui/FillList.h"

// Shows the tiles that lie in the player's rack in a row of its own, narrower when there are more than usual. Outside a
// level the row stays as it is drawn.
class RackPicture : public Component {
protected:
    void WhenEnabled() override;

private:
    FIELDS(RackPicture, Component)
};
COMPONENT(RackPicture)

void RackPicture::WhenEnabled()
{
    constexpr float Usual = 7; // places
    constexpr float Scale = 0.775f;
    const PlinketPanel* level = PlinketPanel::Current();
    if (!level || level->Run().Rack().IsEmpty())
        return;
    std::vector<int> kinds;
    for (const ChooseBar::Group& group : level->Run().Rack())
        kinds.insert(kinds.end(), group.Tiles.size(), group.TileID);
    SetScale(Scale * std::min(1.0f, Usual / static_cast<float>(kinds.size())));
    FillList(ThisObject(), kinds, [](Image& tile, int kind) { PlinketUtil::ApplyTilePreviewToImage(tile, kind); });
}
