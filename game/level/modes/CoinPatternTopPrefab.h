#pragma once

#include "engine/core/Delegate.h"
#include "engine/motion/Puppet.h"
#include "engine/render/Image.h"
#include "engine/text/Text.h"

// The chest above the rack, and the keys that it still wants. When the last one has come it opens.
class CoinPatternTopPrefab : public Component {
public:
    void Init(int expectedKeys, Action openChest);
    void Release();
    void SetKeyAnim(SceneObject& keyObj); // a key of its own, which flies here and is gone

    void ShowOpenBox(); // it has been emptied

    Ref<Puppet> BoxRigform; // may be lent to whoever shows what is in it
    Ref<SceneObject> OpenBox;

private:
    void TakeBackBox();
    void KeyArrived(SceneObject& keyObj);
    void ShowKeys();
    void OpenWithLastKey();

    Ref<Image> CoinPatternSlider;
    Ref<Text> CoinPatternSliderText;
    Ref<Text> CoinPatternSliderFinishText;
    Ref<SceneObject> CoinPatternGoldKeyImage;
    Action finishAction;
    int recordCurKeyNum = 0; // have landed
    int keyNum = 0;          // are expected
    int animNum = 0;         // set out: each a little later than the one before

    FIELDS(CoinPatternTopPrefab, Component, CoinPatternSlider, CoinPatternSliderText, CoinPatternSliderFinishText,
           CoinPatternGoldKeyImage, BoxRigform, OpenBox)
};
