/*
 * Times the handling of forms and a scroll list of 10,000 rows. GameOnBench gives a game whose
 * frames advance just when Run is called, and LongList puts a ScrollArea on a screen of its own in
 * it. Row is the smallest column the list can work with, so that the figures show the list and not
 * its contents.
 */
#include "bench/Allocations.h"
#include "engine/platform/Engine.h"
#include "engine/render/ScreenCanvas.h"
#include "engine/scene/Layout.h"
#include "game/Game.h"
#include "game/framework/GameFrameworkEntry.h"
#include "game/framework/GameManager.h"
#include "game/ui/GameUIComponent.h"
#include "game/ui/widgets/ScrollArea.h"

#include <benchmark/benchmark.h>
#include <filesystem>
#include <unistd.h>

namespace {

// The game without a display, frames in our hands.
struct GameOnBench {
    GameOnBench() { Run(10); }
    ~GameOnBench() { std::filesystem::remove_all(engine.options.dataFolder); }

    void Run(int frames)
    {
        for (int i = 0; i < frames; ++i)
            engine.Frame(1 / 60.0f);
    }

    static EngineOptions Options()
    {
        EngineOptions options;
        options.window = {.width = 540, .height = 960, .isOffscreen = true};
        // The process number keeps two runs at the same time out of each other's folder.
        options.dataFolder = std::filesystem::temp_directory_path() / ("plinket-bench-ui-" + std::to_string(getpid()));
        options.isByHand = true;
        return options;
    }

    Engine engine{Options()};
    Game game;
};

// Shown again soon after it was hidden, so that nothing is loaded. The frames it takes to come are part of it.
void ShowAndHideACachedPopup(benchmark::State& state)
{
    GameOnBench bench;
    GameUIComponent& ui = GameManager::UI();
    for (auto _ : state) {
        ui.ShowUIForm("DownloadFailPanel");
        // At least one frame runs before the first look, so the frame that follows the request is
        // always counted.
        do
            bench.Run(1);
        while (!ui.IsShown("DownloadFailPanel"));
        ui.HideUIForm("DownloadFailPanel");
    }
}

void UpdateAHundredForms(benchmark::State& state)
{
    GameOnBench bench;
    UIGroup& layer = *GameManager::UI().GetUIGroup(UIFormType::GeneralUI);
    for (int i = 0; i < 100; ++i) {
        // The same form a hundred times, added to the layer directly instead of through
        // ShowUIForm, with the layer refreshed after each.
        layer.AddUIForm(&Instantiate<UIForm>("GameLoadingPanel", &layer));
        layer.Refresh(false);
    }
    UIManager& manager = GameFrameworkEntry::GetModule<UIManager>();
    const uint64_t before = AllocationsSoFar();
    // Calls the manager itself, so the rest of a frame, such as drawing, stays out of the time.
    for (auto _ : state)
        manager.Update(1 / 60.0f, 1 / 60.0f);
    // The library divides the difference by the number of iterations.
    state.counters["allocations"] =
        benchmark::Counter(static_cast<double>(AllocationsSoFar() - before), benchmark::Counter::kAvgIterations);
}

struct Row : ScrollColumn {
    using ScrollColumn::ScrollColumn;
    // Makes the row object if there is none and tells the callback whether it did. A second call
    // while the object exists keeps it and passes false.
    void Spawn(ActionOf<bool> callback) override
    {
        const bool isNew = !instance;
        if (isNew)
            instance = Instantiate("DescribeRow", &scrollArea->scrollRect->GetContent());
        callback(isNew);
    }
    // Destroys the object instead of keeping it for later, so a row that comes back into view pays
    // for a new one.
    void Unspawn() override
    {
        if (instance)
            instance->Destroy();
    }
    void Release() override { Unspawn(); }
    void Refresh() override {}
};

struct LongList {
    static constexpr int Rows = 10'000;

    LongList()
    {
        SceneObject& screen = Scene::Get().Root().AddChild("Screen");
        screen.Add<ScreenCanvas>();
        // The canvas gets a frame before anything is hung below it.
        bench.Run(1);
        frame = screen.AddChild("Frame");
        // 1600 high with rows of 160, so ten rows fill the view.
        frame->SetSize({1000, 1600});
        list = Instantiate<ScrollArea>("ScrollArea", frame.Get());
        list->recycleWidth = 160;
    }

    void Open()
    {
        // Adds to what the list already has, so opening again needs OnReset in between.
        for (int i = 0; i < Rows; ++i)
            list->AddColumnLast(std::make_unique<Row>(*list, std::to_string(i), 160.0f));
        list->OnInit(*frame);
    }

    GameOnBench bench;
    Ref<SceneObject> frame;
    Ref<ScrollArea> list;
};

void OpenAListOfTenThousandRows(benchmark::State& state)
{
    LongList rows;
    for (auto _ : state) {
        rows.Open();
        rows.list->OnReset();
        rows.bench.Run(1);
    }
}

// A frame of a quick swipe: one row further each time.
void ScrollThroughTenThousandRows(benchmark::State& state)
{
    LongList rows;
    rows.Open();
    float position = 1;
    for (auto _ : state) {
        // A ten-thousandth each time, from 1 down. After about 9,990 steps 0.001 is reached and
        // the next one jumps back to 1, so any number of iterations keeps scrolling.
        position = position > 0.001f ? position - 1.0f / LongList::Rows : 1;
        rows.list->scrollRect->SetNormalizedPosition({0, position});
        rows.bench.Run(1);
    }
}

} // namespace

BENCHMARK(ShowAndHideACachedPopup)->Unit(benchmark::kMicrosecond);
BENCHMARK(UpdateAHundredForms)->Unit(benchmark::kMicrosecond);
BENCHMARK(OpenAListOfTenThousandRows)->Unit(benchmark::kMillisecond);
BENCHMARK(ScrollThroughTenThousandRows)->Unit(benchmark::kMicrosecond);
