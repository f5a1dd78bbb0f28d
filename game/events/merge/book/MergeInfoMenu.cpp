/*
 * Runs the screen of the book: each view gets a page, and a tap on a find comes back to Claim().
 * That marks and pays the find, then lets GivePrizes() look for pages, or a whole book, that it
 * has completed. Prizes are booked at once and only their shows are delayed, so closing the screen
 * early loses nothing. OnInit() must run before the rest, as it creates the book.
 */
#include "engine/text/Text.h"
#include "engine/ui/Pointer.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Slider.h"
#include "game/events/common/LadderChestRewardPanel.h"
#include "game/events/merge/book/MergeInfoScrollView.h"
#include "game/events/merge/period/MergeManager.h"
#include "game/events/merge/screen/MergeCoinBar.h"
#include "game/framework/sound/SoundExtension.h"
#include "game/framework/tasks/TaskComponent.h"
#include "game/rewards/RewardManager.h"
#include "game/rewards/flying/CoinFlyer.h"
#include "game/rewards/slots/FillPromptBox.h"
#include "game/rewards/slots/RewardTip.h"
#include "game/ui/GameUIComponent.h"
#include "game/ui/PopupMenuForm.h"
#include "game/ui/widgets/ItemPromptBox.h"

#include <optional>
#include <stdexcept>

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
    // Empty until OnInit(), because a book cannot be made without the tables of the current theme.
    std::optional<CollectionBook> book;

    FIELDS(MergeInfoMenu, PopupMenuForm, m_InfoViews, scrollRect, m_ProgressSlider, m_SliderText, m_ChestButton,
           m_ItemPromptBox, m_CoinBar, m_CoinFlyer, celebration)
};
FORM(MergeInfoMenu)

void MergeInfoMenu::OnInit(const Value&)
{
    book.emplace(MergeTables::Of(MergeManager::Theme()));
    const std::vector<const CollectionBook::Page*>& pages = book->Pages();
    // Views and pages are matched by index, so fewer pages than views would read past the end
    // below. More pages than views are let through.
    if (pages.size() < m_InfoViews.size())
        throw std::runtime_error("another event has begun before this book was open");
    for (size_t i = 0; i < m_InfoViews.size(); ++i) {
        MergeInfoScrollView& view = *m_InfoViews[i];
        view.Init(*pages[i], [this, &view](MergeInfoItemSlot& slot, int propId) { Claim(view, slot, propId); });
    }
    if (m_ChestButton)
        m_ChestButton->OnInit([this] { ShowGreatPrize(); });
    if (m_ItemPromptBox)
        m_ItemPromptBox->HidePromptBox();
    RefreshSlider(true);
}

void MergeInfoMenu::OnShow()
{
    // Runs without animation, so the list already stands at the right page when the form appears.
    MoveToRewardView(true);
    // Catches up on pages that were completed but not paid before; TakePrize() returns nothing for
    // those already paid.
    GivePrizes(0);
}

void MergeInfoMenu::OnUpdate(float, float)
{
    // Any press closes the prompt, wherever it lands.
    if (m_ItemPromptBox && Pointer::Get().WentDown())
        m_ItemPromptBox->HidePromptBox();
}

void MergeInfoMenu::Claim(MergeInfoScrollView& page, MergeInfoItemSlot& slot, int propId)
{
    constexpr float UntilPrize = 0.6f, UntilNextPage = 0.5f;
    // A second tap on the same find stops here, before coins fly or a tip shows again.
    if (!CollectionBook::CanClaim(propId))
        return;
    const ItemData prize = page.Page().PropReward();
    // Only coins have a flight of their own; it is started before Claim() below pays them.
    if (prize.type == TotalItemData::Coin)
        Start(PayInCoins(slot, prize.num));
    CollectionBook::Claim(page.Page(), propId);
    slot.Unwrap();
    RewardTip::Show(*this, "MergeRewardGetTip", prize, slot.WorldPosition());
    SoundExtension::PlayAudio(SoundType::SFX_DecorationObjectFinished);
    RefreshSlider(false);
    // Has to follow the claim, since a page pays only when all its finds are claimed. The delay
    // holds back the show, not the prize.
    GivePrizes(UntilPrize);
    // The list moves on only when this page has nothing more to take.
    if (CollectionBook::ClaimableCount(page.Page()) == 0)
        After(UntilNextPage, [this] { MoveToRewardView(false); });
}

Routine MergeInfoMenu::PayInCoins(const Placed& slot, int coins)
{
    constexpr float UntilOpen = 0.2f, Apart = 0.1f;
    m_CoinFlyer->Reserve(coins);
    m_CoinBar->ShowForCoins();
    co_await Seconds(UntilOpen);
    SoundExtension::PlayAudio(SoundType::SFX_GetCoin);
    // One flight for each coin, 0.1 seconds apart: with 5 coins the last one starts 0.4 seconds
    // after the first.
    for (int i = 0; i < coins; ++i) {
        m_CoinFlyer->FlyFrom(slot);
        co_await Seconds(Apart);
    }
}

// Given at once, with what completed them; one show follows the other.
void MergeInfoMenu::GivePrizes(float delay)
{
    // The task runs later, so the inner lambda copies stage, prizes and show settings instead of
    // referring to them. An empty list of prizes makes no task at all.
    const auto show = [delay](RewardPanelType stage, const std::vector<ItemData>& prizes, const RewardShow& how) {
        if (!prizes.empty())
            GameManager::Task().AddDelayTriggerTask(
                delay, [=] { RewardManager::Instance().ShowNeedGetRewards(stage, prizes, how); });
    };
    for (const Ref<MergeInfoScrollView>& page : m_InfoViews) {
        show(RewardPanelType::DefaultRewardPanel, CollectionBook::TakePrize(page->Page()), {.isGiven = true});
        // Filled again for every page, paid or not, so that a prize just taken gets its tick.
        page->ShowPrize();
    }
    // Both callbacks keep their own copy of what they need, because the menu may be closed by the
    // time the panel calls them.
    const auto leap = [button = Ref<DelayButton>(m_ChestButton.Get())] {
        if (button)
            LadderChestRewardPanel::ComeFrom(button->WorldPosition());
    };
    const auto celebrate = [form = celebration] {
        if (!form.empty())
            GameManager::UI().ShowUIForm(form);
    };
    show(RewardPanelType::MergeDigChestRewardPanel, book->TakeGreatPrize(),
         {.isGiven = true,
          .onGetRewardComplete = celebrate,
          .onCreatePanelSuccess = leap,
          .companion = MergeManager::HeroPicture()});
}

void MergeInfoMenu::ShowGreatPrize()
{
    FillPromptBox(*m_ItemPromptBox, book->GreatPrize());
    m_ItemPromptBox->ShowPromptBox(PromptBoxShowDirection::Down, m_ChestButton->WorldPosition());
}

void MergeInfoMenu::RefreshSlider(bool skipAnim)
{
    constexpr float Time = 0.2f;
    if (!m_ProgressSlider)
        return;
    const int claimed = book->ClaimedCount(), all = book->Count();
    // Both counts are cast, as whole numbers would give 0 until the end: 3 of 12 has to be 0.25.
    const float part = static_cast<float>(claimed) / static_cast<float>(all);
    if (skipAnim)
        m_ProgressSlider->SetValue(part);
    else
        m_ProgressSlider->ValueTo(part, Time);
    m_SliderText->SetFormat("{0}/{1}", claimed, all);
}

// The first page with something to take.
void MergeInfoMenu::MoveToRewardView(bool skipAnim)
{
    constexpr float Time = 0.5f;
    const auto page = std::ranges::find_if(m_InfoViews, [](const Ref<MergeInfoScrollView>& each) {
        return CollectionBook::ClaimableCount(each->Page()) > 0;
    });
    // If no page has anything to take, opening the book sets a fixed position, while after a tap
    // the list stays where the player left it.
    if (page != m_InfoViews.end())
        scrollRect->ShowChild(**page, skipAnim ? 0 : Time);
    else if (skipAnim)
        scrollRect->SetNormalizedPosition({0, 1});
}
