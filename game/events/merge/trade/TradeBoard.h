#pragma once

#include "engine/render/Image.h"
#include "game/events/merge/trade/Trade.h"
#include "game/events/merge/trade/TradeHit.h"
#include "game/events/merge/trade/TradePartner.h"
#include "game/events/merge/trade/TradeTrack.h"

class TradeMainMenu;

// What stands over the board of a trade: the partner, what he wants for what, how much of it is still missing, and the
// seven gifts. It plays what was traded; all of that has been decided before.
class TradeBoard : public Component {
public:
    void Begin(TradeMainMenu& newMenu);
    void End();
    void HidePartner() { partner->Hide(); }
    void Wave() { partner->Wave(); }
    void ShowFirstEnterAnim();
    void Play(const TradeDeal& deal);
    void TellThatAllIsDone(); // once for each event, even if nobody could watch the last trade to its end
    bool IsGiving() const { return giving.IsRunning(); } // a gift is on its way
    bool IsBusy() const { return partner->IsComing() || trading.IsRunning() || IsGiving(); }

protected:
    void WhenEnabled() override;
    void WhenDisabled() override;

private:
    Routine KeepStill();
    Routine Show(TradeDeal deal);
    Routine Give(TradeDeal deal);
    void FlyTips(const TradeDeal& deal);
    void ShowHit(const TradeDeal::Hit& hit, size_t number);
    void Bring(const Ref<Prop>& prop);
    void ShowUnseen();
    void ShowStage(float seconds);
    void ShowPart(float done, float seconds);

    Ref<TradePartner> partner;
    Ref<TradeTrack> track;
    Ref<SceneObject> offer;             // what is wanted for what
    Ref<SceneObject> farewell;          // in its place, when nothing more is
    Ref<Image> m_FollowPropImg;         // the gift
    OptionalRef<Puppet> m_GoodsRigform; // what it lies on
    Ref<SceneObject> Bar;
    std::vector<Ref<Image>> sliderFills; // one after the other
    Ref<SceneObject> stillness;          // over the whole screen: takes all taps
    bool wearsDown = false;              // they show what is left, not what has been done
    bool givesAtOnce = false;            // while he still counts what he got, and thanks only then
    bool staysInTheEnd = false;          // when he has got all that he wanted
    bool closesInTheEnd = false;         // the screen, once that has been told

    std::string tip;              // what flies to the partner, three times
    std::vector<float> tipDelays; // when, in seconds
    bool isTipFelt = false;       // when it arrives
    float spin = 0;               // on the way, in degrees a second
    Ref<SceneObject> hitPos;
    std::vector<Ref<SceneObject>> m_HitTextShowPos; // the last one for his remark
    Ref<TradeHit> m_DamageTextRoot, m_CriticalDamageTextRoot, m_PatsTextRoot;

    Ref<TradeMainMenu> menu;
    Ref<SceneObject> flying;     // holds all that passes by
    Ref<SceneObject> lastRemark; // makes room for the next one
    std::vector<Ref<Prop>> unseen;
    RunningRoutine trading, giving; // the last trade, and the last that ended a stage

    FIELDS(TradeBoard, Component, partner, track, offer, farewell, m_FollowPropImg, m_GoodsRigform, Bar, sliderFills,
           stillness, wearsDown, givesAtOnce, staysInTheEnd, closesInTheEnd, tip, tipDelays, isTipFelt, spin, hitPos,
           m_HitTextShowPos, m_DamageTextRoot, m_CriticalDamageTextRoot, m_PatsTextRoot)
};
