#pragma once

#include "engine/core/Current.h"

#include <memory>
#include <string>
#include <string_view>

struct WindowOptions {
    std::string title = "Plinket!";
    int width = 540;
    int height = 960;
    bool isOffscreen = false; // draws without a display
};

// The window or the invisible surface the game draws on, with its OpenGL ES context. Turns what the system says into
// calls to Pointer, Device and text fields.
class Window : public Current<Window> {
public:
    explicit Window(const WindowOptions& options);
    ~Window();

    void PollEvents();
    void Show();       // the frame that was drawn
    int Width() const; // in pixels
    int Height() const;
    void Resize(int width, int height);
    bool IsVisible() const;
    void ShowKeyboard(bool shown);
    void TypeText(std::string_view text); // as if it came from the keyboard

private:
    struct Surface;
    std::unique_ptr<Surface> surface;
};
