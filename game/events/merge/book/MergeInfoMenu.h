#pragma once

#include "engine/text/Text.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Slider.h"
#include "game/events/merge/book/MergeInfoScrollView.h"
#include "game/events/merge/screen/MergeCoinBar.h"
#include "game/rewards/flying/CoinFlyer.h"
#include "game/ui/PopupMenuForm.h"
#include "game/ui/widgets/ItemPromptBox.h"

#include <optional>

// The book of an event's finds, opened where there is something to take. A layout and the table of its pages are all
// that a theme needs; one whose book has no great prize leaves out what shows it.
class MergeInfoMenu : public PopupMenuForm {
public:
    void OnInit(const Value& userData) override;
    void OnShow() override;
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;

private:
    void Claim(MergeInfoScrollView& page, MergeInfoItemSlot& slot, int propId);
    Routine PayInCoins(const Placed& slot, int coins);
    void GivePrizes(float delay);
    void ShowGreatPrize();
    void RefreshSlider(bool skipAnim);
    void MoveToRewardView(bool skipAnim);

    std::vector<OptionalRef<MergeInfoScrollView>> m_InfoViews; // none in the pattern of all books
    Ref<ScrollView> scrollRect;
    OptionalRef<Slider> m_ProgressSlider;
    OptionalRef<Text> m_SliderText;
    OptionalRef<DelayButton> m_ChestButton;
    OptionalRef<ItemPromptBox> m_ItemPromptBox; // what the whole book pays
    Ref<MergeCoinBar> m_CoinBar;
    Ref<CoinFlyer> m_CoinFlyer;
    std::string celebration; // the popup after the great prize; empty: there is none
    std::optional<CollectionBook> book;

    FIELDS(MergeInfoMenu, PopupMenuForm, m_InfoViews, scrollRect, m_ProgressSlider, m_SliderText, m_ChestButton,
           m_ItemPromptBox, m_CoinBar, m_CoinFlyer, celebration)
};
