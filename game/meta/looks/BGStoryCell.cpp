/*
 * Ties a photo to a story chapter: the chapter gives the scene to show, and the highest finished
 * chapter decides whether the photo is grey and whether a tap chooses it or only gives a hint.
 */
#include "game/meta/looks/BGStoryCell.h"

#include "engine/render/Material.h"
#include "game/data/PlayerDataComponent.h"
#include "game/meta/decoration/DecorationModel.h"
#include "game/meta/looks/ChangeImagePanel.h"

COMPONENT(BGStoryCell)

void BGStoryCell::Init(int chapter)
{
    constexpr int FirstStoryScene = 1000;
    storyId = chapter;
    // An altered area of 7 shows scene 1007, while the lock still goes by the chapter that was
    // passed in.
    Show(FirstStoryScene + DecorationModel::Instance().GetAlteredDecorationAreaID(chapter));
}

bool BGStoryCell::IsUnlocked() const
{
    return GameManager::PlayerData().GetHighestFinishedDecorationAreaID() >= storyId;
}

void BGStoryCell::ShowState()
{
    BgImage->SetMaterial(IsUnlocked() ? nullptr : Material::Create("Grey"));
}

bool BGStoryCell::IsCanToggle()
{
    if (IsInUse() || IsUnlocked())
        return true;
    GetAbove<ChangeImagePanel>()->TellAboveTabs("Common.Complete Chapter {0} of Story to unlock",
                                                {std::to_string(storyId)});
    return false;
}
