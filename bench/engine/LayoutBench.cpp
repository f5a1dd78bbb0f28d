/*
 * Times five ways to get at the same popup. PopupText writes it as XML and MakeByHand builds its
 * equal in code, so the two must be changed together. Instantiating, cloning and making by hand
 * share MakePopups, which also destroys each popup within the measured loop; the two reading
 * benchmarks need no engine and stop at the layout or the XML document.
 */
#include "bench/Offscreen.h"
#include "engine/render/Image.h"
#include "engine/scene/Layout.h"
#include "engine/scene/LayoutLibrary.h"
#include "engine/text/Text.h"

#include <benchmark/benchmark.h>
#include <pugixml.hpp>

// A popup of 60 objects: read from its text, as happens once, and made from what was read, as happens each time it
// opens. The yardsticks are the bare XML parser, and the same objects made by hand.

namespace {

// Popup, Panel, Title and Foot are 4 objects, and each row adds 4 more: 4 + 14 * 4 = 60.
constexpr int Rows = 14;

std::string PopupText()
{
    std::string text = "<Object name=\"Popup\" size=\"900 1600\">\n"
                       "  <Image name=\"Panel\" sprite=\"Kit[pill]\" size=\"900 1600\"/>\n"
                       "  <Text name=\"Title\" preset=\"Btn_Green\" text=\"Sixty\" at=\"0 760\" size=\"600 90\"/>\n"
                       "  <Object name=\"Foot\" at=\"0 -760\"/>\n";
    // The rows run from 650 down to 650 - 13 * 100 = -650, evenly about the popup's middle.
    for (int i = 0; i < Rows; ++i)
        text += "  <Object name=\"Row\" at=\"0 " + std::to_string(650 - i * 100) +
                "\" size=\"800 90\">\n"
                "    <Image name=\"Plate\" sprite=\"Kit[pill]\" size=\"800 90\"/>\n"
                "    <Image name=\"Icon\" sprite=\"Kit[star]\" at=\"-340 0\" size=\"70 70\"/>\n"
                "    <Text name=\"Label\" preset=\"Btn_Green\" text=\"Row\" at=\"40 0\" size=\"600 70\"/>\n"
                "  </Object>\n";
    return text + "</Object>\n";
}

const LayoutSource PopupSource = [](std::string_view name) -> std::optional<std::string> {
    // Written once and kept, so that later reads pay for a copy of the text but not for putting it
    // together.
    static const std::string text = PopupText();
    return name == "Popup" ? std::optional(text) : std::nullopt;
};

SceneObject& AddImage(SceneObject& parent, const char* name, const char* sprite, Vec2 at, Vec2 size)
{
    SceneObject& object = parent.AddChild(name);
    object.SetPosition(at);
    object.SetSize(size);
    object.Add<Image>().SetSprite(std::string_view(sprite));
    return object;
}

void AddLabel(SceneObject& parent, const char* name, const char* words, Vec2 at, Vec2 size)
{
    SceneObject& object = parent.AddChild(name);
    object.SetPosition(at);
    object.SetSize(size);
    Text& text = object.Add<Text>();
    text.SetPreset("Btn_Green");
    text.SetText(words);
}

// Names, sizes, places and order are those of PopupText; a difference would make the comparison
// with Instantiate unfair.
SceneObject& MakeByHand(SceneObject& parent)
{
    SceneObject& popup = parent.AddChild("Popup");
    popup.SetSize({900, 1600});
    AddImage(popup, "Panel", "Kit[pill]", {}, {900, 1600});
    AddLabel(popup, "Title", "Sixty", {0, 760}, {600, 90});
    popup.AddChild("Foot").SetPosition({0, -760});
    for (int i = 0; i < Rows; ++i) {
        SceneObject& row = popup.AddChild("Row");
        row.SetPosition({0, 650.0f - static_cast<float>(i) * 100});
        row.SetSize({800, 90});
        AddImage(row, "Plate", "Kit[pill]", {}, {800, 90});
        AddImage(row, "Icon", "Kit[star]", {-340, 0}, {70, 70});
        AddLabel(row, "Label", "Row", {40, 0}, {600, 70});
    }
    return popup;
}

// Making and taking down again.
template <class Make> void MakePopups(benchmark::State& state, Make make)
{
    // The engine comes first, since the popups are hung under its scene's root. Setting it up is
    // outside the loop and not timed.
    Engine engine(Offscreen());
    SetLayoutSource(PopupSource);
    for (auto _ : state) {
        make(engine.scene.Root()).Destroy();
        // Ending the frame is part of each pass, so the scene's work after a Destroy is timed
        // along with the making.
        engine.scene.EndFrame();
    }
}

void InstantiatePopup(benchmark::State& state)
{
    MakePopups(state, [](SceneObject& parent) -> SceneObject& { return Instantiate("Popup", &parent); });
}

void ClonePopup(benchmark::State& state)
{
    SceneObject* original = nullptr;
    MakePopups(state, [&](SceneObject& parent) -> SceneObject& {
        // The scene exists only inside MakePopups, so the original is made in the first pass,
        // whose time includes it. It stays in the scene: what MakePopups destroys is the clone
        // returned here.
        if (!original)
            original = &Instantiate("Popup", &parent);
        return original->Clone();
    });
}

void MakePopupByHand(benchmark::State& state)
{
    MakePopups(state, MakeByHand);
}

void ReadPopupLayout(benchmark::State& state)
{
    LayoutLibrary library;
    library.SetSource(PopupSource, nullptr);
    for (auto _ : state) {
        // Each pass forgets what the last one read; otherwise Read could answer from what the
        // library keeps.
        library.Forget();
        benchmark::DoNotOptimize(library.Read("Popup"));
    }
}

void ParsePopupXml(benchmark::State& state)
{
    // The text is made outside the loop, so what is timed is the parser together with the making
    // and freeing of its document.
    const std::string text = PopupText();
    for (auto _ : state) {
        pugi::xml_document document;
        benchmark::DoNotOptimize(document.load_buffer(text.data(), text.size()));
    }
}

} // namespace

BENCHMARK(InstantiatePopup)->Unit(benchmark::kMicrosecond);
BENCHMARK(ClonePopup)->Unit(benchmark::kMicrosecond);
BENCHMARK(MakePopupByHand)->Unit(benchmark::kMicrosecond);
BENCHMARK(ReadPopupLayout)->Unit(benchmark::kMicrosecond);
BENCHMARK(ParsePopupXml)->Unit(benchmark::kMicrosecond);
