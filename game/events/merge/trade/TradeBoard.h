#pragma once

#include "engine/motion/Puppet.h"
#include "engine/render/Image.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Slider.h"
#include "game/events/merge/trade/Trade.h"
#include "game/events/merge/trade/TradeHit.h"
#include "game/ui/widgets/DelayButton.h"
#include "game/ui/widgets/TextPromptBox.h"

class TradeMainMenu;

// The partner over the board of a trade: what he wants for what, how much is still missing, and the seven gifts. It
// plays what was traded; all of that has been decided before. What he does and says is a matter of the layout.
class TradeBoard : public Component {
public:
    void Begin(TradeMainMenu& newMenu);
    void End();
    void HidePartner() { partner->SetActive(false); }
    void ShowFirstEnterAnim();
    void Play(const TradeDeal& deal);
    bool IsGiving() const { return giving.IsRunning(); } // a gift is on its way
    bool IsBusy() const { return coming.IsRunning() || IsGiving(); }

protected:
    void WhenDisabled() override { ShowUnseen(); }

private:
    Routine Show(TradeDeal deal);
    Routine Give(TradeDeal deal);
    Routine ComeIn(std::string greeting);
    void FlyTips(const TradeDeal& deal);
    void ShowHit(const TradeDeal::Hit& hit, size_t number);
    void Bring(const Ref<Prop>& prop);
    void ShowUnseen();

    void ShowStage(float seconds); // the gifts, and what is wanted for the next
    void ShowPart(float done, float seconds);
    void OnPartnerTapped();
    void Say(const std::string& term);
    std::string AnyRemark() const;

    // --- The partner
    Ref<Puppet> partner;
    Ref<DelayButton> partnerButton;
    Ref<TextPromptBox> m_PromptBox;
    OptionalRef<Puppet> m_GoodsRigform;                        // what the gift lies on
    std::string comes, goes;                                   // his clips, where he leaves with each gift
    std::string pleased;                                       // by a trade
    std::string greets;                                        // when he is tapped
    std::string greeting, greetingAgain, thanks, chat, remark; // terms; of the last two there are several
    int remarks = 4;

    // --- The stage
    Ref<SceneObject> offer;              // what is wanted for what
    Ref<SceneObject> farewell;           // in its place, when nothing more is
    Ref<Image> m_FollowPropImg;          // the gift
    std::vector<Ref<Image>> sliderFills; // one after the other
    bool wearsDown = false;              // they show what is left, not what has been done
    Ref<ScrollView> m_StageScrollRect;
    Ref<Slider> m_StageSlider;
    std::vector<Ref<SceneObject>> m_StagesOn, m_StagesOff, m_StagesTick;

    // --- What happens
    std::string tip; // flies to him
    Ref<SceneObject> hitPos;
    std::vector<Ref<SceneObject>> m_HitTextShowPos; // the last one for what he says
    Ref<TradeHit> m_DamageTextRoot, m_CriticalDamageTextRoot, m_PatsTextRoot;

    Ref<TradeMainMenu> menu;
    Ref<SceneObject> flying; // holds all that passes by
    std::vector<Ref<Prop>> unseen;
    RunningRoutine coming, giving;
    int lastChat = 0;

    FIELDS(TradeBoard, Component, partner, partnerButton, m_PromptBox, m_GoodsRigform, comes, goes, pleased, greets,
           greeting, greetingAgain, thanks, chat, remark, remarks, offer, farewell, m_FollowPropImg, sliderFills,
           wearsDown, m_StageScrollRect, m_StageSlider, m_StagesOn, m_StagesOff, m_StagesTick, tip, hitPos,
           m_HitTextShowPos, m_DamageTextRoot, m_CriticalDamageTextRoot, m_PatsTextRoot)
};
