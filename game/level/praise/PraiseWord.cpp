/*
 * Shows a word of praise as a drawn animation or, where the current language says it otherwise, as
 * written letters moved by a timeline. Show chooses between them, WrittenAs supplies the term and
 * the look, and Write sets up the letters. GiveWay merely fades the whole, so the next Show has to
 * undo that.
 */
#include "game/level/praise/PraiseWord.h"

#include "engine/render/Group.h"
#include "game/framework/GameManager.h"
#include "game/framework/language/LocalizationComponent.h"

COMPONENT(PraiseWord)

PraiseWord::WrittenWord PraiseWord::WrittenAs(IncentiveWord word)
{
    switch (word) {
    case IncentiveWord::Great:
        return {"Praise.Great!", MaterialPresetName::Comb_OutLine_Green};
    case IncentiveWord::Excellent:
        return {"Praise.Excellent!", MaterialPresetName::Comb_OutLine_Blue};
    case IncentiveWord::Awesome:
        return {"Praise.Awesome!", MaterialPresetName::Comb_OutLine_Orange};
    case IncentiveWord::Amazing:
        return {"Praise.Amazing!", MaterialPresetName::Comb_OutLine_Purple};
    case IncentiveWord::Perfect:
        return {"Praise.Perfect!", MaterialPresetName::Title_Gold};
    }
    return {};
}

void PraiseWord::Show(IncentiveWord word)
{
    const std::string name = ToText(word);
    const WrittenWord written = WrittenAs(word);
    // Great counts as drawn if its term reads exactly "Great!" in the current language; a
    // different text takes the written way.
    const bool isDrawn = GameManager::Localization().GetString(written.term) == name + "!";

    SetActive(true);
    // A fade from GiveWay may still be running, and would pull the new word's alpha down again.
    KillTweens();
    Get<Group>()->SetAlpha(1);
    NewCombAnim->SetActive(true);
    NewCombAnim->SetRig(isDrawn ? "NewCombAnim" : "NewCombAnim_Back");
    NewCombAnim->SetClip(name, false, {.onComplete = [this] { NewCombAnim->SetActive(false); }});
    Written->SetActive(!isDrawn);
    if (!isDrawn)
        Write(written, name);
}

void PraiseWord::GiveWay()
{
    FadeTo(0, 0.15f);
}

void PraiseWord::Write(const WrittenWord& word, const std::string& clip)
{
    Letters->SetTerm(word.term);
    Letters->SetMaterialPreset(word.look);
    Letters->SetPosition({}); // the word before may still have been on its way out
    Letters->SetRotation(0);
    Letters->SetScale(1);
    Letters->Get<Group>()->SetAlpha(1);
    Written->SetClip("PraiseLetters", clip);
    Written->SetTime(0);
    Written->Evaluate();
    Written->Play();
}
