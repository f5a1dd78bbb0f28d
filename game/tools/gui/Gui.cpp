/*
 * Draws the widgets of the tools on top of the immediate-mode library, with words laid out and
 * drawn by its own code. A widget first turns its string into Words, which parses the tags, asks
 * the font for the letters and breaks the lines; the measured size then gives the widget its
 * place, and the same Words are drawn there. Widgets that can be pressed go through Pressing,
 * which settles place and id, asks the library about the press and reports the words to
 * ImmediateGui. An ImmediateGui has to exist meanwhile, since scale and letters are read from it.
 */
#include "game/tools/gui/Gui.h"

#include "engine/text/RichText.h"
#include "game/tools/gui/GuiFont.h"
#include "game/tools/gui/GuiLibrary.h"
#include "game/tools/gui/ImmediateGui.h"

#include <algorithm>
#include <cmath>
#include <imgui_stdlib.h>

namespace {

constexpr ImU32 Face = IM_COL32(38, 92, 118, 255), FaceHovered = IM_COL32(46, 112, 142, 255),
                FacePressed = IM_COL32(24, 64, 84, 255), Chosen = IM_COL32(255, 255, 255, 40);

float Scale()
{
    return ImmediateGui::Current()->Scale();
}

ImU32 Packed(Color color)
{
    return ImGui::ColorConvertFloat4ToU32({color.r, color.g, color.b, color.a});
}

// Words with tags, broken into lines. All lengths are pixels.
class Words {
public:
    // The look is kept by reference and has to outlive the object. A widest of 0 breaks lines at
    // newlines only. Letters that the page still lacks are measured by what the font has now;
    // asking for them makes ImmediateGui draw the frame again, and then the widths are right.
    Words(const std::string& text, const GuiLook& look, float widest = 0) : look(look), size(look.fontSize * Scale())
    {
        rich.Parse(text);
        for (char32_t character : rich.characters)
            ImmediateGui::Current()->Letters().Want(character);
        Break(widest);
    }

    ImVec2 Size() const { return {width, static_cast<float>(lines.size()) * LineHeight()}; }
    std::string Plain() const
    {
        std::string plain;
        for (char32_t character : rich.characters) {
            char bytes[5] = {};
            ImTextCharToUtf8(bytes, character);
            plain += bytes;
        }
        return plain;
    }

    // Smaller than asked for, where they would not fit.
    void Draw(ImRect place, bool isCentred) const
    {
        const ImVec2 whole = Size();
        // This only ever shrinks: words 200 wide in a place of 100 get 0.5, while words 50 wide
        // keep 1. The lower bounds of 1 prevent a division by zero when the words are empty.
        const float part =
            std::min({1.0f, place.GetWidth() / std::max(whole.x, 1.0f), place.GetHeight() / std::max(whole.y, 1.0f)});
        float top = place.Min.y + (place.GetHeight() - whole.y * part) / 2;
        for (const Line& line : lines) {
            const float left = place.Min.x + (isCentred ? (place.GetWidth() - line.width * part) / 2 : 0);
            DrawLine(line, {std::round(left), std::round(top)}, part);
            top += LineHeight() * part;
        }
    }

private:
    struct Line {
        size_t begin, end;
        float width;
    };

    static auto& Letters() { return LettersOf(ImmediateGui::Current()->Letters().Letters()); }
    static float Em() { return ImmediateGui::Current()->Letters().Em(); }
    float LineHeight() const { return size * 1.3f; }
    float SizeOf(size_t i) const
    {
        // A span's own size is in points and still has to be scaled; the common size was scaled in
        // the constructor.
        const float own = rich.spans[rich.spanOf[i]].size;
        return own > 0 ? own * Scale() : size;
    }
    float Advance(size_t i) const
    {
        // The font gives widths at the size it was drawn in. A letter 13 wide with an em of 26 is
        // 12 wide at a size of 24.
        return Letters().GetCharAdvance(static_cast<ImWchar>(rich.characters[i])) * SizeOf(i) / Em();
    }

    // After a blank, or between Chinese characters.
    bool MayBreakBefore(size_t i) const
    {
        // Looks at the character before i, so i has to be at least 1. Break asks only past the
        // first character of a line.
        constexpr char32_t FirstIdeograph = 0x2e80;
        return rich.characters[i - 1] == ' ' || rich.characters[i] >= FirstIdeograph;
    }

    // Fills the lines greedily, remembering the last allowed break and the width up to it. With
    // letters 25 wide, a blank of 10 and room for 100, "ab cd" has reached 85 after the c. The d
    // would make it 110, so the line ends before the c with 60, and the next one starts with the
    // 25 of the c already counted.
    void Break(float widest)
    {
        Line line{0, 0, 0};
        size_t breakAt = 0;
        float widthThere = 0;
        for (size_t i = 0; i < rich.characters.size(); ++i) {
            if (rich.characters[i] == '\n') {
                End(line, i);
                // The newline itself belongs to neither line.
                line = {i + 1, i + 1, 0};
                continue;
            }
            if (i > line.begin && MayBreakBefore(i)) {
                breakAt = i;
                widthThere = line.width;
            }
            const float advance = Advance(i);
            if (widest > 0 && line.width + advance > widest && i > line.begin) {
                // Without an allowed break inside this line the word is cut before character i. As
                // i lies beyond the beginning, a line holds at least one character, even where
                // widest is narrower than that.
                const bool isWordWhole = breakAt > line.begin;
                const Line next{isWordWhole ? breakAt : i, 0, isWordWhole ? line.width - widthThere : 0};
                line.width -= next.width;
                End(line, next.begin);
                line = next;
            }
            line.width += advance;
        }
        // Reached for empty words too, which therefore still take the height of one line.
        End(line, rich.characters.size());
    }
    void End(Line line, size_t end)
    {
        line.end = end;
        width = std::max(width, line.width);
        lines.push_back(line);
    }

    void DrawLine(const Line& line, ImVec2 pen, float part) const
    {
        for (size_t i = line.begin; i < line.end; ++i) {
            const RichSpan& span = rich.spans[rich.spanOf[i]];
            const ImU32 color = Packed(span.color.value_or(look.color));
            const float scale = SizeOf(i) * part / Em();
            DrawLetter(i, pen, scale, color);
            if (span.isBold || look.isBold) // once more, beside itself
                DrawLetter(i, {pen.x + Scale(), pen.y}, scale, color);
            // The second stroke of a bold letter adds nothing here, so the measured width stays
            // valid.
            pen.x += Advance(i) * part;
        }
    }

    // The library would put each on a whole pixel, and small words would fall apart.
    void DrawLetter(size_t i, ImVec2 pen, float scale, ImU32 color) const
    {
        constexpr float RoomAbove = 0.17f; // ems that the font keeps free there
        const ImFontGlyph* glyph = Letters().FindGlyph(static_cast<ImWchar>(rich.characters[i]));
        // Blanks end here; DrawLine moves the pen past them all the same.
        if (!glyph || !glyph->Visible)
            return;
        pen.y = std::round(pen.y - RoomAbove * Em() * scale);
        ImDrawList& list = *ImGui::GetWindowDrawList();
        // Two triangles over four corners, exactly what PrimRectUV writes; it makes no room
        // itself.
        list.PrimReserve(6, 4);
        list.PrimRectUV(pen + ImVec2(glyph->X0, glyph->Y0) * scale, pen + ImVec2(glyph->X1, glyph->Y1) * scale,
                        {glyph->U0, glyph->V0}, {glyph->U1, glyph->V1}, color);
    }

    const GuiLook& look;
    float size;
    float width = 0;
    RichText rich;
    std::vector<Line> lines;
};

float WidthOf(const GuiLook& look, float own)
{
    // The widget's own width comes in pixels already, so only the one from the look is scaled.
    return look.width == GuiLook::AllThereIs ? ImGui::GetContentRegionAvail().x
           : look.width > 0                  ? look.width * Scale()
                                             : own;
}

// A widget is known by its place: its words may change while a finger is on it.
ImGuiID IdHere()
{
    const ImGuiWindow& window = *ImGui::GetCurrentWindow();
    // Adding the scroll keeps the id steady while the content moves: at 300 in a window at 100
    // that is scrolled by 50 this gives 250, and after scrolling 20 further 280 - 100 + 70 is 250
    // again. Submitting a widget moves the cursor, so the id has to be taken before.
    const ImVec2 place = window.DC.CursorPos - window.Pos + window.Scroll;
    const int key[] = {static_cast<int>(place.x), static_cast<int>(place.y)};
    return ImHashData(key, sizeof(key), window.ID);
}

struct Pressing {
    ImRect place;
    bool isPressed = false, isHovered = false, isHeld = false;

    Pressing(ImVec2 size, const Words& words)
    {
        const ImGuiID id = IdHere();
        // Has to come before ItemSize, which moves the cursor on to the next widget.
        place = {ImGui::GetCursorScreenPos(), ImGui::GetCursorScreenPos() + size};
        ImGui::ItemSize(size);
        if (ImGui::ItemAdd(place, id))
            isPressed = ImGui::ButtonBehavior(place, id, &isHovered, &isHeld);
        // Done for widgets out of sight as well, so that Meet can scroll to them. It reads the
        // rectangle of the last item, which ItemAdd has just set.
        ImmediateGui::Current()->Meet(words.Plain());
    }

    void Fill(ImU32 color) const
    {
        ImGui::GetWindowDrawList()->AddRectFilled(place.Min, place.Max, color, ImGui::GetStyle().FrameRounding);
    }
    ImRect Inner(float margin) const
    {
        ImRect inner = place;
        inner.Expand({-margin * Scale(), 0});
        return inner;
    }
};

} // namespace

void Gui::Label(const std::string& words, const GuiLook& look)
{
    // Without a width of its own a label wraps at the room that is left, but then takes up no more
    // than its longest line.
    const Words text(words, look, WidthOf(look, ImGui::GetContentRegionAvail().x));
    const ImVec2 size{WidthOf(look, text.Size().x), std::max(look.height * Scale(), text.Size().y)};
    ImGui::Dummy(size);
    if (ImGui::IsItemVisible())
        text.Draw({ImGui::GetItemRectMin(), ImGui::GetItemRectMin() + size}, look.isCentred);
}

bool Gui::Button(const std::string& words, const GuiLook& look)
{
    constexpr float Margin = 12;
    // Laid out without a limit, so words too long for a button of fixed width are made smaller by
    // Draw, not wrapped.
    const Words text(words, look);
    const Pressing button({WidthOf(look, text.Size().x + 2 * Margin * Scale()),
                           look.height > 0 ? look.height * Scale() : text.Size().y + Margin * Scale()},
                          text);
    if (ImGui::IsItemVisible()) {
        button.Fill(button.isHeld ? FacePressed : button.isHovered ? FaceHovered : Face);
        text.Draw(button.Inner(Margin), true);
    }
    return button.isPressed;
}

bool Gui::WordButton(const std::string& words, const GuiLook& look)
{
    const float width = ImGui::GetContentRegionAvail().x;
    const Words text(words, look, width);
    const Pressing button({width, text.Size().y}, text);
    if (button.isHeld)
        button.Fill(Chosen);
    text.Draw(button.place, look.isCentred);
    return button.isPressed;
}

bool Gui::Toggle(const std::string& words, bool isOn, const GuiLook& look)
{
    const Words text(words, look);
    const float box = look.fontSize * Scale();
    const Pressing toggle(
        {WidthOf(look, text.Size().x + box * 1.5f), std::max({text.Size().y, box * 1.4f, look.height * Scale()})},
        text);
    if (ImGui::IsItemVisible()) {
        const ImVec2 corner{toggle.place.Min.x, toggle.place.GetCenter().y - box / 2};
        ImDrawList& list = *ImGui::GetWindowDrawList();
        list.AddRectFilled(corner, corner + ImVec2(box, box), Face, box / 5);
        // The same expression as the result below: the tick changes in the frame of the press,
        // before the caller has passed in the new state.
        if (isOn != toggle.isPressed)
            ImGui::RenderCheckMark(&list, corner + ImVec2(box, box) / 5, IM_COL32_WHITE, box * 0.6f);
        ImRect rest = toggle.place;
        rest.Min.x += box * 1.3f;
        text.Draw(rest, false);
    }
    return isOn != toggle.isPressed;
}

bool Gui::Line(const std::string& words, bool isChosen, const GuiLook& look)
{
    const float width = ImGui::GetContentRegionAvail().x;
    const Words text(words, look, width);
    const Pressing line({width, text.Size().y}, text);
    if (ImGui::IsItemVisible()) {
        if (isChosen)
            line.Fill(Chosen);
        text.Draw(line.place, false);
    }
    return line.isPressed;
}

void Gui::TextField(std::string& text, const GuiLook& look)
{
    ImGui::SetNextItemWidth(WidthOf(look, 200 * Scale()));
    // The label of the input is empty, so this id is what tells several fields in a window apart.
    ImGui::PushID(static_cast<int>(IdHere()));
    // The library makes a field as high as its letters plus this padding above and below: a height
    // of 60 pixels with letters of 40 gives 10.
    const float padding = std::max(0.0f, (look.height * Scale() - ImGui::GetFontSize()) / 2);
    ImGui::PushStyleVar(ImGuiStyleVar_FramePadding, {ImGui::GetStyle().FramePadding.x, padding});
    ImGui::InputText("", &text, ImGuiInputTextFlags_AutoSelectAll);
    ImGui::PopStyleVar();
    ImGui::PopID();
}

int Gui::Toolbar(const std::vector<std::string>& items, int chosen)
{
    constexpr float Height = 44;
    const float gap = ImGui::GetStyle().ItemSpacing.x;
    const auto count = static_cast<float>(items.size());
    // Turned back into points, because Button scales it again. For three items, 316 pixels and
    // gaps of 8 leave 100 pixels each, passed on as 50 at a scale of 2.
    const float width = (ImGui::GetContentRegionAvail().x - gap * (count - 1)) / count / Scale();
    int picked = chosen;
    for (int i = 0; i < static_cast<int>(items.size()); ++i) {
        if (i > 0)
            Beside();
        const Color color = i == chosen ? Color{1, 0.92f, 0.3f} : Color{};
        if (Button(items[static_cast<size_t>(i)], {.width = width, .height = Height, .color = color}))
            picked = i;
    }
    return picked;
}

void Gui::Beside()
{
    ImGui::SameLine();
}

void Gui::Space(float points)
{
    ImGui::Dummy({points * Scale(), points * Scale()});
}

void Gui::BesideAtEnd(float widthOfTheRest)
{
    ImGui::SameLine();
    // With 500 pixels left and a rest of 150 points at a scale of 2, the cursor moves 200 to the
    // right. If the rest does not fit, it stays where it is.
    const float left = ImGui::GetContentRegionAvail().x - widthOfTheRest * Scale();
    ImGui::SetCursorPosX(ImGui::GetCursorPosX() + std::max(0.0f, left));
}

void Gui::Box(const Content& content)
{
    const float margin = 8 * Scale();
    const float width = ImGui::GetContentRegionAvail().x;
    const ImVec2 corner = ImGui::GetCursorScreenPos();
    ImGui::SetCursorScreenPos(corner + ImVec2(margin, margin));
    ImGui::BeginGroup();
    content();
    ImGui::EndGroup();
    // How high the content became is known only after the group has ended, so the frame is drawn
    // last.
    const ImVec2 end{corner.x + width, ImGui::GetItemRectMax().y + margin};
    ImGui::GetWindowDrawList()->AddRect(corner, end, IM_COL32(255, 255, 255, 50), 10 * Scale());
    ImGui::SetCursorScreenPos({corner.x, end.y});
    ImGui::Dummy({}); // brings the gap below
}

void Gui::Column(float width, const Content& content)
{
    // Columns share one name; the id of their place keeps them apart.
    ImGui::PushID(static_cast<int>(IdHere()));
    ImGui::PushStyleColor(ImGuiCol_ChildBg, 0);
    ImGui::BeginChild("Column", {width > 0 ? width * Scale() : 0, 0}, false, ImGuiWindowFlags_NoScrollbar);
    content();
    ImGui::EndChild();
    ImGui::PopStyleColor();
    ImGui::PopID();
}

void Gui::Scroll(const char* name, Vec2& position, float height, const Content& content)
{
    constexpr float Farthest = 1e7f;
    // Holds the scroll position last reported to the caller, in points. While the caller passes
    // the same number back, the library scrolls freely; a different one is a request. If 40 was
    // reported and 0 comes in, the content goes to the top.
    float& known = *ImGui::GetStateStorage()->GetFloatRef(ImGui::GetID(name));
    if (position.y != known) // somebody has sent it elsewhere
        ImGui::SetNextWindowScroll({0, std::min(position.y * Scale(), Farthest)});
    ImGui::BeginChild(name, {0, height * Scale()}, true);
    // Read back after the library has applied its limits, so a request beyond the end comes back
    // as the end.
    position.y = known = ImGui::GetScrollY() / Scale();
    content();
    ImGui::EndChild();
}

void Gui::Window(const char* name, const std::string& title, Rect& place, const Content& content)
{
    constexpr ImGuiID KnownX = 1, KnownY = 2; // where it was last said to be
    const float scale = Scale();
    const bool hasSize = place.width > 0;
    // The library takes what follows ### as the window's identity, so the title may change without
    // the window losing its place. Its title bar knows no tags, hence the plain words, and making
    // Words of them also asks the font for their letters.
    const std::string id = Words(title, {}).Plain() + "###" + name;
    const ImGuiWindow* known = ImGui::FindWindowByName(id.c_str());
    // The place is sent only for a new window or when the caller has changed it since the last
    // report. Sent each frame, it could undo a drag by the title.
    if (!known || known->StateStorage.GetFloat(KnownX) != place.x || known->StateStorage.GetFloat(KnownY) != place.y)
        ImGui::SetNextWindowPos({place.x * scale, place.y * scale});
    if (hasSize)
        ImGui::SetNextWindowSize({place.width * scale, place.height * scale});
    ImGui::Begin(id.c_str(), nullptr,
                 ImGuiWindowFlags_NoCollapse | ImGuiWindowFlags_NoSavedSettings | ImGuiWindowFlags_NoResize |
                     (hasSize ? 0 : ImGuiWindowFlags_AlwaysAutoResize));
    // Reports a drag to the caller and remembers the same numbers for the comparison in the next
    // frame.
    place.x = ImGui::GetWindowPos().x / scale;
    place.y = ImGui::GetWindowPos().y / scale;
    ImGui::GetStateStorage()->SetFloat(KnownX, place.x);
    ImGui::GetStateStorage()->SetFloat(KnownY, place.y);
    content();
    ImGui::End();
}
