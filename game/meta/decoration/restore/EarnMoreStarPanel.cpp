/*
 * Fills one of two views from a single number, the count of missing stars kept in lackNumCache:
 * above zero the view of the shortage with a picture of the current area, otherwise the view that
 * explains. OnShowInit reads the same number to decide whether a finger points at the button, and
 * Continue records that guide before it leaves for a level.
 */
#include "game/meta/decoration/restore/EarnMoreStarPanel.h"

#include "game/data/PlayerDataComponent.h"
#include "game/flow/ProcedureUtil.h"
#include "game/framework/Analytics.h"
#include "game/meta/decoration/DecorationModel.h"

FORM(EarnMoreStarPanel)

void EarnMoreStarPanel::OnInit(const Value& userData)
{
    Continue_Btn->OnInit([this] { Continue(); });
    // Opened without a number this becomes -1, which counts as nothing missing, just as 0 does.
    lackNumCache = userData.Or(-1);
    const bool areMissing = lackNumCache > 0;
    earnMoreStarVerGOs->SetActive(!areMissing);
    notEnoughStarVerGOs->SetActive(areMissing);
    if (!areMissing) {
        if (DecorationModel::Instance().GetTargetAreaGetReward(DecorationModel::LastChapter))
            useText->SetTerm("Story.Chapter80"); // nothing is left to mend
        return restoredImage->SetSprite("Area1_After");
    }
    earnMoreStarInfoText->SetTerm("Decoration.Missing stars");
    earnMoreStarInfoText->SetParameterValue("value", std::to_string(lackNumCache));
    placeImage->SetSprite(Format("Area{0}_Before", DecorationModel::Instance().GetDecorationOperatingAreaID()));
}

void EarnMoreStarPanel::OnShowInit()
{
    // A finger already held prevents a second one; OnRelease clears it for the next opening.
    if (lackNumCache < 1 || PlayerBehaviorModel::Instance().HasShownEarnMoreStarGuide() || guideFingerObject)
        return;
    InstantiateAsync("SimpleGuideFinger", &*Continue_Btn, [this](SceneObject& finger) {
        guideFingerObject = finger;
        finger.SetLocalPosition({60, -10, 0});
    });
}

void EarnMoreStarPanel::Continue()
{
    if (!PlayerBehaviorModel::Instance().HasShownEarnMoreStarGuide())
        PlayerBehaviorModel::Instance().RecordEarnMoreStarGuide();
    Analytics::Record("Level_Start", {{"Level", GameManager::PlayerData().NowLevel()}});
    ProcedureUtil::LeaveForLevel(*this);
}

void EarnMoreStarPanel::OnRelease()
{
    guideFingerObject = nullptr; // the form gives it back
}
