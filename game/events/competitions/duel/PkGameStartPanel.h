/*
 * Declares the screen on which the ladder is shown, the stake paid and a rival sought. OnShow
 * chooses between ShowGuide and MatchTargetPlayer by isSearching, and Pay is the way from the
 * first to the second. The buttons and the countdown follow the duel's status through BtnEvent,
 * which has to be called again whenever that status changes.
 */
#pragma once

#include "engine/render/Group.h"
#include "game/events/competitions/duel/PkSorce.h"
#include "game/framework/events/CommonEventArgs.h"
#include "game/framework/language/LocalizedText.h"
#include "game/ui/CenterForm.h"
#include "game/ui/widgets/ClockBar.h"

// The duel: who plays against whom, how far the ladder is climbed, what it costs and what it pays. Here a rival is
// sought.
class PkGameStartPanel : public CenterForm {
public:
    void OnInit(const Value& userData) override;
    void OnShow() override;
    void OnClose() override;

private:
    void OnCommonEvent(const CommonEventArgs& e);
    void BtnEvent();
    Routine ShowGuide();
    Routine ShowPkGameLevelAnim(int from, int to);
    void ShowStep(int stage);
    Routine Speak(const char* term);
    void Pay();
    // Expects the stake to be paid already, and may be started again after an interruption.
    Routine MatchTargetPlayer();
    Routine SetSearchTime();
    // The one place that changes the flag during a search, so that buttons and dots change with
    // it.
    void SetSearching(bool isSearching);

    Ref<::PkSorce> PkSorce;
    Ref<DelayButton> CloseBtn;
    Ref<DelayButton> HelpBtn;
    Ref<DelayButton> StartBtn;
    Ref<DelayButton> PlayBtn;
    Ref<DelayButton> PreeStartBtn; // in its place before the first duel
    Ref<ClockBar> Timer;
    Ref<SceneObject> Timer_Root;
    Ref<Text> Coin_Text;
    Ref<Text> WinCoinNumText;
    Ref<SceneObject> Open_Image;
    Ref<SceneObject> NoOpen_Image;
    Ref<SceneObject> ReadTimeObj;
    Ref<Text> TimeText;
    std::vector<Ref<SceneObject>> RankBGs;
    // The lit steps, in the order of the stages; RankBGs holds the unlit ones at the same indexes.
    std::vector<Ref<SceneObject>> RankFors;
    Ref<SceneObject> RankObj;
    Ref<LocalizedText> GuideText;
    Ref<SceneObject> GuideTextParent;
    Ref<::Group> GuideAnimParent;
    Ref<SceneObject> HeadImage;
    Ref<SceneObject> BtnParent;
    Ref<LocalizedText> CanGetCoinNumText;
    bool isSearching = false;

    FIELDS(PkGameStartPanel, CenterForm, PkSorce, CloseBtn, HelpBtn, StartBtn, PlayBtn, PreeStartBtn, Timer, Timer_Root,
           Coin_Text, WinCoinNumText, Open_Image, NoOpen_Image, ReadTimeObj, TimeText, RankBGs, RankFors, RankObj,
           GuideText, GuideTextParent, GuideAnimParent, HeadImage, BtnParent, CanGetCoinNumText)
};
