/*
 * Tells the player, as a level starts, what a win brings in the duel. OnInit picks one title by
 * the number of losses, fills in the try and the gloves, and puts the root back at its start;
 * OnShow then runs the slide, which closes the form by itself.
 */
#include "engine/text/Text.h"
#include "game/data/PlayerDataComponent.h"
#include "game/events/competitions/duel/PkGameModel.h"
#include "game/framework/language/LocalizedText.h"
#include "game/ui/GameUIComponent.h"
#include "game/ui/PopupMenuForm.h"

#include <algorithm>

// What this level brings in the duel, and at which try. It comes down from above the screen, and goes again.
class PkStartGameRewardPanel : public PopupMenuForm {
public:
    void OnInit(const Value& userData) override;
    void OnShow() override;
    bool UseEntryAnim() const override { return false; }

private:
    Routine ShowAnim();

    std::vector<Ref<LocalizedText>> TittleTexts; // first, second, third, later
    Ref<Text> NumText;
    Ref<SceneObject> RootTransform;

    FIELDS(PkStartGameRewardPanel, PopupMenuForm, TittleTexts, NumText, RootTransform)
};
FORM(PkStartGameRewardPanel)

void PkStartGameRewardPanel::OnInit(const Value& userData)
{
    const PkGameModel& duel = PkGameModel::Instance();
    const int level = GameManager::PlayerData().NowLevel();
    // Losses count only if they were noted for this very level; those of another level read as
    // none.
    const int losses = level == duel.Data.CurLevel ? duel.Data.CurLevelFailCount : 0;
    // With four titles, no loss gives the first, and three losses or more the last.
    const size_t title = std::min(static_cast<size_t>(losses), TittleTexts.size() - 1);
    for (size_t i = 0; i < TittleTexts.size(); ++i)
        TittleTexts[i]->SetActive(i == title);
    TittleTexts[title]->SetParameterValue("0", "", false);
    // The try is one more than the losses: after two losses it says 3.
    TittleTexts[title]->SetParameterValue("1", std::to_string(losses + 1), false);
    NumText->SetNumber(duel.PkRewardItemNum(level));
    RootTransform->SetPosition({});
}

void PkStartGameRewardPanel::OnShow()
{
    Start(ShowAnim());
}

Routine PkStartGameRewardPanel::ShowAnim()
{
    constexpr float Down = -520, Slide = 0.4f, UntilRead = 2;
    co_await RootTransform->MoveYTo(Down, Slide).Ease(Ease::OutQuart);
    co_await Seconds(UntilRead);
    co_await RootTransform->MoveYTo(0, Slide);
    GameManager::UI().HideUIForm(this);
}
