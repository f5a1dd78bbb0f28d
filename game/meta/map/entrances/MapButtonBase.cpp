#include "game/meta/map/entrances/MapButtonBase.h"

FORM(MapButtonBase)

void MapButtonBase::SetWarningSign(bool isShow)
{
    if (warningSign->IsActive() == isShow)
        return;
    warningSign->SetActive(isShow);
    if (isShow)
        warningSign->OnInit();
    else
        warningSign->OnReset();
}
