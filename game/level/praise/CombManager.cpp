/*
 * Keeps two separate measures of clears that follow each other. AddComb raises a count, which
 * EachFrame sets back to 0 when its window of CombTime seconds has drained; comboIncentive goes by
 * taps, and yields the word of praise and the combo level. They meet in Praise, which places the
 * word by the count, so for the same clear AddComb has to come before
 * NotifyEliminate_ComboIncentiveController.
 */
#include "game/level/praise/CombManager.h"

#include "engine/core/Clock.h"
#include "game/framework/GameManager.h"
#include "game/framework/Log.h"
#include "game/framework/RemoteConfig.h"
#include "game/framework/pools/Effects.h"
#include "game/framework/pools/ObjectPoolComponent.h"
#include "game/framework/saves/PlayerPrefsPro.h"
#include "game/framework/sound/SoundExtension.h"
#include "game/ui/GameUIComponent.h"

COMPONENT(CombManager)

namespace {

constexpr const char* UseNewCombKey = "IsUseNewComb";
constexpr const char* PlayComboAudioKey = "Is_Play_Combo_Audio";

} // namespace

// The stored switch goes first: with a 1 there the count is shown whatever the remote value says.
// Otherwise the remote value decides, with false as its default.
bool CombManager::If_Have_CombosAndMotivationalWords()
{
    return IsUseNewComb() || RemoteConfig::Bool("If_Have_CombosAndMotivationalWords", false);
}

bool CombManager::Is_Play_Combo_Audio()
{
    return Is_Play_Combo_Audio_Editor() || RemoteConfig::Bool("Is_Play_Combo_Audio", false);
}

bool CombManager::IsUseNewComb()
{
    return PlayerPrefsPro::GetInt(UseNewCombKey) == 1;
}

void CombManager::SetIsUseNewComb(bool is)
{
    PlayerPrefsPro::SetInt(UseNewCombKey, is);
}

bool CombManager::Is_Play_Combo_Audio_Editor()
{
    return PlayerPrefsPro::GetInt(PlayComboAudioKey) == 1;
}

void CombManager::SetIs_Play_Combo_Audio_Editor(bool is)
{
    PlayerPrefsPro::SetInt(PlayComboAudioKey, is);
}

// --- A level begins and ends

void CombManager::Init()
{
    Release();
}

// Leaves the state that a level starts from, which is why Init needs nothing else. The level is
// announced last, after comboIncentive has been replaced, so that listeners get the fresh value.
void CombManager::Release()
{
    KillCombTweens();
    CombCount = 0;
    curCombTime = 0;
    isPauseSlider = false;
    SetUsePos2(false);
    Top->SetActive(false);
    Center->SetActive(false);
    Bottom->SetActive(false);
    comboIncentive = {};
    OnComboLevelChanged(GetCurrentComboLevel());
}

void CombManager::SetUsePos2(bool isLower)
{
    constexpr Vec2 Lower{0, -160};
    // Moves only on a change, so that the same value given twice does not add up: from y = 0, two
    // calls with true end at -160, and one with false returns to 0.
    if (std::exchange(isUsePos2, isLower) != isLower)
        SetPosition(Position() + (isLower ? Lower : -Lower));
}

// --- The chain and its praise

void CombManager::NotifyOperate_ComboIncentiveController(bool completesThree)
{
    if (!comboIncentive.NotifyOperate(completesThree))
        return;
    // Reached only when the tap has broken the chain; a tap that leaves it whole is not announced.
    OnComboChainBroken();
    OnComboLevelChanged(GetCurrentComboLevel());
}

void CombManager::NotifyEliminate_ComboIncentiveController(int operationCount)
{
    if (const std::optional<IncentiveWord> word = comboIncentive.NotifyEliminate(operationCount))
        Praise(*word);
    // Told even when the clear has earned no word.
    OnComboLevelChanged(GetCurrentComboLevel());
}

void CombManager::Praise(IncentiveWord word)
{
    // A count of 0 would pass for a big one, since 0 % 5 is 0, so it is ruled out before
    // IsBigCount is asked. At a count of 5 the word goes below the big number, at 6 below the
    // small one.
    const bool isBesideCount = If_Have_CombosAndMotivationalWords() && CombCount > 0;
    const SceneObject& place = !isBesideCount ? *OldTextRoot
                               : IsBigCount() ? *BelowBigCombTextRoot
                                              : *BelowCombTextRoot;
    Bottom->SetPosition(place.Position());
    Bottom->SetAsLastSibling(); // over the wreath
    Bottom->Show(word);
    if (Is_Play_Combo_Audio())
        SoundExtension::PlayAudio("SFX_Level_Encourage_" + ToText(word) + "_Vocals");
}

// --- The count

void CombManager::AddComb()
{
    Log::Info("Comb:{0}", CombCount);
    ++CombCount;
    curCombTime = CombTime;
    // The count and its window run on even with the switch off; just the display is left out.
    if (!If_Have_CombosAndMotivationalWords())
        return;
    RefreshSlider();
    ShowCount();
}

void CombManager::EachFrame()
{
    if (curCombTime <= 0 || !IsWindowOpen())
        return;
    // Held at exactly 0, so that the comparison below is sure to meet it. With a window of 10 s, a
    // clear after 9 s fills it again and the count goes on; once it has drained, the next clear
    // counts as 1.
    curCombTime = std::max(0.0f, curCombTime - Clock::Get().Delta());
    if (curCombTime == 0)
        CombCount = 0;
    RefreshSlider();
}

// Whoever reads a popup loses nothing.
bool CombManager::IsWindowOpen() const
{
    return !isPauseSlider && !GameManager::UI().IsHasFormInGroup("PopupUI") &&
           !GameManager::UI().IsHasFormInGroup("GuideUI");
}

void CombManager::RefreshSlider()
{
    CombValueSlider->SetFill(curCombTime / CombTime);
    CombSliderRoot->SetActive(curCombTime > 0);
    SmallCombText->SetActive(curCombTime > 0);
}

void CombManager::ShowCount()
{
    const bool isBig = IsBigCount();
    Group& root = isBig ? *BigCombRoot : *SmallCombRoot;
    Text& caption = isBig ? *BigCombText : *SmallCombText;
    Text& number = isBig ? *BigCombNumText : *SmallCombNumText;
    const Placed& effectRoot = isBig ? *BigEffectRoot : *SmallEffectRoot;

    // The run before may have been stopped halfway, so the alpha and scale of what comes in are
    // set to their starting values again below.
    KillCombTweens();
    Top->SetActive(true);
    Center->SetActive(isBig);
    SmallCombRoot->SetActive(!isBig);
    BigCombRoot->SetActive(isBig);
    SmallCombNumText->SetText(std::to_string(CombCount));
    BigCombNumText->SetText(std::to_string(CombCount));
    root.SetAlpha(1);
    number.SetScale(2);
    number.SetAlpha(0);
    caption.SetScale(isBig ? 0 : 0.4f);
    caption.SetAlpha(0);

    captionEffect = After(0.2f, [&effectRoot] {
        GameManager::ObjectPool().SpawnWithRecycle<EffectObject>(
            "QuillonOut_Ore_Click_New", "TextEffectParent", 2, effectRoot.WorldPosition(), effectRoot.WorldRotation(),
            &effectRoot, [](EffectObject& effect) { effect.Target()->SetScale(1); });
    });
    combAnimSeq = Sequence()
                      .Append(caption.FadeTo(1, 0.04f))
                      .Join(caption.ScaleTo(1, 0.3f).Ease(Ease::OutBack))
                      .Insert(0.1f, number.FadeTo(1, 0.05f))
                      .Insert(0.1f, number.ScaleTo(1, 0.26f).Ease(Ease::InOutBack))
                      .Insert(0, CombSliderRoot->ScaleTo(1.05f, 0.2f).Ease(Ease::OutBack))
                      .Insert(0.2f, CombSliderRoot->ScaleTo(1, 0.1f).Ease(Ease::OutBack))
                      .Wait(0.5f)
                      .Append(root.FadeTo(0, 0.15f))
                      .LinkTo(this);
    if (isBig)
        ShowBigCombEffect();
}

void CombManager::ShowBigCombEffect()
{
    SoundExtension::PlayAudio(SoundType::SFX_Comb);
    Effects::Show("CombEffect02", 2.2f, WorldPosition(), this,
                  [](SceneObject& wreath) { wreath.GetBelow<Puppet>(true)->SetClip("active"); });
}

// The caption's effect is not part of the sequence and has to be stopped by itself, or that of an
// old count could still spawn after Release or beside the next one.
void CombManager::KillCombTweens()
{
    combAnimSeq.Kill();
    captionEffect.Kill();
}
