#include "engine/render/Image.h"
#include "engine/scene/Component.h"
#include "game/data/PlayerDataComponent.h"
#include "game/data/tables/DTLevelUtil.h"
#include "game/flow/ProcedureUtil.h"
#include "game/framework/language/LocalizedText.h"

#include <array>
#include <vector>

// Dresses the panel of a popup like the level that is being played: blue, purple when it is hard, red when it is super
// hard, and like the sky for a puzzle of the calendar.
class LevelColours : public Component {
public:
    static int OfLevel(); // 0 to 3, in this order

protected:
    void WhenEnabled() override;

private:
    Ref<Image> BgImage;
    std::vector<Ref<Image>> BgSprites;
    Ref<LocalizedText> Title_Text;

    FIELDS(LevelColours, Component, BgImage, BgSprites, Title_Text)
};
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
