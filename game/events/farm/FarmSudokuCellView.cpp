/*
 * Draws one bed in layers: soil, mark, animal and card back. Show sets them all at once for a
 * given state, and the animated methods build on it: Mark and Reveal first show the end state and
 * then play their way into it. Plant must have set the region and the scales before. Tweens belong
 * to the object they move, so a new Show ends those of soil, mark and animal, while Settle ends
 * those of the bed itself and puts out the lights of a hint.
 */
#include "game/events/farm/FarmSudokuCellView.h"

#include "engine/assets/Assets.h"

#include <array>

COMPONENT(FarmSudokuCellView)

namespace {

// The pictures are drawn for beds of this size.
constexpr float AnimalDesignCellSize = 138;

// What a colour looks like whose bed is missing.
constexpr std::array<Color, 8> RegionColors{{{0.97f, 0.85f, 0.45f},
                                             {0.62f, 0.82f, 0.48f},
                                             {0.55f, 0.75f, 0.93f},
                                             {0.78f, 0.62f, 0.9f},
                                             {0.95f, 0.7f, 0.55f},
                                             {0.55f, 0.85f, 0.8f},
                                             {0.95f, 0.62f, 0.7f},
                                             {0.75f, 0.78f, 0.55f}}};

// False: that picture is missing, and its colour stands in for it.
bool ShowPicture(Image& image, const std::string& name, Color standIn)
{
    const std::string sprite = "FarmSudoUIBoard[" + name + "]";
    const bool isThere = Assets::Get().Has(AssetKind::Sprite, sprite);
    // The empty sprite drops a picture from an earlier call, so that only the colour is seen.
    isThere ? image.SetSprite(sprite) : image.SetSprite(Sprite());
    image.SetColor(isThere ? Color() : standIn);
    return isThere;
}

} // namespace

void FarmSudokuCellView::Plant(int newRegion, bool isDark, float size)
{
    region = newRegion;
    // A bed of 276 scales Content by 2 and its marks by 0.5; a bed of 69 scales Content by 0.5 and
    // leaves its marks at 1.
    markScale = std::min(1.0f, AnimalDesignCellSize / size); // crosses never get larger than they are drawn
    SetSize({size, size});
    Content->SetScale(size / AnimalDesignCellSize);
    ShowPicture(*CardBack, isDark ? "cardbg2" : "cardbg1",
                isDark ? Color(0.55f, 0.68f, 0.62f) : Color(0.43f, 0.56f, 0.52f));
    Settle();
    Show(FarmSudokuBoard::Unexplored);
}

void FarmSudokuCellView::Show(FarmSudokuBoard::State state, const std::string& resident)
{
    const bool isFound = state == FarmSudokuBoard::Found;
    ShowSoil(state != FarmSudokuBoard::Unexplored);
    CardBack->SetActive(false);
    ShowMark(state);
    // An earlier tween may have left the animal anywhere, so its scale and place start afresh.
    animal->KillTweens();
    animal->SetScale(1);
    animal->SetPosition({});
    animal->SetActive(isFound);
    if (!isFound)
        return;
    animal->SetAnimal(resident);
    animal->PlayIdleLoop();
}

void FarmSudokuCellView::ShowSoil(bool isOpen)
{
    constexpr float Lighter = 0.35f;
    // Colours repeat after eight: region 9 gets that of region 1, while the picture's name keeps
    // the full number.
    const Color colour = RegionColors.at(static_cast<size_t>(region) % RegionColors.size());
    // A tween from OpenBed would otherwise go on painting over the new colour.
    bg->KillTweens();
    ShowPicture(*bg, (isOpen ? "region_revealed_" : "region_") + std::to_string(region),
                isOpen ? Mix(colour, Color(), Lighter) : colour);
}

void FarmSudokuCellView::ShowMark(FarmSudokuBoard::State state)
{
    const bool isMissed = state == FarmSudokuBoard::Missed;
    mark->KillTweens();
    mark->SetScale(markScale);
    mark->SetActive(isMissed || state == FarmSudokuBoard::RuledOut);
    // If the picture is missing, the mark turns fully transparent and the text cross is shown for
    // it.
    cross->SetActive(!ShowPicture(*mark, isMissed ? "red_x" : "gray_x", Color().WithAlpha(0)));
    cross->SetColor(isMissed ? Color(1, 0.33f, 0.33f) : Color());
}

void FarmSudokuCellView::ShowCardBack()
{
    // Show hides the card back, so it has to come before the next line.
    Show(FarmSudokuBoard::Unexplored);
    CardBack->SetActive(true);
}

// Turned over, the soil is dark at first, and then the sun falls on it.
void FarmSudokuCellView::OpenBed()
{
    // The tween ends on the colour found here. Mark and Reveal therefore call Show first, which
    // stops an older tween and sets the final colour.
    const Color soil = bg->GetColor();
    bg->SetColor(soil * Color(0.78f, 0.76f, 0.7f));
    Sequence()
        .Append(bg->ColorTo(Color(1, 0.97f, 0.82f), 0.16f))
        .Append(bg->ColorTo(soil, 0.28f))
        .OwnedBy(&bg->ThisObject());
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
    // The swap comes at 0.02 of the width, where the change is hardly seen. It must not settle
    // this bed, as that would kill the second half of the turn.
    Sequence()
        .Wait(delay)
        .Append(ScaleXTo(0.02f, duration / 2).Ease(Ease::InQuad))
        .Then(std::move(atTheMiddle))
        .Append(ScaleXTo(1, duration / 2).Ease(Ease::OutQuad))
        .OwnedBy(&ThisObject());
}

// The shares 0.32, 0.18 and 0.5 add up to the whole time: a flash of 0.5 seconds rises for 0.16,
// holds for 0.09 and fades for 0.25.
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
    // After one strong beat it goes over into a softer pulse that loops without end, until Settle
    // kills it.
    Sequence()
        .Append(ScaleTo(1.12f * usual, 0.16f).Ease(Ease::OutQuad))
        .Append(ScaleTo(usual, 0.12f).Ease(Ease::OutSine))
        .OwnedBy(&ThisObject())
        .OnComplete([this, usual] { ScaleTo(1.1f * usual, 0.7f).Ease(Ease::InOutSine).Loops(-1, LoopKind::Yoyo); });
}

void FarmSudokuCellView::Settle()
{
    KillTweens();
    // This fits a bed that lies on its board; a lifted one has to be put back first.
    SetScale(1);
    HintIgnite->KillTweens();
    HintIgnite->SetActive(false);
    HintBorder->SetActive(false);
}
