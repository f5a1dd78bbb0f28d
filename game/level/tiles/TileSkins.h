#pragma once

#include "engine/render/Sprite.h"

#include <map>

class Image;

// The pictures of tiles. A skin is a set of them, one for each kind, and the plate that they stand on; the player
// chooses it.
namespace PlinketUtil {

inline constexpr int Fruit3DTileSkinId = 10001;

using TileSprites = std::map<int, Sprite>; // by kind

int CurTileImageIndex(); // the player's skin
bool IsFruitTileSkin(int tileImageIndex);
int ResolveTileAtlasId(int tileImageIndex);

const TileSprites& AllPlinketSprites(int tileImageIndex);
Sprite GetTileSprite(int tileImageIndex, int tileID);
Sprite GetTileSprite(int tileID);
Sprite GetTileBgSprite(int tileImageIndex = -1); // the plate; -1: of the player's skin
void PrepareTileBgSprite();                      // of the player's skin, beside the game
const TileSprites& PlinketSprites();             // the kinds that a level may deal

// Draws a tile into any image of an interface, as large as the image is.
void ApplyTilePreviewToImage(Image& rootImage, int tileID, int tileImageIndex = -1);

void ClearTileSprite(); // lets go of all skins but the player's
void ClearAllTileSprite();

} // namespace PlinketUtil
