#include "game/events/merge/offers/MergeOfferEntrance.h"

#include "game/events/merge/offers/MergeOffers.h"
#include "game/events/merge/period/MergeManager.h"

namespace {

bool HasGift()
{
    return MergeManager::CanUseMergeUI() && !MergeManager::IsOver() && MergeOffers::FreeNow() > 0;
}

} // namespace

FORM(MergeOfferEntrance)
MAP_ENTRANCE(MergeOfferEntrance, 75, .side = MapEntrance::Right, .isOpen = HasGift)

void MergeOfferEntrance::OnInit(const Value& userData)
{
    SubscribeEvent(&MergeOfferEntrance::OnOffersChanged);
    EventEntrance::OnInit(userData);
}

void MergeOfferEntrance::Refresh()
{
    SetActive(HasGift());
    Badge->SetSprite("MergeBadge[" + ToText(MergeManager::Theme()) + "]");
    CountDownTo(MergeManager::EndTime());
}

void MergeOfferEntrance::OnButtonClick()
{
    MergeOffers::Open();
}
