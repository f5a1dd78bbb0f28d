/*
 * Introduces the booster whose unlock level equals the player's current level, on top of the
 * common reward show. OnInit makes the text group and the claim button transparent, and OnShow
 * sets the words and starts their fades before handing over to the base routine. Setting the words
 * also fires the unlock event, so each show that finds a booster fires it once. OnHide fades both
 * parts while the base closes the rest.
 */
#include "game/data/PlayerDataComponent.h"
#include "game/framework/events/EventComponent.h"
#include "game/framework/events/GameEvents.h"
#include "game/framework/language/LocalizedText.h"
#include "game/level/boosters/Booster.h"
#include "game/rewards/panels/RewardPanel.h"
#include "game/ui/widgets/DelayButton.h"

#include <algorithm>

// A new booster, and what it does. Which one it is says the level that it unlocks in.
class SkillUnlockRewardPanel : public RewardPanel {
public:
    void OnInit() override;
    Routine OnShow() override;
    Routine OnHide() override;
    Button& ClickButton() const override; // not the darkness, so that nobody taps it away unread

private:
    void SetContentText();
    void FireFeatureUnlockEvent(const Booster& booster);

    Ref<LocalizedText> Content_Text;
    Ref<Group> Content_Graphic;
    Ref<DelayButton> Claim_Btn;

    FIELDS(SkillUnlockRewardPanel, RewardPanel, Content_Text, Content_Graphic, Claim_Btn)
};
COMPONENT(SkillUnlockRewardPanel)

namespace {

// Gives the language term for a booster's text; each type without a case of its own shares the
// last one.
const char* TermOf(const Booster& booster)
{
    switch (booster.Item.Type()) {
    case TotalItemType::Prop_Back:
        return "Skill.Undo the last tile in the rack";
    case TotalItemType::Prop_ChangePos:
        return "Skill.Shuffle all tiles on the board";
    case TotalItemType::Prop_Absorb:
        return "Skill.Make an auto-match";
    default:
        return "Common.Move 3 surface tiles away";
    }
}

} // namespace

Button& SkillUnlockRewardPanel::ClickButton() const
{
    return *Claim_Btn;
}

void SkillUnlockRewardPanel::OnInit()
{
    // Stopping the tweens first keeps an old fade from working against the new alpha.
    for (::Group* part : {&*Content_Graphic, Claim_Btn->Get<::Group>()}) {
        part->KillTweens();
        part->SetAlpha(0);
    }
}

Routine SkillUnlockRewardPanel::OnShow()
{
    constexpr float TimeToRead = 0.8f;
    SetContentText();
    Content_Graphic->FadeTo(1, 0.4f).Delay(0.2f);
    // The button starts to appear after 0.8 seconds and is full at 1.0, while the text is full at
    // 0.6.
    Claim_Btn->FadeTo(1, 0.2f).Delay(TimeToRead);
    co_await RewardPanel::OnShow();
}

void SkillUnlockRewardPanel::SetContentText()
{
    // Kept in a local, because the iterator found below points into it.
    const auto boosters = Booster::All();
    const auto booster = std::ranges::find(boosters, GameManager::PlayerData().NowLevel(), &Booster::UnlockLevel);
    // No booster unlocks at this level: the text keeps its former term and no event is fired.
    if (booster == boosters.end())
        return;
    Content_Text->SetTerm(TermOf(*booster));
    FireFeatureUnlockEvent(*booster);
}

void SkillUnlockRewardPanel::FireFeatureUnlockEvent(const Booster& booster)
{
    GameManager::Event().Fire(this, FeatureUnlockEventArgs::Create(ToText(booster.Item.Type())));
}

Routine SkillUnlockRewardPanel::OnHide()
{
    Content_Graphic->FadeTo(0, 0.2f);
    // The fade-in may still be waiting out its delay, and would bring the button back during the
    // hide.
    Claim_Btn->KillTweens();
    Claim_Btn->FadeTo(0, 0.2f);
    co_await RewardPanel::OnHide();
}
