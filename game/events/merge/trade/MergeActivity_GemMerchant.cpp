/*
 * Ties an event to its trade: it is complete when the trade is over, and the forms shown at its
 * end depend on that and on the clock.
 */
#include "game/events/merge/trade/MergeActivity_GemMerchant.h"

#include "game/events/merge/book/CollectionBook.h"
#include "game/events/merge/trade/Trade.h"
#include "game/events/merge/trade/TradeMainMenu.h"

MERGE_ACTIVITY(MergeActivity_GemMerchant)

bool MergeActivity_GemMerchant::CheckActivityIsComplete() const
{
    return Trade(*this).IsOver();
}

bool MergeActivity_GemMerchant::CheckIsNeedUnlockProp(int propId) const
{
    return CollectionBook(Tables()).Holds(propId);
}

void MergeActivity_GemMerchant::OnFirstEnterActivity(MergeMainMenuBase& mainMenu)
{
    // On any other kind of menu there is no partner to show, and nothing happens.
    if (auto* menu = dynamic_cast<TradeMainMenu*>(&mainMenu))
        menu->Partner().ShowFirstEnterAnim();
}

MergeEndForms MergeActivity_GemMerchant::EndForms() const
{
    MergeEndForms forms{.NoneLeft = "MergeEndMenuFail",
                        .GivenUp = "MergeEndMenuFail",
                        .Settled = {"MergeReservedRewardMenu"},
                        .NothingWon = "MergeSimpleEndMenu"};
    if (!CheckActivityIsComplete())
        return forms;
    forms.NoneLeft = forms.GivenUp = ""; // a winner is not told that it was in vain
    // A winner who runs out before the end time gets the give-up menu; after it, NoneLeft stays
    // empty like GivenUp.
    if (DateTime::Now() < Schedule().EndTime)
        forms.NoneLeft = "MergeGiveUpMenu";
    return forms;
}
