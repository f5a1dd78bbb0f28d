#pragma once

#include "engine/render/Image.h"
#include "engine/ui/Button.h"
#include "game/framework/PerGame.h"

#include <optional>

// A button that says more than that it was tapped: where the pointer is for as long as the left mouse button, or a
// finger, is held over it, and that the right one is held, also when it comes from elsewhere. So tiles can be painted
// and wiped away by dragging.
class AnviloOnPointEvent : public Button {
public:
    ActionOf<Vec2> OnLeftMouseEvent; // gets the place on the screen, in pixels
    Action OnRightMouseEvent;

    virtual void SetColor(::Color color);
    void SetSprite(Sprite sprite);
    void SetEnable(bool isOn); // off: it is seen, and takes no taps
    using Button::Get;
    static AnviloOnPointEvent& Get(SceneObject& object); // added when it has none

    bool PointerDown(const PointerEvent& event) override;
    void PointerUp(const PointerEvent&) override { input.reset(); }
    void PointerClick(const PointerEvent&) override {}
    void PointerEnter(const PointerEvent& event) override;
    void PointerExit(const PointerEvent&) override { input.reset(); }

protected:
    void EachFrame() override;
    void WhenDisabled() override;
    Image* Target() const { return Get<Image>(); }

private:
    enum MouseButton { Left = 0, Right = 1 };

    std::optional<int> input;              // the button that went down here, or came here
    static inline PerGame<int> pressIndex; // which is held since it went down on one of them: 1 left, 2 right

    FIELDS(AnviloOnPointEvent, Button)
};
