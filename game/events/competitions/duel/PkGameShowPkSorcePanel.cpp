#include "game/events/competitions/duel/PkGameShowPkSorcePanel.h"

#include "game/events/competitions/duel/PkGameModel.h"
#include "game/events/competitions/duel/PkSpeech.h"
#include "game/framework/sound/SoundExtension.h"
#include "game/ui/GameUIComponent.h"

FORM(PkGameShowPkSorcePanel)

void PkGameShowPkSorcePanel::OnInit(const Value& userData)
{
    words = userData.Or(0);
    isSeen = false;
    PkGameModel::Instance().RecordOldSorce(false);
    PkSorce->Init(false);
    PkGameModel::Instance().RecordOldSorce(true); // the gloves that fly in now count as seen
    AnimObjs->SetActive(false);
    HeadImage->SetScale(1); // it may have gone in the middle of a word
    Glove->SetActive(false);
    Bang->SetActive(false);
    for (SceneObject* line : GuideTextsParent->Children())
        line->SetActive(line->Name() == std::to_string(words));
}

void PkGameShowPkSorcePanel::OnShow()
{
    if (std::exchange(isSeen, true)) // what lay over it has gone, and the moment is over
        return GameManager::UI().HideUIForm(this);
    Start(Answer());
}

Routine PkGameShowPkSorcePanel::Answer()
{
    constexpr float UntilFirstGloves = 1.2f, Read = 3.9f, Silence = 3.2f;
    co_await Seconds(UntilFirstGloves);
    co_await Strike();
    if (words == 0) {
        HeadImage->PunchScale({-0.3f, -0.3f, 0}, 0.4f, 2);
        co_await Seconds(Silence);
    } else {
        AnimObjs->SetActive(true);
        co_await BeginToSpeak(Ref<SceneObject>(&HeadImage->ThisObject()), TextBgGroup);
        co_await Seconds(Read);
    }
    GameManager::UI().HideUIForm(this);
}

// Ends when the rival is hit.
Routine PkGameShowPkSorcePanel::Strike()
{
    constexpr float Swing = 0.6f, Back = 0.5f;
    const Vec3 home = SelfHead->WorldPosition();
    Glove->SetWorldPosition(home);
    Glove->SetScale(0.6f);
    Glove->SetActive(true);
    Glove->ScaleTo(1, Swing);
    co_await Glove->WorldMoveTo(HeadImage->WorldPosition(), Swing).Ease(Ease::InBack);
    SoundExtension::PlayAudio("SFX_Thing_Drum");
    Bang->SetActive(true);
    Bang->Play();
    Glove->ScaleTo(0, Back).Ease(Ease::InCubic);
    Glove->WorldMoveTo(home, Back).Ease(Ease::OutQuad);
}
