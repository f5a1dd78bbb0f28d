/*
 * Measures the stages of text in three scripts: shaping and laying out, laying out alone, drawing
 * single glyphs, and a label whose number keeps changing. Each benchmark first calls OpenContent,
 * because fonts and presets are looked up by name. Shape turns a paragraph into glyphs, from which
 * TextLayout makes lines and DrawGlyph takes its letters.
 */
#include "bench/Allocations.h"
#include "engine/scene/Scene.h"
#include "engine/text/DistanceField.h"
#include "engine/text/Font.h"
#include "engine/text/Text.h"
#include "engine/text/TextLayout.h"
#include "engine/text/TextShaper.h"
#include "tests/BakedContent.h"

#include <benchmark/benchmark.h>

namespace {

struct Paragraph {
    const char* language;
    const char* font;
    const char* text;
};

constexpr Paragraph Latin{"en", "Baloo2-ExtraBold",
                          "Tap three tiles of a kind to clear them. When the rack is full, the level is lost, so look "
                          "twice before you tap, and keep your boosters for the last layer!"};
constexpr Paragraph Arabic{"ar", "Lalezar",
                           "انقر على ثلاث قطع متشابهة لإزالتها. إذا امتلأ الرف خسرت المستوى، لذلك فكر مرتين قبل أن "
                           "تنقر، واحتفظ بالمعززات للطبقة الأخيرة!"};
constexpr Paragraph Chinese{"zh", "NotoSansSC-Black",
                            "点击三个相同的方块即可消除它们。收集槽满了，关卡就会失败，所以点击之前请多看一眼，"
                            "并把道具留到最后一层再使用！祝你玩得开心，早日修复整座花园。"};

void OpenContent()
{
    // Static: the first benchmark to run opens the content, and it stays open for the others.
    static const BakedContent content;
}

void Shape(const Paragraph& paragraph, ShapedText& shaped)
{
    shaped.rich.Parse(paragraph.text);
    // The last argument is true for the Arabic paragraph alone, told by its address. Paragraphs
    // must therefore be passed by reference: a copy of Arabic would be shaped as if it were not.
    shaped.Shape(*Font::Find(paragraph.font), 46, paragraph.language, &paragraph == &Arabic);
}

// A new text: letters are joined and placed, then broken into lines.
void ShapeAndLay(benchmark::State& state, const Paragraph& paragraph)
{
    OpenContent();
    ShapedText shaped;
    TextLayout layout;
    for (auto _ : state) {
        // The same ShapedText and TextLayout serve each pass, so memory they hold on to can be
        // used again.
        Shape(paragraph, shaped);
        layout.Lay(shaped, {.width = 600});
        benchmark::DoNotOptimize(layout.size);
    }
}

// The same text in another size, as when it is made to fit.
void LayAgain(benchmark::State& state, const Paragraph& paragraph)
{
    OpenContent();
    ShapedText shaped;
    // Shaped once, outside the loop, so that only the breaking into lines is timed.
    Shape(paragraph, shaped);
    TextLayout layout;
    for (auto _ : state) {
        layout.Lay(shaped, {.width = 600});
        benchmark::DoNotOptimize(layout.size);
    }
}

// A counter that runs: another number in each frame, with its outline.
void Count(benchmark::State& state)
{
    OpenContent();
    Scene scene;
    Text& label = scene.Root().AddChild("label").Add<Text>();
    label.SetSize({300, 60});
    label.SetPreset("Btn_Green");
    int number = 100000;
    auto count = [&] {
        label.SetNumber(++number);
        // No frame is drawn here, so the mesh is asked for directly, to have its making in the
        // measurement.
        benchmark::DoNotOptimize(label.CurrentMesh().vertices.data());
    };
    // The numbers 100001 to 100100 bring each digit into the last place, so every digit has been
    // seen before allocations are counted. They have six digits, like those that follow up to
    // 999999.
    for (int i = 0; i < 100; ++i)
        count();
    const uint64_t allocations = AllocationsSoFar();
    for (auto _ : state)
        count();
    state.counters["allocations"] = static_cast<double>(AllocationsSoFar() - allocations);
}

// What each letter costs when it is first seen.
void DrawGlyph(benchmark::State& state, const Paragraph& paragraph, int pixels)
{
    OpenContent();
    ShapedText shaped;
    Shape(paragraph, shaped);
    size_t next = 0;
    for (auto _ : state) {
        // Goes round the paragraph's glyphs, so the result is an average over them, repeated
        // letters included. Each is drawn with the font it carries.
        const ShapedGlyph& glyph = shaped.glyphs[next++ % shaped.glyphs.size()];
        // The second argument grows with the size: 8 for 64 pixels, 16 for 128.
        benchmark::DoNotOptimize(DistanceField(glyph.font->Draw(glyph.glyph, pixels), pixels / 8).pixels.data());
    }
}

} // namespace

BENCHMARK(Count);
BENCHMARK_CAPTURE(DrawGlyph, Latin, Latin, 64);
BENCHMARK_CAPTURE(DrawGlyph, Chinese, Chinese, 64);
// The same glyphs at twice the size, to show how the cost grows with the pixels.
BENCHMARK_CAPTURE(DrawGlyph, ChineseTitle, Chinese, 128);
BENCHMARK_CAPTURE(ShapeAndLay, Latin, Latin);
BENCHMARK_CAPTURE(ShapeAndLay, Arabic, Arabic);
BENCHMARK_CAPTURE(ShapeAndLay, Chinese, Chinese);
BENCHMARK_CAPTURE(LayAgain, Latin, Latin);
BENCHMARK_CAPTURE(LayAgain, Arabic, Arabic);
BENCHMARK_CAPTURE(LayAgain, Chinese, Chinese);
