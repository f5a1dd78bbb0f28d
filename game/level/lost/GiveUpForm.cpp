/*
 * Builds a queue of warning cards and leads the player through it, one for each wish to leave,
 * until GameFail is called. PrepareFailPanelData must run before ShowFailPanel, since it brings in
 * the event cards and fills the queue. CloseBtnEvent lets the current card leave and then shows
 * the next. The Sheet's interactable flag doubles as the lock: while it is off, IsCardMoving is
 * true and further wishes to leave are ignored.
 */
#include "game/level/lost/GiveUpForm.h"

#include "engine/render/Group.h"
#include "engine/scene/BroughtLayouts.h"
#include "engine/scene/Layout.h"
#include "game/data/overrides/LevelContinueSimplifyDebugOverride.h"
#include "game/framework/language/LocalizedText.h"

#include <algorithm>

std::vector<std::string> GiveUpForm::CardsOfEvents()
{
    const bool isShortWay = LevelContinueSimplifyDebugOverride::IsEnabled();
    std::vector<std::string> due;
    // Each card is asked under Guarded with its own name, and just those made for the way in use,
    // short or long, are considered.
    for (const auto& [order, name, card] : BaseGameFailPanel::OfEvents)
        Guarded(name, [&] {
            if (card.isOnShortWay == isShortWay && card.isDue())
                due.push_back(name);
        });
    return due;
}

namespace {
const Registration cards = BringsLayouts<GiveUpForm>("GiveUpForm", GiveUpForm::CardsOfEvents);
}

void GiveUpForm::PrepareFailPanelData()
{
    AddCardsOfEvents();
    Sheet->SetInteractable(true);
    CurGameFailPanel = nullptr;
    // Instantiated cards are still inactive here, so the search has to include inactive objects,
    // and it must follow AddCardsOfEvents to find them.
    const Cards queue = Choose(GameFailRoot->GetAllBelow<BaseGameFailPanel>(true));
    AllGameFailPanels.assign(queue.begin(), queue.end());
}

// Shown again soon, the form still has those of the time before.
void GiveUpForm::AddCardsOfEvents()
{
    const std::vector<std::string> due = CardsOfEvents();
    // Cards of events that are no longer due are removed first; those still due are kept and not
    // created twice.
    for (const auto& [order, name, card] : BaseGameFailPanel::OfEvents)
        if (SceneObject* old = GameFailRoot->Find(name); old && std::ranges::count(due, name) == 0)
            old->Destroy();
    for (const std::string& name : due)
        if (!GameFailRoot->Find(name))
            Guarded(name, [&] { Instantiate(name, &*GameFailRoot).SetActive(false); });
}

// Asks each card whether it wants to be shown, which also lets a card gather its data for
// ShowFailPanel. The first willing Simple_Normal card ends the search and hands over to the short
// queue.
GiveUpForm::Cards GiveUpForm::Choose(const Cards& candidates)
{
    Cards shown;
    for (BaseGameFailPanel* card : candidates) {
        const bool isShown = card->IsShowFailPanel();
        if (isShown && card->SimplifyPriority() == FailPanelSimplifyPriorityType::Simple_Normal)
            return PrepareSimpleFailPanelQueue(candidates, card);
        if (isShown)
            shown.push_back(card);
    }
    // One special card drives out all ordinary ones: of A, special B and C, just B remains.
    const auto isSpecial = [](const BaseGameFailPanel* card) { return card->IsSpecialPanel(); };
    if (std::ranges::any_of(shown, isSpecial))
        std::erase_if(shown, std::not_fn(isSpecial));
    // Cards without a place of their own sort as if they were ChristmasSmallTown. The sort is
    // stable, so cards with equal places keep their order from the tree.
    std::ranges::stable_sort(shown, {}, [](const BaseGameFailPanel* card) {
        constexpr auto LastOfEvents = GameFailPanelPriorityType::ChristmasSmallTown;
        const auto place = card->PriorityType();
        return place == GameFailPanelPriorityType::None ? LastOfEvents : place;
    });
    return shown;
}

// On the short way: what has happened, what it costs in the cup and elsewhere, and what the league says to it.
GiveUpForm::Cards GiveUpForm::PrepareSimpleFailPanelQueue(const Cards& candidates, BaseGameFailPanel* simpleNormal)
{
    // The queue holds at most four cards: the simple one, then the first willing card for each of
    // the three searches below, in that order. A search without a match adds nothing.
    Cards queue{simpleNormal};
    const auto addFirst = [&](auto fits) {
        const auto found = std::ranges::find_if(
            candidates, [&](BaseGameFailPanel* card) { return fits(*card) && card->IsShowFailPanel(); });
        if (found != candidates.end())
            queue.push_back(*found);
    };
    addFirst([](const BaseGameFailPanel& card) {
        return card.SimplifyPriority() == FailPanelSimplifyPriorityType::WorldCup;
    });
    addFirst([](const BaseGameFailPanel& card) {
        return card.SimplifyPriority() == FailPanelSimplifyPriorityType::Simple_LoseReward;
    });
    addFirst([](const BaseGameFailPanel& card) {
        return card.SimplifyPriority() == FailPanelSimplifyPriorityType::PersonRank ||
               card.PriorityType() == GameFailPanelPriorityType::PersonRankLosePanel;
    });
    return queue;
}

void GiveUpForm::ShowFailPanel()
{
    if (AllGameFailPanels.empty()) {
        Sheet->SetInteractable(false); // it is decided, though what follows may take a moment
        return GameFail();
    }
    CurGameFailPanel = AllGameFailPanels.front();
    AllGameFailPanels.erase(AllGameFailPanels.begin());
    // A child may hold the card deeper down, so the child that contains the current card is
    // switched on and its siblings off.
    for (SceneObject* card : GameFailRoot->Children())
        card->SetActive(CurGameFailPanel->IsBelow(*card));
    CurGameFailPanel->ShowFailPanel();
    if (CurGameFailPanel->IsWarning())
        Title_Text->SetTerm("Settings.Are You Sure?");
    constexpr float UntilSeen = 0.5f; // a second tap in haste was meant for what was there before
    // The lock is lifted by the timer, not by the card, so a wish to leave counts again after half
    // a second.
    Sheet->SetInteractable(false);
    After(UntilSeen, [this] { Sheet->SetInteractable(true); });
}

bool GiveUpForm::IsCardMoving() const
{
    return !Sheet->IsInteractable();
}

void GiveUpForm::CloseBtnEvent()
{
    if (IsCardMoving())
        return;
    // Nothing is current once the last card has gone, so another wish to leave finds the queue
    // empty and leads to GameFail again.
    if (!CurGameFailPanel)
        return ShowFailPanel();
    // Locked until the card reports that it has left; otherwise a second tap would close the same
    // card twice.
    Sheet->SetInteractable(false);
    CurGameFailPanel->CloseFailPanel(WhileAlive(this, [this] {
        Sheet->SetInteractable(true); // unless another one comes
        if (AllGameFailPanels.empty())
            CurGameFailPanel->SetActive(true); // the last one stays until the form goes
        // Cleared before ShowFailPanel, which returns early on an empty queue and would leave the
        // old card as the current one.
        CurGameFailPanel = nullptr;
        ShowFailPanel();
    }));
}

// A card that was covered while it left is still there, and asks once more.
void GiveUpForm::OnReveal()
{
    // GameFail leaves the sheet locked, so a form that is uncovered again must be unlocked here to
    // be usable.
    Sheet->SetInteractable(true);
    if (CurGameFailPanel)
        CurGameFailPanel->ShowFailPanel();
}

void GiveUpForm::OnRelease()
{
    AllGameFailPanels.clear();
    CurGameFailPanel = nullptr;
}
