/*
 * Draws one racer's lane and moves its balloon. Show sets the slider to the recorded score and
 * keeps the present one in height; Rise then runs the way between them, so Show must come first. A
 * winner's balloon also brings out the chest on arrival.
 */
#include "game/events/competitions/balloon/BalloonRisePlayerPanel.h"

#include "game/events/competitions/balloon/BalloonRiseModel.h"
#include "game/framework/sound/SoundExtension.h"

#include <cmath>

COMPONENT(BalloonRisePlayerPanel)

namespace {

constexpr float RestOfChest = 285; // above the cloud, out of sight

} // namespace

void BalloonRisePlayerPanel::Show(const BalloonRisePlayerBase& racer)
{
    // At least 1, so that nothing is divided by 0; a score of 3 with a target of 5 gives a height
    // of 0.6.
    const auto target = static_cast<float>(std::max(1, BalloonRiseModel::Instance().Data.stageTarget));
    const int score = racer.Score();
    hasWon = racer.Rank == 1 && score >= BalloonRiseModel::Instance().Data.stageTarget;
    normalName->SetText(racer.Name);
    scoreText->SetNumber(score);
    rankMark->SetActive(racer.Rank == 1 && score > 0);
    rankMark->SetScale(1);
    claimButton->SetInteractable(hasWon && racer.IsSelf());
    SetWay();
    // An older rise would go on moving the slider.
    rising.Stop();
    height = static_cast<float>(score) / target;
    slider->SetValue(static_cast<float>(racer.RecordScore) / target);
}

void BalloonRisePlayerPanel::Rise(float delay)
{
    rising = Start(RiseAfter(delay));
}

void BalloonRisePlayerPanel::SetPictures(Sprite portrait, Sprite stageChest)
{
    avatar->SetSprite(std::move(portrait));
    chest->SetSprite(std::move(stageChest));
    reward->SetPosition({0, RestOfChest});
}

// The winner's balloon reaches the cloud; all others stay below it.
void BalloonRisePlayerPanel::SetWay()
{
    const float lane = Size().y;
    // A lane of 1000 gives the winner 835 and the others 520.
    slider->SetSize({lane - (hasWon ? 165.0f : 480.0f), slider->Size().y});
    slider->SetPosition({0, hasWon ? 212.5f : 55.0f});
}

Routine BalloonRisePlayerPanel::RiseAfter(float delay)
{
    const float way = height - slider->Value();
    forwardTrail->SetActive(way > 0);
    backTrail->SetActive(way < 0);
    // No way means no chest either, so the arrival is not played again once the record has caught
    // up.
    if (way == 0)
        co_return;
    co_await Seconds(delay);
    // The duration is the way itself: from 0.2 to 0.6 it is 0.4.
    co_await slider->ValueTo(height, std::abs(way)).Ease(Ease::InQuad);
    forwardTrail->SetActive(false);
    backTrail->SetActive(false);
    if (!hasWon)
        co_return;
    co_await rankMark->ScaleTo(0, 0.1f);
    rankMark->SetActive(false);
    effect->SetActive(true);
    effect->Play();
    SoundExtension::PlayAudio("SFX_Voyage_Success_Box");
    // The chest comes down past 40 to 35 and springs back.
    co_await reward->MoveYTo(48, 0.2f);
    co_await reward->MoveYTo(35, 0.1f);
    co_await reward->MoveYTo(40, 0.1f);
}
