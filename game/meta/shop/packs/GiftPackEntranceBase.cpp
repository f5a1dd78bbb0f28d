/*
 * Decides from the clock, the player's level and saved marks whether an offer's button stands on
 * the map, and registers or withdraws its automatic opening to match. RefreshVisibility is the
 * common path: it clears up after an earlier offer, then shows or hides the button. Opening,
 * reconfiguring, a retired offer and the end of the countdown all lead there. The saved marks hang
 * on PanelName: the bare name says that the offer was seen, and names with a suffix hold the rest.
 */
#include "game/meta/shop/packs/GiftPackEntranceBase.h"

#include "game/data/PlayerDataComponent.h"
#include "game/flow/ProcedureExecuteProcess.h"
#include "game/flow/ProcessComponent.h"
#include "game/framework/AnviloUtility.h"
#include "game/framework/ProcedureComponent.h"
#include "game/framework/events/EventComponent.h"
#include "game/framework/saves/PlayerPrefsPro.h"
#include "game/meta/shop/packs/GiftPackPaidFreePersist.h"
#include "game/ui/GameUIComponent.h"

FORM(GiftPackEntranceBase)

namespace {

std::string RetiredKey(const std::string& panelName)
{
    return panelName + ".OnlyOnceGift";
}

} // namespace

void GiftPackEntranceBase::Retire(const std::string& panelName)
{
    // The mark is saved before the event goes out, because the listeners read it. The event names
    // no panel, so an entrance looks up its own key.
    PlayerPrefsPro::SetInt(RetiredKey(panelName), 1);
    GameManager::Event().Fire(nullptr, CommonEventArgs::Create(CommonEventType::OnlyOnceGift));
}

void GiftPackEntranceBase::OnInit(const Value& userData)
{
    MapButtonBase::OnInit(userData);
    SubscribeEvent(&GiftPackEntranceBase::OnCommonEvent);
    RefreshVisibility();
}

void GiftPackEntranceBase::OnButtonClick()
{
    if (GameManager::Process().Count() == 0) // else something else is about to open
        GameManager::UI().ShowUIForm(PanelName, nullptr, nullptr, FindWindow(DateTime::Now()).end);
}

void GiftPackEntranceBase::OnCommonEvent(const CommonEventArgs& e)
{
    if (e.Type == CommonEventType::OnlyOnceGift)
        RefreshVisibility();
}

// --- When it is there

GiftPackEntranceBase::Window GiftPackEntranceBase::FindWindow(DateTime now) const
{
    // An EndTime of Min means no end. It becomes Max here, so such an offer never moves on to
    // another year.
    const Window first{StartTime, EndTime == DateTime::Min ? DateTime::Max : EndTime};
    if (!EveryYear || now <= first.end)
        return first;
    // Start and end move by the same number of years, which keeps a window across New Year whole.
    // With 20 Dec 2025 to 5 Jan 2026 and now 10 Mar 2027, years is 1; 5 Jan 2027 has passed, so it
    // becomes 2 and the result is 20 Dec 2027 to 5 Jan 2028.
    int years = now.Year() - first.end.Year();
    if (first.end.AddYears(years) < now)
        ++years;
    return {first.start.AddYears(years), first.end.AddYears(years)};
}

bool GiftPackEntranceBase::IsInSchedule(DateTime now) const
{
    const Window window = FindWindow(now);
    return !PanelName.empty() && window.start <= now && now <= window.end;
}

bool GiftPackEntranceBase::ShouldKeepOnMap(DateTime now, int upcomingDays) const
{
    const Window window = FindWindow(now);
    return !PanelName.empty() && now <= window.end && (window.start - now).TotalDays() <= upcomingDays;
}

// Its next window may be open before anybody has seen the last one end.
void GiftPackEntranceBase::EndLastOffer(bool isOffered)
{
    // The end of the window tells one offer from the next. With nothing saved yet the default
    // equals the current end, so a first offer is simply recorded.
    const std::string key = PanelName + ".Offer", offer = FindWindow(DateTime::Now()).end.ToText();
    if (isOffered && PlayerPrefsPro::GetString(key, offer) == offer)
        return PlayerPrefsPro::SetString(key, offer);
    PlayerPrefsPro::DeleteKey(RetiredKey(PanelName));
    PlayerPrefsPro::DeleteKey(PanelName); // it speaks up on its first day again
    // While this returns false a different end saved earlier stays, so the next refresh comes
    // through here again.
    if (GiftPackPaidFreePersist::HandOut(PanelName))
        PlayerPrefsPro::SetString(key, offer);
}

void GiftPackEntranceBase::RefreshVisibility()
{
    const bool isOffered = IsInSchedule(DateTime::Now());
    // This has to precede the check for the retired key, or a mark from the last window would hide
    // the new one.
    EndLastOffer(isOffered);
    if (isOffered && GameManager::PlayerData().NowLevel() >= OpenLevel &&
        !PlayerPrefsPro::HasKey(RetiredKey(PanelName)))
        ShowEntrance();
    else
        HideEntrance();
}

void GiftPackEntranceBase::Configure(const std::string& panelName, DateTime start, DateTime end, int openLevel,
                                     int autoPopCount)
{
    // Hiding comes first because it unregisters by PanelName, which still holds the old name here.
    HideEntrance();
    PanelName = panelName;
    StartTime = start;
    EndTime = end;
    EveryYear = false;
    OpenLevel = openLevel;
    AutoPopCount = autoPopCount;
    newOn = {};
    RefreshVisibility();
}

void GiftPackEntranceBase::ShowEntrance()
{
    if (!PlayerPrefsPro::HasKey(PanelName)) {
        PlayerPrefsPro::SetInt(PanelName, 1);
        newOn = DateTime::Today();
    }
    SetActive(true);
    const DateTime end = FindWindow(DateTime::Now()).end;
    timer->SetActive(end < DateTime::Max);
    timer->OnReset();
    if (timer->IsActive()) {
        timer->StartCountdown(end);
        timer->AddCountdownOver(WhileAlive(this, [this](CountdownTimer&) {
            RefreshVisibility();
            // The action is taken out before it runs, so it runs once, and one that it sets itself
            // is kept.
            AnviloUtility::InvokeSafely(std::exchange(onTimeOver, {}));
            GameManager::Process().ExecuteProcess(); // what was paid for and not taken
        }));
    }
    RegisterShowActivityPackWhenBackToMenu();
}

void GiftPackEntranceBase::HideEntrance()
{
    SetActive(false);
    GameManager::Procedure().GetProcedure<ProcedureExecuteProcess>()->UnregisterActivityPack(PanelName);
    GameManager::Process().Unregister(PanelName);
}

void GiftPackEntranceBase::RegisterShowActivityPackWhenBackToMenu()
{
    GameManager::Procedure().GetProcedure<ProcedureExecuteProcess>()->RegisterActivityPack(
        PanelName, FindWindow(DateTime::Now()).end, OpenLevel, newOn == DateTime::Today() ? 0 : AutoPopCount, 0,
        ProcedureSkipType::GameToMap, ProcessType::ShowActivityPackWhenBackToMap);
}
