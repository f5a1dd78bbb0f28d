#pragma once

#include "engine/render/Camera.h"
#include "engine/render/Image.h"
#include "game/framework/PerGame.h"

class RealtimeBlurController;

// The first evening has a camera of its own, which blurs it while somebody plays. At the end the morning opens over it:
// whatever the game's camera sees by then. As long as this is there, that one leaves the evening out.
class BlurCameraSystem : public Component {
public:
    static BlurCameraSystem* Current() { return current->Get(); }
    void SetBlur(bool isBlurred);
    Routine Reveal(std::function<bool()> isThere); // until then nobody sees what comes

protected:
    void WhenEnabled() override;
    void WhenDisabled() override;

private:
    static constexpr unsigned EveningLayer = 1u << 1;

    static inline PerGame<Ref<BlurCameraSystem>> current;

    Ref<RealtimeBlurController> BlurCamera;
    Ref<Image> RawImage;
    Ref<Camera> mainCamera;
    Color background; // of the main camera

    FIELDS(BlurCameraSystem, Component, BlurCamera, RawImage)
};
