/*
 * Runs an area whose things are restored one at a time. FirstTimeDecorate starts a thing's
 * animation, and when that ends Rejoice sends off the shine, makes the people cheer and lets a
 * sound or a spoken comment follow. The row of the thing in the item table decides which. The
 * position of a thing in decorationObjects is also its index in DecorationModel, so the order of
 * that list matters throughout.
 */
#include "game/data/tables/DTDecorateItem.h"
#include "game/framework/AnviloUtility.h"
#include "game/framework/Dice.h"
#include "game/framework/sound/SoundExtension.h"
#include "game/meta/decoration/DecorationModel.h"
#include "game/meta/decoration/area/AreaOfThings.h"
#include "game/meta/decoration/area/MapDecorationBGPanel.h"
#include "game/meta/decoration/area/RestoringScreen.h"
#include "game/meta/decoration/area/things/DecorationObject.h"

#include <string>

// An area whose things glow while they could be restored, and whose people have something to say when one is.
class DecorationArea : public AreaOfThings {
public:
    void ChangeAllDecorationObjectPrefabMaterial() override;
    void ChangeAllDecorationObjectPrefabToNormalMaterial() override;
    void FirstTimeDecorate(int positionFlag, bool isQuick, Action afterAnimOverride) override;
    void PlayCharacterAction() override;

protected:
    std::vector<VariantObject*> Things() const override;

private:
    void Rejoice(int positionFlag);         // what follows when a thing is there
    void Comment(const DecorateItem& item); // by whoever has an opinion about it
    void PlayVoice(const DecorateItem& item);
    void PlayAnySound();
    bool PlayAudioAndRecordName(const std::string& inputName);

    std::vector<OptionalRef<DecorationObject>> decorationObjects; // in the order of their rows
    std::vector<std::string> audioForCharacterActiveAnim;
    std::string lastAudioName; // empty after silence

    FIELDS(DecorationArea, AreaOfThings, decorationObjects, audioForCharacterActiveAnim)
};
COMPONENT(DecorationArea)

std::vector<VariantObject*> DecorationArea::Things() const
{
    std::vector<VariantObject*> things;
    // The base class numbers the things by their order here, and the pointers are only lent.
    for (const OptionalRef<DecorationObject>& thing : decorationObjects)
        things.push_back(&*thing);
    return things;
}

void DecorationArea::ChangeAllDecorationObjectPrefabMaterial()
{
    const DecorationModel& model = DecorationModel::Instance();
    for (size_t i = 0; i < decorationObjects.size(); ++i) {
        const DecorateItem* item = model.GetTargetDecorationItem(areaId, static_cast<int>(i));
        // A thing without a row is treated like one that cannot be restored yet, and does not
        // glow.
        if (item && model.GetTargetDecorationItemIsUnlocked(*item))
            decorationObjects[i]->SetDecorationObjectPrefabToRedShineMaterial();
        else
            decorationObjects[i]->SetDecorationObjectPrefabToNormalMaterial();
    }
}

void DecorationArea::ChangeAllDecorationObjectPrefabToNormalMaterial()
{
    for (const OptionalRef<DecorationObject>& thing : decorationObjects)
        thing->SetDecorationObjectPrefabToNormalMaterial();
}

void DecorationArea::FirstTimeDecorate(int positionFlag, bool isQuick, Action afterAnimOverride)
{
    constexpr int Restored = 1;
    // A position outside the list throws here, so Rejoice can use the same one unchecked.
    DecorationObject& thing = *decorationObjects.at(static_cast<size_t>(positionFlag));
    // Set before the animation starts, so that it is there however soon that ends. An override
    // takes the place of Rejoice as a whole: no shine, cheering or voice follows, unless the
    // caller sees to it.
    thing.afterAnimPlay =
        afterAnimOverride ? std::move(afterAnimOverride) : [this, positionFlag] { Rejoice(positionFlag); };
    thing.ShowUpgradeAnim(Restored, 1, isQuick);
    TellStarNum();
}

void DecorationArea::Rejoice(int positionFlag)
{
    // The shine flies even when the row or the map is missing; the rest needs both.
    RestoringScreen::PlayShinningFly(decorationObjects[static_cast<size_t>(positionFlag)]->UnlockBtnPosition());
    const DecorateItem* item = DecorationModel::Instance().GetTargetDecorationItem(areaId, positionFlag);
    auto* map = GetAbove<MapDecorationBGPanel>();
    if (!item || !map)
        return;
    map->InitClickToPlayDialogScript();
    map->PlayCharacterAction();
    if (item->PlayDialogueTerm.empty())
        PlayVoice(*item);
    else
        Comment(*item);
}

// The words may lie over the new thing, so it is looked at first, unless something else comes up by then.
void DecorationArea::Comment(const DecorateItem& item)
{
    // The item is copied, as the words may come after this call has ended. The map is looked up
    // only when they are spoken.
    const auto speak = [this, item] {
        if (auto* map = GetAbove<MapDecorationBGPanel>())
            map->PlayDialogueForSpecificCharacter(item.PlayDialogueCharacterIndex, item.PlayDialogueTerm);
        PlayVoice(item);
    };
    // With more to come there is no quiet moment to wait for, so the words come at once.
    if (RestoringScreen::IsMoreToCome())
        return speak();
    After(RestoringScreen::Admiration, [this, speak] {
        // If the area is out of sight or the screen is busy by then, the comment is dropped for
        // good, and its sound with it.
        if (IsActiveInTree() && !RestoringScreen::IsBusy())
            speak();
    });
}

void DecorationArea::PlayCharacterAction()
{
    for (const OptionalRef<DecorationObject>& thing : decorationObjects)
        thing->PlayRigformCharacterActiveAnim();
    for (ClickToPlayDialog* person : GetAllBelow<ClickToPlayDialog>())
        person->Cheer();
    PlayAnimOfStep();
}

// The item's own sound comes first; only an item without one gets a sound from the area's list.
void DecorationArea::PlayVoice(const DecorateItem& item)
{
    if (!PlayAudioAndRecordName(item.PlayAudio))
        PlayAnySound();
}

// An empty name stands for silence: nothing plays, the last name stays as it was, and the caller
// is told so.
bool DecorationArea::PlayAudioAndRecordName(const std::string& inputName)
{
    if (inputName.empty())
        return false;
    SoundExtension::PlayAudio(inputName);
    lastAudioName = inputName;
    return true;
}

// Never the same one twice in a row; after a sound, silence may follow.
void DecorationArea::PlayAnySound()
{
    // With sounds A and B, and A played last, the choice is between silence and B. After silence
    // it is between A and B. A single sound takes turns with silence, and an empty list after
    // silence leaves nothing to choose.
    std::vector<std::string> candidates;
    if (!lastAudioName.empty())
        candidates.emplace_back();
    for (const std::string& name : audioForCharacterActiveAnim)
        if (name != lastAudioName)
            candidates.push_back(name);
    if (candidates.empty())
        return;
    const std::string& chosen = Dice().Choose(candidates);
    // False means that silence was chosen. Forgetting the last name keeps a second silence from
    // following, and lets every sound take part again.
    if (!PlayAudioAndRecordName(chosen))
        lastAudioName.clear();
}
