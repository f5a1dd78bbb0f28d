#include "game/events/merge/beach/MergeEndMenu_BeachAdventure.h"

#include "game/events/merge/data/MergeModel.h"
#include "game/events/merge/period/MergeEnding.h"
#include "game/events/merge/period/MergeManager.h"
#include "game/ui/GameUIComponent.h"

FORM(MergeEndMenu_BeachAdventure)

void MergeEndMenu_BeachAdventure::OnInit(const Value&)
{
    m_OkButton->OnInit([this] { GameManager::UI().HideUIForm(this, MergeEnding::OpenBoard); });
}

void MergeEndMenu_BeachAdventure::OnClose()
{
    GameManager::UI().HideUIForm(this, [] {
        if (MergeModel::EnergyBoxes() < 1)
            return MergeEnding::Settle();
        GameManager::UI().ShowUIForm(MergeManager::GetMergeMenuName("MergeLastChanceMenu"), nullptr,
                                     MergeEnding::Settle);
    });
}
