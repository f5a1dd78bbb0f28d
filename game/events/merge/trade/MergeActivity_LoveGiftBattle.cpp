#include "game/events/merge/trade/MergeActivity_GemMerchant.h"
#include "game/events/merge/trade/TradeMainMenu.h"
#include "game/ui/ShowThen.h"

// A raccoon has found the wedding presents a little early, and gives them back for bouquets.
class MergeActivity_LoveGiftBattle : public MergeActivity_GemMerchant {
public:
    int GetLevelWinCanGetTargetNum(bool isFirstTry, int difficulty) const override;
    bool CheckIsNeedUnlockProp(int propId) const override { return false; } // there is no book
    void OnFirstEnterActivity(MergeMainMenuBase& mainMenu) override;
    MergeEndForms EndForms() const override;
};
MERGE_ACTIVITY(MergeActivity_LoveGiftBattle)

int MergeActivity_LoveGiftBattle::GetLevelWinCanGetTargetNum(bool isFirstTry, int difficulty) const
{
    constexpr int SuperHard = 2, BoxesThere = 8;
    if (difficulty != SuperHard)
        return MergeActivity_GemMerchant::GetLevelWinCanGetTargetNum(isFirstTry, difficulty);
    return isFirstTry ? 2 * BoxesThere : BoxesThere;
}

// The rules come first, then he does.
void MergeActivity_LoveGiftBattle::OnFirstEnterActivity(MergeMainMenuBase& mainMenu)
{
    auto* menu = dynamic_cast<TradeMainMenu*>(&mainMenu);
    if (!menu)
        return;
    menu->Partner().HidePartner();
    ShowThen(NameOf("MergeHowToPlayMenu"), WhileAlive(menu, [menu] { menu->Partner().ShowFirstEnterAnim(); }));
}

MergeEndForms MergeActivity_LoveGiftBattle::EndForms() const
{
    MergeEndForms forms = MergeActivity_GemMerchant::EndForms();
    forms.NothingWon = "MergeEndMenu"; // the raccoon says goodbye
    forms.Settled.insert(forms.Settled.begin(), forms.NothingWon);
    return forms;
}
