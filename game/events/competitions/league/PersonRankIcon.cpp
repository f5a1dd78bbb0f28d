/*
 * When enabled, fills an image with the league's badge and a text with the gain in score, both
 * read from the model's saved data.
 */
#include "engine/render/Image.h"
#include "engine/text/Text.h"
#include "game/events/competitions/league/PersonRankLook.h"
#include "game/events/competitions/league/PersonRankModel.h"

// How many medals the last level has brought.
class PersonRankIcon : public Component {
protected:
    void WhenEnabled() override
    {
        const PersonRankRecordedData& league = PersonRankModel::Now().Data;
        Medal->SetSprite(PersonRankLook::Picture("LeaderboardIcon{0}", league.RankLevel));
        // From 40 to 45 this reads "+5"; GameLose makes both scores equal, which gives "+0".
        scoreText->SetText("+" + std::to_string(league.Score - league.LastScore));
    }

private:
    Ref<Image> Medal;
    Ref<Text> scoreText;

    FIELDS(PersonRankIcon, Component, Medal, scoreText)
};
COMPONENT(PersonRankIcon)
