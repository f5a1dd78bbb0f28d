/*
 * Fills a grid of picture toggles and marks the one the player wears. A tap stores the new picture
 * at once, while closing compares it with the one worn at opening to decide whether to report an
 * edit. Loaded pictures are kept by index until release.
 */
#include "game/data/settings/HeadPortraitPanel.h"

#include "game/data/PlayerDataComponent.h"
#include "game/framework/Analytics.h"
#include "game/framework/AnviloUtility.h"
#include "game/framework/sound/SoundExtension.h"
#include "game/progression/ObjectiveComponent.h"
#include "game/ui/widgets/UICommonController.h"

FORM(HeadPortraitPanel)

void HeadPortraitPanel::OnInit(const Value& userData)
{
    ShowHeadPortraits();
}

void HeadPortraitPanel::ShowHeadPortraits()
{
    constexpr int Cells = 10; // the first is none: pictures are counted from one
    firstHeadIndex = GameManager::PlayerData().HeadPortrait();
    AnviloUtility::FillGameObjectWithFirstChild<UICommonController>(
        *HeadPortrait_Parent, Cells, [this](int index, UICommonController& cell) { ShowHeadPortrait(index, cell); });
}

void HeadPortraitPanel::ShowHeadPortrait(int index, UICommonController& cell)
{
    // Compared with the picture worn at opening, which ShowHeadPortraits has just read.
    cell.Toggle->SetOn(index == firstHeadIndex, false);
    AnviloUtility::SetBtnEvent(*cell.Toggle, [index](bool isOn) { Choose(index, isOn); });
    // Cell 0 is hidden rather than left out, so that a cell's index is also its picture's number.
    cell.SetActive(index > 0);
    if (index > 0)
        SetHeadPortrait(*cell.Images.front(), index);
}

void HeadPortraitPanel::SetHeadPortrait(Image& image, int index)
{
    if (const auto known = chooseSprites.find(index); known != chooseSprites.end())
        return image.SetSprite(known->second);
    // The picture comes through a callback, so index and image are captured for the cell that
    // asked.
    LoadHeadPortraitAsync(index, [this, index, image = Ref<Image>(&image)](const Sprite& picture) {
        chooseSprites[index] = picture;
        image->SetSprite(picture);
    });
}

// Both the picture that is taken off and the one that is put on count as a change.
void HeadPortraitPanel::Choose(int index, bool isOn)
{
    if (isOn)
        GameManager::PlayerData().SetHeadPortrait(index);
    GameManager::Objective().ChangeObjectiveProgress(ObjectiveType::Change_Avatar, 1);
    if (isOn)
        SoundExtension::PlayAudio(SoundType::SFX_Click);
}

void HeadPortraitPanel::OnClose()
{
    // Only the end result counts: going from 3 to 5 and back to 3 reports nothing.
    if (GameManager::PlayerData().HeadPortrait() != firstHeadIndex)
        Analytics::Record("Edit_Avatar_Count");
    PopupMenuForm::OnClose();
}
