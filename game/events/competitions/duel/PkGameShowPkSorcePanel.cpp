#include "game/events/competitions/duel/PkGameShowPkSorcePanel.h"

#include "game/events/competitions/duel/PkGameModel.h"
#include "game/events/competitions/duel/PkSpeech.h"
#include "game/ui/GameUIComponent.h"

FORM(PkGameShowPkSorcePanel)

void PkGameShowPkSorcePanel::OnInit(const Value& userData)
{
    words = userData.Or(0);
    isSeen = false;
    PkGameModel::Instance().RecordOldSorce(false);
    PkSorce->Init(false);
    PkGameModel::Instance().RecordOldSorce(true); // the gloves that fly in now count as seen
    HeadImage->SetSprite(LoadHeadPortrait(PkGameModel::Instance().Data.TargetPlayerPkData.PlayerHeadPortrait));
    AnimObjs->SetActive(false);
    for (SceneObject* line : GuideTextsParent->Children())
        line->SetActive(line->Name() == std::to_string(words));
}

void PkGameShowPkSorcePanel::OnShow()
{
    if (std::exchange(isSeen, true)) // what lay over it has gone, and the moment is over
        return GameManager::UI().HideUIForm(this);
    Start(Speak(words));
}

Routine PkGameShowPkSorcePanel::Speak(int line)
{
    constexpr float UntilGlovesAreThere = 1.8f, Read = 3.9f, Silence = 5;
    if (line == 0) {
        co_await Seconds(Silence);
    } else {
        co_await Seconds(UntilGlovesAreThere);
        AnimObjs->SetActive(true);
        co_await BeginToSpeak(Ref<SceneObject>(&HeadImage->ThisObject()), TextBgGroup);
        co_await Seconds(Read);
    }
    GameManager::UI().HideUIForm(this);
}
