/*
 * Runs the two buttons that lead from the map to the home, one of which is shown at a time.
 * UpdateHelpBtn reads the state of the area and sets buttons, label, progress and red point from
 * it, so it has to be called again when that state changes. ShowInit makes the buttons small and
 * Show lets them grow, after which LeadHome may put up the first guide. Rest stops the movement.
 */
#include "game/meta/map/HomeButtons.h"

#include "game/data/OpeningStory.h"
#include "game/data/PlayerDataComponent.h"
#include "game/flow/ProcessComponent.h"
#include "game/meta/decoration/DecorationModel.h"
#include "game/meta/decoration/area/MapDecorationBGPanel.h"
#include "game/meta/map/ButtonGuide.h"
#include "game/ui/GameUIComponent.h"

COMPONENT(HomeButtons)

namespace {

PlayerBehaviorModel& Behavior()
{
    return PlayerBehaviorModel::Instance();
}

bool IsNewHere()
{
    return GameManager::PlayerData().NowLevel() <= OpeningStory::FirstLevelOnMap() &&
           !Behavior().HasShownHelpFirstGuide();
}

bool IsLastArea()
{
    return DecorationModel::Instance().GetDecorationOperatingAreaID() == DecorationModel::LastChapter;
}

} // namespace

void HomeButtons::Init()
{
    Help_Btn->OnInit([] {
        if (IsNewHere()) // the guide has led here
            Behavior().RecordHelpFirstGuide();
        GameManager::UI().ShowUIForm("DecorationOperationPanel");
    });
    NewStory_Btn->OnInit([] {
        if (GameManager::Process().Count() == 0) // never over something that still happens
            GameManager::UI().ShowUIForm("DecorationViewPanel", nullptr, nullptr, IsLastArea());
    });
}

void HomeButtons::SetInteractable(bool interactable)
{
    Help_Btn->SetInteractable(interactable);
    NewStory_Btn->SetInteractable(interactable);
}

bool HomeButtons::HasNewStory() const
{
    // The answer is what UpdateHelpBtn last gave the effect, and it is false while a parent is
    // hidden.
    return effectOnNewStoryBtn->IsActiveInTree();
}

// While an older area is still to be seen behind the map, nothing can be restored in the new one: its story comes
// first.
void HomeButtons::UpdateHelpBtn()
{
    DecorationModel& home = DecorationModel::Instance();
    const int area = home.GetDecorationOperatingAreaID();
    const int all = home.GetTargetAreaMaxDecorationCount(area);
    const int done = home.GetTargetAreaFinishedDecorationCount(area);
    const bool isDisplayed = MapDecorationBGPanel::IsOperatingAreaShown();
    const bool isUnderWay = done < all;
    const bool isAllOver = !isUnderWay && IsLastArea();

    // With 3 of 10 done in the area shown, the help button stands; with 10 of 10, or while another
    // area is shown, the story button takes its place.
    Help_Btn->SetActive(isDisplayed && isUnderWay);
    NewStory_Btn->SetActive(!Help_Btn->IsActive());
    NewStory_Btn_Localize->SetTerm(isAllOver ? "Story.ComingSoon" : "Help.NewStory");
    effectOnNewStoryBtn->SetActive(!isAllOver);
    ShowProgress(done, all);
    ShowRedPoint(isDisplayed && !IsNewHere() ? home.GetOperatingAreaCanDecorateObjectNum() : 0);
}

void HomeButtons::ShowProgress(int done, int all)
{
    // An area with nothing to restore shows an empty bar instead of dividing by 0.
    HelpBtnProgress_Slider->SetValue(all > 0 ? static_cast<float>(done) / static_cast<float>(all) : 0);
    HelpBtnProgress_Text->SetFormat("{0}/{1}", done, all);
}

void HomeButtons::ShowRedPoint(int count)
{
    redPointRoot->SetActive(count > 0);
    redPointNumText->SetText(std::to_string(count));
    ShowHelpTextAnim(count > 0);
}

void HomeButtons::ShowHelpTextAnim(bool isShow)
{
    HelpEffectTrans->SetActive(isShow);
    // A pulse that already runs goes on undisturbed, so frequent updates don't start its two
    // seconds of waiting over.
    if (isShow == pulse.IsAlive())
        return;
    pulse.Kill();
    // The pulse may be stopped halfway through a punch, so the size is put back by hand.
    HelpText_Trans->SetScale(1);
    if (isShow)
        pulse = Sequence()
                    .Wait(2)
                    .Append(HelpText_Trans->PunchScale({0.1f, 0.1f, 0.1f}, 2, 2, 0.5f).Ease(Ease::OutQuad))
                    .Loops(-1)
                    .LinkTo(this);
}

// --- Coming

void HomeButtons::ShowInit()
{
    Help_Btn->SetScale(0.4f);
    NewStory_Btn->SetScale(0.4f);
}

void HomeButtons::Show()
{
    NewStory_Btn->ScaleTo(1, 0.5f).Ease(Ease::OutBack);
    Help_Btn->ScaleTo(1, 0.5f).Ease(Ease::OutBack).OnComplete([this] { LeadHome(); });
}

void HomeButtons::Rest()
{
    Help_Btn->KillTweens();
    NewStory_Btn->KillTweens();
    ShowHelpTextAnim(false);
}

void HomeButtons::LeadHome()
{
    if (hasShownGuide || !IsNewHere() || !Help_Btn->IsActive() || GameManager::UI().IsShown("BlurBgPanel"))
        return;
    // Set as the guide is shown, so that the next Show doesn't bring it again even if it wasn't
    // followed.
    hasShownGuide = true;
    ShowButtonGuide(*Help_Btn, "Story.ThePoorGirlNeedsHelp");
}
