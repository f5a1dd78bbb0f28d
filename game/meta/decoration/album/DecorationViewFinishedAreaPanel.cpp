/*
 * Ends the visit when released, by clearing the temporary operating area in DecorationModel.
 */
#include "game/meta/decoration/album/DecorationViewFinishedAreaPanel.h"

#include "game/meta/decoration/DecorationModel.h"

FORM(DecorationViewFinishedAreaPanel)

void DecorationViewFinishedAreaPanel::OnRelease()
{
    DecorationModel::Instance().ClearTempDecoratingOperatingAreaID();
}
