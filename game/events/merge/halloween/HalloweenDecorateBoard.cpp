/*
 * Shows one guest at a time and lets the player buy what he wears. A tap on a button runs Sew, and
 * once the piece is on, GoOn either fills the free buttons or starts Celebrate, which shows the
 * chest, tells the story and brings in the next guest or the ending. The guest kept here is the
 * one on the screen; Costumes is already one further while the last piece is celebrated, and
 * BringNext catches up. Begin has to run before all else, as it sets the event, the stories and
 * the guest.
 */
#include "game/events/merge/halloween/HalloweenDecorateBoard.h"

#include "engine/ui/Pointer.h"
#include "game/data/tables/Rows.h"
#include "game/events/common/ShowPrizes.h"
#include "game/events/merge/period/MergeEnding.h"
#include "game/framework/sound/SoundExtension.h"
#include "game/ui/UIExtension.h"

COMPONENT(HalloweenDecorateBoard)

namespace {

// The chest says who is ready, unless it took too long to come.
void NameDressed(int guest)
{
    const RewardPanel* stage = RewardManager::Instance().GetRewardPanel();
    const SceneObject* ribbon = stage ? stage->FindBelow("Title") : nullptr;
    if (auto* title = ribbon ? ribbon->Get<LocalizedText>() : nullptr)
        title->SetTerm("Halloween.RewardTitle" + std::to_string(guest));
}

} // namespace

void HalloweenDecorateBoard::Begin(const MergeActivityBase& newEvent, HalloweenStoryPanel& newStories,
                                   Action newThreadUsed)
{
    // Keeps the event alive, since each Costumes made here refers to its tables.
    event = newEvent.shared_from_this();
    stories = newStories;
    threadUsed = std::move(newThreadUsed);
    guest = Clothes().Guest();
    // Taken once, before anybody has moved. Begin may come again while a guest is still sliding,
    // and then puts him back.
    if (homes.empty())
        for (const Ref<RigformSkinController>& character : characters)
            homes.push_back(character->Position());
    for (size_t i = 0; i < characters.size(); ++i) {
        characters[i]->KillTweens();
        characters[i]->SetPosition(homes[i]);
        characters[i]->SetActive(static_cast<int>(i) + 1 == guest);
    }
    Guest().Wear(Clothes().WornBy(guest));
    for (const Ref<HalloweenDecorateButton>& button : buttons) {
        // A hidden button counts as free, so ShowButtons can fill all of them anew.
        button->SetActive(false);
        button->OnTap([this, button] { Sew(*button); });
    }
    bubbleButton->OnInit([this] { Speak(); });
    textPromptBox->HidePromptBox();
    ShowProgress();
    ShowButtons();
}

void HalloweenDecorateBoard::TellStory()
{
    // Tell calls what follows even if the story was told before, so the ending comes either way.
    if (Clothes().AreAllDressed()) // the game was closed before their farewell
        stories->Tell(*event, Clothes().LastStageOf(guest), MergeEnding::Begin);
    else
        stories->Tell(*event, Clothes().FirstStageOf(guest), nullptr);
}

void HalloweenDecorateBoard::EachFrame()
{
    if (Pointer::Get().WentDown())
        textPromptBox->HidePromptBox();
}

// --- What can be sewn

// What is offered stays where it is until it has been sewn.
void HalloweenDecorateBoard::ShowButtons()
{
    std::vector<DRCharacterDecorateItem> next = Clothes().Next();
    // Pieces that already have a button are taken out, and the rest go to the hidden ones: with A
    // on show and A and B due, B gets the free button and A does not move.
    std::erase_if(next, [this](const DRCharacterDecorateItem& piece) {
        return std::ranges::any_of(buttons, [&piece](const Ref<HalloweenDecorateButton>& button) {
            return button->IsActive() && button->Piece().Id == piece.Id;
        });
    });
    auto piece = next.begin();
    for (const Ref<HalloweenDecorateButton>& button : buttons)
        if (!button->IsActive() && piece != next.end()) {
            button->Show(*piece, event->NameOf("MainAtlas") + "[" + piece->UnlockIcon + "]", Clothes().Thread());
            ++piece;
        }
}

void HalloweenDecorateBoard::Refresh()
{
    for (const Ref<HalloweenDecorateButton>& button : buttons)
        if (button->IsActive())
            button->Refresh(Clothes().Thread());
}

std::vector<const HalloweenDecorateButton*> HalloweenDecorateBoard::Affordable() const
{
    std::vector<const HalloweenDecorateButton*> affordable;
    for (const Ref<HalloweenDecorateButton>& button : buttons)
        if (button->IsActive() && button->Piece().Cost <= Clothes().Thread())
            affordable.push_back(button.Get());
    return affordable;
}

void HalloweenDecorateBoard::ShowProgress()
{
    const Costumes clothes = Clothes();
    const int first = clothes.FirstStageOf(guest);
    // Counted within the guest's own share: if it runs from 5 to 10 and 7 pieces are sewn in all,
    // it reads 2/5.
    stageText->SetFormat("{0}/{1}", std::min(clothes.Stage(), clothes.LastStageOf(guest)) - first,
                         clothes.LastStageOf(guest) - first);
}

// --- Dressing

void HalloweenDecorateBoard::Sew(HalloweenDecorateButton& button)
{
    const DRCharacterDecorateItem piece = button.Piece();
    // The piece is paid for and a chest given within this call. What follows merely shows it.
    if (!Clothes().Sew(piece))
        return UIExtension::ShowWeakHint("Halloween.NotEnough", button.WorldPosition());
    // This frees the button, which gets its next piece in ShowButtons after the dressing.
    button.SetActive(false);
    ShowProgress();
    threadUsed();
    if (!piece.Audio.empty())
        SoundExtension::PlayAudio(piece.Audio);
    Guest().PutOn(piece.Piece(), [this] { GoOn(); });
}

// Of several things in a row, the last one counts.
void HalloweenDecorateBoard::GoOn()
{
    if (Guest().IsDressing())
        return;
    // With guest 2 on the screen, one dressed guest means he still lacks something, and two mean
    // he is ready.
    if (Clothes().Dressed() < guest)
        return ShowButtons();
    // Kept so that IsBusy holds until the next guest has come in.
    celebration = Start(Celebrate());
}

Routine HalloweenDecorateBoard::Celebrate()
{
    // The panel only shows the prizes; Sew has given them. The number is copied for the title,
    // whenever the panel appears.
    co_await ShowPrizes(RewardPanelType::HalloweenChestRewardPanel, Clothes().ChestOf(guest).Rewards(),
                        {.onCreatePanelSuccess = [who = guest] { NameDressed(who); }});
    // Set before Tell, which answers at once when there is nothing new to tell. The other way
    // round, the wait below would not end.
    isWaiting = true;
    stories->Tell(*event, Clothes().LastStageOf(guest), WhileAlive(this, [this] { isWaiting = false; }));
    co_await Until([this] { return !isWaiting; });
    if (Clothes().AreAllDressed()) {
        MergeEnding::Begin();
        co_return;
    }
    // The buttons wait for the slide to end, as they offer pieces for the new guest.
    co_await BringNext();
    ShowButtons();
}

Routine HalloweenDecorateBoard::BringNext()
{
    constexpr float Time = 0.45f;
    constexpr Vec2 Away{1600, 0};
    // Held on to here, because Guest() means somebody else once the number changes below.
    RigformSkinController& before = Guest();
    const Vec2 home = before.Position();
    // Not awaited, so that one leaves while the other comes in, both in 0.45 seconds.
    before.MoveTo(home - Away, Time).Ease(Ease::InOutCubic);
    guest = Clothes().Guest();
    ShowProgress();
    const Vec2 place = Guest().Position();
    Guest().SetActive(true);
    Guest().Wear(Clothes().WornBy(guest));
    Guest().SetPosition(place + Away);
    co_await Guest().MoveTo(place, Time).Ease(Ease::InOutCubic);
    // Hidden first and then put back, so that nobody sees him jump home and his place is right for
    // a later Begin.
    before.SetActive(false);
    before.SetPosition(home);
    Guest().PlayThenLoop("active", "idle");
}

// --- A word with the guest

void HalloweenDecorateBoard::Speak()
{
    constexpr float Time = 3;
    const int stage = Clothes().Stage();
    const DRCharacterDialogue* row =
        FindRow(event->Tables().Get<DRCharacterDialogue>().Rows, [&](const DRCharacterDialogue& each) {
            // Both ends of the range belong to it. Without a row for this stage the guest says
            // nothing.
            return each.Chapter == guest && each.BuildScheduleStart <= stage && stage <= each.BuildScheduleEnd;
        });
    if (!row)
        return;
    textPromptBox->SetText(row->Dialogue);
    textPromptBox->ShowPromptBox(PromptBoxShowDirection::Right, textPromptBox->WorldPosition(), Time);
    if (!row->SoundEffect.empty())
        SoundExtension::PlayAudio(row->SoundEffect);
}
