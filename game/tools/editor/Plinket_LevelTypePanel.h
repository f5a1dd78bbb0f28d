#pragma once

#include "engine/core/Registration.h"
#include "engine/ui/InputField.h"
#include "engine/ui/ToggleGroup.h"
#include "game/tools/editor/Dropdown.h"
#include "game/tools/editor/LevelDraft.h"
#include "game/tools/editor/TileOnPointEvent.h"
#include "game/ui/UIForm.h"
#include "game/ui/widgets/DelayButton.h"
#include "game/ui/widgets/UICommonController.h"

#include <optional>

// The level editor: tiles are laid on a board, layer by layer, and the level can be played at once. Whoever opens a
// level here stands in it from then on. See docs/tools.md.
class Plinket_LevelTypePanel : public UIForm {
public:
    void OnInit(const Value& userData) override;
    void OnHide() override;
    void OnRelease() override;

    void Init(int level, bool isForced); // loads it, unless it is there already
    static std::string PathName();       // the folder that levels come from
    void SetPathName(const std::string& name);

protected:
    void LateInFrame() override;

private:
    void ShowLevel();

    // --- The board
    void BindBoard();
    void RefreshLayer(int layer);
    void ShowBoard();
    void ShowTile(TileOnPointEvent& view, int layer, int cell, const TileInfo& tile);
    Vec2 PlaceOfPointer() const;  // on the board
    void BeginStroke(int button); // the right one wipes
    bool Touch(Vec2 place);
    void Edited();

    // --- The panels
    void BindPanels();
    void ShowTotalNum();
    void ShowAllTileItem();
    void ShowAllAttachItem();
    void ShowChooseItemObjs();
    void ShowLayerUI();
    void SetInputNum();

    // --- Saving
    bool IsLayerDataSure();
    void SaveChecked(const Action& then);
    void SaveLocal();
    void Write();
    void SaveIfChanged();
    void ClearLevel();
    void Play();
    void CatchUp();
    void ShowDialog(const std::string& message, Color color, Action confirmed = nullptr);
    void ShowErrorUI(const std::string& message);

    int levelIndex = 0;
    int layerIndex = 1;
    bool isShowPositionIndex = true;
    LevelDraft draft;
    std::string savedText; // the level as it was loaded or saved last
    bool hasSaved = false; // since it was opened
    bool isToBePlayed = false;
    struct Stroke {
        int button = 0;
        Vec2 end; // so far
        int tile = 0;
        int attach = 0;
        TileEditMode mode = TileEditMode::CurrentLayer;
    };
    std::optional<Stroke> stroke; // while the pointer is down
    Registration withoutDebugger; // its small window would lie on the board

    Ref<Text> LayerNum_Text;
    Ref<Text> TotalTileNum_Text;
    Ref<Text> Saved_Text;
    Ref<ToggleGroup> TileGroup;
    Ref<ToggleGroup> AttachmentGroup;
    Ref<ToggleGroup> TileControlsGroup;
    Ref<DelayButton> LevelTypeLeft_Btn;
    Ref<DelayButton> LevelTypeRight_Btn;
    Ref<DelayButton> InterpositionRightLevelBtn; // the same, below the board
    Ref<DelayButton> LayerNumLeft_Btn;
    Ref<DelayButton> LayerNumRight_Btn;
    Ref<DelayButton> AddLayer_Btn;
    Ref<AnviloOnPointEvent> TileMap_Point;
    Ref<SceneObject> AllTileMap;
    Ref<SceneObject> ChooseAllTileItems;
    Ref<InputField> TileTypeNum_InputField;
    Ref<InputField> LevelNum_InputField;
    Ref<Dropdown> HardType_Dropdown;
    Ref<DelayButton> UpDownBtn;
    Ref<DelayButton> LeftRightBtn;
    Ref<DelayButton> SaveLevelBtn;
    Ref<DelayButton> PlayLevelBtn;
    Ref<::UICommonController> UICommonController;
    Ref<Text> PathBtn_Text;
    Ref<DelayButton> ClearLevelBtn;
    Ref<SceneObject> RightLayerRoot;
    Ref<DelayButton> AddOneLayerBtn;
    Ref<DelayButton> RemoveAllLayerBtn;
    Ref<Toggle> ShowPositionIndexToggle;

    FIELDS(Plinket_LevelTypePanel, UIForm, LayerNum_Text, TotalTileNum_Text, Saved_Text, TileGroup, AttachmentGroup,
           TileControlsGroup, LevelTypeLeft_Btn, LevelTypeRight_Btn, InterpositionRightLevelBtn, LayerNumLeft_Btn,
           LayerNumRight_Btn, AddLayer_Btn, TileMap_Point, AllTileMap, ChooseAllTileItems, TileTypeNum_InputField,
           LevelNum_InputField, HardType_Dropdown, UpDownBtn, LeftRightBtn, SaveLevelBtn, PlayLevelBtn,
           UICommonController, PathBtn_Text, ClearLevelBtn, RightLayerRoot, AddOneLayerBtn, RemoveAllLayerBtn,
           ShowPositionIndexToggle)
};
