#include "engine/render/Group.h"
#include "game/events/competitions/duel/PkGameModel.h"
#include "game/events/competitions/duel/PkSorce.h"
#include "game/events/competitions/duel/PkSpeech.h"
#include "game/framework/sound/SoundExtension.h"
#include "game/ui/GameUIComponent.h"
#include "game/ui/PopupMenuForm.h"
#include "game/ui/TapToHurry.h"

// After a won level: the gloves fly in, one of them strikes the rival, who has something to say about it. It is opened
// with the number of those words, or 0.
class PkGameShowPkSorcePanel : public PopupMenuForm {
public:
    void OnInit(const Value& userData) override;
    void OnShow() override;
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override { hurry.Update(); }
    void OnHide() override { hurry.End(); }
    bool UseEntryAnim() const override { return false; }

private:
    Routine Answer();
    Routine Strike();

    Ref<::PkSorce> PkSorce;
    Ref<SceneObject> AnimObjs;
    Ref<Image> SelfHead;
    Ref<Image> HeadImage; // the rival
    Ref<Image> Glove;
    Ref<Particles> Bang;
    Ref<::Group> TextBgGroup;
    Ref<SceneObject> GuideTextsParent; // the words, each called like its number
    int words = 0;
    bool isSeen = false;
    TapToHurry hurry;

    FIELDS(PkGameShowPkSorcePanel, PopupMenuForm, PkSorce, AnimObjs, SelfHead, HeadImage, Glove, Bang, TextBgGroup,
           GuideTextsParent)
};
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
