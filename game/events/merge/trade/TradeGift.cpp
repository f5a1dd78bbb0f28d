/*
 * Shows a gift over a darkened screen and holds it there until it is taken. Present runs the whole
 * course and ends only when the gift has reached its place, so its caller can simply await it.
 * ComeIn and LetGo are the two steps that a theme may replace.
 */
#include "game/events/merge/trade/TradeGift.h"

#include "game/framework/sound/SoundExtension.h"

COMPONENT(TradeGift)

Routine TradeGift::Present(std::string picture, Vec3 from, Vec3 to)
{
    constexpr float FadeTime = 0.2f, PopTime = 0.35f, Apart = 0.2f, LeaveTime = 0.35f, Small = 0.4f, Jump = 160;
    SceneObject* const words[] = {m_Title.Get(), m_Tip.Get()};
    isTaken = false;
    m_BgButton->OnInit([this] { isTaken = true; });
    // No tap counts until the gift has arrived and the words are out.
    m_BgButton->SetInteractable(false);
    m_PropImage->SetSprite(picture);
    for (SceneObject* each : words)
        each->SetScale(0);
    m_BgEffect->SetActive(false);
    m_BlackBg->SetAlpha(0);
    SetActive(true);
    m_BlackBg->FadeTo(1, FadeTime);
    co_await ComeIn(from);
    m_BgEffect->SetActive(true);
    if (Burst)
        Burst->SetClip("active", false);
    for (SceneObject* each : words) {
        each->ScaleTo(1, PopTime).Ease(Ease::OutBack);
        co_await Seconds(Apart);
    }
    m_BgButton->SetInteractable(true);
    co_await Until([this] { return isTaken; });

    // Has to come before the jump: whatever still holds the gift in place must release it first.
    LetGo();
    m_BgEffect->SetActive(false);
    for (SceneObject* each : words)
        each->ScaleTo(0, FadeTime);
    m_BlackBg->FadeTo(0, FadeTime);
    m_Prop->ScaleTo(Small, LeaveTime);
    // This jump is measured in the world, unlike the one in ComeIn, so its height is scaled to
    // match.
    co_await m_Prop->WorldJumpTo(to, Jump * WorldScale().y, 1, LeaveTime);
    SetActive(false);
}

Routine TradeGift::ComeIn(Vec3 from)
{
    constexpr float Small = 0.5f, Time = 0.4f, Jump = 400;
    m_Prop->SetWorldPosition(from);
    m_Prop->SetScale(Small);
    m_Prop->ScaleTo(1, Time);
    co_await m_Prop->JumpTo({}, Jump, 1, Time);
    SoundExtension::PlayAudio(SoundType::SFX_shopBuySuccess);
}
