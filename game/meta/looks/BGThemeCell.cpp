/*
 * Builds one album page for a theme: heading, level range, medal and a photo for each scene of the
 * theme. The photos get a callback to RefreshEvent, so a purchase checks the medal again without
 * refilling the page.
 */
#include "game/meta/looks/BGThemeCell.h"

#include "game/data/PlayerDataComponent.h"
#include "game/meta/looks/BGImageCell.h"
#include "game/ui/FillList.h"

#include <algorithm>
#include <array>

COMPONENT(BGThemeCell)

void BGThemeCell::Init(int bgThemeID)
{
    themeID = bgThemeID;
    const std::vector<BGItemData> bgList = DTBGID::Get().BGThemeDict()[themeID];
    // ChangeImagePanel::PageOf finds the page by this name when it scrolls to the scene in use.
    SetName(std::to_string(themeID));
    ShowHeading(bgList.front().ThemeName);
    RefreshEvent();
    FillList(*BGParent, bgList, [this](BGImageCell& cell, const BGItemData& row) {
        cell.Init(row.ID, WhileAlive(this, [this] { RefreshEvent(); }));
    });
}

// Each place has its banner, and letters that suit it.
void BGThemeCell::ShowHeading(const std::string& themeName)
{
    using enum MaterialPresetName;
    constexpr std::array Letters{Btn_Green, Btn_Red, Btn_Yellow, Btn_Blue, Btn_Blue, Btn_Yellow, Btn_Green, Btn_Purple};
    // The banners repeat after eight themes: theme 1 gives index 0 and banner_1, theme 8 index 7,
    // theme 9 index 0 again. The max keeps theme 0 from going negative before the cast.
    const size_t banner = static_cast<size_t>(std::max(themeID - 1, 0)) % Letters.size();
    BG_Image->SetSprite(Format("Looks[banner_{0}]", banner + 1));
    ThemeName_Text->SetTerm("General." + themeName);
    ThemeName_Text->SetMaterialPreset(Letters[banner]);

    const auto [first, last] = DTBGID::Get().GetLevelInterval(themeID);
    LevelNum_Text->SetActive(first > 0);
    LevelNum_Text->SetMaterialPreset(Letters[banner]);
    LevelNum_Text->SetParameterValue("0", std::to_string(first), false);
    LevelNum_Text->SetParameterValue("1", std::to_string(last));
}

void BGThemeCell::RefreshEvent()
{
    const std::vector<BGItemData> bgList = DTBGID::Get().BGThemeDict()[themeID];
    // Free scenes count as owned here, so they do not hold the medal back.
    Medal_Obj->SetActive(std::ranges::all_of(
        bgList, [](const BGItemData& row) { return row.IsFree() || GameManager::PlayerData().IsOwnBGID(row.ID); }));
}
