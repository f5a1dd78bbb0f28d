/*
 * Runs the immediate-mode library as an object in the scene and turns what it draws into one mesh.
 * The first Show creates the object, and it destroys itself once no painter is left. In each frame
 * it passes on the input, prepares the font, lets the painters describe their windows and takes
 * over the triangles. If the painters used letters that the page lacked, the font is rebuilt and
 * they draw once more before the triangles are taken. Find and Meet let a script look for a widget
 * by its words over several frames.
 */
#include "game/tools/gui/ImmediateGui.h"

#include "engine/core/Clock.h"
#include "engine/render/Camera.h"
#include "engine/render/Canvas.h"
#include "engine/render/Renderer.h"
#include "engine/render/TriangleClipper.h"
#include "engine/scene/Scene.h"
#include "engine/ui/Pointer.h"
#include "engine/ui/TextTarget.h"
#include "game/framework/PerGame.h"
#include "game/tools/gui/GuiFont.h"
#include "game/tools/gui/GuiLibrary.h"

#include <SDL_keycode.h>
#include <cstring>

namespace {

constexpr int OverAll = 30000;    // its order among the canvases
constexpr float Moment = 0.0001f; // seconds; the library wants some for each drawing

PerGame<Ref<ImmediateGui>> current;

// The keys that text fields know.
constexpr std::pair<int, int> EditKeys[] = {{ImGuiKey_LeftArrow, SDLK_LEFT},      {ImGuiKey_RightArrow, SDLK_RIGHT},
                                            {ImGuiKey_Home, SDLK_HOME},           {ImGuiKey_End, SDLK_END},
                                            {ImGuiKey_Backspace, SDLK_BACKSPACE}, {ImGuiKey_Delete, SDLK_DELETE},
                                            {ImGuiKey_Enter, SDLK_RETURN}};

// What a finger or the wheel does on a window reaches nothing behind it.
class GuiPointer : public PointerListener {
public:
    bool WantsDrags(Vec2) const override { return true; }
    void Wheel(const PointerEvent&, float steps) override { Get<ImmediateGui>()->TurnWheel(steps); }

private:
    FIELDS(GuiPointer, PointerListener)
};

void Paint()
{
    ImGuiStyle& style = ImGui::GetStyle();
    style = ImGuiStyle();
    style.WindowRounding = 14;
    style.ChildRounding = style.FrameRounding = style.GrabRounding = 10;
    style.WindowBorderSize = style.ChildBorderSize = 0;
    style.ScrollbarSize = 22;
    style.WindowPadding = {14, 12};
    style.FramePadding = {12, 7};
    style.ItemSpacing = {8, 8};
    style.Colors[ImGuiCol_WindowBg] = {0.09f, 0.11f, 0.16f, 0.94f};
    style.Colors[ImGuiCol_ChildBg] = {1, 1, 1, 0.05f};
    style.Colors[ImGuiCol_TitleBg] = style.Colors[ImGuiCol_TitleBgActive] = {0.13f, 0.32f, 0.42f, 1};
    style.Colors[ImGuiCol_FrameBg] = {0, 0, 0, 0.4f};
    style.Colors[ImGuiCol_ScrollbarBg] = {0, 0, 0, 0.2f};
}

// The font page holds premultiplied coverage, so the colors have to match. Alpha is the top byte,
// and adding 127 rounds the division: a channel of 100 with an alpha of 128 becomes 50.
uint32_t Premultiplied(uint32_t color)
{
    const uint32_t alpha = color >> 24;
    uint32_t result = alpha << 24;
    for (int shift = 0; shift < 24; shift += 8)
        result |= ((color >> shift & 255) * alpha + 127) / 255 << shift;
    return result;
}

bool IsSame(const Mesh& a, const Mesh& b)
{
    return a.vertices.size() == b.vertices.size() && a.indices == b.indices &&
           std::memcmp(a.vertices.data(), b.vertices.data(), a.vertices.size() * sizeof(Vertex)) == 0;
}

// Triangles as they were drawn, in pixels from the upper left corner, cut off at the edges of their window.
class WindowTriangles {
public:
    WindowTriangles(Mesh& mesh, const Placed& place) : mesh(mesh)
    {
        const Vec2 screen = Renderer::ScreenSize();
        // Screen heights count upwards here and the library's downwards. The corner is therefore
        // the upper left one, and pixel, the local size of one pixel, has a negative height when
        // the object stands upright.
        corner = place.ToLocal(Camera::Main().ScreenToWorld({0, screen.y}));
        const Vec2 opposite = place.ToLocal(Camera::Main().ScreenToWorld({screen.x, 0}));
        pixel = {(opposite.x - corner.x) / screen.x, (opposite.y - corner.y) / screen.y};
    }

    void Add(const ImDrawList& list, const ImDrawCmd& command)
    {
        vertices.clear();
        indices.clear();
        const ImDrawIdx* first = list.IdxBuffer.Data + command.IdxOffset;
        // A command uses only a part of the shared vertices. Just the span between its lowest and
        // highest index is copied, and the indices are moved to match: with 40 to 47 in use, eight
        // vertices are copied and 42 becomes 2.
        const auto [lowest, highest] = std::minmax_element(first, first + command.ElemCount);
        if (command.ElemCount == 0)
            return;
        const ImDrawVert* source = list.VtxBuffer.Data + command.VtxOffset;
        for (int i = *lowest; i <= *highest; ++i)
            vertices.push_back(
                {{source[i].pos.x, source[i].pos.y}, {source[i].uv.x, source[i].uv.y}, Premultiplied(source[i].col)});
        for (unsigned i = 0; i < command.ElemCount; ++i)
            indices.push_back(first[i] - uint32_t{*lowest});
        const ImVec4& clip = command.ClipRect;
        Clip({clip.x, clip.y, clip.z - clip.x, clip.w - clip.y});
        Append();
    }

private:
    void Clip(const Rect& area)
    {
        // Cutting is needed only if some vertex lies outside; otherwise the triangles stay as they
        // are.
        for (const DrawnVertex& vertex : vertices)
            if (!area.Contains(vertex.position))
                return clipper.Clip(vertices, 0, indices, 0, area);
    }

    void Append()
    {
        const size_t start = mesh.vertices.size();
        // The mesh has 16-bit indices. A command that would go beyond them is left out whole, so
        // no triangle points at a wrong vertex.
        if (start + vertices.size() > 0xffff) // more than can be read anyway
            return;
        for (const DrawnVertex& vertex : vertices)
            mesh.vertices.push_back({{corner.x + vertex.position.x * pixel.x, corner.y + vertex.position.y * pixel.y},
                                     vertex.uv,
                                     vertex.color});
        for (uint32_t index : indices)
            mesh.indices.push_back(static_cast<uint16_t>(start + index));
        // The triangles count towards the last run, so the mesh has to have one before anything is
        // added.
        mesh.runs.back().indexCount += static_cast<int>(indices.size());
    }

    Mesh& mesh;
    Vec2 corner;
    Vec2 pixel;
    TriangleClipper clipper;
    std::vector<DrawnVertex> vertices;
    std::vector<uint32_t> indices;
};

} // namespace

// A finger scrolls by dragging what it has touched, which then counts as not pressed.
struct ImmediateGui::Scrolling {
    ImGuiWindow* window = nullptr; // whose content is held
    bool hasBegun = false;

    void Update()
    {
        const ImGuiContext& gui = *ImGui::GetCurrentContext();
        // A new touch picks the window to scroll and forgets the drag before it.
        if (ImGui::IsMouseClicked(0))
            *this = {Scrollable(gui.HoveredWindow)};
        // Moving a window, selecting in a text field and pulling the scroll bar are drags with a
        // meaning of their own, so the content stays still during them.
        if (!ImGui::IsMouseDown(0) || !window || gui.MovingWindow ||
            (gui.ActiveId && gui.ActiveId == gui.InputTextState.ID) ||
            (gui.ActiveId && gui.ActiveId == ImGui::GetWindowScrollbarID(window, ImGuiAxis_Y)))
            return;
        // Half the height of a letter must be covered first, so a slightly shaky tap still
        // presses. Once begun, the drag goes on even if the finger comes back.
        hasBegun = hasBegun || std::abs(ImGui::GetMouseDragDelta(0).y) > ImGui::GetFontSize() / 2;
        if (!hasBegun)
            return;
        // The widget under the finger loses its hold, so letting go does not press it.
        ImGui::ClearActiveID();
        // The content follows the finger: moving down by 10 takes a scroll of 50 to 40.
        ImGui::SetScrollY(window, std::max(0.0f, window->Scroll.y - ImGui::GetIO().MouseDelta.y));
    }

    static ImGuiWindow* Scrollable(ImGuiWindow* from)
    {
        // Climbs from the touched window to the nearest one with more content than room; null if
        // there is none.
        while (from && from->ScrollMax.y <= 0)
            from = from->ParentWindow;
        return from;
    }
};

Registration ImmediateGui::Show(Action draw)
{
    if (!*current)
        current = Ref<ImmediateGui>(::Scene::Get().Lasting().AddChild("ImmediateGui").Add<ImmediateGui>());
    const Ref<ImmediateGui> gui = *current;
    // The registration keeps this position, so it has to stay valid while other painters come and
    // go. The entry is only emptied there; EachFrame removes it after drawing.
    const auto place = gui->painters.insert(gui->painters.end(), std::move(draw));
    return Registration([gui, place] {
        if (!gui)
            return;
        *place = nullptr; // it may be the one that is drawing
        if (std::ranges::none_of(gui->painters, [](const Action& each) { return static_cast<bool>(each); }))
            gui->Destroy();
    });
}

ImmediateGui* ImmediateGui::Current()
{
    return current->Get();
}

ImmediateGui::ImmediateGui() : scrolling(std::make_unique<Scrolling>())
{
    context = ImGui::CreateContext();
    ImGui::SetCurrentContext(context);
    ImGuiIO& io = ImGui::GetIO();
    font = std::make_unique<GuiFont>(*io.Fonts);
    // Without a file name the library stores no window places on disk.
    io.IniFilename = nullptr;
    io.ConfigWindowsMoveFromTitleBarOnly = true;
    io.ConfigInputTextCursorBlink = false; // the picture stays the same
}

ImmediateGui::~ImmediateGui()
{
    ImGui::DestroyContext(context);
}

void ImmediateGui::WhenCreated()
{
    Add<Canvas>().SetOrder(OverAll);
    Add<GuiPointer>();
}

void ImmediateGui::WhenDestroyed()
{
    ShowKeyboard(false);
}

Vec2 ImmediateGui::ScreenSize()
{
    const Vec2 screen = Renderer::ScreenSize();
    // The screen in points, at least 1080 by 1920 with the tighter side fitting exactly: 540 by
    // 1200 pixels give factors of 0.5 and 0.625, so the result is 1080 by 2400.
    return screen * (1 / std::min(screen.x / 1080, screen.y / 1920));
}

void ImmediateGui::EachFrame()
{
    // Another context may be current by now, and the library's calls work on whichever one is.
    ImGui::SetCurrentContext(context);
    scale = Renderer::ScreenSize().x / ScreenSize().x * zoom;
    TakeInput();
    const float letterSize = std::round(GuiFont::Size * scale);
    // Must precede Draw, because a frame of the library needs a finished font atlas.
    bool isNewPage = font->Prepare(letterSize);
    Draw(std::max(Clock::Get().UnscaledDelta(), Moment));
    if (font->Prepare(letterSize)) { // there were some that it lacked
        isNewPage = true;
        // The input is unchanged since the first drawing, so the library does not see a click
        // begin or end again, and a widget is not pressed twice.
        Draw(Moment);
    }
    // Emptied painters are removed only here, when no loop stands on them.
    std::erase_if(painters, [](const Action& each) { return !each; });
    TakeMesh(isNewPage);
    ShowKeyboard(ImGui::GetIO().WantTextInput);
}

void ImmediateGui::TakeInput()
{
    const Vec2 screen = Renderer::ScreenSize();
    const Pointer& pointer = Pointer::Get();
    ImGuiIO& io = ImGui::GetIO();
    io.DisplaySize = {screen.x, screen.y};
    // Turned over, since the library counts from the top: 1900 on a screen 1920 high becomes 20.
    io.MousePos = {pointer.Screen().x, screen.y - pointer.Screen().y};
    io.MouseDown[0] = pointer.IsDown();
    io.MouseWheel = std::exchange(wheel, 0.0f);
    TakeKeys();
}

void ImmediateGui::TakeKeys()
{
    // A key goes down in one frame and up in the next, because the library compares whole frames.
    // Two queued keys therefore take four frames, and the same key twice is seen as two strokes.
    if (keyDown)
        return TellKey(std::exchange(keyDown, 0), false);
    if (keys.empty())
        return;
    keyDown = keys.front();
    keys.erase(keys.begin());
    TellKey(keyDown, true);
}

void ImmediateGui::Draw(float seconds)
{
    ImGui::GetIO().DeltaTime = seconds;
    // Starts from fresh sizes each time; ScaleAllSizes multiplies them in place, and they would
    // otherwise grow from frame to frame.
    Paint();
    ImGui::GetStyle().ScaleAllSizes(scale);
    ImGui::NewFrame();
    // Needs the hovered window and the mouse state from NewFrame, and has to come before the
    // painters so that a drag takes the press from a widget in time.
    scrolling->Update();
    // The action is copied before it runs, since it may end its own registration and thereby empty
    // the entry.
    for (auto painter = painters.begin(); painter != painters.end(); ++painter)
        if (const Action draw = *painter) {
            const bool isWhole = Guarded("ImmediateGui", draw);
            ImGui::SetCurrentContext(context); // it may have opened another, as this one was about to go
            if (!isWhole)
                EndWhatIsOpen();
        }
    ImGui::Render();
}

void ImmediateGui::TakeMesh(bool isNewPage)
{
    fresh.Clear();
    fresh.hasOwnColors = true;
    fresh.Use(font->Page());
    WindowTriangles triangles(fresh, *this);
    const ImDrawData& data = *ImGui::GetDrawData();
    for (int i = 0; i < data.CmdListsCount; ++i)
        for (const ImDrawCmd& command : data.CmdLists[i]->CmdBuffer)
            triangles.Add(*data.CmdLists[i], command);
    // A new page forces a redraw even if the triangles are equal, because the picture behind them
    // is another one.
    if (!isNewPage && IsSame(fresh, drawn))
        return;
    // The old mesh becomes the buffer that the next frame clears and fills.
    std::swap(fresh, drawn);
    Redraw();
}

void ImmediateGui::ShowKeyboard(bool isWanted)
{
    // Called every frame, but acts only when the wish changes.
    if (std::exchange(hasKeyboard, isWanted) == isWanted)
        return;
    if (!isWanted)
        return TypeInto({});
    TypeInto(
        {WhileAlive(this,
                    [](std::string_view text) { ImGui::GetIO().AddInputCharactersUTF8(std::string(text).c_str()); }),
         WhileAlive(this, [this](int key) {
             if (key == SDLK_KP_ENTER) // the library's name for it depends on the version
                 key = SDLK_RETURN;
             for (const auto& [edit, typed] : EditKeys)
                 if (typed == key)
                     keys.push_back(edit);
         })});
}

bool ImmediateGui::Contains(Vec2 world) const
{
    const Vec2 at = Camera::Main().WorldToScreen(world);
    const ImVec2 point{at.x, Renderer::ScreenSize().y - at.y};
    // Only the windows themselves count; a point between them gives false.
    for (const ImGuiWindow* window : ImGui::GetCurrentContext()->Windows)
        if (window->WasActive && !window->Hidden && !(window->Flags & ImGuiWindowFlags_NoMouseInputs) &&
            window->OuterRectClipped.Contains(point))
            return true;
    return false;
}

bool ImmediateGui::Find(const std::string& words, Vec2& screen)
{
    // The search itself happens in Meet during later drawings, so new words give false at first
    // and the caller has to let frames pass. Empty words end the search but still return the place
    // found last.
    if (std::exchange(sought, words) != words)
        isFound = false;
    screen = {found.x, Renderer::ScreenSize().y - found.y};
    return isFound;
}

// The first of several counts, and once it has stood still for a frame.
void ImmediateGui::Meet(const std::string& words)
{
    if (sought.empty() || metInFrame == ImGui::GetFrameCount() || words.find(sought) == words.npos)
        return;
    metInFrame = ImGui::GetFrameCount();
    const ImVec2 middle = ImGui::GetCurrentContext()->LastItemData.Rect.GetCenter();
    // A widget out of sight needs several frames: the first notes its place and scrolls to it, the
    // second finds it visible but moved, and the third meets it at the same place and reports it
    // found.
    isFound = ImGui::IsItemVisible() && found == Vec2{middle.x, middle.y};
    found = {middle.x, middle.y};
    if (!ImGui::IsItemVisible())
        ImGui::SetScrollHereY();
}
