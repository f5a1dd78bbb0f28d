/*
 * Opens an SDL window with an OpenGL ES 3 context, or an offscreen one, and hands what SDL reports
 * to Pointer, Device, Renderer and the current text target. PollEvents empties the event queue and
 * sends window events through TakeWindowEvent. Changes of size meet in TakeSize and changes of
 * visibility in SetVisible, so Renderer and Device hear of them the same way whatever the cause.
 * Surface owns the SDL objects, while width and height hold the drawable size in pixels once the
 * constructor is done. Pointer, Device and Renderer are fetched when an event needs them, so they
 * have to exist before events are polled.
 */
#include "engine/platform/Window.h"

#include "engine/core/Log.h"
#include "engine/device/Device.h"
#include "engine/device/KeyPressed.h"
#include "engine/render/Renderer.h"
#include "engine/ui/Pointer.h"

#include <GLES3/gl3.h>
#include <SDL.h>
#include <cstdlib>
#include <stdexcept>

ANSWER(TypeInto, [](const TextTarget& target) {
    if (Window::Exists())
        Window::Get().SetTextTarget(target);
})

namespace {

// SDL keeps only its latest error, so this has to come straight after the call that failed.
[[noreturn]] void Fail(const std::string& what)
{
    throw std::runtime_error(what + " (" + SDL_GetError() + ")");
}

// Only asks whether a variable is set, not whether the display answers. With neither set, the
// window is offscreen whatever the options say.
bool HasDisplay()
{
    return std::getenv("DISPLAY") || std::getenv("WAYLAND_DISPLAY");
}

// In pixels from the lower left corner; the system counts from the upper one, and maybe several pixels at a time.
Vec2 PixelAt(int x, int y, Uint32 windowId, const Window& window)
{
    // Stands in when the event's window is no longer known: the scale is then 1.
    int width = window.Width();
    int height = window.Height();
    if (SDL_Window* source = SDL_GetWindowFromID(windowId))
        SDL_GetWindowSize(source, &width, &height);
    // With a window of 540 x 960 units and 1080 x 1920 pixels, (100, 200) becomes (200, 1520).
    return {static_cast<float>(x * window.Width()) / static_cast<float>(width),
            static_cast<float>((height - y) * window.Height()) / static_cast<float>(height)};
}

// Not every desktop keeps a window from reaching beyond the screen, with its bar or with buttons of the game.
void FitScreen(int& width, int& height)
{
    constexpr int Bars = 80; // the window's own and the desktop's
    SDL_Rect screen{};
    // A failed query leaves no room, and the size stays as it was asked for.
    const int room = SDL_GetDisplayBounds(0, &screen) == 0 ? screen.h - Bars : 0;
    if (room > 0 && room < height) {
        // Width first, as it needs the old height: 540 x 960 with a room of 820 becomes 461 x 820.
        width = width * room / height;
        height = room;
    }
}

// What only whoever opened a window can know.
void FillIn(DeviceFacts& facts, SDL_Window* window, bool isOffscreen)
{
    // Needs a current context, so it can only be asked once the constructor has made one.
    if (const GLubyte* name = glGetString(GL_RENDERER))
        facts.graphics = reinterpret_cast<const char*>(name);
    const int display = SDL_GetWindowDisplayIndex(window);
    SDL_DisplayMode mode{};
    // SDL gives a rate of 0 when it does not know; the fact then keeps its value.
    if (SDL_GetCurrentDisplayMode(display, &mode) == 0 && mode.refresh_rate > 0)
        facts.refreshRate = mode.refresh_rate;
    float dotsPerInch = 0;
    if (!isOffscreen && SDL_GetDisplayDPI(display, &dotsPerInch, nullptr, nullptr) == 0 && dotsPerInch > 0)
        facts.dotsPerInch = dotsPerInch;
}

} // namespace

// Also cleans up when the constructor of Window throws halfway: what was not made yet is null and
// passed over.
struct Window::Surface {
    SDL_Window* window = nullptr;
    SDL_GLContext context = nullptr;
    const bool isOffscreen;

    explicit Surface(bool isOffscreen) : isOffscreen(isOffscreen) {}

    ~Surface()
    {
        if (context)
            SDL_GL_DeleteContext(context);
        if (window)
            SDL_DestroyWindow(window);
        SDL_QuitSubSystem(SDL_INIT_VIDEO);
    }

    // In place of the one there is. The context stays, and with it all textures.
    void OpenWindow(const std::string& title, int width, int height)
    {
        Uint32 flags = SDL_WINDOW_OPENGL | (isOffscreen ? 0 : SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI);
        SDL_Window* opened =
            SDL_CreateWindow(title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, width, height, flags);
        // Throws before anything is replaced, so a window that is already open stays usable.
        if (!opened)
            Fail("No window could be opened");
        // The context moves to the new window before the old one goes. On the first call there is
        // none yet, as the constructor makes it afterwards.
        if (context)
            SDL_GL_MakeCurrent(opened, context);
        if (window)
            SDL_DestroyWindow(window);
        window = opened;
    }
};

Window::Window(const WindowOptions& options) : surface(std::make_unique<Surface>(options.isOffscreen || !HasDisplay()))
{
    // SDL picks its driver while it starts video, so the hint must come first; the override wins
    // even over an environment variable.
    if (surface->isOffscreen)
        SDL_SetHintWithPriority(SDL_HINT_VIDEODRIVER, "offscreen", SDL_HINT_OVERRIDE);
    if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0)
        Fail("There is nothing to draw on");
    if (!surface->isOffscreen && std::string_view(SDL_GetCurrentVideoDriver()) == "offscreen")
        LogWarning("The display does not answer: the game is drawn offscreen.");
    // SDL heeds these when it creates the window and the context, so they must be set before both.
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 0);
    width = options.width;
    height = options.height;
    if (options.fitsScreen && !surface->isOffscreen)
        FitScreen(width, height);
    surface->OpenWindow(options.title, width, height);
    surface->context = SDL_GL_CreateContext(surface->window);
    if (!surface->context)
        Fail("The graphics device offers no OpenGL ES 3");
    SDL_GL_SetSwapInterval(1);
    // On a dense display there are more pixels than window units; from here on the fields count
    // pixels.
    SDL_GL_GetDrawableSize(surface->window, &width, &height);
    // SDL may start with text input on; it stays off until a text target asks for it.
    SDL_StopTextInput();
    if (Device::Exists())
        FillIn(Device::Get().facts, surface->window, surface->isOffscreen);
}

// Defined here because the unique_ptr needs the complete Surface to delete it.
Window::~Window() = default;

void Window::PollEvents()
{
    Pointer& pointer = Pointer::Get();
    Device& device = Device::Get();
    for (SDL_Event event; SDL_PollEvent(&event);)
        switch (event.type) {
        case SDL_MOUSEBUTTONDOWN:
            pointer.Press(PixelAt(event.button.x, event.button.y, event.button.windowID, *this),
                          event.button.button == SDL_BUTTON_RIGHT);
            break;
        case SDL_MOUSEBUTTONUP:
            pointer.Release(PixelAt(event.button.x, event.button.y, event.button.windowID, *this),
                            event.button.button == SDL_BUTTON_RIGHT);
            break;
        case SDL_MOUSEMOTION:
            pointer.Move(PixelAt(event.motion.x, event.motion.y, event.motion.windowID, *this));
            break;
        case SDL_MOUSEWHEEL:
            pointer.TurnWheel(event.wheel.preciseY);
            break;
        case SDL_TEXTINPUT:
            TypeText(event.text.text);
            break;
        case SDL_KEYDOWN:
            if (event.key.keysym.sym == SDLK_ESCAPE || event.key.keysym.sym == SDLK_AC_BACK)
                device.BackPressed();
            else
                PressKey(event.key.keysym.sym);
            break;
        case SDL_WINDOWEVENT:
            TakeWindowEvent(event.window.event);
            break;
        case SDL_APP_DIDENTERBACKGROUND:
            SetVisible(false);
            break;
        case SDL_APP_DIDENTERFOREGROUND:
            // Comes before SetVisible, so that whoever answers Paused(false) runs after the
            // renderer's Restore.
            Renderer::Get().Restore();
            SetVisible(true);
            break;
        case SDL_APP_LOWMEMORY:
            device.LowMemory();
            break;
        case SDL_QUIT:
        case SDL_APP_TERMINATING:
            device.Quit();
            break;
        default:
            break;
        }
}

void Window::TakeWindowEvent(int kind)
{
    switch (kind) {
    // Unlike RESIZED, this one also comes when the program itself changes the size.
    case SDL_WINDOWEVENT_SIZE_CHANGED:
        TakeSize();
        break;
    case SDL_WINDOWEVENT_FOCUS_GAINED:
        Device::Get().FocusChanged(true);
        break;
    case SDL_WINDOWEVENT_FOCUS_LOST:
        // The finger may be lifted over another window, and that release might not arrive here.
        Pointer::Get().Cancel();
        Device::Get().FocusChanged(false);
        break;
    case SDL_WINDOWEVENT_MINIMIZED:
    case SDL_WINDOWEVENT_RESTORED:
        // RESTORED also comes when a maximised window shrinks back, so Paused(false) can follow
        // without a Paused(true) before it.
        SetVisible(kind == SDL_WINDOWEVENT_RESTORED);
        break;
    case SDL_WINDOWEVENT_EXPOSED:
        Renderer::Get().Invalidate();
        break;
    default:
        break;
    }
}

void Window::SetVisible(bool visible)
{
    // Set before Device tells anyone, so that IsVisible already gives the new answer to those who
    // are told.
    isVisible = visible;
    Device::Get().Paused(!visible);
}

void Window::TakeSize()
{
    // The order matters: those who hear Resized find the new Width and Height, and a renderer that
    // knows them.
    SDL_GL_GetDrawableSize(surface->window, &width, &height);
    Renderer::Get().Resize(width, height);
    Device::Get().Resized();
}

void Window::Show()
{
    if (surface->isOffscreen)
        glFlush();
    SDL_GL_SwapWindow(surface->window);
}

void Window::Resize(int newWidth, int newHeight)
{
    // The title belongs to the old window, but is copied into a string before that window is
    // destroyed.
    if (surface->isOffscreen)
        surface->OpenWindow(SDL_GetWindowTitle(surface->window), newWidth, newHeight); // the old one keeps its size
    else
        SDL_SetWindowSize(surface->window, newWidth, newHeight);
    // Asks for the real size, as the desktop may grant another one. A size event can bring the
    // same call again later.
    TakeSize();
}

void Window::BringForward()
{
    SDL_RaiseWindow(surface->window);
}

void Window::SetTextTarget(TextTarget target)
{
    textTarget = std::move(target);
    // Looks at the member, since the parameter has been moved from.
    textTarget.onText ? SDL_StartTextInput() : SDL_StopTextInput();
}

void Window::TypeText(std::string_view text)
{
    if (textTarget.onText)
        textTarget.onText(text);
}

void Window::PressKey(int key)
{
    // A target with onKey keeps the key to itself and gets SDL's key code; otherwise KeyPressed
    // gets the name, such as "Return".
    if (textTarget.onKey)
        textTarget.onKey(key);
    else
        KeyPressed(SDL_GetKeyName(key));
}
