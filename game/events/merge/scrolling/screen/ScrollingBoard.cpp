/*
 * Keeps the clouds on screen in step with the locked squares of the rules. ShowClouds rebuilds
 * them from the present state, so it is called after every change made here: a lifted cloud or a
 * scrolled board.
 */
#include "game/events/merge/scrolling/screen/ScrollingBoard.h"

#include "game/ui/FillList.h"

COMPONENT(ScrollingBoard)

// --- Clouds

void ScrollingBoard::ShowClouds()
{
    std::vector<const Square*> covered;
    // One cloud may cover several squares, and the lock sits at the mean of their places: squares
    // at x 0 and 180 put it at 90.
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
    // Without a square under the next cloud there is no lock, and no division by zero.
    cloudLock->SetActive(count > 0);
    if (count > 0)
        cloudLock->SetPosition(middle / count);
}

void ScrollingBoard::LiftCloud()
{
    // Noted before the rules lift the cloud, because afterwards nothing tells which squares have
    // just been opened.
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
    // All squares under the same number darken together.
    for (Cloud* cloud : m_Clouds->GetAllBelow<Cloud>())
        if (cloud->Number() == number)
            cloud->Darken();
    if (number == Layers().NextCloud())
        cloudLock->ShakePosition(Time, {Way, 0, 0}, 20, {.isHarmonic = true});
}

// --- It goes on

void ScrollingBoard::OnBoardScrolled(int layers)
{
    // The board is moved first, so that the clouds are then laid out for the squares that are
    // there now.
    Move(layers, Layers().Depth());
    ShowClouds();
}
