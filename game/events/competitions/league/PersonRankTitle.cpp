#include "engine/render/Image.h"
#include "game/events/competitions/league/PersonRankLook.h"
#include "game/events/competitions/league/PersonRankModel.h"

// Which league the player is in: its name on a ribbon of its metal.
class PersonRankTitle : public Component {
protected:
    void WhenEnabled() override
    {
        const PersonRankLevel league = PersonRankModel::Now().Data.RankLevel;
        titleImg->SetSprite(PersonRankLook::Picture("LeaderBoard[Title{0}]", league));
        PersonRankLook::ShowName(*titleText, league);
    }

private:
    Ref<Image> titleImg;
    Ref<LocalizedText> titleText;

    FIELDS(PersonRankTitle, Component, titleImg, titleText)
};
COMPONENT(PersonRankTitle)
