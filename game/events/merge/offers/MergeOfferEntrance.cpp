#include "game/events/merge/offers/MergeOfferEntrance.h"

#include "game/events/merge/offers/MergeOffers.h"
#include "game/events/merge/period/MergeManager.h"

namespace {

bool IsAnyLeft()
{
    return MergeManager::CanUseMergeUI() && !MergeManager::IsOver() && !MergeOffers::Left().empty();
}

} // namespace

FORM(MergeOfferEntrance)
MAP_ENTRANCE(MergeOfferEntrance, 11, .side = MapEntrance::Left, .isOpen = IsAnyLeft)

void MergeOfferEntrance::OnInit(const Value& userData)
{
    SubscribeEvent(&MergeOfferEntrance::OnOffersChanged);
    EventEntrance::OnInit(userData);
}

void MergeOfferEntrance::Refresh()
{
    SetActive(IsAnyLeft());
    Badge->SetSprite("MergeBadge[" + ToText(MergeManager::Theme()) + "]");
    CountDownTo(MergeManager::EndTime());
}

void MergeOfferEntrance::OnButtonClick()
{
    MergeOffers::Open();
}
