/*
 * Draws the way to the next surprise and moves it on by the win. Prepare has to come first: it
 * finds the milestone and sets the bar to where it stood before. Fill then runs it to the new
 * level, and ShowNext puts the following milestone in its place once the surprise is handed over.
 */
#include "game/level/won/WinProgress.h"

#include "engine/render/Group.h"
#include "engine/render/Image.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Pointer.h"
#include "engine/ui/Slider.h"
#include "game/data/tables/DTLevelReward.h"
#include "game/rewards/slots/FillPromptBox.h"
#include "game/ui/widgets/ItemPromptBox.h"

#include <cmath>

COMPONENT(WinProgress)

bool WinProgress::Prepare(int curLevel, int newLevel)
{
    nowLevel = newLevel;
    milestone = WinMilestone::Next(nowLevel);
    SetActive(milestone.has_value());
    // Active but invisible until Fill fades it in.
    Get<Group>()->SetAlpha(0);
    if (!milestone)
        return false;
    Reward_Btn->OnInit([this] { Preview(); });
    start = milestone->Done(curLevel);
    ShowSurprise();
    Write(static_cast<float>(start));
    // With a way from 20 to 30, winning level 29 starts at 9 of 10, fills to 10 and returns true.
    return milestone->Level == nowLevel;
}

Sequence WinProgress::Fill()
{
    Sequence fill;
    // With no milestone left the sequence is empty, and the milestone is not touched.
    if (!milestone)
        return fill;
    const int end = milestone->Done(nowLevel);
    fill.Append(FadeTo(1, 0.2f)).Join(TweenNumber(start, end, 1, [this](float done) {
                                          Write(done);
                                      }).Ease(Ease::Linear));
    return fill;
}

void WinProgress::ShowNext()
{
    // Next also finds a surprise at the very level it is given, so asking with nowLevel would
    // bring back the one just handed over.
    milestone = WinMilestone::Next(nowLevel + 1);
    SetActive(milestone.has_value());
    if (!milestone)
        return;
    start = 0;
    ShowSurprise();
    Write(0);
    // The one that ShowSurprise has made active; a basket that comes with a scene is shown as the
    // scene.
    SceneObject& surprise = milestone->BGID ? *BgReward : Reward_Btn->ThisObject();
    surprise.SetScale(0);
    Sequence().Append(surprise.ScaleTo(1.1f, 0.2f)).Append(surprise.ScaleTo(1, 0.2f)).LinkTo(this);
}

void WinProgress::ShowSurprise()
{
    BgReward->SetActive(milestone->BGID != 0);
    Reward_Btn->SetActive(milestone->BGID == 0);
    if (milestone->BGID)
        BGSmall_Image->SetSprite("BGSmall[" + std::to_string(milestone->BGID) + "]");
}

void WinProgress::Write(float done)
{
    const int length = milestone->Length();
    // The bar glides while the text keeps to whole levels: 2.6 of 10 fills 0.26 and reads "3/10".
    Progress_Image->SetValue(done / static_cast<float>(length));
    Progress_Text->SetFormat("{0}/{1}", static_cast<int>(std::round(done)), length);
}

void WinProgress::Preview()
{
    // Needs a basket; the button that leads here is active only when the milestone has no scene.
    FillPromptBox(*RewardPreviewBox, milestone->Basket->GetRewardDatas());
    RewardPreviewBox->ShowPromptBox(PromptBoxShowDirection::Up, Reward_Btn->WorldPosition());
}

void WinProgress::EachFrame()
{
    if (Pointer::Get().WentDown())
        RewardPreviewBox->HidePromptBox();
}
