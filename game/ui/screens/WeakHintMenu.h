#pragma once

#include "engine/render/Image.h"
#include "game/ui/screens/RisingHint.h"

// Why something does not work just now, in a few words. UIExtension::ShowWeakHint opens it.
class WeakHintMenu : public RisingHint {
public:
    // Places are counted from the lower middle of the screen.
    static Vec2 PlaceOf(Vec3 world);
    void SetHintText(const std::string& content, Vec2 startPos, const std::vector<std::string>& args = {});
    void DisableBg() { rawImage->SetEnabled(false); }

    void OnInit(const Value& userData) override { rawImage->SetEnabled(true); }
    void OnShow() override { Fly(); }

private:
    Ref<Image> rawImage;

    FIELDS(WeakHintMenu, RisingHint, rawImage)
};
