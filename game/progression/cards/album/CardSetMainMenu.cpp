/*
 * Runs the album's main screen, from its entrance to the chest for all cards. OnInit builds the
 * set items hidden, and OnShow refreshes them and starts Welcome. Welcome goes in a fixed order:
 * the entrance, the scroll to news, the offers, the final reward and the guide. Card changes come
 * in as events and lead to the same Refresh. OnRelease gives the music back to the map and
 * refreshes the entrance there.
 */
#include "game/progression/cards/album/CardSetMainMenu.h"

#include "engine/ui/Pointer.h"
#include "game/data/PlayerDataComponent.h"
#include "game/framework/sound/SoundExtension.h"
#include "game/progression/cards/CardLook.h"
#include "game/progression/cards/CardModel.h"
#include "game/progression/cards/CardSeason.h"
#include "game/progression/cards/CardUtil.h"
#include "game/progression/cards/prizes/CardChestRewardPanel.h"
#include "game/progression/cards/season/CardSetEntrance.h"
#include "game/progression/cards/season/CardSetGuideMenu.h"
#include "game/rewards/RewardManager.h"
#include "game/rewards/slots/FillPromptBox.h"
#include "game/ui/FillList.h"
#include "game/ui/GameUIComponent.h"
#include "game/ui/ShowThen.h"

#include <algorithm>

FORM(CardSetMainMenu)

namespace {

constexpr int Columns = 3;

CardModel& Album()
{
    return CardModel::Instance();
}

} // namespace

void CardSetMainMenu::OnInit(const Value& userData)
{
    SubscribeEvent(&CardSetMainMenu::OnCardChange);
    tipButton->OnInit([this] { ShowRules(); });
    // The count is taken at the press and compared when the store is done, so the welcome runs
    // again only if cards were added and the album is still in view.
    starButton->OnInit([this] {
        ShowThen(CardLook::Form("CardSetStorePanel"), WhileAlive(this, [this, found = Album().TotalCollectNum()] {
                     if (IsActiveInTree() && Album().TotalCollectNum() > found)
                         OnShow();
                 }));
    });
    rewardButton->OnInit([this] { ShowPrize(0); });
    clockBar->OnReset();
    clockBar->StartCountdown(Album().CardEndTime());
    // When the season runs out the store is hidden too, since it may lie over the album.
    clockBar->AddCountdownOver([this](CountdownTimer&) { // the map tells what follows
        GameManager::UI().HideUIForm(CardLook::Form("CardSetStorePanel"));
        OnClose();
    });

    cardSetItems.clear();
    FillList(*content, Album().CardSetDict(), [this](CardSetItem& item, const std::pair<const int, CardSet>& row) {
        item.Init(row.second);
        // Stays invisible until ComeIn calls Appear on it, which the reset of hasComeIn below
        // makes sure of.
        item.Hide();
        cardSetItems.emplace_back(&item);
    });
    hasComeIn = false;
    Refresh();
}

void CardSetMainMenu::Refresh()
{
    simpleSlider->Show(Album().TotalCollectNum(), CardModel::TotalCardNum);
    Closed->SetActive(!Album().Data.IsCompletedActivity);
    Opened->SetActive(Album().Data.IsCompletedActivity);
    for (const Ref<CardSetItem>& item : cardSetItems)
        item->Refresh();
    SetStarWarningSign();
}

void CardSetMainMenu::OnCardChange(const CardChangeEventArgs&)
{
    Refresh();
}

void CardSetMainMenu::SetStarWarningSign()
{
    starWarningSign->SetActive(CardUtil::CanBuyStarChest() || Album().CanUseCoinForPack());
}

// Also when the player comes back from a page, or with new cards from the star market.
void CardSetMainMenu::OnShow()
{
    Refresh();
    Start(Welcome());
}

Routine CardSetMainMenu::Welcome()
{
    // The entrance plays once after each OnInit; a later OnShow goes straight on to the news.
    if (!std::exchange(hasComeIn, true))
        co_await ComeIn();
    // The time of the scroll, 0 or 0.4 seconds, is also the delay of the offers, so that a button
    // bursts out when its row has arrived.
    const float arrival = ScrollToNews();
    for (const Ref<CardSetItem>& item : cardSetItems)
        item->OfferClaim(arrival);
    co_await Seconds(arrival);
    ShowFinalReward();
    ShowGuide();
}

// Row after row.
Routine CardSetMainMenu::ComeIn()
{
    constexpr float Apart = 0.15f, Outside = 60, Here = -188;
    starButton->SetPosition({Outside, starButton->Position().y});
    starButton->MoveXTo(Here, 0.2f).Ease(Ease::OutBack).Delay(0.3f);
    // Whole division gives the row: items 0 to 2 start at once, 3 to 5 after 0.15 seconds, 6 to 8
    // after 0.3.
    for (size_t i = 0; i < cardSetItems.size(); ++i)
        cardSetItems[i]->Appear(static_cast<float>(i / Columns) * Apart);
    SoundExtension::PlayMusic(Album().BgmName());
    co_await Seconds(0.6f);
}

// To a set that waits to be taken, or else to new cards.
float CardSetMainMenu::ScrollToNews()
{
    constexpr float Time = 0.4f;
    // The first item in album order whose set passes the test, or null.
    const auto first = [this](bool (*isWanted)(int cardSetId)) {
        const auto found = std::ranges::find_if(
            cardSetItems, [isWanted](const Ref<CardSetItem>& item) { return isWanted(item->CardSetID()); });
        return found == cardSetItems.end() ? nullptr : found->Get();
    };
    const CardSetItem* news = first(CardSeason::IsClaimable);
    if (!news)
        news = first(CardUtil::HasNew);
    if (!news)
        return 0;
    // Its row comes to the top: at the lower edge the screen would cut off its button.
    const float below = cardSetItems.front()->WorldBounds().Top() - news->WorldBounds().Top();
    // How far the content can move. Position 1 is the top: a row 300 below the first, with 1000 of
    // room, gives 1 - 0.3 = 0.7. The clamp holds rows near the end at 0, as they cannot come up to
    // the top.
    const float room = Window->GetContent().WorldBounds().height - Window->WorldBounds().height;
    Window->ScrollTo({0, 1 - std::clamp(below / room, 0.0f, 1.0f)}, Time);
    return Time;
}

void CardSetMainMenu::ShowFinalReward()
{
    // An empty list means that there is nothing to hand out, and the album stays as it is.
    // Otherwise it closes as soon as the rewards begin to be collected.
    if (const std::vector<ItemData> rewards = CardSeason::ClaimAlbum(); !rewards.empty())
        RewardManager::Instance().ShowNeedGetRewards(
            RewardPanelType::CardFinalChestRewardPanel, rewards,
            {.isGiven = true, .onStartGetReward = WhileAlive(this, [this] { OnClose(); }), .onCreatePanelSuccess = [] {
                 if (auto* panel = RewardManager::Instance().GetRewardPanel<CardChestRewardPanel>())
                     panel->SetClip(CardLook::FinalChestClip());
             }});
}

// To the rules, until they were read.
void CardSetMainMenu::ShowGuide()
{
    if (!Album().Data.IsShowedGuide)
        CardSetGuideMenu::PointAt(*tipButton);
}

// The first time they tell what all of this is for, too.
void CardSetMainMenu::ShowRules()
{
    // Opening the rules sets the flag that ShowGuide asks for, so it no longer points at the
    // button.
    const bool isFirst = Album().Set(Album().Data.IsShowedGuide, true);
    GameManager::UI().ShowUIForm(CardLook::Form("CardSetRulesPanel"), WhileAlive(this, [this, isFirst](UIForm& rules) {
                                     constexpr float TimeToRead = 3;
                                     if (isFirst)
                                         rules.onHideCompleteAction +=
                                             WhileAlive(this, [this] { ShowPrize(TimeToRead); });
                                 }));
}

// Filled anew at each call, so that the box shows the final reward of the current activity. It
// opens below rewardButton, whoever asked for it.
void CardSetMainMenu::ShowPrize(float seconds)
{
    if (!IsActiveInTree()) // the album was closed under its rules
        return;
    FillPromptBox(*rewardPromptBox, DTCardSetData::Get().GetCurrentFinalRewardByActivityID(Album().CardActivityID()));
    rewardPromptBox->ShowPromptBox(PromptBoxShowDirection::Down, rewardButton->WorldPosition(), seconds);
}

void CardSetMainMenu::OnUpdate(float, float)
{
    // A press anywhere puts the box away, not just one on the box.
    if (Pointer::Get().WentDown())
        rewardPromptBox->HidePromptBox();
}

void CardSetMainMenu::OnRelease()
{
    if (GameManager::UI().HasUIForm<CardSetGuideMenu>()) // the season has ended under it
        GameManager::UI().HideUIForm<CardSetGuideMenu>();
    // ComeIn has put on the album's own music.
    SoundExtension::PlayMusic(GameManager::PlayerData().BGMusicName());
    if (auto* entrance = MapEntrance::Find<CardSetEntrance>())
        entrance->Refresh();
}
