#include "game/guides/story/GuideWinPanel.h"

#include "game/data/PlayerDataComponent.h"
#include "game/guides/story/BlurBgPanel.h"
#include "game/ui/GameUIComponent.h"

FORM(GuideWinPanel)

void GuideWinPanel::OnInit(const Value& userData)
{
    const int won = userData.Or(1);
    image->SetSprite("ButtonAtlas[image" + std::to_string(won) + "]");
    Prize->SetScale(0);
    BlurBgPanel::SetBlur(false);
}

void GuideWinPanel::OnShow()
{
    if (!popping.IsRunning())
        popping = Start(PopUp());
}

Routine GuideWinPanel::PopUp()
{
    co_await Prize->ScaleTo(3, 0.5f).Ease(Ease::OutBack);
    co_await Seconds(0.5f);
    if (auto* story = GameManager::UI().GetUIForm<BlurBgPanel>())
        story->ShowAnim(GameManager::PlayerData().NowLevel());
    GameManager::UI().HideUIForm(this);
}
