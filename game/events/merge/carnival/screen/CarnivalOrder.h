#pragma once

#include "engine/text/Text.h"
#include "game/events/merge/carnival/board/CarnivalOrderData.h"
#include "game/events/merge/carnival/screen/CarnivalWish.h"

class MergeMainMenu_Carnival;

// A guest of the fair with a ticket: what is wanted, what of it there is, and what it brings. Once all is there, it
// goes to the guest by itself.
class CarnivalOrder : public Component {
public:
    void Begin(MergeMainMenu_Carnival& newMenu, size_t newIndex);
    void End();
    void Refresh(); // as the rules have it; not while the guest is served
    CarnivalWish& Wish(size_t item) const { return *wishes.at(item); }

    void Serve() { isServed = true; } // the things are on their way
    bool IsServed() const { return isServed; }
    Routine Leave();
    Routine Come(); // the next one

private:
    void ShowWishes(const CarnivalOrderData& order);
    void OnWishTapped(size_t item); // how it is made; once all is there, the guest gets it
    Routine SubmitSoon();

    std::vector<Ref<CarnivalWish>> wishes;
    Ref<Text> point;
    Ref<DelayButton> orderButton;
    Ref<MergeMainMenu_Carnival> menu;
    size_t index = 0;
    std::vector<int> shown;
    bool isServed = false;
    RunningRoutine submitting;

    FIELDS(CarnivalOrder, Component, wishes, point, orderButton)
};
