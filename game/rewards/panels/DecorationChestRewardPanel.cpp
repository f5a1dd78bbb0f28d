#include "game/framework/sound/SoundExtension.h"
#include "game/rewards/panels/ChestRewardPanel.h"

// The chest of an area that has been finished. It hovers, drops and opens.
class DecorationChestRewardPanel : public ChestRewardPanel {
public:
    Routine OnShow() override;

protected:
    void WhenCreated() override { ground = chest->LocalPosition(); }

private:
    void Drop();

    Vec3 ground; // where it stands when it is open

    FIELDS(DecorationChestRewardPanel, ChestRewardPanel)
};
COMPONENT(DecorationChestRewardPanel)

Routine DecorationChestRewardPanel::OnShow()
{
    constexpr float Height = 200, TitleIsUp = 0.2f;
    OpenBackground();
    ShowChest("OpenBox", false, {.onEvent = [this](const std::string& event) {
                  if (event == "Tankai")
                      Drop();
              }});
    chest->SetLocalPosition(ground + Vec3(0, Height));
    Cheer(1.4f);
    Start(Pop(titleText));
    co_await Seconds(TitleIsUp);
    co_await Reveal();
}

void DecorationChestRewardPanel::Drop()
{
    SoundExtension::PlayAudio(SoundType::SFX_magic_pop_open_02);
    chest->LocalMoveTo(ground, 0.2f);
}
