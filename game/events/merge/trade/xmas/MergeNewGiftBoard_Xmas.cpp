#include "game/events/merge/trade/xmas/MergeNewGiftBoard_Xmas.h"

#include "game/framework/sound/SoundExtension.h"

COMPONENT(MergeNewGiftBoard_Xmas)

Routine MergeNewGiftBoard_Xmas::ComeIn(Vec3)
{
    constexpr float UntilThere = 1.4f;
    m_Prop->SetScale(1);
    m_Rigform->SetClip("idle");
    m_Rigform->Advance(0);
    isRiding = true;
    SoundExtension::PlayAudio("SFX_Merge_Xmas_Santa_Claus_Rode_In");
    co_await Seconds(UntilThere);
}

void MergeNewGiftBoard_Xmas::LateInFrame()
{
    if (Matrix place; isRiding && m_Rigform->PlaceOf("gift", place))
        m_Prop->SetWorldPosition(Vec3(place * Vec2()));
}
