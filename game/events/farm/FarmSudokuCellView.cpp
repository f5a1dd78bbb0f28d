#include "game/events/farm/FarmSudokuCellView.h"

COMPONENT(FarmSudokuCellView)

namespace {

// The pictures are drawn for beds of this size.
constexpr float AnimalDesignCellSize = 138;

std::string BoardSprite(const std::string& name)
{
    return "FarmSudoUIBoard[" + name + "]";
}

} // namespace

void FarmSudokuCellView::Plant(int newRegion, bool isDark, float size)
{
    region = newRegion;
    markScale = std::min(1.0f, AnimalDesignCellSize / size); // crosses never get larger than they are drawn
    SetSize({size, size});
    Content->SetScale(size / AnimalDesignCellSize);
    CardBack->SetSprite(BoardSprite(isDark ? "cardbg2" : "cardbg1"));
    Settle();
    Show(FarmSudokuBoard::Unexplored);
}

void FarmSudokuCellView::Show(FarmSudokuBoard::State state, const std::string& resident)
{
    const bool isFound = state == FarmSudokuBoard::Found;
    const bool isMissed = state == FarmSudokuBoard::Missed;
    const bool isOpen = state != FarmSudokuBoard::Unexplored;
    bg->KillTweens();
    bg->SetColor(Color());
    bg->SetSprite(BoardSprite((isOpen ? "region_revealed_" : "region_") + std::to_string(region)));
    CardBack->SetActive(false);
    mark->KillTweens();
    mark->SetScale(markScale);
    mark->SetActive(isMissed || state == FarmSudokuBoard::RuledOut);
    mark->SetSprite(BoardSprite(isMissed ? "red_x" : "gray_x"));
    animal->KillTweens();
    animal->SetScale(1);
    animal->SetPosition({});
    animal->SetActive(isFound);
    if (!isFound)
        return;
    animal->SetAnimal(resident);
    animal->PlayIdleLoop();
}

void FarmSudokuCellView::ShowCardBack()
{
    Show(FarmSudokuBoard::Unexplored);
    CardBack->SetActive(true);
}

// Turned over, the soil is dark for a moment.
void FarmSudokuCellView::OpenBed()
{
    bg->SetColor(Color(0.78f, 0.76f, 0.7f));
    bg->ColorTo(Color(), 0.44f);
}

void FarmSudokuCellView::Mark(FarmSudokuBoard::State state)
{
    Show(state);
    OpenBed();
    mark->SetScale(0.12f * markScale);
    Sequence()
        .Append(mark->ScaleTo(1.32f * markScale, 0.16f).Ease(Ease::OutBack))
        .Append(mark->ScaleTo(markScale, 0.1f).Ease(Ease::OutSine))
        .OwnedBy(&mark->ThisObject());
}

// It stands before its neighbours as long as it leaps.
Sequence FarmSudokuCellView::Reveal(const std::string& resident)
{
    Show(FarmSudokuBoard::Found, resident);
    OpenBed();
    SetAsLastSibling();
    Flash(*HintIgnite, 0.85f, 0.5f);
    return animal->PlayFound();
}

void FarmSudokuCellView::PopIn(float delay)
{
    SetScale(0);
    ScaleTo(1, 0.25f).Delay(delay).Ease(Ease::InOutBack);
}

void FarmSudokuCellView::PlayFlipSwap(float delay, float duration, Action atTheMiddle)
{
    Sequence()
        .Wait(delay)
        .Append(ScaleXTo(0.02f, duration / 2).Ease(Ease::InQuad))
        .Then(std::move(atTheMiddle))
        .Append(ScaleXTo(1, duration / 2).Ease(Ease::OutQuad))
        .OwnedBy(&ThisObject());
}

void FarmSudokuCellView::Flash(Image& light, float alpha, float seconds)
{
    light.KillTweens();
    light.SetActive(true);
    light.SetAlpha(0);
    Sequence()
        .Append(light.FadeTo(alpha, 0.32f * seconds).Ease(Ease::OutQuad))
        .Wait(0.18f * seconds)
        .Append(light.FadeTo(0, 0.5f * seconds).Ease(Ease::InQuad))
        .OwnedBy(&light.ThisObject())
        .OnComplete([light = Ref<Image>(light)] { light->SetActive(false); });
}

void FarmSudokuCellView::PlayHintIgniteFlash()
{
    Flash(*HintIgnite, 0.78f, 0.42f);
}

void FarmSudokuCellView::PlayHintLockThenPulse()
{
    const float usual = Scale().x; // it is lifted, and so has the scale of its board
    HintBorder->SetActive(true);
    Sequence()
        .Append(ScaleTo(1.12f * usual, 0.16f).Ease(Ease::OutQuad))
        .Append(ScaleTo(usual, 0.12f).Ease(Ease::OutSine))
        .OwnedBy(&ThisObject())
        .OnComplete([this, usual] { ScaleTo(1.1f * usual, 0.7f).Ease(Ease::InOutSine).Loops(-1, LoopKind::Yoyo); });
}

void FarmSudokuCellView::Settle()
{
    KillTweens();
    SetScale(1);
    HintIgnite->KillTweens();
    HintIgnite->SetActive(false);
    HintBorder->SetActive(false);
}
