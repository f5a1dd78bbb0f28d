#include "game/events/merge/period/ReportOwn.h"
#include "game/events/merge/popups/MergeStartMenu.h"

// Announces the great events of a season. The greatest of them are counted by name.
class MergeStartMenu_Xmas : public MergeStartMenu {
public:
    void OnInit(const Value& userData) override;

    FIELDS(MergeStartMenu_Xmas, MergeStartMenu)
};
FORM(MergeStartMenu_Xmas)

void MergeStartMenu_Xmas::OnInit(const Value& userData)
{
    MergeStartMenu::OnInit(userData);
    ReportOwn("Merge_Start_Event");
}
