/*
 * Keeps a button on the map for the merge offers and opens them when it is clicked. IsAnyLeft
 * decides both whether the map has the entrance and whether Refresh leaves it active, so the two
 * agree. Each taken offer fires an event that leads to Refresh, and after the last one the button
 * goes.
 */
#include "engine/render/Image.h"
#include "game/events/merge/offers/MergeOffers.h"
#include "game/events/merge/period/MergeEvents.h"
#include "game/events/merge/period/MergeManager.h"
#include "game/meta/map/entrances/EventEntrance.h"

// The way from the map to the offers of the merge event, as long as there are any.
class MergeOfferEntrance : public EventEntrance {
public:
    void OnInit(const Value& userData) override;
    void Refresh() override;
    void OnButtonClick() override;

private:
    void OnOffersChanged(const RefreshMergeEnergyBoxEventArgs&) { Refresh(); }

    Ref<Image> Badge;

    FIELDS(MergeOfferEntrance, EventEntrance, Badge)
};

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
    // The sprite's name carries the theme, so each theme needs a badge of its own.
    Badge->SetSprite("MergeBadge[" + ToText(MergeManager::Theme()) + "]");
    CountDownTo(MergeManager::EndTime());
}

void MergeOfferEntrance::OnButtonClick()
{
    MergeOffers::Open();
}
