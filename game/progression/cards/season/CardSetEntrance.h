#pragma once

#include "game/meta/map/entrances/EventEntrance.h"
#include "game/progression/cards/CardChangeEventArgs.h"
#include "game/ui/OnceAction.h"

// The way to the card album: how long its season lasts, and whether something waits inside. When the season is over, it
// leads to the summary.
class CardSetEntrance : public EventEntrance {
public:
    void OnInit(const Value& userData) override;
    void Refresh() override;
    void OnButtonClick() override;
    void ShowGuide(Action whenOver); // until the player has been in the album

private:
    void OnCardChange(const CardChangeEventArgs&) { Refresh(); }

    Ref<SceneObject> claimBanner; // a complete set waits
    Ref<SceneObject> finishBar;
    Ref<SceneObject> warningSign;
    OnceAction whenAlbumCloses;

    FIELDS(CardSetEntrance, EventEntrance, claimBanner, finishBar, warningSign)
};
