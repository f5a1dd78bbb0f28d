#include "game/events/merge/scrolling/screen/MovingBoard.h"

#include "game/framework/sound/SoundExtension.h"

#include <cstdlib>

// Everything is moved to where it belongs now, and the body back by as much: nothing seems to have happened. Then it
// goes on, and brings along what is new.
void MovingBoard::Move(int rows, int depth)
{
    const float time = TimeEachRow * static_cast<float>(std::abs(rows));
    const Vec2 way = PlaceOf(*Rules().GetSquare(0, 0)) - PlaceOf(*Rules().GetSquare(1, 0));
    const Vec2 distance = way * static_cast<float>(rows);
    SelectProp(nullptr);
    for (SceneObject* thing : m_PropsRoot->Children())
        thing->SetPosition(thing->Position() - distance);
    for (Prop* prop : Rules().GetProps())
        if (prop->View)
            prop->View->Place(PlaceOf(*prop->GetSquare()));
    ShowUnseen();
    m_Ground->Show(depth, std::abs(rows));
    m_Body->SetPosition(distance);
    motion = m_Body->MoveTo({}, time).Ease(Ease::Linear).OnComplete([this, depth] { m_Ground->Show(depth); });
    m_ShakeBody->KillTweens(true);
    m_ShakeBody->ShakePosition(time, {-4, 0, 0}, 6, {.randomness = 0, .isHarmonic = true});
    SoundExtension::PlayAudio(rows > 0 ? "SFX_Masquerade_Pane_Move_Down" : "SFX_DigTreasure_Pane_Move_Up");
}
