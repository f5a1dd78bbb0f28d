/*
 * Fills a list with one toggle row for each song and marks the one the player has. Turning a row
 * on stores its number, reports it and starts the music.
 */
#include "game/data/settings/ChangeMusicPanel.h"

#include "game/data/PlayerDataComponent.h"
#include "game/framework/Analytics.h"
#include "game/framework/AnviloUtility.h"
#include "game/framework/sound/SoundExtension.h"
#include "game/ui/widgets/UICommonController.h"

FORM(ChangeMusicPanel)

const char* ChangeMusicPanel::GetBGMusicName(int number)
{
    switch (number) {
    case 2:
        return "Setting.Joyful Moment";
    case 3:
        return "Setting.Breeze Serenade";
    case 4:
        return "Setting.Hide and Seek";
    // Song 1 and any number outside 2 to 4 end here, so a name always comes back.
    default:
        return "Setting.Morning Bliss";
    }
}

void ChangeMusicPanel::ShowMusic()
{
    constexpr int Songs = 4;
    // Rows are counted from zero but songs from one, so row 0 shows song 1.
    AnviloUtility::FillGameObjectWithFirstChild<UICommonController>(
        *Music_Parent, Songs, [](int index, UICommonController& row) { ShowSong(index + 1, row); });
}

void ChangeMusicPanel::ShowSong(int number, UICommonController& row)
{
    row.GlyphicZorvLocalizes.front()->SetTerm(GetBGMusicName(number));
    row.ThisObject().SetName(std::to_string(number));
    row.Toggle->SetOn(number == GameManager::PlayerData().Music(), false);
    // A toggle reports being turned off as well; only the one turned on makes a choice.
    AnviloUtility::SetBtnEvent(*row.Toggle, [number](bool isOn) {
        if (isOn)
            Choose(number);
    });
}

void ChangeMusicPanel::Choose(int number)
{
    SoundExtension::PlayAudio(SoundType::SFX_Click);
    // Stored before BGMusicName is asked for below, so that the name can follow the new choice.
    GameManager::PlayerData().SetMusic(number);
    Analytics::Record("Change_Music", {{"Music", number}});
    SoundExtension::PlayMusic(GameManager::PlayerData().BGMusicName());
}
