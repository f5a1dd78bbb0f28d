/*
 * Shows the state of the card season on a map button and chooses what a tap on it opens. Refresh
 * runs again at each card change and sets the signs and the countdown from CardSeason and the
 * album data. ShowGuide and OnButtonClick share whenAlbumCloses: the guide stores an action there,
 * and a tap takes it out and hands it on to the album. An empty whenAlbumCloses therefore tells
 * the guide that the tap has happened.
 */
#include "game/progression/cards/season/CardSetEntrance.h"

#include "game/progression/cards/CardLook.h"
#include "game/progression/cards/CardModel.h"
#include "game/progression/cards/CardSeason.h"
#include "game/progression/cards/CardUtil.h"
#include "game/progression/cards/season/CardSetEndPanel.h"
#include "game/progression/cards/season/CardSetGuideMenu.h"
#include "game/ui/ShowThen.h"

#include <algorithm>

FORM(CardSetEntrance)
MAP_ENTRANCE(
    CardSetEntrance, 30, .side = MapEntrance::Right, .isOpen = [] { return CardSeason::IsKnown(); })

namespace {

bool IsSetWaiting()
{
    return std::ranges::any_of(CardModel::Instance().CardSetDict(),
                               [](const auto& row) { return CardSeason::IsClaimable(row.first); });
}

bool HasNews()
{
    return CardUtil::CanBuyStarChest() || std::ranges::any_of(CardModel::Instance().CardSetDict(), [](const auto& row) {
               return CardUtil::HasNew(row.first);
           });
}

} // namespace

void CardSetEntrance::OnInit(const Value& userData)
{
    SubscribeEvent(&CardSetEntrance::OnCardChange);
    EventEntrance::OnInit(userData);
}

void CardSetEntrance::Refresh()
{
    CardModel& album = CardModel::Instance();
    const bool isOver = CardSeason::IsEndDue();
    finishBar->SetActive(isOver); // both signs cover the time, which runs on
    claimBanner->SetActive(!isOver && IsSetWaiting());
    warningSign->SetActive(!isOver && HasNews());
    // Before the season it counts to the start, during it to the end. With a season from the 10th
    // to the 20th, the 5th counts to the 10th and the 12th to the 20th.
    if (!isOver)
        CountDownTo(DateTime::Now() < album.CardStartTime() ? album.CardStartTime() : album.CardEndTime());
}

void CardSetEntrance::OnButtonClick()
{
    if (CardSeason::IsEndDue())
        return CardSetEndPanel::ShowResult();
    const bool hasBegun = CardModel::Instance().Data.IsShowedStartPanel;
    // Taking the action out here is what ShowGuide later reads as a tap. The shared pointer lets
    // copies of the callback hold the same action, so that they cannot run it twice.
    const auto closed = std::make_shared<OnceAction>(std::exchange(whenAlbumCloses, {}));
    ShowThen(CardLook::Form(hasBegun ? "CardSetMainMenu" : "CardSetStartPanel"), [closed] { (*closed)(); });
}

void CardSetEntrance::ShowGuide(Action whenOver)
{
    // Must be set before PointAt, which may report its end at once. If the action is still there
    // when the guide ends, or the entrance is gone, nobody else will run whenOver, so it runs
    // here. The exchange also empties it, so that a later tap does not run it again.
    whenAlbumCloses = whenOver;
    CardSetGuideMenu::PointAt(*button, [entrance = Ref<CardSetEntrance>(this), whenOver] {
        const bool isTapped = entrance && !std::exchange(entrance->whenAlbumCloses, {});
        if (!isTapped)
            whenOver();
    });
}
