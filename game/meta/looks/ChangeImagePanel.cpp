/*
 * Runs the album form: it shows the scene and tiles in use, fills the two tabs, and slides the
 * album away so that the scene can be seen. OnInit resets the state and starts fetching the small
 * pictures, OnShowInit fills what is visible, and OnRelease drops the toggle callbacks and the
 * cached pictures. Changes of scene or skin come back as events, which CommonEvent turns into
 * redraws. The open tab in curBtnIndex and the picture name in shownPicture are shared by these
 * steps.
 */
#include "game/meta/looks/ChangeImagePanel.h"

#include "engine/render/SafeArea.h"
#include "game/data/PlayerDataComponent.h"
#include "game/data/tables/DTBGID.h"
#include "game/data/tables/DTTileID.h"
#include "game/framework/sound/SoundExtension.h"
#include "game/framework/tasks/TaskComponent.h"
#include "game/level/tiles/TileSkins.h"
#include "game/meta/decoration/DecorationModel.h"
#include "game/meta/looks/BGSmallUtil.h"
#include "game/meta/looks/BGThemeCell.h"
#include "game/meta/looks/SceneCell.h"
#include "game/resources/DownloadComponent.h"
#include "game/ui/UIExtension.h"

#include <algorithm>

FORM(ChangeImagePanel)

namespace {

constexpr float AlbumIn = -1070;

}

// --- Coming and going

void ChangeImagePanel::OnInit(const Value& userData)
{
    SubscribeEvent(&ChangeImagePanel::CommonEvent);
    // Cleared before Prepare, so that a callback that runs at once is not undone here.
    areThumbnailsThere = false;
    BGSmallUtil::Prepare(WhileAlive(this, [this] { areThumbnailsThere = true; }));
    FitToScreen();
    Root_RectTrans->KillTweens(); // the player may have left while it was away, or on its way
    Root_RectTrans->SetPosition({0, AlbumIn});
    SetSliding(false);
    BackText->SetActive(false);
    BG_DelayBtn->SetInteractable(false);
    BG_DelayBtn->OnInit([this] { SlideAlbum(true); });
    BgClose_DelayBtn->SetActive(true);
    BgClose_DelayBtn->OnInit([this] { SlideAlbum(false); });
    RedPoint->SetActive(GameManager::PlayerData().IsShowChangeImageToggleRedPoint());
    DownloadTipRoot->SetActive(false);
    for (size_t i = 0; i < AllToggles.size(); ++i)
        AllToggles[i]->Changed.Add([this, i](bool isOn) {
            // A toggle that goes off changes nothing; the tab is chosen by the one that goes on.
            if (isOn)
                ChooseTab(static_cast<Tab>(i));
        });
}

// The phone may be folded: the scene has to reach its edges again, and an album that is away to stay beyond them.
void ChangeImagePanel::FitToScreen()
{
    BG_RawImage->Parent()->SetScale(1.1f * SafeArea::GetScaleChangeByScreenSize());
    // BackText doubles as the sign that the album is out. SlideAlbum turns it on only when an
    // outward slide has ended, so a resize during a slide does not move the album.
    if (BackText->IsActive())
        Root_RectTrans->SetPosition({0, AlbumOut()});
}

void ChangeImagePanel::OnShowInit()
{
    ShowTiles();
    ShowBG(true);
    for (size_t i = 0; i < AllToggles.size(); ++i)
        AllToggles[i]->SetOn(static_cast<int>(i) == curBtnIndex, false);
    ShowTab(false);
}

void ChangeImagePanel::OnRelease()
{
    for (const Ref<Toggle>& toggle : AllToggles)
        toggle->Changed.Clear();
    for (SceneCell* cell : GetAllBelow<SceneCell>(true))
        cell->Release();
    curBtnIndex = Scenes;
    // Without this, ShowBG would take the scene for already shown at the next opening and skip the
    // load.
    shownPicture.clear();
    BGSmallUtil::ClearRes();
}

void ChangeImagePanel::CommonEvent(const CommonEventArgs& e)
{
    switch (e.Type) {
    case CommonEventType::ChangBGImageID:
        return ShowBG(false);
    case CommonEventType::ChangeTileIconID:
        // Both tile events refill the list with keepsPlace set, so the list does not jump while
        // the player is choosing in it.
        ShowTiles();
        return ShowTab(true);
    case CommonEventType::BuyTileID:
        return ShowTab(true);
    default:
        return;
    }
}

// --- What is in use

void ChangeImagePanel::ShowBG(bool isAnim)
{
    const std::string name = Format("BG_{0}", GameManager::PlayerData().BGImageIndex());
    // The new name is stored and the old one compared in one step, so asking again for a picture
    // that is shown or still on its way starts no second load.
    if (std::exchange(shownPicture, name) == name)
        return;
    if (isAnim)
        BG_RawImage->SetColor({0, 0, 0, 1});
    LoadAssetAsync<Sprite>(name, [this, name](Sprite picture) {
        // Loads may end out of order. If the choice goes from BG_3 to BG_5 before BG_3 has
        // arrived, shownPicture is BG_5 and the late BG_3 is dropped.
        if (shownPicture != name)
            return;
        BG_RawImage->SetSprite(std::move(picture));
        BG_RawImage->ColorTo(Color(), 0.05f);
    });
}

void ChangeImagePanel::ShowTiles()
{
    constexpr int FirstKind = 2;
    // The first image shows kind 2, the second kind 3, and so on.
    for (size_t i = 0; i < TileImages.size(); ++i)
        PlinketUtil::ApplyTilePreviewToImage(*TileImages[i], FirstKind + static_cast<int>(i));
}

float ChangeImagePanel::AlbumOut() const
{
    constexpr float Usual = -2500, Tabs = 130; // that stand above its edge
    // Lower is more negative, so min takes the farther place: a height of 2000 gives -2130 and the
    // album stops at -2500, a height of 2600 gives -2730.
    return std::min(Usual, -Size().y - Tabs);
}

// The button of the other direction comes once the album has arrived.
void ChangeImagePanel::SlideAlbum(bool isIn)
{
    constexpr float Seconds = 1;
    BackText->SetActive(false);
    BgClose_DelayBtn->SetActive(false);
    BG_DelayBtn->SetInteractable(false);
    HideDownloadTip(); // the scene is to be seen
    SetSliding(true);
    // A slide still running would pull the same album towards its old goal.
    Root_RectTrans->KillTweens();
    Root_RectTrans->MoveYTo(isIn ? AlbumIn : AlbumOut(), Seconds).OnComplete([this, isIn] {
        BackText->SetActive(!isIn);
        BgClose_DelayBtn->SetActive(isIn);
        BG_DelayBtn->SetInteractable(!isIn);
        SetSliding(false);
        // Has to follow the change of BackText above, which FitToScreen reads to know whether the
        // album is out.
        FitToScreen(); // the phone may have been folded on the way
    });
}

// What comes along under a finger is not for sale.
void ChangeImagePanel::SetSliding(bool slides)
{
    Root_RectTrans->GetOrAdd<::Group>().SetInteractable(!slides);
}

// --- The two tabs

void ChangeImagePanel::ChooseTab(Tab tab)
{
    SoundExtension::PlayAudio(SoundType::SFX_Click);
    curBtnIndex = tab;
    ShowTab(false);
    // The red point belongs to the tile tab: opening that tab clears it together with the player's
    // flag, while the scene tab leaves it alone.
    if (tab != Tiles || !RedPoint->IsActive())
        return;
    RedPoint->SetActive(false);
    GameManager::PlayerData().SetIsShowChangeImageToggleRedPoint(false);
}

void ChangeImagePanel::ShowTab(bool keepsPlace)
{
    BG_Scroll->SetActive(curBtnIndex == Scenes);
    TileImage_LoopScrollViews->SetActive(curBtnIndex == Tiles);
    if (curBtnIndex == Tiles)
        ShowTileList(keepsPlace);
    else
        ShowBGScroll(keepsPlace);
}

void ChangeImagePanel::ShowTileList(bool keepsPlace)
{
    PlayerDataComponent& player = GameManager::PlayerData();
    std::vector<int> skins;
    for (const TileData& row : DTTileID::Get().Sorted())
        skins.push_back(row.ID);
    const auto chosen = std::ranges::find(skins, player.TileImageIndex());
    // Turned into an index before skins is moved away, because the iterator must not be used after
    // that. A skin that is not in the table gives 0, the first row.
    int target = chosen == skins.end() ? 0 : static_cast<int>(chosen - skins.begin());
    TileImage_LoopScrollViews->UpdateData(std::move(skins));
    if (keepsPlace)
        return;
    // The first opening of this tab goes to the first skin and not to the chosen one. A refill
    // that keeps its place has returned above, so it does not use up this one occasion.
    if (!player.GetEverFocusedOnFirstTileItemInChangeImagePanel()) {
        player.RecordEverFocusedOnFirstTileItemInChangeImagePanel(true);
        target = 0;
    }
    TileImage_LoopScrollViews->JumpTo(target);
}

// Over several frames, so that the screen opens without a hitch.
void ChangeImagePanel::ShowBGScroll(bool keepsPlace)
{
    // The themes stand last in the list because their completion scrolls to a page that may be one
    // of the other two.
    GameManager::Task().DelayWaitForAction({UntilGivenBack([this] { StoryBgItem->Init(DecorationModel::LastChapter); }),
                                            UntilGivenBack([this] { EventBgItem->Init(); }),
                                            UntilGivenBack([=, this] { ShowThemes(keepsPlace); })},
                                           nullptr);
}

void ChangeImagePanel::ShowThemes(bool keepsPlace)
{
    constexpr int InFrame = 2;
    const std::vector<int> themes = DTBGID::Get().NonEventThemeList();
    // The list is captured by value, since rows may still be filled after this method has returned
    // and its local copy is gone.
    AnviloUtility::FillGameObjectWithFirstChildByBatch<BGThemeCell>(
        *this, *NormalBG_Parent, static_cast<int>(themes.size()), InFrame,
        [themes](int index, BGThemeCell& row) { row.Init(themes[static_cast<size_t>(index)]); },
        [=, this] {
            if (!keepsPlace)
                After(0.1f, [this] { ScrollToChosenScene(); });
        });
}

void ChangeImagePanel::ScrollToChosenScene()
{
    PlayerDataComponent& player = GameManager::PlayerData();
    // The event page is sought once, while it is open; from then on the album goes to the page of
    // the scene in use. If the page is closed the flag stays unset, so the occasion is kept for
    // later.
    const bool isFirstTime = EventBgItem->IsOpen() && !player.GetEverFocusedOnEventBGItemInChangeImagePanel();
    if (isFirstTime)
        player.RecordEverFocusedOnEventBGItemInChangeImagePanel(true);
    const Placed& page = isFirstTime ? *EventBgItem : PageOf(player.BGImageIndex());
    BG_Scroll->ShowChild(page, 0.2f);
}

// Finds the page by ranges of the ID: 2001 and up is the event page, 1001 to 2000 the story page,
// and a lower one the theme page named after the row's Theme. So 1004 gives the story page, and 12
// with Theme 3 gives the child named 3. An ID without a row or without a built page falls back to
// the story page, so the reference is valid in each case.
const Placed& ChangeImagePanel::PageOf(int bgId) const
{
    constexpr int FirstStoryScene = 1001, FirstEventScene = 2001;
    if (bgId >= FirstEventScene)
        return *EventBgItem;
    const BGItemData* row = DTBGID::Get().GetData(bgId);
    SceneObject* theme = row ? NormalBG_Parent->Find(std::to_string(row->Theme)) : nullptr;
    return bgId >= FirstStoryScene || !theme ? static_cast<const Placed&>(*StoryBgItem) : *theme;
}

// --- What a photo has to say

// The album is as far from the upper edge on all screens, so its tabs are not at the same height.
void ChangeImagePanel::TellAboveTabs(const std::string& term, const std::vector<std::string>& args) const
{
    constexpr float TabsAndHalfHint = 0.26f;
    UIExtension::ShowWeakHint(term, Root_RectTrans->WorldPosition() + Vec3{0, TabsAndHalfHint, 0}, args);
}

void ChangeImagePanel::ShowDownloadTip()
{
    DownloadTip->SetTerm(GameManager::Download().IsDiskFull() ? "Download.Make room" : "Looks.Download failed");
    DownloadTipRoot->SetActive(true);
    // Stops a fade begun by HideDownloadTip, whose completion would switch off the hint that was
    // just shown.
    DownloadTipRoot->KillTweens();
    DownloadTipRoot->SetAlpha(0); // one after another is seen to come
    DownloadTipRoot->FadeTo(1, 0.2f);
}

void ChangeImagePanel::HideDownloadTip()
{
    DownloadTipRoot->KillTweens();
    DownloadTipRoot->FadeTo(0, 0.2f).OnComplete([this] { DownloadTipRoot->SetActive(false); });
}
