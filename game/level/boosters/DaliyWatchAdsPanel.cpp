/*
 * Lets the player choose one of the boosters that DailyBoosters names for the current level.
 * OnInit fills one cell per booster and starts the animations, and Pick closes the panel and hands
 * the choice back to the level. With nothing to choose from, OnShow closes it at once. Both
 * animations loop without end, so they are tied to the panel and killed on release.
 */
#include "game/level/boosters/DaliyWatchAdsPanel.h"

#include "game/data/models/PlayerBehaviorModel.h"
#include "game/framework/sound/SoundExtension.h"
#include "game/level/boosters/DailyBoosters.h"
#include "game/ui/FillList.h"
#include "game/ui/GameUIComponent.h"
#include "game/ui/widgets/DelayButton.h"
#include "game/ui/widgets/UICommonController.h"

FORM(DaliyWatchAdsPanel)

void DaliyWatchAdsPanel::OnInit(const Value&)
{
    constexpr float WhoKnowsIt = 8;
    // SetPropItem appends to both lists, so entries from an earlier filling must go first.
    pictures.clear();
    arrows.clear();
    const PlinketPanel* level = PlinketPanel::Current();
    const std::vector<TotalItemData> boosters =
        level ? level->GetPart<DailyBoosters>().GetCanUseSkills() : std::vector<TotalItemData>();
    FillList(*PropItem_Trans, boosters,
             [this](UICommonController& cell, const TotalItemData& type) { SetPropItem(cell, type); });
    ShakePictures();
    // Who has picked here before sees the arrows only after 8 seconds; a newcomer sees them at
    // once.
    After(PlayerBehaviorModel::Instance().HasShownDailyWatchAdsGuide() ? WhoKnowsIt : 0, [this] { BobArrows(); });
}

void DaliyWatchAdsPanel::SetPropItem(UICommonController& cell, const TotalItemData& type)
{
    auto& button = dynamic_cast<DelayButton&>(*cell.Btns.front());
    AnviloUtility::SetBtnEvent(button, [this, type] { Pick(type); });
    button.WaitUntilSeen(); // the finger may still be among the tiles
    Image &arrow = *cell.Images[0], &picture = *cell.Images[1];
    picture.SetSprite(ToText(type.Type()));
    pictures.emplace_back(picture.Parent());
    arrows.emplace_back(arrow.ThisObject());
    // Hidden until BobArrows shows them all together.
    arrows.back()->SetActive(false);
}

void DaliyWatchAdsPanel::OnShow()
{
    if (pictures.empty()) // it comes when the level has gone, and only a choice leads out
        return GameManager::UI().HideUIForm(this);
    SoundExtension::PlayAudio(SoundType::SFX_shopBuySuccess);
}

void DaliyWatchAdsPanel::Pick(const TotalItemData& type)
{
    // From the next time on, the arrows wait.
    PlayerBehaviorModel::Instance().RecordDailyWatchAdsGuide();
    GameManager::UI().HideUIForm(this);
    // The level may have gone while the panel was open; then the choice has no effect.
    if (PlinketPanel* level = PlinketPanel::Current())
        level->GetPart<DailyBoosters>().GetSkillAction(type);
}

void DaliyWatchAdsPanel::ShakePictures()
{
    constexpr float Apart = 0.1f, Pause = 2;
    sequence.Kill();
    Sequence shake;
    float start = 0;
    // The start is raised before use, so three pictures begin at 0.1, 0.2 and 0.3 seconds and
    // shake one after the other, partly overlapping.
    for (const Ref<SceneObject>& picture : pictures)
        shake.Insert(start += Apart, picture->ShakeRotation(0.8f, {0, 0, 8}, 8, {.randomness = 15}).Ease(Ease::Linear));
    sequence = shake.Wait(Pause).Loops(-1).LinkTo(this);
}

void DaliyWatchAdsPanel::BobArrows()
{
    constexpr float Way = 20, Step = 0.2f, Pause = 2.6f;
    arrowSequence.Kill();
    Sequence bob;
    for (const Ref<SceneObject>& arrow : arrows) {
        arrow->SetActive(true);
        const float height = arrow->Position().y;
        // Even steps go to height - 20, odd ones back: two bobs in 0.8 seconds. The last step ends
        // at the starting height, so the loop repeats without a jump.
        for (int step = 0; step < 4; ++step)
            bob.Insert(Step * static_cast<float>(step), arrow->MoveYTo(step % 2 ? height : height - Way, Step));
    }
    arrowSequence = bob.Wait(Pause).Loops(-1).LinkTo(this);
}

void DaliyWatchAdsPanel::OnRelease()
{
    KillTweens();
    sequence.Kill();
    arrowSequence.Kill();
}
