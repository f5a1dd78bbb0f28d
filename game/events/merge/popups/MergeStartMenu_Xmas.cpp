#include "game/events/merge/popups/MergeStartMenu_Xmas.h"

#include "game/events/merge/period/ReportOwn.h"

FORM(MergeStartMenu_Xmas)

void MergeStartMenu_Xmas::OnInit(const Value& userData)
{
    MergeStartMenu::OnInit(userData);
    ReportOwn("Merge_Start_Event");
}
