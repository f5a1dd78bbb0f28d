/*
 * Finds the pictures of tiles, faces by skin and kind and plates by skin, and keeps what it has
 * loaded. A skin number first becomes an atlas id through ResolveTileAtlasId; that id names the
 * face atlas and picks the plate, and the sprites then come from Assets on first asking. The
 * loaded sprites sit in one shared set of caches, so references handed out last only until the two
 * clearing functions drop the entries. ClearTileSprite is for a change of skin, as it spares what
 * the current skin uses.
 */
#include "game/level/tiles/TileSkins.h"

#include "engine/assets/Assets.h"
#include "engine/render/Image.h"
#include "engine/scene/SceneObject.h"
#include "game/data/PlayerDataComponent.h"
#include "game/framework/GameManager.h"
#include "game/framework/Log.h"
#include "game/framework/PerGame.h"
#include "game/framework/pools/ObjectPoolComponent.h"
#include "game/level/model/rules/difficulty/DdaConstants.h"

#include <charconv>

namespace {

constexpr const char* TilePreviewFaceName = "Face";

// The faces are keyed by the skin as asked for, not by its atlas, so skins 0 and 1 each hold a map
// of their own filled from atlas 101. Plates are keyed by asset name, so skins with the same plate
// share one entry.
struct TileAtlases {
    std::map<int, PlinketUtil::TileSprites> allTileImageDict; // by skin
    std::map<std::string, Sprite> tileBgSpriteDict;           // by asset
    PlinketUtil::TileSprites plinketSprites;
    int curPlinketSpriteID = 0; // the skin that these are of
};
PerGame<TileAtlases> atlases;

std::string TileBgAddress(int tileImageIndex)
{
    // The choice goes by atlas id, not by skin number: skin 0 becomes 101 and ends in the default,
    // as does skin 2.
    switch (PlinketUtil::ResolveTileAtlasId(tileImageIndex)) {
    case 3:
        return "TileItem_Bg_2";
    case 4:
        return "TileItem_Bg_4";
    case PlinketUtil::Fruit3DTileSkinId:
        return "TileItem_Bg_5";
    default:
        return "TileItem_Bg_1";
    }
}

// There are thousands of sprites to look through: once for all skins, and again when one has come since.
const std::vector<std::string>& SpritesOf(const std::string& atlas)
{
    static PerGame<std::map<std::string, std::vector<std::string>>> sprites;
    // An unknown atlas makes the whole index be built again, which ends the life of lists returned
    // earlier. If it still has no sprites, the lookup at the end enters an empty list, and asking
    // for it again starts no new search.
    if (!sprites->contains(atlas)) {
        sprites->clear();
        // A key such as TileIcons3[12] is filed under TileIcons3, the part before the bracket.
        for (std::string& key : Assets::Get().Keys(AssetKind::Sprite))
            if (key.starts_with("TileIcons"))
                (*sprites)[key.substr(0, key.find('['))].push_back(std::move(key));
    }
    return (*sprites)[atlas];
}

PlinketUtil::TileSprites LoadAtlas(int atlasId)
{
    PlinketUtil::TileSprites sprites;
    const std::string atlas = Format("TileIcons{0}", atlasId);
    for (const std::string& key : SpritesOf(atlas)) {
        int tileId = 0;
        // This points at the last character, the closing bracket, and the number must reach
        // exactly up to it. From TileIcons3[12] comes kind 12, while TileIcons3[12b] stops at the
        // b and is left out.
        const char* end = key.data() + key.size() - 1;
        if (std::from_chars(key.data() + atlas.size() + 1, end, tileId).ptr == end)
            sprites[tileId] = Assets::Get().LoadSprite(key);
    }
    // The empty map is still returned and AllPlinketSprites keeps it, so the error comes once per
    // skin until the cache is cleared.
    if (sprites.empty())
        Log::Error("AllPlinketSprites atlas null {0}", atlas);
    return sprites;
}

Image& GetOrCreateTilePreviewFace(Image& rootImage)
{
    // The child is found again by its name, so drawing another preview into the same image reuses
    // it instead of stacking faces.
    SceneObject* face = rootImage.Find(TilePreviewFaceName);
    Image& image = (face ? *face : rootImage.AddChild(TilePreviewFaceName)).GetOrAdd<Image>();
    image.SetTakesTaps(false);
    return image;
}

// As it lies on a tile of the board, whatever the size: the plate's lower edge is its side.
void LayOnPlate(Image& image, const Sprite& face, const Sprite& plate)
{
    // Anchors are fractions of the plate, centred a little above its middle. A face 80 wide on a
    // plate 100 wide has half 0.4 and runs from 0.1 to 0.9; with the same sizes in height it runs
    // from 0.165 to 0.965. Zero offsets then let it scale with the image.
    constexpr Vec2 Middle{0.5f, 0.565f};
    const Vec2 half{face->size.x / plate->size.x / 2, face->size.y / plate->size.y / 2};
    image.SetAnchors(Middle - half, Middle + half);
    image.SetOffsets({}, {});
}

} // namespace

int PlinketUtil::CurTileImageIndex()
{
    return GameManager::PlayerData().TileImageIndex();
}

bool PlinketUtil::IsFruitTileSkin(int tileImageIndex)
{
    // Skin 0 draws from the same atlas as skin 1 but does not count as fruit, so GetTileSprite may
    // still fall back for it.
    return tileImageIndex == 1 || tileImageIndex == Fruit3DTileSkinId;
}

int PlinketUtil::ResolveTileAtlasId(int tileImageIndex)
{
    // Every number below 2, negative ones too, leads to atlas 101; from 2 on a skin is its own
    // atlas.
    return tileImageIndex < 2 ? 101 : tileImageIndex;
}

const PlinketUtil::TileSprites& PlinketUtil::AllPlinketSprites(int tileImageIndex)
{
    // A map keeps its entries in place, so the returned reference survives the loading of other
    // skins, but not the clearing of its own.
    auto found = atlases->allTileImageDict.find(tileImageIndex);
    if (found == atlases->allTileImageDict.end())
        found = atlases->allTileImageDict.emplace(tileImageIndex, LoadAtlas(ResolveTileAtlasId(tileImageIndex))).first;
    return found->second;
}

Sprite PlinketUtil::GetTileSprite(int tileImageIndex, int tileID)
{
    // A kind that a non-fruit skin lacks is looked for in Fruit3DTileSkinId. The fallback calls
    // this function again only when the kind is there, so it goes one step deep at most. Otherwise
    // the miss is logged and the caller gets an empty sprite.
    const TileSprites& sprites = AllPlinketSprites(tileImageIndex);
    if (auto found = sprites.find(tileID); found != sprites.end())
        return found->second;
    // Somebody who changes the skin in the middle of a level may have kinds on the board that only fruit have.
    if (!IsFruitTileSkin(tileImageIndex) && AllPlinketSprites(Fruit3DTileSkinId).contains(tileID))
        return GetTileSprite(Fruit3DTileSkinId, tileID);
    Log::Error("GetTileSprite miss tileID={0} skin={1} atlas={2}", tileID, tileImageIndex,
               ResolveTileAtlasId(tileImageIndex));
    return {};
}

Sprite PlinketUtil::GetTileSprite(int tileID)
{
    return GetTileSprite(CurTileImageIndex(), tileID);
}

Sprite PlinketUtil::GetTileBgSprite(int tileImageIndex)
{
    const int skin = tileImageIndex < 0 ? CurTileImageIndex() : tileImageIndex;
    const std::string address = TileBgAddress(skin);
    // The lookup enters an empty plate when there is none yet. As an empty plate is tried again on
    // each call, one whose asset was not there at first can still be loaded later.
    Sprite& plate = atlases->tileBgSpriteDict[address];
    if (!plate && Assets::Get().Has(AssetKind::Sprite, address))
        plate = Assets::Get().LoadSprite(address);
    if (!plate)
        Log::Error("GetTileBgSprite fail address={0} atlas={1}", address, ResolveTileAtlasId(skin));
    return plate;
}

void PlinketUtil::PrepareTileBgSprite()
{
    // The callback asks for the player's skin anew, so if the skin has changed meanwhile, the
    // plate that gets cached is the new one's.
    Assets::Get().Prepare(TileBgAddress(CurTileImageIndex()),
                          WhileAlive(&GameManager::ObjectPool(), [] { GetTileBgSprite(); }));
}

const PlinketUtil::TileSprites& PlinketUtil::PlinketSprites()
{
    const int skin = CurTileImageIndex();
    // This is a filtered copy, because the full atlas must keep the kinds below 2 and the special
    // ones for drawing. There is one copy for all callers, and a change of skin overwrites what an
    // earlier reference shows.
    if (atlases->plinketSprites.empty() || atlases->curPlinketSpriteID != skin) {
        atlases->plinketSprites = AllPlinketSprites(skin);
        std::erase_if(atlases->plinketSprites,
                      [](const auto& sprite) { return sprite.first < 2 || DdaConstants::IsSpecialTile(sprite.first); });
        atlases->curPlinketSpriteID = skin;
    }
    return atlases->plinketSprites;
}

void PlinketUtil::ApplyTilePreviewToImage(Image& rootImage, int tileID, int tileImageIndex)
{
    const Sprite face = tileImageIndex < 0 ? GetTileSprite(tileID) : GetTileSprite(tileImageIndex, tileID);
    const Sprite plate = GetTileBgSprite(tileImageIndex);
    // Without a plate the image shows the bare face itself; with one, it becomes the plate and the
    // face goes on a child.
    rootImage.SetSprite(plate ? plate : face);
    if (!plate)
        return;
    Image& image = GetOrCreateTilePreviewFace(rootImage);
    image.SetSprite(face);
    // LayOnPlate reads the size of the face, so it must not run when there is none.
    if (face)
        LayOnPlate(image, face, plate);
    // The child takes over the tint, so that a darkened or faded image darkens its face too.
    image.SetColor(rootImage.GetColor());
    image.SetAsFirstSibling();
}

void PlinketUtil::ClearTileSprite()
{
    const int skin = CurTileImageIndex();
    if (atlases->curPlinketSpriteID != skin) {
        atlases->plinketSprites.clear();
        atlases->curPlinketSpriteID = 0;
    }
    // The fruit atlas that GetTileSprite falls back on goes as well, unless the player has that
    // skin; it is loaded again when a kind needs it.
    std::erase_if(atlases->allTileImageDict, [skin](const auto& atlas) { return atlas.first != skin; });
    // Plates are compared by asset name, so one that another skin loaded stays if the player's
    // skin uses the same.
    std::erase_if(atlases->tileBgSpriteDict,
                  [own = TileBgAddress(skin)](const auto& plate) { return plate.first != own; });
}

void PlinketUtil::ClearAllTileSprite()
{
    *atlases = {};
}
