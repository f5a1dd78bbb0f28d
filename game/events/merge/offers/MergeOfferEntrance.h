#pragma once

#include "engine/render/Image.h"
#include "game/events/merge/period/MergeEvents.h"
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
