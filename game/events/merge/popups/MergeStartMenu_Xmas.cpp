#include "game/events/merge/popups/MergeStartMenu_Xmas.h"

#include "game/events/merge/period/MergeManager.h"
#include "game/framework/Analytics.h"

FORM(MergeStartMenu_Xmas)

void MergeStartMenu_Xmas::OnInit(const Value& userData)
{
    MergeStartMenu::OnInit(userData);
    const std::string event = "Merge_Start_Event";
    if (const std::string ownEvent = MergeManager::ReportName(event); ownEvent != event)
        Analytics::Record(ownEvent);
}
