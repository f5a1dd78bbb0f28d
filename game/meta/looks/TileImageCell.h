#pragma once

#include "engine/core/Question.h"
#include "engine/render/Image.h"
#include "engine/text/Text.h"
#include "game/data/tables/DTTileID.h"
#include "game/framework/language/LocalizedText.h"
#include "game/ui/widgets/DelayButton.h"
#include "game/ui/widgets/GuardedToggle.h"
#include "game/ui/widgets/LoopScrollView.h"

// A tile skin on its tray. Its button puts it on, sells it, or leads to where it can be won.
class TileImageCell : public LoopCell {
public:
    void Initialize() override;
    void UpdateContent(int item) override;

    // The merge event that runs now may give a skin. It answers for it, and names its own screen.
    static inline Question<bool(int tileId)> IsWonInMergeEvent{[](int) { return false; }};
    static inline Question<std::string()> MergeEventMenu{[] { return std::string(); }};

private:
    bool IsOwn() const;
    bool IsInUse() const;
    bool IsPack() const { return data.ID == WinterSkin || data.ID == ValentineSkin; }
    void ShowTiles();
    void ShowButtons();
    void Use();
    void Buy();
    void OpenPack() const;
    void OpenActivity() const;

    static constexpr int WinterSkin = 1001, ValentineSkin = 1002;

    std::vector<Ref<Image>> TileImages;
    Ref<GuardedToggle> Toggle;
    Ref<DelayButton> Use_Btn;
    Ref<DelayButton> Buy_Btn;
    Ref<DelayButton> JumpToPackBuyBtn;
    Ref<DelayButton> JumpToActivityBtn;
    Ref<Text> Coin_Text;
    Ref<LocalizedText> TileName_Text;
    Ref<LocalizedText> TileName1_Text; // while it is in use
    Ref<SceneObject> newTileMark;
    Ref<SceneObject> eventLimitedMark;
    TileData data;

    FIELDS(TileImageCell, LoopCell, TileImages, Toggle, Use_Btn, Buy_Btn, JumpToPackBuyBtn, JumpToActivityBtn,
           Coin_Text, TileName_Text, TileName1_Text, newTileMark, eventLimitedMark)
};
