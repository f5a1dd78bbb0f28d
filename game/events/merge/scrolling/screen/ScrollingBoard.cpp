#include "game/events/merge/scrolling/screen/ScrollingBoard.h"

#include "game/events/merge/period/MergeActivityBase.h"
#include "game/framework/sound/SoundExtension.h"
#include "game/ui/FillList.h"

COMPONENT(ScrollingBoard)

// --- Clouds

void ScrollingBoard::ShowClouds()
{
    std::vector<const Square*> covered;
    Vec2 middle;
    float count = 0;
    const int next = Layers().NextCloud();
    for (const Square& square : Layers().Squares())
        if (square.IsLocked) {
            covered.push_back(&square);
            if (Layers().GetCloud(square) == next) {
                middle += PlaceOf(square);
                ++count;
            }
        }
    FillList(*m_Clouds, covered, [&](Cloud& cloud, const Square* square) {
        cloud.SetPosition(PlaceOf(*square));
        cloud.Show(Layers().GetCloud(*square), Layers().GetCloud(*square) == next);
    });
    cloudLock->SetActive(count > 0);
    if (count > 0)
        cloudLock->SetPosition(middle / count);
}

void ScrollingBoard::LiftCloud()
{
    std::vector<const Square*> covered;
    for (const Square& square : Layers().Squares())
        if (square.IsLocked)
            covered.push_back(&square);
    Layers().LiftCloud();
    for (const Square* square : covered)
        if (!square->IsLocked)
            ShowEffect("FX_Cloud_Broken", WorldPlaceOf(*square));
    ShowClouds();
    for (PropView* view : ShowUnseen())
        view->ShowPunchAnim();
}

void ScrollingBoard::Refuse(int number)
{
    constexpr float Time = 0.2f, Way = 9;
    for (Cloud* cloud : m_Clouds->GetAllBelow<Cloud>())
        if (cloud->Number() == number)
            cloud->Darken();
    if (number == Layers().NextCloud())
        cloudLock->ShakePosition(Time, {Way, 0, 0}, 20, {.isHarmonic = true});
}

// --- It goes on

// Everything is moved to where it belongs now, and the body up by as much: nothing seems to have happened. Then it
// comes down, and brings along what is new.
void ScrollingBoard::OnBoardScrolled(int layers)
{
    constexpr float First = 0.4f, Each = 0.2f;
    const float time = First + Each * static_cast<float>(layers);
    const Vec2 way = PlaceOf(*Rules().GetSquare(0, 0)) - PlaceOf(*Rules().GetSquare(1, 0));
    const Vec2 distance = way * static_cast<float>(layers);
    SelectProp(nullptr);
    for (SceneObject* thing : m_PropsRoot->Children())
        thing->SetPosition(thing->Position() - distance);
    for (Prop* prop : Rules().GetProps())
        if (prop->View)
            prop->View->Place(PlaceOf(*prop->GetSquare()));
    ShowUnseen();
    ShowClouds();
    m_Ground->Show(Layers().Depth(), layers);
    m_Body->SetPosition(distance);
    motion = m_Body->MoveTo({}, time).Ease(Ease::InOutSine).OnComplete([this] { m_Ground->Show(Layers().Depth()); });
    m_ShakeBody->KillTweens(true);
    m_ShakeBody->ShakePosition(time, {-4, 0, 0}, 6, {.randomness = 0, .isHarmonic = true});
    SoundExtension::PlayAudio("SFX_Masquerade_Pane_Move_Down");
}
