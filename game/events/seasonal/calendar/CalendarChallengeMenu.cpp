/*
 * Runs the calendar screen: it shows a month, keeps the chosen day and the price on the play
 * button in step with the model, and starts that day's puzzle for nothing, an ad or coins. OnInit
 * picks the day and month to open with; OnShow then blooms a won day or shows the guide to the
 * older month. ShowMonth redraws what depends on the month, SetPlayButtonState what depends on the
 * day. SetAtRest(false) locks the buttons while something is under way, so whoever calls it must
 * see to it that they are unlocked or the screen is left.
 */
#include "game/events/seasonal/calendar/CalendarChallengeMenu.h"

#include "engine/scene/BroughtLayouts.h"
#include "engine/scene/LayoutLook.h"
#include "engine/ui/Pointer.h"
#include "game/ads/RewardedAd.h"
#include "game/data/PlayerDataComponent.h"
#include "game/data/models/PlayerBehaviorModel.h"
#include "game/events/seasonal/calendar/CalendarChallengeModel.h"
#include "game/events/seasonal/calendar/CalendarRewardPanel.h"
#include "game/events/seasonal/calendar/DTCalendarChallengeData.h"
#include "game/flow/ArrivalStep.h"
#include "game/flow/ProcessComponent.h"
#include "game/framework/Analytics.h"
#include "game/framework/events/EventComponent.h"
#include "game/framework/events/GameEvents.h"
#include "game/framework/language/DateInWords.h"
#include "game/framework/language/LocalizationComponent.h"
#include "game/rewards/RewardManager.h"
#include "game/rewards/slots/FillPromptBox.h"
#include "game/ui/GameUIComponent.h"

#include <array>

FORM(CalendarChallengeMenu)

namespace {

const Registration dates = BringsWork<CalendarChallengeMenu>("CalendarChallengeMenu", FirstDateInWords);

CalendarChallengeModel& Calendar()
{
    return CalendarChallengeModel::Instance();
}

bool IsSameMonth(DateTime a, DateTime b)
{
    return a.Year() == b.Year() && a.Month() == b.Month();
}

std::string MonthInWords(DateTime month, bool isShort)
{
    constexpr std::array Long{"January", "February", "March",     "April",   "May",      "June",
                              "July",    "August",   "September", "October", "November", "December"};
    constexpr std::array Short{"Jan", "Feb", "Mar", "Apr", "May", "Jun", "Jul", "Aug", "Sept", "Oct", "Nov", "Dec"};
    // Months count from 1, so March, 3, takes index 2. The name is just the end of a translation
    // key.
    const auto index = static_cast<size_t>(month.Month() - 1);
    return GameManager::Localization().GetString(std::string("Calendar.") + (isShort ? Short : Long).at(index));
}

void ReturnToCalendar()
{
    GameManager::Event().Fire(nullptr, FeatureUnlockEventArgs::Create("System_DailyChallenge"));
    // The last argument reaches OnInit as userData and makes the play button wait until it has
    // been seen.
    GameManager::Process().ShowUIForm(ProcessType::ShowCalendarChallengeMenu, "CalendarChallengeMenu", true);
}

// A day that was won blooms, and may open a chest, whatever else there is to hear.
ARRIVAL_STEP(
    ShowCalendarChallengeMenu, .play = ReturnToCalendar,
    .isDue = [](ProcedureSkipType) { return Calendar().NeedToShowAnim() || Calendar().LastFailDate; },
    .isOwed = [] { return Calendar().NeedToShowAnim(); }, .rank = 16, .group = "CalendarChallenge", .turn = 10)

REGISTER(PlayerDataComponent::NewDays, 30, CalendarChallengeMenu, [] {
    if (auto* calendar = GameManager::UI().GetUIForm<CalendarChallengeMenu>(); calendar && calendar->IsActive())
        calendar->BeginDay();
})

} // namespace

void CalendarChallengeMenu::OnInit(const Value& userData)
{
    PlayerBehaviorModel::Instance().RecordHasShownCalendarChallengeGuide(true); // nobody has to lead here any more
    // Put back first, with the guide and the locks, in case an earlier showing left them changed.
    hasBloomed = false;
    EndGuide();
    SetAtRest(true);
    puzzle->SetActive(false);
    calendarSwitchMonthGuide->SetActive(false);
    calendarChallengeDayPanel->OnSelected = [this](DateTime day) { ChooseDay(day); };
    calendarSliderManager->OnChestTapped = [this](int chest, Vec3 place) { ShowRewardItemPromptBox(chest, place); };
    playBtn->OnInit([this] { OnPlayButtonClick(); });
    if (userData.Or(false)) // it comes by itself, while the finger may mean the next level
        playBtn->WaitUntilSeen();
    prevBtn->OnInit([this] {
        EndGuide();
        ShowMonth(month.AddMonths(-1));
    });
    nextBtn->OnInit([this] { ShowMonth(month.AddMonths(1)); });
    // An ad may become ready or run out while the menu is open, which changes the price of the
    // chosen day.
    RewardedAd::Watch(WhileAlive(this, [this](bool) { SetPlayButtonState(); }));
    // A won day that has yet to bloom goes before a lost one, and both go before the nearest
    // unsolved day. Bloom needs the won day's month on the page to find its picture.
    selected = Calendar().GetNearestUncompletedLevel();
    if (Calendar().NeedToShowAnim())
        selected = Calendar().Data.LastWinDate;
    else if (Calendar().LastFailDate)
        selected = Calendar().LastFailDate;
    // When the guide is due the page stays on this month, since the arrow it points to is hidden
    // on the older one.
    month = selected && !IsSwitchGuideDue() ? *selected : DateTime::Today();
    ShowMonth(month);
}

void CalendarChallengeMenu::OnShow()
{
    if (std::exchange(hasBloomed, true))
        return BloomAgain();
    // OnInit has used the date by now. If it stayed, the arrival step would be due again on the
    // next visit.
    Calendar().LastFailDate.reset();
    if (Calendar().NeedToShowAnim())
        Start(Bloom());
    else if (IsSwitchGuideDue())
        After(0.1f, [this] { ShowGuide(); });
}

// Another screen has lain over this one, and may have ended the bloom.
void CalendarChallengeMenu::BloomAgain()
{
    if (!Calendar().NeedToShowAnim())
        return;
    // Slider and days are drawn anew, so that the repeated bloom starts from a settled page.
    ShowMonth(month);
    Start(Bloom());
}

void CalendarChallengeMenu::OnUpdate(float, float)
{
    if (Pointer::Get().WentDown())
        itemPromptBox->HidePromptBox();
}

void CalendarChallengeMenu::OnClose()
{
    CenterForm::OnClose();
    // Either step may have led here, so both are ended.
    GameManager::Process().EndProcess(ProcessType::ShowCalendarChallengeMenu);
    GameManager::Process().EndProcess(ProcessType::ShowCalendarChallengeGuide);
}

void CalendarChallengeMenu::SetAtRest(bool isAtRest)
{
    for (const Ref<DelayButton>& button : {closeBtn, playBtn, prevBtn, nextBtn})
        button->SetInteractable(isAtRest);
}

// --- The month and its days

void CalendarChallengeMenu::ShowMonth(DateTime newMonth)
{
    month = newMonth;
    if (IsSameMonth(month, CalendarChallengeModel::LastDay()))
        PlayerBehaviorModel::Instance().RecordHasShownCalendarSwitchGuide(true); // the player has found the way
    monthText->SetTerm(MonthAndYear(month));
    const bool isLast = IsSameMonth(month, CalendarChallengeModel::LastDay());
    const bool isThis = IsSameMonth(month, DateTime::Today());
    // The calendar spans this month and the last. At either end the arrow gives way to its gray
    // twin.
    prevBtn->SetActive(!isLast);
    leftGrayBtn->SetActive(isLast);
    nextBtn->SetActive(!isThis);
    rightGrayBtn->SetActive(isThis);
    calendarSliderManager->Init(month);
    calendarChallengeDayPanel->Init(month, selected);
    // The day panel reports a choice only if the selected day is on this page and open. In the
    // other cases the button is brought up to date here.
    SetPlayButtonState();
}

// Its puzzle could not be chosen before. What happens just now ends with it anyway.
void CalendarChallengeMenu::BeginDay()
{
    // The play button serves as the sign that nothing is under way: a bloom, an ad request or the
    // guide has it locked.
    if (playBtn->IsInteractable())
        ShowNext();
}

void CalendarChallengeMenu::ChooseDay(DateTime day)
{
    selected = day;
    SetPlayButtonState();
}

void CalendarChallengeMenu::ShowRewardItemPromptBox(int chest, Vec3 place)
{
    FillPromptBox(*itemPromptBox, DTCalendarChallengeData::Get().GetRewardsByLevel(chest));
    itemPromptBox->ShowPromptBox(PromptBoxShowDirection::Down, place);
}

// --- Into the puzzle

CalendarChallengeMenu::ButtonState CalendarChallengeMenu::StateOf(DateTime day) const
{
    // The order decides: solved and future days are locked before any price is asked, and a free
    // or paid day never depends on ads. An unpaid, unsolved yesterday costs an ad if one is ready,
    // else coins.
    if (Calendar().CheckFinishDay(day) || day > DateTime::Today())
        return ButtonState::Locked;
    if ((day == DateTime::Today() && Calendar().IsTodayFree()) || Calendar().IsPaidFor(day))
        return ButtonState::Free;
    return RewardedAd::IsReady() ? ButtonState::NeedAds : ButtonState::NeedCoins;
}

// "Play Mar 5", since the month's full name would not fit.
std::string CalendarChallengeMenu::LabelOfDay() const
{
    std::string day = MonthAndDay(*selected);
    const std::string name = MonthInWords(*selected, false);
    // In a language whose date doesn't contain the full name, the date stays as it is.
    if (const size_t at = day.find(name); at != std::string::npos)
        day.replace(at, name.size(), MonthInWords(*selected, true));
    return GameManager::Localization().GetString("Common.Play") + " " + day;
}

void CalendarChallengeMenu::SetPlayButtonState()
{
    // In the order of ButtonState, whose value is the index here. A new state needs its look at
    // the same place.
    constexpr std::array Looks{"free", "ad", "coins", "locked"};
    const ButtonState before = std::exchange(price, selected ? StateOf(*selected) : ButtonState::Locked);
    if (before == ButtonState::NeedAds && price == ButtonState::NeedCoins)
        playBtn->WaitUntilSeen(); // a tap that is meant for the ad costs no coins
    ApplyLook(playBtn->ThisObject(), "CalendarPlayButton", Looks.at(static_cast<size_t>(price)));
    playBtnText->SetTerm(selected ? LabelOfDay() : "Story.ComingSoon");
}

void CalendarChallengeMenu::OnPlayButtonClick()
{
    if (!selected)
        return;
    if (StateOf(*selected) != price)
        return ShowMonth(month); // midnight has passed: nobody pays for what was free
    // The day is copied, so the puzzle that starts is the one that was tapped for, whatever
    // selected becomes later.
    const auto play = [this, day = *selected](CalendarChallengeModel::StartType type) {
        SetAtRest(false);
        Calendar().StartCalendarChallenge(day, type);
    };
    switch (price) {
    case ButtonState::Free:
        return play(CalendarChallengeModel::Free);
    case ButtonState::NeedAds:
        SetAtRest(false); // the day that was paid for is the one that is played
        // The first callback starts the puzzle. The second gives the buttons back, so the menu
        // doesn't stay locked when no puzzle follows.
        return RewardedAd::Ask("DailyChallengeStart", WhileAlive(this, [play] { play(CalendarChallengeModel::ForAd); }),
                               WhileAlive(this, [this] { SetAtRest(true); }));
    case ButtonState::NeedCoins:
        return PayAndPlay();
    case ButtonState::Locked:
        return;
    }
}

void CalendarChallengeMenu::PayAndPlay()
{
    constexpr int Price = 30, Entrance = 6;
    PlayerDataComponent& player = GameManager::PlayerData();
    // The buttons are locked only once the coins are taken. A player who is short gets the shop,
    // and finds the same day still chosen afterwards.
    if (player.UseItem(TotalItemData::Coin, Price)) {
        SetAtRest(false);
        return Calendar().StartCalendarChallenge(*selected, CalendarChallengeModel::ForCoins);
    }
    Analytics::Record("Coin_Not_Enough", {{"EntranceID", Entrance}, {"Level", player.NowLevel()}});
    GameManager::UI().ShowUIForm("ShopMenuManager");
}

// --- A day has been won

Routine CalendarChallengeMenu::Bloom()
{
    SetAtRest(false);
    // Null when the won day is on another page. The flight is then left out, but the slider and
    // the chest still follow.
    if (const SceneObject* day = calendarChallengeDayPanel->PictureOf(Calendar().Data.LastWinDate)) {
        puzzle->SetWorldPosition(day->WorldPosition());
        puzzle->SetScale(0);
        puzzle->SetActive(true);
        co_await puzzle->ScaleTo(1, 0.3f);
        co_await puzzle->WorldMoveTo(calendarSliderManager->Puzzle(), 0.8f).Ease(Ease::InCubic);
        puzzle->SetActive(false);
    }
    calendarSliderManager->ReceivePuzzle();
    co_await Seconds(0.15f);
    co_await calendarSliderManager->ShowSliderAnim();
    // Opening the chest clears the win in the model, so this branch leaves without ForgetWin, and
    // ShowNext waits for the reward panel.
    if (const std::optional<int> chest = Calendar().DueChest())
        co_return OpenChest(*chest);
    co_await Seconds(0.2f);
    // Kept until the end, so that BloomAgain can start over a bloom that was cut short.
    Calendar().ForgetWin();
    ShowNext();
}

void CalendarChallengeMenu::OpenChest(int chest)
{
    // Read first, since opening the chest resets LastWinDate and the panel still needs the day.
    const DateTime day = Calendar().Data.LastWinDate;
    const std::vector<ItemData> prizes = Calendar().OpenChest(chest);
    calendarSliderManager->ShowOpened(chest);
    const Vec3 place = calendarSliderManager->PlaceOfChest(chest);
    // The model has already paid the prizes, so the panel is told that they are given and just
    // shows them.
    RewardManager::Instance().ShowNeedGetRewards(
        RewardPanelType::CalendarRewardPanel, prizes,
        {.isGiven = true, .onGetRewardComplete = WhileAlive(this, [this] { ShowNext(); }), .onCreatePanelSuccess = [=] {
             if (auto* panel = RewardManager::Instance().GetRewardPanel<CalendarRewardPanel>())
                 panel->LeapFrom(place, chest, day);
         }});
}

void CalendarChallengeMenu::ShowNext()
{
    SetAtRest(true);
    selected = Calendar().GetNearestUncompletedLevel();
    // With the guide due, the next day lies in the older month, but the page stays so that the
    // player turns it with the arrow.
    const bool staysHere = !selected || IsSwitchGuideDue();
    ShowMonth(staysHere ? month : *selected);
    // Asked again because ShowMonth marks the guide as seen when it shows the older month.
    if (IsSwitchGuideDue())
        ShowGuide();
}

// --- All of this month is solved, and the last one is still open

bool CalendarChallengeMenu::IsSwitchGuideDue() const
{
    // A bloom goes first: while one is outstanding the guide holds back, and ShowNext asks again
    // after it.
    return selected && !IsSameMonth(*selected, DateTime::Today()) && !Calendar().NeedToShowAnim() &&
           !PlayerBehaviorModel::Instance().HasShownCalendarSwitchGuide();
}

void CalendarChallengeMenu::ShowGuide()
{
    SetAtRest(false);
    PlayerBehaviorModel::Instance().RecordHasShownCalendarSwitchGuide(true);
    calendarSwitchMonthGuide->SetActive(true);
    lifted.emplace(*prevBtn, *calendarSwitchMonthGuide);
    // Everything was locked above, so this arrow has to be opened again or the guide would have no
    // way on.
    prevBtn->SetInteractable(true);
    textPromptBox->SetText("Calendar.Now you can keep playing the old months' levels");
    textPromptBox->ShowPromptBox(PromptBoxShowDirection::Down, prevBtn->WorldPosition());
}

void CalendarChallengeMenu::EndGuide()
{
    // Also called when no guide is up. Without this check, SetAtRest(true) below could unlock the
    // buttons in the middle of a bloom.
    if (!lifted)
        return;
    lifted->PutBack();
    lifted.reset();
    textPromptBox->HidePromptBox();
    calendarSwitchMonthGuide->SetActive(false);
    SetAtRest(true);
}
