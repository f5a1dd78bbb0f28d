#pragma once

#include "engine/core/Question.h"
#include "game/level/screen/PlinketPanel.h"

class GameCoinBar;
class LevelCounterBar;

// How ice, glue, gold, oil drums and mystery tiles break, part and are collected, as the rules have decided.
class SpecialTiles : public LevelPart {
public:
    using LevelPart::LevelPart;

    // The World Cup's race bar stands where gold is counted elsewhere: then each tile says for itself what it gave.
    static inline Question<bool()> ShouldUseWorldCupGoldCollectFlyEffect{[] { return false; }};

    void OnInit() override;
    void OnStart() override { PlaceGlue(); } // all tiles have landed
    void OnEvent(const LevelEvent& event, TotalItemData source) override;
    void OnMoved(TotalItemData source) override;
    void OnLanded(TileItem& tile) override;
    void OnRelease() override;

    void SetGoldLevelType(); // again when the race bar has gone

private:
    void PlaceGlue();
    void Refuse(const LevelEvent& event);
    void Unglue(const LevelEvent& event, bool isTapped);
    void Separate(TileItem& tile, TileItem& partner);
    void ShowSeparateAnim(TileItem& tile, float side);
    void Crack(TileItem& tile);
    void CollectGold(TileItem& tile);
    void CollectOilDrum(TileItem& tile);
    void Fly(const TileItem& tile, const char* asset, LevelCounterBar& bar, const char* arrivalSound = nullptr);
    void ShowCounter(LevelCounterBar& bar, bool isShown);

    Ref<GameCoinBar> Coin_Bar;
    bool hasGlue = false;
    std::array<TileItem*, 2> parting{}; // have just been tapped
};
