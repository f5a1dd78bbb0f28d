#include "game/level/start/GameMoreStarPanel.h"

#include "game/framework/language/LocalizedText.h"
#include "game/level/screen/MoreStars.h"

FORM(GameMoreStarPanel)

void GameMoreStarPanel::OnInit(const Value&)
{
    waitTime = 0;
    const int difficulty = MoreStars::Difficulty();
    HardBar->SetActive(difficulty == 1);
    SuperHardBar->SetActive(difficulty == 2);
    TitleText->SetTerm(difficulty == 1 ? "MoreStar.HardLevel" : "MoreStar.SuperHardLevel");
    BgButton->OnInit([this] { OnBgButtonClick(); });
}

void GameMoreStarPanel::OnBgButtonClick()
{
    constexpr float Guard = 0.5f;
    if (waitTime >= Guard)
        OnClose();
}
