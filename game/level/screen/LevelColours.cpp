#include "game/level/screen/LevelColours.h"

#include "game/data/PlayerDataComponent.h"
#include "game/data/tables/DTLevelUtil.h"
#include "game/flow/ProcedureUtil.h"
#include "game/framework/language/LocalizedText.h"

#include <array>

COMPONENT(LevelColours)

int LevelColours::OfLevel()
{
    constexpr int Calendar = 3;
    return ProcedureUtil::IsPlayingCalendarChallenge()
               ? Calendar
               : DTLevelUtil::GetLevelHard(GameManager::PlayerData().RealLevel());
}

void LevelColours::WhenEnabled()
{
    using enum MaterialPresetName;
    constexpr std::array Titles{LevelNormal, LevelHard, LevelSurpHard, Btn_Blue};
    const int colours = OfLevel();
    BgImage->SetSprite(BgSprites.at(colours)->GetSprite());
    Title_Text->SetMaterialPreset(Titles.at(colours));
}
