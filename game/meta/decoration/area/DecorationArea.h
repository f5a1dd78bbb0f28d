#pragma once

#include "game/data/tables/DTDecorateItem.h"
#include "game/meta/decoration/area/AreaOfThings.h"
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
