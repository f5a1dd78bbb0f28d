/*
 * Fills in the winner, plays the clip from its start and lets the player go on only when it has
 * ended.
 */
#include "game/events/competitions/cup/WorldCupChampion.h"

#include "engine/scene/SceneObject.h"
#include "game/framework/sound/SoundExtension.h"

COMPONENT(WorldCupChampion)

void WorldCupChampion::Play(const WorldCupContestant& champion, int score, Action whenTapped)
{
    SetActive(true);
    GameWinAnim->Get<WorldCupPlayerFace>()->Init(champion);
    GameWin_SorceText->SetNumber(score);
    GameWinAnim->SetTime(0);
    GameWinAnim->Play();
    SoundExtension::PlayAudio("WIN");
    // Hidden first, since an earlier Play may have left it showing.
    TapToContinuBtn->SetActive(false);
    After(GameWinAnim->Length(), [this, whenTapped = std::move(whenTapped)] {
        TapToContinuBtn->SetActive(true);
        TapToContinuBtn->OnInit(whenTapped);
    });
}
