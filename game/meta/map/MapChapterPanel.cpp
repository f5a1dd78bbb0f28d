/*
 * Fills a scrolling list with chapter numbers, opens it at the player's current chapter and sets a
 * title for the cell that is clicked. The list's data and the title count chapters from 1, while
 * ShowChapter and the jump use an index from 0. Both buttons end in GoHome, the shop's by way of
 * the shop form, and this form hides itself only when the map has come up.
 */
#include "engine/render/Image.h"
#include "game/data/PlayerDataComponent.h"
#include "game/framework/language/LocalizedText.h"
#include "game/meta/map/ChapterCell.h"
#include "game/meta/map/MapTopPanelManager.h"
#include "game/ui/CenterForm.h"
#include "game/ui/GameUIComponent.h"
#include "game/ui/widgets/LoopScrollView.h"

#include <numeric>

// All chapters below each other with their levels, over the player's own scene.
class MapChapterPanel : public CenterForm {
public:
    void OnInit(const Value& userData) override;

private:
    void ShowChapters();
    void ShowChapter(int index);
    void ShowScene();
    void GoHome();

    Ref<::LoopScrollView> LoopScrollView;
    Ref<DelayButton> Home_Btn;
    Ref<DelayButton> Shop_Btn;
    Ref<LocalizedText> Chapter_Text;
    Ref<Image> BG_RawImage;

    FIELDS(MapChapterPanel, CenterForm, LoopScrollView, Home_Btn, Shop_Btn, Chapter_Text, BG_RawImage)
};
FORM(MapChapterPanel)

void MapChapterPanel::OnInit(const Value& userData)
{
    ShowChapters();
    Home_Btn->OnInit([this] { GoHome(); });
    Shop_Btn->OnInit(
        [this] { GameManager::UI().ShowUIForm("ShopMenuManager", WhileAlive(this, [this](UIForm&) { GoHome(); })); });
    ShowScene();
}

void MapChapterPanel::ShowChapters()
{
    GetBelow<ChapterCell>(true)->Initialize(); // knows how many levels make a chapter
    const PlayerDataComponent& player = GameManager::PlayerData();
    // A MaxChapter of 3 gives 1, 2, 3. A CurChapter of 2 then jumps to index 1, and the title adds
    // the 1 back.
    std::vector<int> chapters(static_cast<size_t>(player.MaxChapter()));
    std::iota(chapters.begin(), chapters.end(), 1);
    const int current = player.CurChapter() - 1;
    LoopScrollView->OnCellClicked([this](int index) { ShowChapter(index); });
    LoopScrollView->UpdateData(std::move(chapters));
    LoopScrollView->JumpTo(current);
    ShowChapter(current);
}

void MapChapterPanel::ShowChapter(int index)
{
    Chapter_Text->SetParameterValue("0", std::to_string(index + 1), false);
    Chapter_Text->SetTerm("Map.Chapter");
}

void MapChapterPanel::ShowScene()
{
    // This tint stays until the sprite has loaded, and only then does the colour fade to its
    // default value.
    BG_RawImage->SetColor({0.1f, 0.1f, 0.1f, 0.1f});
    LoadAssetAsync<Sprite>("BG_" + std::to_string(GameManager::PlayerData().BGImageIndex()), [this](Sprite scene) {
        BG_RawImage->SetSprite(std::move(scene));
        BG_RawImage->ColorTo({}, 0.2f);
    });
}

void MapChapterPanel::GoHome()
{
    // Hiding waits for the callback, so this form stays up until the map is there.
    GameManager::UI().ShowUIForm<MapTopPanelManager>(
        WhileAlive(this, [this](UIForm&) { GameManager::UI().HideUIForm(this); }));
}
