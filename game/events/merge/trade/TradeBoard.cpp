/*
 * Plays on the screen what a trade has already decided; the stage and its progress are read here
 * but not changed. Play starts Show, which counts the hits and brings out what they paid, and
 * Give, which presents the gift of a finished stage, either as the end of Show or beside it. What
 * the board holds but the player has not seen yet waits in unseen, and whatever cuts the show
 * short reveals it. Begin has to come first, since the rest relies on menu and flying.
 */
#include "game/events/merge/trade/TradeBoard.h"

#include "game/events/merge/period/MergeManager.h"
#include "game/events/merge/trade/TradeMainMenu.h"
#include "game/framework/AnviloUtility.h"
#include "game/framework/GameManager.h"
#include "game/framework/resources/ResourceComponent.h"
#include "game/framework/sound/SoundExtension.h"
#include "game/ui/GameUIComponent.h"

COMPONENT(TradeBoard)

namespace {

constexpr PeriodNumber TimesTold{"TradeSuccessTold"};

}

void TradeBoard::Begin(TradeMainMenu& newMenu)
{
    menu = newMenu;
    flying = menu->Board().Effects().AddChild("Flying");
    // WhenEnabled returns at once as long as menu is empty, so an earlier call has set up nothing
    // and it is repeated here.
    WhenEnabled();
}

void TradeBoard::End()
{
    StopRoutines();
    partner->FallSilent();
    // Tips, numbers and remarks all hang below this node, so nothing of a broken trade stays on
    // the board.
    if (flying)
        flying->Destroy();
}

void TradeBoard::WhenEnabled()
{
    if (!menu)
        return;
    stillness->SetActive(false); // the greeting may have been broken off
    partner->Begin();
    ShowStage(0);
}

// Nothing goes on while nobody is looking.
void TradeBoard::WhenDisabled()
{
    // A trade that is cut short will not bring out the rest of its props, and they would stay
    // invisible on the board.
    ShowUnseen();
    if (menu)
        menu->Gift().SetActive(false);
}

void TradeBoard::ShowUnseen()
{
    // The list is emptied before the walk, so a second call finds nothing to do. Null entries
    // stand for things that went to the storage.
    for (const Ref<Prop>& prop : std::exchange(unseen, {}))
        if (prop && prop->View)
            prop->View->SetActive(true);
}

void TradeBoard::ShowFirstEnterAnim()
{
    partner->ComeIn(true);
    if (m_GoodsRigform)
        m_GoodsRigform->PlayThenLoop("in", "idle");
    if (IsActiveInTree())
        Start(KeepStill());
}

// Nobody uses up boxes before the first words were read.
Routine TradeBoard::KeepStill()
{
    constexpr float UntilGreeted = 2.2f;
    stillness->SetActive(true);
    co_await Seconds(UntilGreeted);
    stillness->SetActive(false);
}

// --- A trade

void TradeBoard::Play(const TradeDeal& deal)
{
    for (const TradeDeal::Hit& hit : deal.Hits)
        unseen.insert(unseen.end(), hit.Brought.begin(), hit.Brought.end());
    unseen.push_back(deal.Gift);
    FlyTips(deal);
    trading = Start(Show(deal));
    // Without givesAtOnce, Give is awaited inside Show, so the whole trade counts as giving:
    // IsGiving holds from its first moment, and further taps on the wanted things are ignored
    // until the gift is taken.
    if (deal.GiftId)
        giving = givesAtOnce ? Start(Give(deal)) : trading;
}

// One after the other, each a little aside at first.
void TradeBoard::FlyTips(const TradeDeal& deal)
{
    constexpr float Aside = 90, AsideTime = 0.2f, Time = 0.4f, Longer = 0.05f, Small = 0.7f;
    constexpr Vec2 Directions[] = {{-0.8f, -0.5f}, {0.1f, -1}, {0.8f, -0.4f}};
    // A longer way takes more time: from row 4 it is 0.4 + 0.05 * 4 = 0.6 seconds.
    const float time = Time + Longer * static_cast<float>(deal.From->Row);
    for (size_t i = 0; i < deal.Hits.size(); ++i) {
        SceneObject* flown = GameManager::Resource().InstantiateSync(tip, flying.Get());
        if (!flown)
            return;
        // The layout has to name a delay for each hit, as at() throws beyond the last one.
        const float delay = tipDelays.at(i);
        flown->SetWorldPosition(menu->Board().WorldPlaceOf(*deal.From));
        flown->MoveBy(Directions[i % std::size(Directions)] * Aside, AsideTime);
        // The turn covers waiting and flight at one even speed: with a spin of 360, a delay of 0.2
        // and a flight of 0.6 seconds it comes to 288 degrees.
        flown->RotateTo(spin * (delay + time), delay + time).Ease(Ease::Linear);
        flown->ScaleTo(Small, time).Delay(delay).Ease(Ease::InOutQuart);
        flown->WorldMoveTo(*hitPos, time)
            .Delay(delay)
            .Ease(Ease::InOutQuart)
            .OnStart([] { SoundExtension::PlayAudio("SFX_Pinata_Stick_Fly"); })
            .OnComplete([this, flown] {
                flown->Destroy();
                if (isTipFelt)
                    AnviloUtility::PlayerVibrator(EVibatorType::Short);
            });
    }
}

// Takes the deal by value, because the routine goes on after Play has returned and a reference
// might not last that long.
Routine TradeBoard::Show(TradeDeal deal)
{
    constexpr float OnTheWay = 0.8f, Apart = 0.25f, BarTime = 0.2f;
    co_await Seconds(OnTheWay);
    partner->TakeGoods(deal.GiftId > 0);
    if (lastRemark)
        lastRemark->Destroy();
    lastRemark = m_PatsTextRoot->Show(partner->AnyRemark(), *flying, m_HitTextShowPos.back()->WorldPosition());
    // Counts up from the deal's own numbers, as Trade can only tell the present state. With 3 of
    // 10 before and hits of 1 and 2, the bar goes to 0.4 and then to 0.6.
    int value = deal.Before;
    for (size_t i = 0; i < deal.Hits.size(); ++i) {
        const TradeDeal::Hit& hit = deal.Hits[i];
        value += hit.Value;
        ShowHit(hit, i);
        ShowPart(static_cast<float>(value) / static_cast<float>(deal.Total), BarTime);
        for (const Ref<Prop>& prop : hit.Brought)
            Bring(prop);
        co_await Seconds(Apart);
    }
    if (deal.GiftId && !givesAtOnce)
        co_await Give(deal);
}

void TradeBoard::ShowHit(const TradeDeal::Hit& hit, size_t number)
{
    const TradeHit& pattern = hit.IsCritical ? *m_CriticalDamageTextRoot : *m_DamageTextRoot;
    pattern.Show((wearsDown ? "-" : "+") + std::to_string(hit.Value), *flying,
                 m_HitTextShowPos[number]->WorldPosition());
}

// Out of his hands onto the board, or into the storage.
void TradeBoard::Bring(const Ref<Prop>& prop)
{
    const Vec3 from = hitPos->WorldPosition();
    SoundExtension::PlayAudio("SFX_Pinata_Show");
    // Something stored has no view to move, so a shining effect flies instead, and the supply is
    // refreshed only when it arrives.
    if (!prop || !prop->View)
        return menu->ShowShiningFlyEffect(from, menu->GetStoragePropGeneratePos(), [this] { menu->RefreshSupply(); });
    prop->View->SetActive(true);
    prop->View->Enter(PropMovementState::Flying, menu->Board().ToBoard(from),
                      menu->Board().PlaceOf(*prop->GetSquare()));
}

Routine TradeBoard::Give(TradeDeal deal)
{
    constexpr float UntilCounted = 1.5f, UntilSaid = 1, StageTime = 0.5f;
    // Show runs alongside: its third hit appears after 0.8 + 2 * 0.25 = 1.3 seconds and moves the
    // bar for another 0.2, so the gift starts just as the count is complete.
    if (givesAtOnce)
        co_await Seconds(UntilCounted);
    Bar->Pop();
    if (!givesAtOnce) {
        partner->Thank();
        if (m_GoodsRigform)
            m_GoodsRigform->SetClip("out");
        co_await Seconds(UntilSaid);
        partner->FallSilent();
    }
    const Vec3 from = m_FollowPropImg->WorldPosition();
    m_FollowPropImg->SetActive(false);
    // Comes back only after the player has taken the gift and it has landed; all that follows
    // waits for that tap.
    co_await menu->Gift().Present(menu->Activity().PictureOf(deal.GiftId), from,
                                  deal.Gift ? menu->Board().WorldPlaceOf(*deal.Gift->GetSquare())
                                            : menu->GetStoragePropGeneratePos());
    // The view is put on its square first and revealed by ShowUnseen after that, so it does not
    // flash up elsewhere.
    if (deal.Gift && deal.Gift->View)
        deal.Gift->View->Enter(PropMovementState::Static, {}, menu->Board().PlaceOf(*deal.Gift->GetSquare()));
    ShowUnseen();
    menu->RefreshSupply();
    ShowStage(StageTime);
    // After the last stage he does not come in again; the news takes the place of his greeting.
    if (Trade(menu->Activity()).IsOver())
        co_return TellThatAllIsDone();
    if (givesAtOnce)
        partner->Thank();
    partner->ComeIn(false);
    if (m_GoodsRigform)
        m_GoodsRigform->PlayThenLoop("in", "idle");
}

void TradeBoard::TellThatAllIsDone()
{
    // Both Give and the opening of the screen lead here, so the count keeps the news from coming
    // twice.
    if (!Trade(menu->Activity()).IsOver() || TimesTold.Get() > 0)
        return;
    // Captures the screen instead of this board, and checks it again when the news closes, since
    // the screen may be gone by then. The news counts as told only once the callback is handed its
    // form.
    const auto told = [screen = menu, closes = closesInTheEnd](UIForm& news) {
        TimesTold.Add(1);
        if (closes)
            news.onHideCompleteAction += [screen] {
                if (screen && !MergeManager::IsFarewellDue()) // then nobody could come back for the last gift
                    GameManager::UI().HideUIForm(screen.Get());
            };
    };
    GameManager::UI().ShowUIForm(menu->Activity().NameOf("MergeEndMenuSuccess"), told);
}

// --- The stage

void TradeBoard::ShowStage(float seconds)
{
    const Trade trade(menu->Activity());
    track->Show(Trade::CurStage(), seconds);
    offer->SetActive(!trade.IsOver());
    farewell->SetActive(trade.IsOver());
    partner->SetActive(!trade.IsOver() || staysInTheEnd);
    // Past the last stage there is neither a gift nor a share to show.
    if (trade.IsOver())
        return;
    m_FollowPropImg->SetActive(true);
    m_FollowPropImg->SetSprite(menu->Activity().PictureOf(trade.GiftToCome()));
    ShowPart(trade.PartDone(), seconds);
}

// What is left of somebody's strength changes its colour: there is a bar for each, the first at the bottom.
void TradeBoard::ShowPart(float done, float seconds)
{
    const float shown = wearsDown ? 1 - done : done;
    for (size_t i = 0; i < sliderFills.size(); ++i) {
        // All fills get the same length, and the topmost active one gives the colour. With three
        // fills and 0.5 shown, the second is on (0.5 > 0.33) and the third is off (0.5 < 0.67).
        // The first stays on even at 0.
        sliderFills[i]->SetActive(i == 0 || shown > static_cast<float>(i) / static_cast<float>(sliderFills.size()));
        sliderFills[i]->FillTo(shown, seconds);
    }
}
