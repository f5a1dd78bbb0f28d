#pragma once

#include "engine/core/Current.h"
#include "engine/core/Ref.h"
#include "engine/ui/TextTarget.h"

#include <functional>
#include <memory>
#include <string>
#include <string_view>

struct WindowOptions {
    std::string title = "Plinket!";
    int width = 540;
    int height = 960;
    bool isOffscreen = false; // draws without a display
    bool fitsScreen = false;  // smaller, in the same shape, where the screen is too low
};

// The window or the invisible surface the game draws on, with its OpenGL ES context. Turns what the system says into
// calls to Pointer, Device and the text field that has the focus.
class Window : public Current<Window> {
public:
    explicit Window(const WindowOptions& options); // throws, with a sentence, where nothing can be drawn
    ~Window();

    void PollEvents();
    void Show();                        // the frame that was drawn
    int Width() const { return width; } // in pixels
    int Height() const { return height; }
    void Resize(int newWidth, int newHeight);
    void BringForward();
    bool IsVisible() const { return isVisible; }
    void SetTextTarget(TextTarget target); // an empty one hides the keyboard
    void TypeText(std::string_view text);  // as if it came from the keyboard
    void PressKey(int key);

private:
    struct Surface;
    void TakeWindowEvent(int kind);
    void TakeSize(); // as it is now, and tells it
    void SetVisible(bool visible);

    std::unique_ptr<Surface> surface;
    TextTarget textTarget;
    int width = 0;
    int height = 0;
    bool isVisible = true;
};
