#include "game/framework/sound/SoundExtension.h"
#include "game/rewards/panels/ChestRewardPanel.h"

// The savings of the piggy bank fall from the sky in a chest, which opens and goes on shining.
class RoyalChestRewardPanel : public ChestRewardPanel {
public:
    Routine OnShow() override;

private:
    FIELDS(RoyalChestRewardPanel, ChestRewardPanel)
};
COMPONENT(RoyalChestRewardPanel)

Routine RoyalChestRewardPanel::OnShow()
{
    constexpr float TitleComes = 0.2f, TitleIsUp = 0.2f, Opens = 1.6f;
    OpenBackground();
    ShowChest("active_fall");
    After(Opens, [this] {
        SoundExtension::PlayAudio("SFX_Bonus_Bank_Open");
        chest->PlayThenLoop("active_open", "idle_shine");
    });
    co_await Seconds(TitleComes);
    Start(Pop(titleText));
    co_await Seconds(TitleIsUp);
    co_await Reveal();
}
