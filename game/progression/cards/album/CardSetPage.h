#pragma once

#include "engine/motion/Puppet.h"
#include "engine/render/Group.h"
#include "engine/render/Image.h"
#include "game/framework/language/LocalizedText.h"
#include "game/ui/widgets/LoopScrollView.h"

// A page of the album: one set, what it brings, and its nine cards.
class CardSetPage : public LoopCell {
public:
    void UpdateContent(int cardSetId) override;
    int CardSetID() const { return cardSet; }
    void Open();     // it is looked at: new cards glow
    void Leave();    // and are new no more
    void Complete(); // its prize was taken just now

private:
    void ShowReward();
    void AppearWithPictures();

    Ref<::Group> canvas;
    Ref<Image> bg;
    Ref<Image> cover;
    Ref<Image> banner;
    Ref<LocalizedText> setName;
    Ref<SceneObject> completeArea;
    Ref<SceneObject> incompleteArea;
    Ref<SceneObject> rewardArea;
    Ref<SceneObject> cardArea;
    Ref<Puppet> effect;
    int cardSet = 0;

    FIELDS(CardSetPage, LoopCell, canvas, bg, cover, banner, setName, completeArea, incompleteArea, rewardArea,
           cardArea, effect)
};
