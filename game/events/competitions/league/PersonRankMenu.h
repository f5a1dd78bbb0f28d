#pragma once

#include "game/events/competitions/league/PersonRankBoard.h"
#include "game/ui/CenterForm.h"
#include "game/ui/widgets/ClockBar.h"

// The group of the player, from the best to the last. Whoever has climbed or fallen since the list was last seen
// sees it happen. When the term is over, leaving it brings the prize, and then the way into the next one.
class PersonRankMenu : public CenterForm {
public:
    void OnInit(const Value& userData) override;
    bool CheckInitComplete() override;
    void OnShow() override;
    void OnClose() override;

private:
    PersonRankBoard& Board() const { return *Get<PersonRankBoard>(); }
    void Read(double longest); // seconds
    void ShowTime();
    void EndTerm(); // while the list is open
    Routine HearLastPlaces();
    void Play();
    void Lock(bool is);
    void LetButtonsRest(bool is);
    Routine Arrive(int from, int to);
    void TakePrize();

    Ref<SceneObject> NoInternetPanel;
    Ref<DelayButton> closeButton;
    Ref<DelayButton> playButton;
    Ref<DelayButton> infoButton;
    Ref<LocalizedText> btnText;
    Ref<ClockBar> clock;
    bool isRead = false; // the others, as of now
    double patience = 0; // until then, in real time
    bool isLocked = false;
    bool isSeen = false;

    FIELDS(PersonRankMenu, CenterForm, NoInternetPanel, closeButton, playButton, infoButton, btnText, clock)
};
