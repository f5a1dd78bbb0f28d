/*
 * Puts one of two questions about the chosen prop, and acts on the answer through the rules of the
 * current board menu. The board can change while the question stands, so both answers look at the
 * prop again before they touch it. The prop's clock is held from OnInit until OnHide, and it is
 * OnHide that lets it run on.
 */
#include "engine/render/Image.h"
#include "engine/text/Text.h"
#include "game/data/PlayerDataComponent.h"
#include "game/events/merge/board/Prop.h"
#include "game/events/merge/period/MergeManager.h"
#include "game/events/merge/screen/BubbleOperationBox.h"
#include "game/events/merge/screen/MergeMainMenuBase.h"
#include "game/framework/Analytics.h"
#include "game/meta/shop/CoinShop.h"
#include "game/ui/GameUIComponent.h"
#include "game/ui/PopupMenuForm.h"

// Asks before a soap bubble on the board bursts with all that is in it, or before what is in it is bought free. It is
// opened with true for the one, false for the other, and is about the chosen prop. Its time waits meanwhile.
class MergeConfirmMenu : public PopupMenuForm {
public:
    void OnInit(const Value& userData) override;
    void OnHide() override;

private:
    bool IsInBubble() const;
    void Burst();
    void BuyFree();

    Ref<Image> m_TargetImage;
    Ref<SceneObject> m_PopText;
    Ref<DelayButton> m_PopButton;
    Ref<DelayButton> m_CancelButton;
    Ref<DelayButton> m_TipButton;
    Ref<SceneObject> m_UseCoinText;
    Ref<DelayButton> m_CoinBuyButton;
    Ref<Text> m_CoinCostText;
    Ref<Prop> selectedProp;

    FIELDS(MergeConfirmMenu, PopupMenuForm, m_TargetImage, m_PopText, m_PopButton, m_CancelButton, m_TipButton,
           m_UseCoinText, m_CoinBuyButton, m_CoinCostText)
};
FORM(MergeConfirmMenu)

void MergeConfirmMenu::OnInit(const Value& userData)
{
    constexpr float TwoTaps = 0.4f;
    const MergeMainMenuBase* menu = MergeMainMenuBase::Current();
    selectedProp = menu ? menu->Board().SelectedProp() : nullptr;
    // Without a menu the prop is null and this test fails, so menu can be used further down
    // without a check of its own. It also comes before the pause, so a prop outside a bubble is
    // never stopped here.
    if (!IsInBubble())
        return OnClose();
    selectedProp->IsTimePaused = true;
    // Opened without a value, it asks about bursting.
    const bool bursts = userData.Or(true);
    for (Placed* part : {static_cast<Placed*>(m_PopText.Get()), static_cast<Placed*>(m_PopButton.Get()),
                         static_cast<Placed*>(m_CancelButton.Get())})
        part->SetActive(bursts);
    m_UseCoinText->SetActive(!bursts);
    m_CoinBuyButton->SetActive(!bursts);
    m_CoinCostText->SetNumber(BubbleOperationBox::PriceOf(*selectedProp));
    m_TargetImage->SetSprite(menu->Activity().PictureOf(selectedProp->PropId()));
    m_TipButton->OnInit([] { GameManager::UI().ShowUIForm(MergeManager::GetMergeMenuName("MergeHowToPlayMenu")); });
    m_PopButton->OnInit([this] { Burst(); });
    m_CoinBuyButton->OnInit([this] { BuyFree(); });
    for (const Ref<DelayButton>& button : {m_PopButton, m_CoinBuyButton})
        button->WaitUntilSeen(TwoTaps); // they would be the question and its answer
}

void MergeConfirmMenu::OnHide()
{
    // Null when there was no board menu or no chosen prop to ask about.
    if (selectedProp)
        selectedProp->IsTimePaused = false;
}

// It may have gone since: an advertisement that came late can set it free.
bool MergeConfirmMenu::IsInBubble() const
{
    return selectedProp && selectedProp->GetSquare() && selectedProp->AttachmentId() && selectedProp->IsSilenced();
}

void MergeConfirmMenu::Burst()
{
    // The popup closes even if the bubble has gone in the meantime; then nothing is released.
    if (MergeMainMenuBase* menu = MergeMainMenuBase::Current(); menu && IsInBubble())
        menu->Rules().ReleaseProp(*selectedProp, PropExit::Burst);
    OnClose();
}

void MergeConfirmMenu::BuyFree()
{
    constexpr int EntranceID = 8;
    PlayerDataComponent& player = GameManager::PlayerData();
    MergeMainMenuBase* menu = MergeMainMenuBase::Current();
    // A price of 0 stands for a missing menu or a prop that is no longer in its bubble. The test
    // below therefore covers both, and menu is not null after it.
    const int price = menu && IsInBubble() ? BubbleOperationBox::PriceOf(*selectedProp) : 0;
    if (price < 1)
        return OnClose();
    // The bubble comes off only once the coins are taken. When they do not suffice, the shop
    // opens, the prop stays as it was and this popup is not closed from here.
    if (!player.UseItem(TotalItemData::Coin, price)) {
        Analytics::Record("Coin_Not_Enough",
                          {{"EntranceID", EntranceID}, {"Source", "BuyMergePops"}, {"Level", player.NowLevel()}});
        return CoinShop::Open(CoinShop::FromMap);
    }
    // Attachment 0 is what IsInBubble reads as no bubble. The prop itself stays, unlike in Burst,
    // which releases it.
    menu->Rules().SetAttachment(*selectedProp, 0);
    Analytics::Record(MergeManager::ReportName("Merge_Spend_Coin_For_Pop"), {{"num", price}});
    OnClose();
}
