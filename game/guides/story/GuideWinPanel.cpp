#include "game/guides/story/GuideWinPanel.h"

#include "game/data/PlayerDataComponent.h"
#include "game/framework/Analytics.h"
#include "game/guides/story/BlurBgPanel.h"
#include "game/ui/GameUIComponent.h"

FORM(GuideWinPanel)

void GuideWinPanel::OnInit(const Value&)
{
    const int level = GameManager::PlayerData().NowLevel();
    image->SetSprite("ButtonAtlas[image" + std::to_string(level) + "]");
    Prize->SetScale(0);
    SetData(level);
    BlurBgPanel::SetBlur(false);
}

void GuideWinPanel::OnShow()
{
    if (!popping.IsRunning())
        popping = Start(PopUp());
}

void GuideWinPanel::SetData(int level)
{
    Analytics::Record("Level_Win", {{"Level", level}});
    GameManager::PlayerData().SetNowLevel(level + 1);
}

Routine GuideWinPanel::PopUp()
{
    co_await Prize->ScaleTo(3, 0.5f).Ease(Ease::OutBack);
    co_await Seconds(0.5f);
    if (auto* story = GameManager::UI().GetUIForm<BlurBgPanel>())
        story->ShowAnim(GameManager::PlayerData().NowLevel());
    GameManager::UI().HideUIForm(this);
}
