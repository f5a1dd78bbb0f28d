/*
 * Drives the animal's puppet with clips that play once and then fall back to the idle loop. IsBusy
 * compares the current clip with that loop, which is how a mere glance gives way to a greeting.
 */
#include "game/events/farm/FarmSudokuAnimalView.h"

#include "engine/assets/Assets.h"
#include "game/events/farm/FarmSudokuAudio.h"

#include <cctype>

COMPONENT(FarmSudokuAnimalView)

void FarmSudokuAnimalView::SetAnimal(const std::string& id)
{
    animalId = id;
    rigform->SetSkins({id});
    letter->SetActive(!Assets::Get().Has(AssetKind::Sprite, "Farm[" + id + "]"));
    // "chicken" gives C. The empty id is caught first, because front() of an empty string is
    // undefined.
    letter->SetText(id.empty() ? "?" : std::string(1, static_cast<char>(std::toupper(id.front()))));
}

void FarmSudokuAnimalView::PlayLookAround()
{
    if (!IsBusy())
        rigform->PlayThenLoop("idle1", "idle");
}

Sequence FarmSudokuAnimalView::PlayFound()
{
    constexpr float Rise = 18;
    const float usual = Scale().x;
    KillTweens();
    SayHello();
    Sequence leap;
    // Each scale is a multiple of the usual one: an animal at 0.5 leaps to 0.84 and lands on 0.5
    // again.
    leap.Append(ScaleTo(1.68f * usual, 0.16f).Ease(Ease::OutBack))
        .Join(MoveYTo(Rise, 0.16f).Ease(Ease::OutCubic))
        .Append(PunchScale(Vec3(0.08f, 0.08f) * usual, 0.22f, 6, 0.55f))
        .Join(MoveYTo(0.55f * Rise, 0.22f).Ease(Ease::InOutSine))
        .Append(ScaleTo(Vec3(1.08f, 0.82f, 1) * usual, 0.1f).Ease(Ease::InQuad))
        .Join(MoveYTo(0, 0.1f).Ease(Ease::InCubic))
        .Append(ScaleTo(usual, 0.16f).Ease(Ease::OutBack))
        .LinkTo(this);
    return leap;
}

void FarmSudokuAnimalView::SayHello()
{
    rigform->PlayThenLoop("active2", "idle");
    FarmSudokuAudio::PlayAnimalHappy(animalId);
}
