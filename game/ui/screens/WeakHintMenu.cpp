#include "game/ui/screens/WeakHintMenu.h"

FORM(WeakHintMenu)

void WeakHintMenu::SetHintText(const std::string& content, Vec2 startPos, const std::vector<std::string>& args)
{
    SetWords(content, args);
    newStartPos = {0, startPos.y};
    root->SetPosition(startPos);
}
