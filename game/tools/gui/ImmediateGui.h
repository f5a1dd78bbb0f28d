#pragma once

#include "engine/core/Delegate.h"
#include "engine/core/Registration.h"
#include "engine/render/Graphic.h"

#include <list>
#include <memory>
#include <string>
#include <vector>

class GuiFont;
struct ImGuiContext;

// The windows of our own tools, drawn anew each frame over everything else. It is there only while somebody draws, and
// takes no taps beside its windows. Inside, the widgets of Gui are at hand.
//
//     drawing = ImmediateGui::Show([this] { DrawWindow(); });     until drawing is let go
class ImmediateGui : public Graphic {
public:
    ImmediateGui();
    ~ImmediateGui() override;

    static Registration Show(Action draw);
    static ImmediateGui* Current(); // null: nobody draws

    // Points are canvas units: 1080 across a phone. On wider screens there are more of them.
    static Vec2 ScreenSize();
    float Scale() const { return scale; } // pixels of a point
    void SetZoom(float newZoom) { zoom = newZoom; }
    GuiFont& Letters() const { return *font; }

    // For scripts: brings the widget whose words hold these into view, and says where it is. False: not there yet.
    bool Find(const std::string& words, Vec2& screen);
    void Meet(const std::string& words); // by each widget, while it is drawn

    bool Contains(Vec2 world) const override;
    void TurnWheel(float steps) { wheel += steps; }

protected:
    void WhenCreated() override;
    void WhenDestroyed() override;
    void EachFrame() override;
    void FillMesh(Mesh& mesh) override { mesh = drawn; }

private:
    struct Scrolling;
    void Draw(float seconds);
    void TakeInput();
    void TakeKeys();
    void TakeMesh(bool isNewPage);
    void ShowKeyboard(bool isWanted);

    std::unique_ptr<GuiFont> font;
    std::unique_ptr<Scrolling> scrolling;
    ImGuiContext* context = nullptr;
    std::list<Action> painters;
    Mesh drawn;
    Mesh fresh;
    float zoom = 1;
    float scale = 1;
    float wheel = 0;
    bool hasKeyboard = false;
    std::vector<int> keys; // waiting; each is down for a frame
    int keyDown = 0;
    std::string sought;
    Vec2 found; // pixels from the upper left corner
    bool isFound = false;
    int metInFrame = 0;

    FIELDS(ImmediateGui, Graphic)
};
