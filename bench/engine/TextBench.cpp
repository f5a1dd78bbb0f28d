#include "engine/assets/Assets.h"
#include "engine/text/Font.h"
#include "engine/text/TextLayout.h"
#include "engine/text/TextShaper.h"

#include <SDL_filesystem.h>
#include <benchmark/benchmark.h>
#include <memory>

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
    static const std::unique_ptr<Assets> assets = [] {
        std::unique_ptr<char, void (*)(void*)> folder(SDL_GetBasePath(), SDL_free);
        auto opened = std::make_unique<Assets>();
        opened->Open(std::string(folder.get()) + "content");
        return opened;
    }();
}

ShapedText Shape(const Paragraph& paragraph)
{
    return ShapedText::Shape(RichText::Parse(paragraph.text), *Font::Find(paragraph.font), 46, paragraph.language,
                             &paragraph == &Arabic);
}

// A new text: letters are joined and placed, then broken into lines.
void ShapeAndLay(benchmark::State& state, const Paragraph& paragraph)
{
    OpenContent();
    for (auto _ : state) {
        ShapedText shaped = Shape(paragraph);
        TextLayout layout;
        layout.Lay(shaped, {.width = 600});
        benchmark::DoNotOptimize(layout.size);
    }
}

// The same text in another size, as when it is made to fit.
void LayAgain(benchmark::State& state, const Paragraph& paragraph)
{
    OpenContent();
    ShapedText shaped = Shape(paragraph);
    TextLayout layout;
    for (auto _ : state) {
        layout.Lay(shaped, {.width = 600});
        benchmark::DoNotOptimize(layout.size);
    }
}

} // namespace

BENCHMARK_CAPTURE(ShapeAndLay, Latin, Latin);
BENCHMARK_CAPTURE(ShapeAndLay, Arabic, Arabic);
BENCHMARK_CAPTURE(ShapeAndLay, Chinese, Chinese);
BENCHMARK_CAPTURE(LayAgain, Latin, Latin);
BENCHMARK_CAPTURE(LayAgain, Arabic, Arabic);
BENCHMARK_CAPTURE(LayAgain, Chinese, Chinese);
