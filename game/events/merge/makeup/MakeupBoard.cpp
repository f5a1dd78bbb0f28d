/*
 * Plays the makeover as one routine: GetReady opens a due chest, asks for the right thing, puts it
 * on, and repeats until no step is left, then shows the way back. The steps wait on the shared
 * flag isWaiting, which is set before each wait and cleared by a button, a finished animation or a
 * bubble that has closed. Only one wait may run at a time, which is why Open stops older routines
 * first. Makeover moves on before each animation starts, so the board only shows progress that
 * already counts.
 */
#include "game/events/merge/makeup/MakeupBoard.h"

#include "engine/scene/LayoutLook.h"
#include "engine/ui/Pointer.h"
#include "game/events/common/ShowPrizes.h"
#include "game/events/merge/makeup/Makeover.h"
#include "game/events/merge/period/MergeActivityBase.h"
#include "game/events/merge/popups/DropChestRewardPanel.h"
#include "game/events/merge/popups/MergeFinishMenu.h"
#include "game/framework/AnviloUtility.h"
#include "game/framework/pools/Effects.h"
#include "game/framework/resources/ResourceComponent.h"
#include "game/framework/sound/SoundExtension.h"

COMPONENT(MakeupBoard)

namespace {

// Builds the key of a text: "Before_" and 3 give "Makeup.BubbleBefore_3".
std::string Bubble(const std::string& kind, int number)
{
    return "Makeup.Bubble" + kind + std::to_string(number);
}

} // namespace

void MakeupBoard::Open(const MergeActivityBase& activity, RigformSkinController& newPosy, Action leave)
{
    // Shared ownership keeps the activity alive for as long as the routine may still read its
    // tables.
    event = activity.shared_from_this();
    posy = newPosy;
    isSkip = false;
    StopRoutines(); // whoever changed their mind twice comes here twice
    SetActive(true);
    HideChoice();
    backButton->SetActive(false);
    backButton->OnInit(std::move(leave));
    // Skipping holds until the board is opened again. Clearing isWaiting also ends the question
    // now on show, and its step is then taken as if answered.
    skipButton->OnInit([this] {
        isSkip = true;
        isWaiting = false;
    });
    for (size_t i = 0; i < chests.size(); ++i)
        chests[i]->OnInit([this, number = static_cast<int>(i) + 1] { ShowContents(number); });
    ShowProgress();
    Start(GetReady());
}

// Whoever leaves has all that she has put on, and all that was in the chests.
void MakeupBoard::Close()
{
    HideWords();
    SetActive(false);
}

void MakeupBoard::HideWords()
{
    textPromptBox->HidePromptBox();
    itemPromptBox->HidePromptBox();
}

void MakeupBoard::EachFrame()
{
    if (Pointer::Get().WentDown())
        HideWords();
}

// --- One thing after the other

Routine MakeupBoard::GetReady()
{
    while (true) {
        // The chest comes first in each round, so one earned by the final step is opened before
        // the loop ends, and one left over from an earlier visit before the next question.
        if (const DRMergeStageReward* chest = Makeover::TakeChest(event->Tables()))
            co_await OpenChest(*chest);
        if (!Makeover::HasNext())
            break;
        if (!isSkip)
            co_await Choose(Makeover::Stage() + 1);
        co_await PutOn(Makeover::TakeStep());
    }
    backButton->SetActive(true);
    backButton->Pop();
}

Routine MakeupBoard::Choose(int next)
{
    ShowChoice(next);
    // No action is passed with these words, so the bubble may vanish while the question stays.
    // Only the right button or the skip button ends the wait.
    ShowWords(Bubble("Before_", next));
    isWaiting = true;
    rightButton->OnInit(Done());
    wrongButton->OnInit([this, next] { Refuse(next); });
    co_await Until([this] { return !isWaiting; });
    HideChoice();
    textPromptBox->HidePromptBox();
}

Routine MakeupBoard::PutOn(int now)
{
    constexpr float UntilSparkles = 0.25f, EffectTime = 3, Way = 0.5f, Hurry = 1.7f;
    constexpr int First = 0, Last = Makeover::Steps - 1;
    // Set before the animation starts: if that ends during the pause for the sparkles, the flag is
    // already cleared and the wait below passes at once.
    isWaiting = true;
    // Pieces count from 1 and stages from 0, so stage 0 puts on piece 1.
    posy->PutOn(now + 1, Done());
    posy->SetClipSpeed(isSkip ? Hurry : 1);
    if (now == Last)
        SoundExtension::PlayAudio("SFX_Masquerade_Makeup_Perfume");
    co_await Seconds(UntilSparkles);
    Effects::Show("MakeupEffect" + std::to_string(now), EffectTime, effectRoot->WorldPosition(), effectRoot.Get());
    SoundExtension::PlayAudio(now == First  ? "SFX_Masquerade_Makeup_Soap"
                              : now == Last ? "SFX_Masquerade_Makeup_Particle_Effects_Long"
                                            : "SFX_Masquerade_Makeup_Particle_Effects_Short");
    co_await Until([this] { return !isWaiting; });
    if (!isSkip)
        co_await Say(Bubble("Right_", now));

    // The light is only decoration: without it the wand and the slider still move on. It is
    // destroyed on kill, so that stopping the flight early leaves none behind.
    if (SceneObject* light = GameManager::Resource().InstantiateSync("ShinningFlyEffect", effectRoot.Get())) {
        co_await light->WorldMoveTo(*fairyWand, Way).Ease(Ease::InOutSine).OnKill([light] { light->Destroy(); });
    }
    fairyWand->Pop();
    hitEffect->Play();
    SoundExtension::PlayAudio(SoundType::SFX_Merge_Unlock_Process);
    stage->SetText(std::to_string(now + 1));
    // Stage 3 fills the slider to 4 / 16 = 0.25. In a hurry the next step begins while it is still
    // filling.
    const Tween filling = slider->ValueTo(static_cast<float>(now + 1) / Makeover::Steps, Way);
    if (!isSkip)
        co_await filling;
}

// The row and the texts of Say are taken by value, because a routine goes on after its caller's
// temporaries are gone.
Routine MakeupBoard::OpenChest(DRMergeStageReward chest)
{
    // Relies on chest Ids running from 1 without gaps, one for each button.
    const bool isLast = chest.Id == static_cast<int>(chests.size());
    constexpr const char* Skins[] = {"Box_wood", "Box_Green", "Box_blue", "Box_Purple"};
    // Chest 1 gets the first skin and chest 4 the last; a fifth would begin again with the first.
    const auto dress = [skin = Skins[static_cast<size_t>(chest.Id - 1) % std::size(Skins)]] {
        DropChestRewardPanel::Dress(skin);
    };
    co_await ShowPrizes(RewardPanelType::MakeupChestRewardPanel, chest.Rewards(), {.onCreatePanelSuccess = dress});
    // TakeChest has already moved LastChest on, so this redraw shows the chest open.
    ShowProgress();
    if (isLast)
        co_await MergeFinishMenu::Celebrate(*event);
    if (!isSkip)
        co_await Say(Bubble("Right_Stage", chest.Id));
}

Action MakeupBoard::Done()
{
    return WhileAlive(this, [this] { isWaiting = false; });
}

// --- What she says

void MakeupBoard::ShowWords(const std::string& words, Action then)
{
    constexpr float Time = 3;
    textPromptBox->SetText(words);
    textPromptBox->ShowPromptBoxWithHideAction(PromptBoxShowDirection::Up, textPromptBox->WorldPosition(),
                                               std::move(then), Time);
}

Routine MakeupBoard::Say(std::string words)
{
    isWaiting = true;
    ShowWords(words, Done());
    co_await Until([this] { return !isWaiting; });
}

// --- Two things to choose from

void MakeupBoard::ShowChoice(int next)
{
    constexpr int FirstRight = 10101, FirstWrong = 90101;
    // Both places are read afresh and swapped half of the time, so it does not matter how the
    // previous question left them.
    const Vec2 left = rightButton->Position(), right = wrongButton->Position();
    if (Random::FromEntropy().Chance(0.5f)) {
        rightButton->SetPosition(right);
        wrongButton->SetPosition(left);
    }
    rightImage->SetSprite(event->PictureOf(FirstRight + next));
    wrongImage->SetSprite(event->PictureOf(FirstWrong + next));
    // The same buttons serve each question, so the grey, the mark and the lock that Refuse left
    // are undone here.
    wrongIcon->SetActive(false);
    for (Image* image : wrongButton->GetAllBelow<Image>(true))
        image->SetMaterial(nullptr);
    wrongButton->SetInteractable(true);
    for (const Ref<DelayButton>& button : {rightButton, wrongButton, skipButton}) {
        button->SetActive(true);
        button->Pop();
    }
}

void MakeupBoard::HideChoice()
{
    for (const Ref<DelayButton>& button : {rightButton, wrongButton, skipButton})
        button->SetActive(false);
}

void MakeupBoard::Refuse(int next)
{
    for (Image* image : wrongButton->GetAllBelow<Image>(true))
        image->SetMaterial(Material::Create("Grey"));
    // Clearing the mark's images after greying the button keeps the mark in its own colours, even
    // if it lies below the button.
    for (Image* image : wrongIcon->GetAllBelow<Image>(true))
        image->SetMaterial(nullptr);
    wrongButton->SetInteractable(false);
    wrongIcon->SetActive(true);
    wrongIcon->Pop();
    ShowWords(Bubble("Wrong_", next));
}

// --- How far she is

void MakeupBoard::ShowProgress()
{
    // Before the first step the stage is -1, which gives 0 steps and an empty slider.
    const int steps = Makeover::Stage() + 1;
    stage->SetText(std::to_string(steps));
    slider->SetValue(static_cast<float>(steps) / Makeover::Steps);
    // With LastChest 2, the buttons at 0 and 1 look open and the others closed.
    for (size_t i = 0; i < chests.size(); ++i)
        ApplyLook(chests[i]->ThisObject(), "MakeupChest",
                  static_cast<int>(i) < Makeover::LastChest() ? "open" : "closed");
}

void MakeupBoard::ShowContents(int number)
{
    const DRMergeStageReward* chest = Makeover::Chests(event->Tables()).Find(number);
    if (!chest)
        return;
    itemPromptBox->Init(Cells::Items(chest->RewardPropIds), chest->RewardPropNums);
    itemPromptBox->ShowPromptBox(PromptBoxShowDirection::Down,
                                 chests[static_cast<size_t>(number - 1)]->WorldPosition());
}
