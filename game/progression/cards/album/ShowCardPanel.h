#pragma once

#include "engine/render/Image.h"
#include "game/progression/cards/album/CardItem.h"
#include "game/ui/UIForm.h"
#include "game/ui/widgets/DelayButton.h"

// One card from near. It comes from its place in the album and returns there with the next tap.
class ShowCardPanel : public UIForm {
public:
    static void Open(const CardInfo& card, Vec3 place, Action taken, Action returned);

    void OnInit(const Value& userData) override;
    void OnShow() override;
    void OnClose() override;

private:
    struct Opening {
        CardInfo card;
        Vec3 place; // in the world
    };

    Ref<Image> blackBg;
    Ref<SceneObject> Rays;
    Ref<CardItem> cardItem;
    Ref<SceneObject> textArea;
    Ref<LocalizedText> cardTitle;
    Ref<SceneObject> notOwnDes;
    Ref<DelayButton> delayButton;
    Opening opening;
    bool isAtRest = false; // neither on its way here nor back

    FIELDS(ShowCardPanel, UIForm, blackBg, Rays, cardItem, textArea, cardTitle, notOwnDes, delayButton)
};
