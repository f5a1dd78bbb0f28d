/*
 * Declares the album form with its two tabs, the sliding album and the hints that photos can ask
 * for. OnInit, CheckInitComplete, OnShowInit and OnRelease belong to one opening, and the last
 * resets the tab and the picture name for the next one. Photos find the form above them to call
 * TellAboveTabs.
 */
#pragma once

#include "engine/render/Group.h"
#include "engine/render/Image.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Toggle.h"
#include "game/framework/events/CommonEventArgs.h"
#include "game/framework/language/LocalizedText.h"
#include "game/meta/looks/EventBGItem.h"
#include "game/meta/looks/StoryBGItem.h"
#include "game/ui/CenterForm.h"
#include "game/ui/widgets/LoopScrollView.h"

// The album of scenes and tile skins. Above it is seen what the player has chosen, as it looks in a level; the album
// slides away to show all of it.
class ChangeImagePanel : public CenterForm {
public:
    void OnInit(const Value& userData) override;
    // Becomes true through the callback that OnInit gives to BGSmallUtil::Prepare.
    bool CheckInitComplete() override { return areThumbnailsThere; }
    void OnShowInit() override;
    void OnRelease() override;
    void WhenResized() override { FitToScreen(); }

    void TellAboveTabs(const std::string& term, const std::vector<std::string>& args = {}) const;
    void ShowDownloadTip();
    void HideDownloadTip();

private:
    // The values are also indices into AllToggles, so the toggles have to stand in this order.
    enum Tab { Scenes, Tiles };

    void CommonEvent(const CommonEventArgs& e);
    void ShowBG(bool isAnim);
    void ShowTiles();
    void FitToScreen();
    float AlbumOut() const;
    void SlideAlbum(bool isIn);
    void SetSliding(bool slides);
    void ChooseTab(Tab tab);
    // False scrolls to the choice in use, as when a tab is opened; true refills the tab and leaves
    // its position alone.
    void ShowTab(bool keepsPlace);
    void ShowTileList(bool keepsPlace);
    void ShowBGScroll(bool keepsPlace);
    void ShowThemes(bool keepsPlace);
    void ScrollToChosenScene();
    const Placed& PageOf(int bgId) const;

    std::vector<Ref<Toggle>> AllToggles;
    Ref<LoopScrollView> TileImage_LoopScrollViews;
    Ref<ScrollView> BG_Scroll;
    Ref<StoryBGItem> StoryBgItem;
    Ref<EventBGItem> EventBgItem;
    Ref<SceneObject> NormalBG_Parent;
    Ref<Image> BG_RawImage;
    std::vector<Ref<Image>> TileImages;
    Ref<DelayButton> BG_DelayBtn;
    Ref<DelayButton> BgClose_DelayBtn;
    Ref<SceneObject> Root_RectTrans;
    Ref<SceneObject> RedPoint;
    Ref<SceneObject> BackText;
    Ref<::Group> DownloadTipRoot;
    Ref<LocalizedText> DownloadTip;
    int curBtnIndex = Scenes;
    bool areThumbnailsThere = false;
    // Name of the scene picture last asked for, which may still be loading; a load that ends late
    // is checked against it.
    std::string shownPicture;

    FIELDS(ChangeImagePanel, CenterForm, AllToggles, TileImage_LoopScrollViews, BG_Scroll, StoryBgItem, EventBgItem,
           NormalBG_Parent, BG_RawImage, TileImages, BG_DelayBtn, BgClose_DelayBtn, Root_RectTrans, RedPoint, BackText,
           DownloadTipRoot, DownloadTip)
};
