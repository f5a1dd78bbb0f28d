#include "game/ui/screens/RisingHint.h"

// Words without a plate, that may change while they are seen.
class NewWeakHintMenu : public RisingHint {
public:
    void SetHintText(const std::string& term, Vec3 startPos, const std::vector<std::string>& args = {});

    void OnShow() override { Fly(); }

    FIELDS(NewWeakHintMenu, RisingHint)
};
FORM(NewWeakHintMenu)

void NewWeakHintMenu::SetHintText(const std::string& term, Vec3 startPos, const std::vector<std::string>& args)
{
    SetWords(term, args);
    newStartPos = {0, startPos.y};
    Fly();
}
