/*
 * Runs the star market of the card album. OnInit builds one offer for each row of the reward
 * table, and the offers call back into LookInto and Buy; the coin button leads to BuyDailyPack.
 * Both purchases check first, then pay, then redraw, and only then show the prize. When the prize
 * has been taken, the stars are drawn again, since packs can bring new ones, and a card change
 * event tells the rest of the game.
 */
#include "game/progression/cards/store/CardSetStorePanel.h"

#include "engine/text/LocalNumber.h"
#include "engine/ui/Pointer.h"
#include "game/data/PlayerDataComponent.h"
#include "game/data/models/ReceivedItemsModel.h"
#include "game/data/tables/CardRewards.h"
#include "game/framework/Analytics.h"
#include "game/framework/events/EventComponent.h"
#include "game/progression/cards/CardChangeEventArgs.h"
#include "game/progression/cards/CardModel.h"
#include "game/progression/cards/prizes/CardChestRewardPanel.h"
#include "game/rewards/RewardManager.h"
#include "game/rewards/slots/FillPromptBox.h"
#include "game/ui/FillList.h"
#include "game/ui/GameUIComponent.h"
#include "game/ui/UIExtension.h"

FORM(CardSetStorePanel)

namespace {

constexpr int CoinNum = 3000; // for the best pack

CardModel& Album()
{
    return CardModel::Instance();
}

void TellOthers()
{
    GameManager::Event().Fire(nullptr, CardChangeEventArgs::Create());
}

} // namespace

void CardSetStorePanel::OnInit(const Value& userData)
{
    SubscribeEvent(&CardSetStorePanel::OnCoinNumChange);
    FillList(*Offers, DTCardStarRewardData::Get().CardStarRewards, [this](StarOffer& offer, const CardStarReward& row) {
        offer.Init(
            row, [this](StarOffer& each) { LookInto(each); }, [this](StarOffer& each) { Buy(each); });
    });
    coinBtn->OnInit([this] { BuyDailyPack(); });
    coinText->SetTerm(LocalNumber(CoinNum, "#,##0"));
    ShowStars();
    ShowDailyPack();
}

void CardSetStorePanel::ShowStars()
{
    const int stars = Album().Data.CardExtraStarNum;
    starNum->SetTerm(std::to_string(stars));
    // An offer is affordable at exactly its price: with 50 stars, one for 50 is coloured as
    // affordable and one for 51 is not.
    for (StarOffer* offer : Offers->GetAllBelow<StarOffer>(true))
        offer->ShowPrice(stars >= offer->Offered().StarNum);
}

void CardSetStorePanel::ShowDailyPack()
{
    const bool isThere = Album().CanUseCoinForPack();
    StarOffer::Colour(*coinBtn, *coinText, isThere, 'l');
    limitText->SetActive(isThere);
    refreshText->SetActive(!isThere);
    // Runs on opening, after a purchase, at each coin change and when the countdown ends. The
    // timer is reset each time, before a new target and callback are set, and stays idle while the
    // pack can be bought.
    countdownTimer->OnReset();
    if (isThere)
        return;
    countdownTimer->StartCountdown(DateTime::Today().AddDays(1));
    // At the turn of the day the method calls itself, which brings the offer back without the
    // panel being reopened.
    countdownTimer->AddCountdownOver([this](CountdownTimer&) { ShowDailyPack(); });
}

void CardSetStorePanel::OnUpdate(float, float)
{
    // The remaining time is part of a translated sentence, so the timer's text is copied into its
    // parameter each frame while the sentence is shown.
    if (refreshText->IsActive())
        refreshText->SetParameterValue("0", countdownTimer->timeText->GetText());
    if (Pointer::Get().WentDown())
        newItemPromptBox->HidePromptBox();
}

void CardSetStorePanel::LookInto(const StarOffer& offer)
{
    FillPromptBox(*newItemPromptBox, offer.Offered().Rewards());
    newItemPromptBox->ShowPromptBox(PromptBoxShowDirection::Up, offer.Place());
}

void CardSetStorePanel::Buy(const StarOffer& offer)
{
    // A copy, so that price, ID and rewards stay the same through the whole purchase.
    const CardStarReward chest = offer.Offered();
    // The button can be tapped even when it is grey, so the price is checked here and the answer
    // is a hint.
    if (Album().Data.CardExtraStarNum < chest.StarNum)
        return UIExtension::ShowWeakHint("Card.NotEnoughStars", offer.Place());
    if (!IsInCardActivity()) // it has ended while the player was choosing, and packs would be lost
        return OnClose();
    // Stars are paid before the prizes are shown: 120 stars and a chest for 100 leave 20, which
    // ShowStars draws at once.
    Album().Set(Album().Data.CardExtraStarNum, Album().Data.CardExtraStarNum - chest.StarNum);
    Analytics::Record("Stars_Transfer_To_Box", {{"BoxID", chest.ID}});
    ShowStars();
    ReceivedItemsModel::Instance().LeaveOut(chest.Rewards());
    RewardManager::Instance().ShowNeedGetRewards(
        RewardPanelType::CardStarChestRewardPanel, chest.Rewards(),
        {.onGetRewardComplete = WhileAlive(this,
                                           [this] {
                                               ShowStars(); // packs bring new ones
                                               TellOthers();
                                               coinBtn->WaitUntilSeen(); // the finger may still hurry the prizes
                                               for (DelayButton* button : Offers->GetAllBelow<DelayButton>())
                                                   button->WaitUntilSeen();
                                           }),
         .onCreatePanelSuccess = [id = chest.ID] {
             if (auto* panel = RewardManager::Instance().GetRewardPanel<CardChestRewardPanel>())
                 panel->SetChest(id);
         }});
}

void CardSetStorePanel::BuyDailyPack()
{
    // The order of the checks matters: a used offer or an ended season must be found before
    // UseItem takes any coins.
    if (!Album().CanUseCoinForPack())
        return UIExtension::ShowWeakHint("Card.Refreshing", coinBtn->WorldPosition());
    if (!IsInCardActivity())
        return OnClose();
    // UseItem is check and payment in one. With 2999 coins it returns false, the shop opens, and
    // the offer is not marked as used.
    if (!GameManager::PlayerData().UseItem(TotalItemData::Coin, CoinNum))
        return GameManager::UI().ShowUIForm("ShopMenuManager");
    // Marks the offer as used before ShowDailyPack reads that state to switch from the offer to
    // the countdown.
    Album().Set(Album().Data.CoinToPackTime, DateTime::UtcNow());
    Analytics::Record("Stars_Transfer_Coin_Buy_Card_Package");
    ShowDailyPack();
    // The pack is added here, before any panel comes up, which is why the display below is told
    // isGiven.
    ReceivedItemsModel::Instance().CountBought(
        [] { RewardManager::Instance().AddNeedGetReward(TotalItemData::CardPack5, 1); });
    RewardManager::Instance().ShowNeedGetRewards(RewardPanelType::CardTransparentRewardPanel,
                                                 {{TotalItemData::CardPack5, 1}},
                                                 {.autoGetReward = true,
                                                  .isGiven = true,
                                                  .onGetRewardComplete = WhileAlive(this,
                                                                                    [this] {
                                                                                        ShowStars();
                                                                                        TellOthers();
                                                                                    }),
                                                  .autoGetRewardDelayTime = 0});
}
