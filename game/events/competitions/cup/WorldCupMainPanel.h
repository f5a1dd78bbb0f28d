/*
 * Declares the cup's main screen, which keeps a copy of the last drawn status and round and
 * compares it with the model on each update. A difference leads to a redraw and to whatever news
 * there is; otherwise the scores move on. The buttons open the rules, the prize bubble and the
 * search for a new cup.
 */
#pragma once

#include "game/events/competitions/cup/WorldCupBracketView.h"
#include "game/events/competitions/cup/WorldCupBubble.h"
#include "game/events/competitions/cup/WorldCupChampion.h"
#include "game/events/competitions/cup/WorldCupModel.h"
#include "game/framework/language/LocalizedText.h"
#include "game/ui/CenterForm.h"
#include "game/ui/widgets/ClockBar.h"
#include "game/ui/widgets/TextPromptBox.h"

// The cup: who plays whom, and how it stands. Whoever has won it is celebrated here, and gets the prize.
class WorldCupMainPanel : public CenterForm {
public:
    void OnInit(const Value& userData) override;
    void OnShow() override;
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;
    void OnClose() override;
    void OnReset() override;

private:
    void Refresh();
    void ShowNews();
    void ShowGuide();
    void ShowPrize();
    // Handed to the bracket as its action for an avatar; slot says whose it is.
    void ExplainLock(int slot, const WorldCupMatchPlayerController& avatar);
    void TakePrize();

    Ref<WorldCupBracketView> Field;
    Ref<SceneObject> CenterRoot;
    Ref<LocalizedText> CurrentMatchTypeText;
    Ref<::ClockBar> ClockBar;
    Ref<DelayButton> HelpBtn;
    Ref<DelayButton> FinalRewardBtn;
    Ref<DelayButton> PlayBtn;
    Ref<SceneObject> FinalRewardPanel;
    Ref<SceneObject> Prizes;
    Ref<::TextPromptBox> TextPromptBox;
    Ref<WorldCupChampion> GameWinRoot;

    WorldCupStatus shownStatus = WorldCupStatus::Idle;
    WorldCupRound shownRound = WorldCupRound::None;
    // Set when the guide starts, not when it ends, so that another ShowNews cannot open it twice.
    bool isExplained = false; // or it is just being read
    WorldCupBubble bubble;

    FIELDS(WorldCupMainPanel, CenterForm, Field, CenterRoot, CurrentMatchTypeText, ClockBar, HelpBtn, FinalRewardBtn,
           PlayBtn, FinalRewardPanel, Prizes, TextPromptBox, GameWinRoot)
};
