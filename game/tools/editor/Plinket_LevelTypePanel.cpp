/*
 * Lets a designer paint the tiles of a level by pointer, set its kinds and bands, and save or play
 * it. Init reads a level into the draft, and ShowLevel brings the draft to the screen. A press
 * starts a stroke, LateInFrame follows the pointer, Touch changes the draft at the current layer,
 * and Edited shows the result. The palettes keep their ids as the names of their entries, which
 * BeginStroke reads back. Before another level is opened or the form is hidden, SaveIfChanged
 * compares the draft with savedText, the JSON as it was last read or written.
 */
#include "game/tools/editor/Plinket_LevelTypePanel.h"

#include "engine/assets/Assets.h"
#include "engine/core/ToNumber.h"
#include "engine/ui/Pointer.h"
#include "game/data/PlayerDataComponent.h"
#include "game/flow/ArrivalStep.h"
#include "game/framework/Cheats.h"
#include "game/framework/Log.h"
#include "game/level/model/LevelFiles.h"
#include "game/level/model/rules/board/BoardGeometry.h"
#include "game/level/model/rules/level/LevelFaults.h"
#include "game/level/tiles/TileSkins.h"
#include "game/tools/cheats/CheatLevelShift.h"
#include "game/tools/cheats/TargetLevel.h"
#include "game/tools/debugger/DebuggerComponent.h"
#include "game/tools/editor/LayerBandRow.h"
#include "game/ui/FillList.h"
#include "game/ui/GameUIComponent.h"

FORM(Plinket_LevelTypePanel)

namespace {

constexpr int Pitch = 60;                          // canvas units from cell to cell
constexpr int Half = Pitch * LevelDraft::Last / 2; // from the middle of the board to the middle of the last cell
constexpr int NoTile = -4;                         // wipes: a finger has no right button
constexpr Color Red{1, 0, 0}, Green{0, 1, 0}, Black{0, 0, 0};

Color Grey(float brightness)
{
    return {brightness, brightness, brightness};
}

// Row 0 is at the top: cell 0 lies at (-420, 420), and column 7 of row 7 in the middle at (0, 0).
Vec2 PlaceOf(int cell)
{
    const int column = cell % PlinketUtil::Columns, row = cell / PlinketUtil::Columns;
    return {static_cast<float>(column * Pitch - Half), static_cast<float>(Half - row * Pitch)};
}

int CellAt(Vec2 place)
{
    const auto nearest = [](float fromEdge) {
        // Rounds to the nearest cell: 89 units give 1 + 0, 90 give 1 + 1. The clamp ends at 840,
        // which is 14, so the free column 15 is never hit.
        const int units = std::clamp(static_cast<int>(fromEdge), 0, 2 * Half);
        return units / Pitch + units % Pitch / (Pitch / 2);
    };
    return nearest(place.x + Half) + PlinketUtil::Columns * nearest(Half - place.y);
}

// Below 2 the deal chooses the kind; the editor has pictures of its own for those.
const PlinketUtil::TileSprites& Faces()
{
    static PerGame<PlinketUtil::TileSprites> faces;
    if (faces->empty()) {
        *faces = PlinketUtil::AllPlinketSprites(1);
        for (int id = NoTile; id <= 1; ++id)
            (*faces)[id] = Assets::Get().LoadSprite(Format("EditorTile[{0}]", id));
    }
    return *faces;
}

Sprite FaceOf(int tileID)
{
    const auto found = Faces().find(tileID);
    return found == Faces().end() ? Sprite() : found->second;
}

Sprite GetAttachSprite(int attachID)
{
    return attachID == Attach::None ? Sprite() : Assets::Get().LoadSprite(Format("EditorAttach[{0}]", attachID));
}

// The choice is read from the name of the entry, so each entry of these groups must be named by
// its number, as ShowEntry does it for the palettes. Empty if nothing is chosen or the name is no
// number.
std::optional<int> ChosenIn(const ToggleGroup& group)
{
    if (!group.Chosen())
        return std::nullopt;
    const std::string& name = group.Chosen()->GetAbove<UICommonController>()->Name();
    const std::optional<int> number = ToNumber<int>(name);
    if (!number)
        Log::Error("{0} is Not Int!", name);
    return number;
}

// An entry of a palette: its picture, and how many there are on the board.
void ShowEntry(UICommonController& entry, int id, const Sprite& sprite, int count, bool isWhole)
{
    entry.SetName(std::to_string(id));
    entry.Images[0]->SetSprite(sprite);
    entry.Texts[0]->SetText(count ? std::to_string(count) : "");
    entry.Texts[0]->SetColor(isWhole ? Green : Red);
}

void ChooseFirst(const ToggleGroup& group, const std::string& name)
{
    // The palettes are filled again after each edit; what the designer has chosen stays, and only
    // a group without a choice gets one.
    if (const SceneObject* entry = group.Chosen() ? nullptr : group.Find(name))
        entry->Get<UICommonController>()->Toggle->SetOn(true);
}

PerGame<bool> isAwaited;

// The command line asks for it before there is a map, which would take its place: then it comes on the map, before all
// that is due there.
void OpenEditor()
{
    isAwaited = !GameManager::UI().HasUIForm("MapTopPanelManager") && !PlinketPanel::Current();
    if (!isAwaited)
        GameManager::UI().ShowUIForm<Plinket_LevelTypePanel>();
}

ARRIVAL_STEP(
    EditLevel, .form = "Plinket_LevelTypePanel", .isDue = [](ProcedureSkipType) { return *isAwaited; },
    .afterStart = 20000)

} // namespace

CHEATS(Level, {{15, "EditLevel", "关卡编辑器", OpenEditor}})

// --- Its life

void Plinket_LevelTypePanel::OnInit(const Value&)
{
    BindBoard();
    BindPanels();
    // With 0 here, SaveIfChanged inside Init skips whatever draft is left, and a level that was
    // open last time is read again.
    levelIndex = 0;
    hasSaved = isToBePlayed = false;
    stroke.reset();
    if (auto* debugger = GameManager::GetGameComponent<DebuggerComponent>())
        withoutDebugger = debugger->StepAside();
    Init(GameManager::PlayerData().NowLevel(), false);
}

void Plinket_LevelTypePanel::OnHide()
{
    // First the saving, since Write sets hasSaved, by which CatchUp decides.
    SaveIfChanged();
    CatchUp();
    withoutDebugger = {};
}

void Plinket_LevelTypePanel::OnRelease()
{
    draft = {};
}

void Plinket_LevelTypePanel::Init(int level, bool isForced)
{
    // isForced reads a level again though its number is the same, which SetPathName needs.
    if (!isForced && level == levelIndex)
        return ShowTotalNum();
    // Has to come before levelIndex changes, as the draft is written under that number.
    SaveIfChanged();
    levelIndex = level;
    TargetLevel::Open(level);
    draft = {};
    // Levels 10, 20 and so on start as Hard; this holds only if the level cannot be read, as a
    // read replaces the whole draft.
    draft.TileLevelHardType = level % 10 == 0 ? TileLevelHardType::Hard : TileLevelHardType::Normal;
    const bool isRead = !IsLevelDamaged(level) && Guarded("Plinket_LevelTypePanel", [&] {
        draft = LevelDraft(Plinket_LevelData::GetPlinketLevelTypeData(level));
    });
    LevelNum_InputField->SetText(std::to_string(level), false);
    PathBtn_Text->SetText(PathName());
    Saved_Text->SetText(isRead ? "" : EditedLevelFile(level) + "\ncannot be read. The log says why.");
    ShowLevel();
    // Taken after ShowLevel, because showing may already change the number of kinds to fit those
    // chosen. Taken earlier, a level that was only looked at would count as changed. An unreadable
    // level matches its blank draft, so it is not written over unless it is edited.
    savedText = Plinket_LevelData::ToJson(draft.Level());
}

void Plinket_LevelTypePanel::ShowLevel()
{
    // Has to be set before ShowTotalNum, whose SetInputNum reads this field back into the draft:
    // the number of the previous level would get into this one.
    TileTypeNum_InputField->SetText(std::to_string(draft.TotalItemNum()), false);
    HardType_Dropdown->SetValue(static_cast<int>(draft.TileLevelHardType), false);
    RefreshLayer(std::max(draft.GetMaxLayerNum(), 1));
    ShowLayerUI();
    ShowTotalNum();
}

std::string Plinket_LevelTypePanel::PathName()
{
    return PlayerPrefsPro::GetString("RecordLevelPathName", "Level");
}

void Plinket_LevelTypePanel::SetPathName(const std::string& name)
{
    if (name == PathName())
        return;
    SaveIfChanged(); // where it came from
    PlayerPrefsPro::SetString("RecordLevelPathName", name);
    Init(GameManager::PlayerData().NowLevel(), true);
}

// --- The board

void Plinket_LevelTypePanel::BindBoard()
{
    const auto bind = [](DelayButton& button, Action action) { AnviloUtility::SetBtnEvent(button, std::move(action)); };
    bind(*LevelTypeLeft_Btn, [this] { Init(std::max(levelIndex - 1, 1), false); });
    for (const Ref<DelayButton>& next : {LevelTypeRight_Btn, InterpositionRightLevelBtn})
        bind(*next, [this] { Init(levelIndex + 1, false); });
    bind(*LayerNumLeft_Btn, [this] { RefreshLayer(std::max(layerIndex - 1, 1)); });
    bind(*LayerNumRight_Btn, [this] { RefreshLayer(layerIndex + 1); });
    bind(*AddLayer_Btn, [this] {
        // layerIndex stays, so the new empty layer is the current one, and the layer that was
        // there is now hidden above it.
        draft.InsertLayer(layerIndex);
        Edited();
    });
    for (const bool isUpDown : {true, false})
        bind(isUpDown ? *UpDownBtn : *LeftRightBtn, [this, isUpDown] {
            draft.Mirror(layerIndex, isUpDown);
            Edited();
        });
    TileMap_Point->OnLeftMouseEvent = [this](Vec2) { BeginStroke(0); };
    isShowPositionIndex = ShowPositionIndexToggle->IsOn();
    AnviloUtility::SetBtnEvent(*ShowPositionIndexToggle, [this](bool isOn) {
        isShowPositionIndex = isOn;
        ShowBoard();
    });
    LevelNum_InputField->Finished.Clear();
    LevelNum_InputField->Finished.Add([this](const std::string& text) {
        // Text that is no number forces the current level to be read again, which also puts its
        // number back into the field; 0 and below become 1.
        Init(std::max(ToNumber<int>(text).value_or(levelIndex), 1), !ToNumber<int>(text));
    });
}

void Plinket_LevelTypePanel::RefreshLayer(int layer)
{
    layerIndex = layer;
    // Touch looks the current layer up with at(), which throws if it is missing. Empty layers
    // added by paging upwards are left out by Level().
    draft.AddLayer(layer);
    LayerNum_Text->SetText(std::to_string(layer));
    ShowBoard();
}

// The current layer is bright, those below are darker, and those above hidden.
void Plinket_LevelTypePanel::ShowBoard()
{
    struct Placed {
        int layer, cell;
        const TileInfo* tile;
    };
    std::vector<Placed> tiles;
    for (const auto& [layer, cells] : draft.AllLayerTileDict())
        for (const auto& [cell, tile] : cells)
            if (layer <= layerIndex)
                tiles.push_back({layer, cell, &tile});
    FillList(*AllTileMap, tiles,
             [this](TileOnPointEvent& view, const Placed& each) { ShowTile(view, each.layer, each.cell, *each.tile); });
}

void Plinket_LevelTypePanel::ShowTile(TileOnPointEvent& view, int layer, int cell, const TileInfo& tile)
{
    const bool isCurrent = layer == layerIndex;
    view.SetFace(FaceOf(tile.TileID));
    view.SetAttachSprite(GetAttachSprite(tile.AttachID));
    view.SetColor(Grey(isCurrent ? 1 : layer == layerIndex - 1 ? 0.6f : 0.3f));
    view.SetPosition(PlaceOf(cell));
    view.SetIndex(cell, isShowPositionIndex && isCurrent);
    view.OnLeftMouseEvent = [this](Vec2) { BeginStroke(0); };
    view.OnRightMouseEvent = [this] { BeginStroke(1); };
    view.SetEnable(isCurrent);
}

Vec2 Plinket_LevelTypePanel::PlaceOfPointer() const
{
    return TileMap_Point->ToLocal(Pointer::Get().World());
}

void Plinket_LevelTypePanel::BeginStroke(int button)
{
    // A second button pressed meanwhile changes nothing; tile, attachment and mode stay as they
    // were when the stroke began.
    if (stroke)
        return;
    const auto tile = ChosenIn(*TileGroup), attach = ChosenIn(*AttachmentGroup), mode = ChosenIn(*TileControlsGroup);
    if (!tile || !attach || !mode)
        return;
    stroke = {button, PlaceOfPointer(), button == 1 ? NoTile : *tile, *attach, static_cast<TileEditMode>(*mode)};
    if (Touch(stroke->end))
        Edited();
}

// A quick pointer passes several cells between two frames, and none of them is left out.
void Plinket_LevelTypePanel::LateInFrame()
{
    if (!stroke)
        return;
    const Vec2 way = PlaceOfPointer() - stroke->end;
    // Each step is shorter than half a cell: 200 units give 6 + 1 = 7 steps of about 29. A resting
    // pointer still gets one.
    const int steps = static_cast<int>(way.Length() * 2 / Pitch) + 1;
    bool isEdited = false;
    for (int i = 1; i <= steps; ++i)
        isEdited |= Touch(stroke->end + way * (static_cast<float>(i) / static_cast<float>(steps)));
    stroke->end += way;
    if (isEdited)
        Edited();
    // Asked last, so the way up to the release is still painted.
    if (!Pointer::Get().IsDown(stroke->button))
        stroke.reset();
}

// What is there takes the new kind; a new tile goes where it has room. False: all stays as it was.
bool Plinket_LevelTypePanel::Touch(Vec2 place)
{
    if (std::max(std::abs(place.x), std::abs(place.y)) > TileMap_Point->Size().x / 2)
        return false;
    const auto& cells = draft.AllLayerTileDict().at(layerIndex);
    // A tile is hit less than one pitch from its centre both ways, as it is two cells wide: one at
    // column 4 is found between columns 3 and 5. Its own cell is then used, and no room has to be
    // asked for.
    const auto found = std::ranges::find_if(cells, [place](const auto& tile) {
        const Vec2 away = PlaceOf(tile.first) - place;
        return std::abs(away.x) < Pitch && std::abs(away.y) < Pitch;
    });
    const bool isTaken = found != cells.end();
    const int cell = isTaken ? found->first : CellAt(place);
    if (stroke->tile == NoTile)
        return draft.RemoveTile(layerIndex, cell, stroke->mode);
    return (isTaken || draft.IsCanAddTile(layerIndex, cell)) &&
           draft.SetTile(layerIndex, cell, stroke->tile, stroke->attach, stroke->mode);
}

// The bands are not brought up to date here; that waits for a change of a band or for
// IsLayerDataSure.
void Plinket_LevelTypePanel::Edited()
{
    Saved_Text->SetText(""); // it spoke of another board
    ShowBoard();
    ShowTotalNum();
}

// --- The panels

void Plinket_LevelTypePanel::BindPanels()
{
    const auto bind = [](DelayButton& button, Action action) { AnviloUtility::SetBtnEvent(button, std::move(action)); };
    bind(*SaveLevelBtn, [this] { SaveChecked(nullptr); });
    bind(*PlayLevelBtn, [this] { SaveChecked([this] { Play(); }); });
    bind(*ClearLevelBtn, [this] { ShowDialog("是否删除当前关卡内容？", Black, [this] { ClearLevel(); }); });
    bind(*AddOneLayerBtn, [this] {
        draft.AddOnLayerData();
        ShowLayerUI();
    });
    bind(*RemoveAllLayerBtn, [this] {
        draft.LayerDatas.clear();
        ShowLayerUI();
    });
    TileTypeNum_InputField->Finished.Clear();
    TileTypeNum_InputField->Finished.Add([this](const std::string&) { SetInputNum(); });
    HardType_Dropdown->Changed.Clear();
    HardType_Dropdown->Changed.Add(
        [this](int type) { draft.TileLevelHardType = static_cast<::TileLevelHardType>(type); });
    UICommonController->SetActive(false);
}

void Plinket_LevelTypePanel::ShowTotalNum()
{
    TotalTileNum_Text->SetText("总数:" + std::to_string(draft.TotalNum()));
    TotalTileNum_Text->SetColor(draft.TotalNum() % 3 == 0 ? Color() : Red);
    ShowAllTileItem();
    ShowAllAttachItem();
    SetInputNum();
    ShowChooseItemObjs();
}

void Plinket_LevelTypePanel::ShowAllTileItem()
{
    const std::map<int, int> counts = draft.CountById();
    FillList(*TileGroup, Faces(), [&](::UICommonController& entry, const std::pair<const int, Sprite>& face) {
        const int count = counts.contains(face.first) ? counts.at(face.first) : 0;
        ShowEntry(entry, face.first, face.second, count, count % 3 == 0);
    });
    ChooseFirst(*TileGroup, "1");
}

void Plinket_LevelTypePanel::ShowAllAttachItem()
{
    constexpr int All[] = {Attach::None, Attach::Ice, Attach::Glue, Attach::Gold, Attach::OilDrum, Attach::Mystery};
    const std::map<int, int> counts = draft.CountByAttach();
    FillList(*AttachmentGroup, All, [&](::UICommonController& entry, int id) {
        const int count = counts.contains(id) ? counts.at(id) : 0;
        // Glue comes in pairs, so an odd count shows red. None stays blank, as CountByAttach
        // leaves it out.
        ShowEntry(entry, id, Assets::Get().LoadSprite(Format("EditorAttach[{0}]", id)), count,
                  id != Attach::Glue || count % 2 == 0);
    });
    ChooseFirst(*AttachmentGroup, "0");
}

void Plinket_LevelTypePanel::ShowChooseItemObjs()
{
    constexpr float Unchosen = 82 / 255.0f;
    FillList(*ChooseAllTileItems, PlinketUtil::PlinketSprites(),
             [this](::UICommonController& entry, const std::pair<const int, Sprite>& kind) {
                 const bool isChosen =
                     std::ranges::find(draft.ChooseTileItems(), kind.first) != draft.ChooseTileItems().end();
                 entry.SetName(std::to_string(kind.first));
                 entry.Images[0]->SetSprite(kind.second);
                 entry.Images[0]->SetColor(Grey(isChosen ? 1 : Unchosen));
                 AnviloUtility::SetBtnEvent(*entry.Btns[0], [this, id = kind.first] {
                     // A kind that lies on the board stays chosen despite the tap; a newly chosen
                     // one may push the number of kinds up.
                     draft.ToggleKind(id);
                     SetInputNum();
                     ShowChooseItemObjs();
                 });
             });
}

void Plinket_LevelTypePanel::SetInputNum()
{
    // Text that is no number falls back to the current one. The bounds come from SetTotalItemNum,
    // and the field then shows what was really taken: with 5 chosen, a typed 3 turns into 5.
    const int typed = ToNumber<int>(TileTypeNum_InputField->GetText()).value_or(draft.TotalItemNum());
    draft.SetTotalItemNum(typed, static_cast<int>(PlinketUtil::PlinketSprites().size()));
    TileTypeNum_InputField->SetText(std::to_string(draft.TotalItemNum()), false);
}

void Plinket_LevelTypePanel::ShowLayerUI()
{
    FillList(*RightLayerRoot, draft.LayerDatas,
             [this](LayerBandRow& row, const TileLevelRandomLayerData& band, int index) {
                 row.SetName(std::to_string(index + 1));
                 // index holds only until the list changes: RefreshLayerData may drop bands, so
                 // ShowLayerUI binds the rows anew after each change.
                 row.Show(
                     band,
                     [this, index](const TileLevelRandomLayerData& changed) {
                         draft.LayerDatas[static_cast<size_t>(index)] = changed;
                         draft.RefreshLayerData();
                         ShowLayerUI();
                     },
                     [this, index] {
                         draft.LayerDatas.erase(draft.LayerDatas.begin() + index);
                         draft.RefreshLayerData();
                         ShowLayerUI();
                     });
             });
}

// --- Saving

bool Plinket_LevelTypePanel::IsLayerDataSure()
{
    // Tile edits may have moved the top layer, so the bands are fitted before they are judged.
    draft.RefreshLayerData();
    ShowLayerUI();
    if (draft.LayerDatas.empty())
        return true;
    const bool isTopRight = draft.LayerDatas.back().Layer2 == draft.GetMaxLayerNum();
    if (isTopRight && draft.GetLayerTotalTileTypeNum() >= draft.TotalItemNum())
        return true;
    ShowErrorUI(isTopRight ? "累计花色数小于 总花色数" : "最大层级有误，请调整");
    return false;
}

void Plinket_LevelTypePanel::SaveChecked(const Action& then)
{
    // Copies then, as the dialog may call it long after this method has returned.
    const Action save = [this, then] {
        SaveLocal();
        if (then)
            then();
    };
    if (!IsLayerDataSure())
        return;
    // A total that is no multiple of 3 only asks: once confirmed, the level is written as it is.
    if (draft.TotalNum() % 3 != 0)
        ShowDialog(Format("当前总数为{0},不是3的倍数！", draft.TotalNum()), Red, save);
    else
        save();
}

void Plinket_LevelTypePanel::SaveLocal()
{
    // Stops a draft without any layer; one that was shown has at least the layer that RefreshLayer
    // added.
    if (!draft.AllLayerTileDict().empty())
        Write();
}

void Plinket_LevelTypePanel::Write()
{
    const Plinket_LevelData level = draft.Level();
    Plinket_LevelData::SaveLocal(levelIndex, level);
    savedText = Plinket_LevelData::ToJson(level);
    hasSaved = true;
    std::string told = EditedLevelFile(levelIndex);
    if (levelIndex > LevelModel::TotalLevelNum())
        told += Format("\nDTLevelID.json ends at {0}: nobody gets here yet", LevelModel::TotalLevelNum());
    for (const std::string& fault : FaultsOf(level)) // the build would refuse it
        told += "\n" + fault;
    Saved_Text->SetText(told);
}

// Whoever only looks at levels leaves no copies of them behind.
void Plinket_LevelTypePanel::SaveIfChanged()
{
    // levelIndex is 0 until a level is open. What is compared is the JSON, so an edit that was
    // taken back counts as none. SaveChecked is passed over, so neither bands nor total are
    // checked here.
    if (levelIndex > 0 && savedText != Plinket_LevelData::ToJson(draft.Level()))
        Guarded("Plinket_LevelTypePanel", [this] { SaveLocal(); });
}

void Plinket_LevelTypePanel::ClearLevel()
{
    Plinket_LevelData empty; // without bands: there are no layers that they could reach to
    empty.TotalItemNum = 1;
    // The difficulty goes back to that of a fresh level as well, and Write skips the checks of
    // SaveChecked.
    draft = LevelDraft(empty);
    ShowLevel();
    Write();
}

void Plinket_LevelTypePanel::Play()
{
    // A board without tiles is saved by now, but not played: the form stays open.
    if (draft.TotalNum() == 0)
        return;
    isToBePlayed = true;
    GameManager::UI().HideUIForm(this);
}

// Whoever came here out of a level does not go on with another one, or with how it was.
void Plinket_LevelTypePanel::CatchUp()
{
    const PlinketPanel* played = PlinketPanel::Current();
    if (isToBePlayed)
        TargetLevel::Begin();
    else if (played && (hasSaved || played->Data().LevelNum != levelIndex))
        CheatLevelShift::TryCheatShiftLevel(0);
}

void Plinket_LevelTypePanel::ShowDialog(const std::string& message, Color color, Action confirmed)
{
    ::UICommonController& dialog = *UICommonController;
    dialog.Texts[0]->SetText(message);
    dialog.Texts[0]->SetColor(color);
    dialog.Btns[0]->SetActive(static_cast<bool>(confirmed)); // there is something to decide
    // Closes first and acts then, so that an action may bring up the dialog again without having
    // it closed behind it. The reference leads to the component, not to a local of this call.
    const auto answer = [&dialog](Action action) {
        return [&dialog, action = std::move(action)] {
            dialog.SetActive(false);
            if (action)
                action();
        };
    };
    AnviloUtility::SetBtnEvent(*dialog.Btns[0], answer(nullptr));
    AnviloUtility::SetBtnEvent(*dialog.Btns[1], answer(std::move(confirmed)));
    dialog.SetActive(true);
}

void Plinket_LevelTypePanel::ShowErrorUI(const std::string& message)
{
    ShowDialog(message, Red);
}
