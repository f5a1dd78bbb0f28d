#include "game/rewards/panels/DecorationChestRewardPanel.h"

#include "game/framework/sound/SoundExtension.h"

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
