#pragma once

#include "engine/scene/Component.h"

// The picture of a banner: above everything of the game, and it takes its own taps.
class BannerStrip : public Component {
public:
    static Ref<BannerStrip> Make(float heightInPixels);
    void ShowNext();
    void SetAtTop(bool isAtTop);
    void Arrange(const std::string& arrangement);

private:
    void EachFrame() override;

    Ref<SceneObject> Strip;
    Ref<SceneObject> Adverts;
    float height = 0; // in pixels
    int advert = 0;

    FIELDS(BannerStrip, Component, Strip, Adverts)
};
