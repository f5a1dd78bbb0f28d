/*
 * Turns the difficulty of the player's level into stars and a text: 1 shows HardStar and the
 * double term, 2 shows SuperHardStar and the triple term, 0 hides both and leaves the text alone.
 */
#include "game/level/screen/MoreStars.h"

#include "game/data/PlayerDataComponent.h"
#include "game/data/tables/DTLevelUtil.h"
#include "game/framework/language/LocalizedText.h"

COMPONENT(MoreStars)

int MoreStars::Difficulty()
{
    return DTLevelUtil::GetLevelHard(GameManager::PlayerData().RealLevel());
}

void MoreStars::WhenEnabled()
{
    const int difficulty = Difficulty();
    HardStar->SetActive(difficulty == 1);
    SuperHardStar->SetActive(difficulty == 2);
    if (describeText && difficulty > 0)
        describeText->SetTerm(difficulty == 1 ? "MoreStar.LoseDouble" : "MoreStar.LoseTriple");
}
