/*
 * Counts the keys that fly to the chest and opens it with the last one. Init sets the goal and the
 * action for the opening; SetKeyAnim sends a key on its way, and KeyArrived counts it and fills
 * the bar. Two counters run side by side: animNum for keys sent off, recordCurKeyNum for keys that
 * have landed. The box itself can be lent to another parent and is fetched back by ShowOpenBox or
 * Release.
 */
#include "game/level/modes/CoinPatternTopPrefab.h"

#include "game/framework/AnviloUtility.h"
#include "game/framework/GameManager.h"
#include "game/framework/resources/ResourceComponent.h"
#include "game/framework/sound/SoundExtension.h"

#include <algorithm>

COMPONENT(CoinPatternTopPrefab)

void CoinPatternTopPrefab::Init(int expectedKeys, Action openChest)
{
    // May be called again when there are fewer keys than planned, so it sets counters, bar and
    // texts back to the beginning.
    keyNum = expectedKeys;
    finishAction = std::move(openChest);
    recordCurKeyNum = animNum = 0;
    CoinPatternSlider->SetFill(0);
    ShowKeys();
    CoinPatternSliderText->SetActive(true);
    CoinPatternSliderFinishText->SetActive(false);
    OpenBox->SetActive(false);
}

void CoinPatternTopPrefab::Release()
{
    recordCurKeyNum = keyNum = animNum = 0;
    finishAction = nullptr;
    TakeBackBox(); // it goes with us
}

// Unless it has gone with the stage that it was lent to.
void CoinPatternTopPrefab::TakeBackBox()
{
    if (BoxRigform)
        BoxRigform->SetParent(this);
}

void CoinPatternTopPrefab::ShowOpenBox()
{
    // Fetched back first, so that it is hidden here and not left standing where it was lent.
    TakeBackBox();
    if (BoxRigform)
        BoxRigform->SetActive(false);
    OpenBox->SetActive(true);
}

void CoinPatternTopPrefab::ShowKeys()
{
    CoinPatternSliderText->SetFormat("{0}/{1}", recordCurKeyNum, keyNum);
}

void CoinPatternTopPrefab::SetKeyAnim(SceneObject& keyObj)
{
    constexpr float Apart = 0.1f;
    // Keys sent off together fly one after another: the third since Init waits 0.2 s. The last
    // step refers to the key object, so the sequence is tied to its life.
    Sequence()
        .Wait(static_cast<float>(animNum++) * Apart)
        .Append(keyObj.PunchScale({0.4f, 0.4f, 0.4f}, 0.4f).Ease(Ease::OutBack))
        .Join(keyObj.RotateBy({0, 0, -360}, 0.4f))
        .Append(keyObj.ScaleTo(1.4f, 0.1f))
        .Wait(0.1f)
        .Append(keyObj.WorldMoveTo(*CoinPatternGoldKeyImage, 0.4f).Ease(Ease::InOutCirc))
        .Join(keyObj.ScaleTo(0.6f, 0.4f))
        .Then([this, &keyObj] { KeyArrived(keyObj); })
        .LinkTo(&keyObj);
}

void CoinPatternTopPrefab::KeyArrived(SceneObject& keyObj)
{
    if (SceneObject* sparks = GameManager::Resource().InstantiateSync("Effects__General_particle", keyObj.Parent())) {
        sparks->SetWorldPosition(keyObj.WorldPosition());
        sparks->After(1, [sparks] { GameManager::Resource().ReleaseInstance(sparks); });
    }
    AnviloUtility::PlayerVibrator(EVibatorType::Short);
    SoundExtension::PlayAudio("SFX_DigTreasure_Recycle_Gem");
    // Keys can land 0.1 s apart, so the punch of the one before is ended first; two at once would
    // pull at the same scale.
    CoinPatternGoldKeyImage->KillTweens(true);
    CoinPatternGoldKeyImage->PunchScale({-0.2f, -0.2f, -0.2f}, 0.1f, 1, 1);
    // Its parent and position were read above; the key must not be used after this.
    GameManager::Resource().ReleaseInstance(&keyObj);

    // Settled now and not in the delayed step, as another key may land in between. Only the
    // landing that meets the number exactly opens the chest.
    const bool isLast = ++recordCurKeyNum == keyNum;
    // The bar stops at full, and a goal of 0 does not divide by zero. Two keys of three fill it to
    // about 0.67.
    const float fill = std::min(1.0f, static_cast<float>(recordCurKeyNum) / static_cast<float>(std::max(keyNum, 1)));
    CoinPatternSlider->FillTo(fill, 0.2f).Ease(Ease::OutQuad).LinkTo(this);
    After(0.2f, [this, isLast] {
        ShowKeys();
        if (isLast)
            OpenWithLastKey();
    });
}

void CoinPatternTopPrefab::OpenWithLastKey()
{
    CoinPatternSliderText->SetActive(false);
    CoinPatternSliderFinishText->SetActive(true);
    SoundExtension::PlayAudio("SFX_Goldenpass_ActiveReward");
    BoxRigform->SetClip("active01");
    // Emptied before the call, so the chest opens once for each Init.
    AnviloUtility::InvokeSafely(std::exchange(finishAction, nullptr));
}
