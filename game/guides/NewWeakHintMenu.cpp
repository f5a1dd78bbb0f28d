#include "game/guides/NewWeakHintMenu.h"

FORM(NewWeakHintMenu)

void NewWeakHintMenu::SetHintText(const std::string& term, Vec3 startPos, const std::vector<std::string>& args)
{
    SetWords(term, args);
    newStartPos = {0, startPos.y};
    Fly();
}
