/*
 * Ties four switches to the player's mute settings. The data holds "muted" while a switch shows
 * "on", so the value is turned round on its way to the button. A click stores the new setting,
 * applies it to the sound where there is something to apply, and then moves the switch.
 */
#include "game/data/settings/PlayerSwitches.h"

#include "game/data/PlayerDataComponent.h"
#include "game/framework/AnviloUtility.h"
#include "game/framework/sound/SoundExtension.h"
#include "game/ui/widgets/SwitchButton.h"

namespace {

using IsMuted = bool (PlayerDataComponent::*)() const;
using SetMuted = void (PlayerDataComponent::*)(bool);

// The handler keeps references to the button and the player data, so both must live as long as it
// can be clicked.
void BindSwitch(SwitchButton& button, IsMuted isMuted, SetMuted setMuted, void (*apply)(bool isMuted))
{
    PlayerDataComponent& player = GameManager::PlayerData();
    button.SetStatus(!(player.*isMuted)());
    AnviloUtility::SetBtnEvent(button, [&button, &player, isMuted, setMuted, apply] {
        // The setting is read afresh at the click, not remembered from binding. Muted music (true)
        // gives mutes = false: the setting becomes false, the music plays and the switch moves to
        // on.
        const bool mutes = !(player.*isMuted)();
        (player.*setMuted)(mutes);
        apply(mutes);
        button.ShowStatusChangeAnim(!mutes, false);
    });
}

void MuteMusic(bool mutes)
{
    SoundExtension::MuteMusic(mutes);
    // Muting also stops the track, so unmuting has to start it again by the player's chosen name.
    if (mutes)
        SoundExtension::StopMusic();
    else
        SoundExtension::PlayMusic(GameManager::PlayerData().BGMusicName());
}

} // namespace

void PlayerSwitches::Bind(SwitchButton& music, SwitchButton& audio, SwitchButton& shake, SwitchButton& hint)
{
    using Player = PlayerDataComponent;
    // Shake and hint have nothing to apply at once, but BindSwitch calls apply without a null
    // check, so they pass an empty function.
    constexpr auto Nothing = [](bool) {};
    BindSwitch(music, &Player::MusicMuted, &Player::SetMusicMuted, MuteMusic);
    BindSwitch(audio, &Player::AudioMuted, &Player::SetAudioMuted, SoundExtension::MuteAudio);
    BindSwitch(shake, &Player::ShakeMuted, &Player::SetShakeMuted, Nothing);
    BindSwitch(hint, &Player::HintMuted, &Player::SetHintMuted, Nothing);
}
