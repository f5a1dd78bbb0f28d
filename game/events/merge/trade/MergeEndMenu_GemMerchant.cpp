/*
 * Fixes the theme on opening, from the settlement if one is given, else from the current event,
 * and opens the rules of that theme.
 */
#include "game/events/merge/trade/MergeEndMenu_GemMerchant.h"

#include "game/events/merge/period/MergeEnding.h"
#include "game/events/merge/period/MergeManager.h"
#include "game/ui/GameUIComponent.h"

FORM(MergeEndMenu_GemMerchant)

void MergeEndMenu_GemMerchant::OnInit(const Value& userData)
{
    theme = userData ? userData.As<MergeSettlement>().Theme : MergeManager::Theme();
    m_TipButton->OnInit([this] { GameManager::UI().ShowUIForm(NameIn(theme, "MergeHowToPlayMenu")); });
}
