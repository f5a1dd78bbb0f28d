/*
 * Replaces the gift's arrival and release with a ride. While isRiding is set, LateInFrame puts the
 * gift onto the moving figure.
 */
#include "engine/motion/Puppet.h"
#include "engine/render/Group.h"
#include "game/events/merge/trade/TradeGift.h"
#include "game/framework/sound/SoundExtension.h"

// Santa brings the gift of a stage in person: it rides on his sleigh until it is taken.
class MergeNewGiftBoard_Xmas : public TradeGift {
protected:
    Routine ComeIn(Vec3 from) override;
    void LetGo() override;
    void LateInFrame() override;

private:
    Ref<Group> Sleigh; // and its light
    Ref<Puppet> m_Rigform;
    bool isRiding = false;

    FIELDS(MergeNewGiftBoard_Xmas, TradeGift, Sleigh, m_Rigform)
};
COMPONENT(MergeNewGiftBoard_Xmas)

Routine MergeNewGiftBoard_Xmas::ComeIn(Vec3)
{
    constexpr float UntilThere = 1.4f;
    m_Prop->SetScale(1);
    Sleigh->SetAlpha(1);
    m_Rigform->SetClip("idle");
    // Applies the first pose at once, so that the call of LateInFrame below finds the right place.
    m_Rigform->Advance(0);
    isRiding = true;
    LateInFrame();
    SoundExtension::PlayAudio("SFX_Merge_Xmas_Santa_Claus_Rode_In");
    co_await Seconds(UntilThere);
}

void MergeNewGiftBoard_Xmas::LetGo()
{
    // Otherwise the next frame would pull the gift back onto the sleigh during its jump.
    isRiding = false;
    Sleigh->FadeTo(0, 0.2f);
}

void MergeNewGiftBoard_Xmas::LateInFrame()
{
    // If the figure has no such place at the moment, the gift stays where it was.
    if (Matrix place; isRiding && m_Rigform->PlaceOf("gift", place))
        m_Prop->SetWorldPosition(Vec3(place * Vec2()));
}
