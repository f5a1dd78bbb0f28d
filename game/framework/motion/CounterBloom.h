#pragma once

#include "engine/text/Text.h"

#include <deque>

// A number whose changed digits pop in, one by one in their places. markText, laid out with the new number and not
// seen, says where they are; charText is what a popping digit is copied from.
class CounterBloom : public Component {
public:
    void OnInit(int startNum);
    void TextNumChange(int targetNum);
    void RefreshOutputText();

    Ref<Text> outputText;
    Ref<Text> markText;
    Ref<Text> charText;
    Vec3 maxSize{1.6f, 1.6f, 1.6f};
    float punchTime = 0.2f;
    Ease scaleEase = Ease::OutQuad;

private:
    void PopDigit(int index, char digit);
    Text& TakeClone();
    void ResetCharTextClone(Text& charTextClone);

    int nowNum = 0;
    std::deque<Ref<Text>> charTextClones; // idle ones

    FIELDS(CounterBloom, Component, outputText, markText, charText, maxSize, punchTime, scaleEase)
};
