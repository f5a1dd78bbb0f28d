/*
 * Pops changed digits in over the old number, then writes the new one. TextNumChange lays out
 * markText first, because PopDigit reads each digit's place from it. Finished digits return to
 * charTextClones for the next change.
 */
#include "game/framework/motion/CounterBloom.h"

#include "engine/scene/SceneObject.h"

COMPONENT(CounterBloom)

void CounterBloom::OnInit(int startNum)
{
    nowNum = startNum;
    outputText->SetText(std::to_string(startNum));
    markText->SetText(std::to_string(startNum));
}

void CounterBloom::TextNumChange(int targetNum)
{
    if (targetNum == nowNum)
        return;
    std::string before = std::to_string(nowNum);
    std::string after = std::to_string(targetNum);
    markText->SetText(after);
    // Digits are compared from the left: 120 to 125 pops only the last, 99 to 100 pops all three.
    for (size_t i = 0; i < after.size(); ++i)
        if (i >= before.size() || after[i] != before[i])
            PopDigit(static_cast<int>(i), after[i]);
    nowNum = targetNum;

    constexpr float BeforeDigitsRest = 0.1f; // so that the number is there when they vanish
    // Reads nowNum when it runs, so after two quick changes it writes the newer number.
    After(punchTime - BeforeDigitsRest, [this] { RefreshOutputText(); });
}

void CounterBloom::PopDigit(int index, char digit)
{
    Rect place = markText->CharacterBounds(index);
    Text& clone = TakeClone();
    clone.SetText(std::string(1, digit));
    clone.SetColor(Color{1, 1, 1, 0});
    clone.SetLocalPosition(Vec3(place.Center().x, 0));
    clone.SetScale(maxSize);
    clone.SetActive(true);
    clone.FadeTo(1, punchTime - 0.05f);
    // The fade ends 0.05 seconds earlier, so the digit is fully visible before it is put away.
    clone.ScaleTo(1, punchTime).Ease(scaleEase).OnComplete([this, &clone] { ResetCharTextClone(clone); });
}

Text& CounterBloom::TakeClone()
{
    while (!charTextClones.empty()) {
        Ref<Text> idle = charTextClones.front();
        charTextClones.pop_front();
        // A waiting clone may have been destroyed meanwhile; such entries are dropped.
        if (idle)
            return *idle;
    }
    return *charText->Clone(this).Get<Text>();
}

void CounterBloom::RefreshOutputText()
{
    outputText->SetText(std::to_string(nowNum));
}

void CounterBloom::ResetCharTextClone(Text& charTextClone)
{
    charTextClone.SetActive(false);
    charTextClones.push_back(charTextClone);
}
