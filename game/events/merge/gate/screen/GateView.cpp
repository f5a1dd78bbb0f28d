/*
 * Shows the gate with two sprites, one for each state: the board's state picks one at the start,
 * and the arriving key switches to the open one.
 */
#include "game/events/merge/gate/screen/GateView.h"

#include "game/events/merge/gate/board/GardenChessboard.h"

COMPONENT(GateView)

void GateView::OnInit(Prop& newProp)
{
    PropView::OnInit(newProp);
    ShowGate(GardenChessboard::IsGateOpen());
}

void GateView::ShowOpenGateAnim()
{
    ShowGate(true);
    ShowPunchAnim();
}

void GateView::ShowGate(bool isOpen)
{
    m_CloseGateSprite->SetActive(!isOpen);
    m_OpenGateSprite->SetActive(isOpen);
}
