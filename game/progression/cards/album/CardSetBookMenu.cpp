/*
 * Turns the album's pages and hands out the prize of a complete set when its page is reached.
 * OnInit fills the scroll view and ties the swiper to Leave and Arrive, and OnShow runs Arrive for
 * the page already in front. Arrive puts what was claimed into prizes, where it stays until
 * Celebrate moves it on to the reward screen. TapGuard is up from the start of Celebrate until
 * that screen reports back.
 */
#include "game/progression/cards/album/CardSetBookMenu.h"

#include "game/framework/sound/SoundExtension.h"
#include "game/progression/cards/CardLook.h"
#include "game/progression/cards/CardModel.h"
#include "game/progression/cards/CardSeason.h"
#include "game/progression/cards/CardUtil.h"
#include "game/progression/cards/prizes/CardSetRewardPanel.h"
#include "game/rewards/RewardManager.h"
#include "game/ui/FillList.h"
#include "game/ui/GameUIComponent.h"

#include <algorithm>

FORM(CardSetBookMenu)

void CardSetBookMenu::Open(int cardSetId)
{
    SoundExtension::PlayUISound("SFX_UI_open");
    GameManager::UI().ShowUIForm(CardLook::Form("CardSetBookMenu"), nullptr, nullptr, cardSetId);
}

void CardSetBookMenu::OnInit(const Value& userData)
{
    cardSets.clear();
    for (const auto& [cardSetId, cardSet] : CardModel::Instance().CardSetDict())
        cardSets.push_back(cardSetId);
    // The position of a set in cardSets is its page: with the sets 3, 5, 7 a wanted 5 gives page
    // 1. Without user data set 1 is wanted, and an unknown set falls back to page 0.
    const auto wanted = std::ranges::find(cardSets, userData ? userData.As<int>() : 1);
    const int page = wanted == cardSets.end() ? 0 : static_cast<int>(wanted - cardSets.begin());
    scrollView->UpdateData(cardSets, page);
    Swiper().Begin(static_cast<int>(cardSets.size()), page);
    Swiper().onLeave = [this](int from) { Leave(from); };
    Swiper().onArrive = [this](int to) { Arrive(to); };
    leftButton->OnInit([this] { Swiper().PreviousPage(); });
    rightButton->OnInit([this] { Swiper().NextPage(); });
    TapGuard->SetActive(false);
    prizes.clear();
}

// Also when another screen that lay over it has gone. If that ended a celebration, it begins anew.
void CardSetBookMenu::OnShow()
{
    Arrive(Swiper().CurrentPage());
}

// 0: there is no season, and nothing to show.
int CardSetBookMenu::CardSetOn(int page) const
{
    return page < static_cast<int>(cardSets.size()) ? cardSets[static_cast<size_t>(page)] : 0;
}

// Cells are used again for other sets, so the search goes by the set a cell shows now. Null when
// none of them shows it.
CardSetPage* CardSetBookMenu::PageOf(int page) const
{
    for (CardSetPage* each : scrollView->GetAllBelow<CardSetPage>())
        if (each->CardSetID() == CardSetOn(page))
            return each;
    return nullptr;
}

void CardSetBookMenu::Leave(int page)
{
    SoundExtension::PlayAudio("Card_Collection_Switch_Pages");
    if (CardSetPage* left = PageOf(page))
        left->Leave();
}

void CardSetBookMenu::Arrive(int page)
{
    ShowPlace();
    if (CardSetPage* open = PageOf(page))
        open->Open();
    const int cardSet = CardSetOn(page);
    // Prizes left from a celebration that was cut short must not be overwritten by another claim.
    if (prizes.empty())
        prizes = CardSeason::ClaimSet(cardSet);
    // OnShow can call this while a celebration still runs; a second one must not start beside it.
    if (!prizes.empty() && !celebration.IsRunning())
        celebration = Start(Celebrate(cardSet));
}

void CardSetBookMenu::ShowPlace()
{
    constexpr float Here = 38, Elsewhere = 26;
    const int current = Swiper().CurrentPage();
    FillList(*indicatorContainer, cardSets, [current](Image& dot, int, int page) {
        dot.SetSprite(page == current ? "AlbumBook[dot_here]" : "AlbumBook[dot]");
        dot.SetSize({page == current ? Here : Elsewhere, page == current ? Here : Elsewhere});
    });
    leftButton->SetActive(current > 0);
    rightButton->SetActive(current + 1 < Swiper().TotalPages());
}

// There is time to look at the nine cards. Then the page says that it is complete, and the prizes come.
Routine CardSetBookMenu::Celebrate(int cardSet)
{
    TapGuard->SetActive(true);
    co_await Seconds(1.5f);
    if (CardSetPage* page = PageOf(Swiper().CurrentPage()))
        page->Complete();
    co_await Seconds(0.5f);
    // Passed on twice, so that taps come back with the panel or, failing that, when the rewards
    // are done. The second call changes nothing.
    const Action allowTaps = WhileAlive(this, [this] { TapGuard->SetActive(false); });
    RewardManager::Instance().ShowNeedGetRewards(
        RewardPanelType::CardSetRewardPanel, std::exchange(prizes, {}),
        {.isGiven = true, .onGetRewardComplete = allowTaps, .onCreatePanelSuccess = [cardSet, allowTaps] {
             allowTaps();
             SoundExtension::PlayAudio("Card_Collection_Complete_One_Set");
             if (auto* panel = RewardManager::Instance().GetRewardPanel<CardSetRewardPanel>())
                 panel->SetCardSet(cardSet);
         }});
}

void CardSetBookMenu::OnClose()
{
    // Closing is refused while the prize is on its way, for Celebrate still needs this menu.
    if (TapGuard->IsActive())
        return;
    // Pages that were swiped away have been through Leave; just the current one is left to do.
    CardUtil::RemoveNew(CardSetOn(Swiper().CurrentPage()));
    CenterForm::OnClose();
}
