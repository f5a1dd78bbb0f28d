#pragma once

#include "engine/render/Image.h"
#include "engine/scene/SceneObject.h"
#include "engine/text/Text.h"
#include "engine/ui/Button.h"
#include "game/events/farm/FarmSudokuAnimalView.h"
#include "game/events/farm/puzzle/FarmSudokuBoard.h"

// One bed of the farm, and who lives there. It shows what it is told, and knows nothing of the game.
class FarmSudokuCellView : public Component {
public:
    void Plant(int newRegion, bool isDark, float size); // closed, in that colour
    void Show(FarmSudokuBoard::State state, const std::string& animal = "");
    void ShowCardBack(); // what is seen between two boards

    void Mark(FarmSudokuBoard::State state); // the cross comes down on it
    Sequence Reveal(const std::string& animal);
    void PopIn(float delay);
    void PlayFlipSwap(float delay, float duration, Action atTheMiddle);

    void PlayHintIgniteFlash();   // the light of a hint reaches it
    void PlayHintLockThenPulse(); // it waits to be tapped
    void Settle();                // whatever moved is where it belongs

    FarmSudokuAnimalView* GetAnimalView() const { return animal->IsActive() ? animal.Get() : nullptr; }
    Button& TapTarget() const { return *button; }

private:
    void ShowSoil(bool isOpen);
    void ShowMark(FarmSudokuBoard::State state);
    void OpenBed();
    void Flash(Image& light, float alpha, float seconds);

    Ref<Button> button;
    Ref<Image> bg;
    Ref<SceneObject> Content;
    Ref<Image> mark;
    Ref<Text> cross; // when that has no picture
    Ref<FarmSudokuAnimalView> animal;
    Ref<Image> CardBack;
    Ref<Image> HintIgnite;
    Ref<SceneObject> HintBorder;
    int region = 0;
    float markScale = 1;

    FIELDS(FarmSudokuCellView, Component, button, bg, Content, mark, cross, animal, CardBack, HintIgnite, HintBorder)
};
