#include "bench/Allocations.h"
#include "engine/platform/Engine.h"
#include "engine/scene/Layout.h"

#include <benchmark/benchmark.h>
#include <filesystem>
#include <pugixml.hpp>

// What the tree of objects costs: a popup from its layout, and a frame of many objects that mostly stand still.

namespace {

constexpr const char* Popup = R"(
<Object extends="Popup" look="ember" title="Are you sure?" panel="860 1100">
  <ProgressBar value="0.6" text="3/5" at="0 330"/>
  <RowGroup size="760 150" spacing="16" at="0 180">
    <ItemSlot icon="Coin" amount="1,200"/>
    <ItemSlot icon="Prop_Absorb" amount="×3"/>
    <ItemSlot icon="Coin" amount="50"/>
  </RowGroup>
  <Image name="wiltedFlower" sprite="deco_tulip" at="0 0" size="240"/>
  <Text name="Note" text="Your streak would be lost." fontSize="46" at="0 -120" size="700 80"/>
  <Button name="Stay_Btn" look="leaf L" text="Stay" at="0 -260"/>
  <Button name="Quit_Btn" look="ember M" text="Quit" icon="icon_home" at="0 -430"/>
</Object>)";

struct PopupScreen {
    Engine engine{Options()};

    PopupScreen()
    {
        SetLayoutSource([this](std::string_view name) -> std::optional<std::string> {
            if (name == "BenchPopup")
                return Popup;
            return engine.assets.Has(AssetKind::Layout, name)
                       ? std::optional(engine.assets.LoadText(AssetKind::Layout, name))
                       : std::nullopt;
        });
    }
    ~PopupScreen() { SetLayoutSource(nullptr); }

    static EngineOptions Options()
    {
        EngineOptions options;
        options.window.isOffscreen = true;
        options.isByHand = true;
        options.dataFolder = (std::filesystem::temp_directory_path() / "plinket-bench").string();
        return options;
    }
};

int CountObjects(const SceneObject& object)
{
    int count = 1;
    for (const SceneObject* child : object.Children())
        count += CountObjects(*child);
    return count;
}

// The yardstick: the same objects and components, made one by one and left as they are.
SceneObject& MakeAlike(const SceneObject& model, SceneObject& parent)
{
    SceneObject& made = parent.AddChild(model.Name());
    for (const Component* component : model.Components())
        made.AddComponent(component->Type());
    for (const SceneObject* child : model.Children())
        MakeAlike(*child, made);
    return made;
}

template <class Make> void MakePopups(benchmark::State& state, Make make)
{
    PopupScreen screen;
    SceneObject& model = Instantiate("BenchPopup");
    uint64_t allocations = 0;
    for (auto _ : state) {
        uint64_t before = AllocationsSoFar();
        SceneObject& popup = make(model);
        allocations += AllocationsSoFar() - before;
        state.PauseTiming();
        popup.Destroy();
        screen.engine.scene.EndFrame();
        state.ResumeTiming();
    }
    state.counters["objects"] = CountObjects(model);
    state.counters["allocations"] = static_cast<double>(allocations) / static_cast<double>(state.iterations());
}

void MakePopupByHand(benchmark::State& state)
{
    MakePopups(state, [](SceneObject& model) -> SceneObject& { return MakeAlike(model, *model.Parent()); });
}

void MakePopupFromLayout(benchmark::State& state)
{
    MakePopups(state, [](SceneObject&) -> SceneObject& { return Instantiate("BenchPopup"); });
}

void ClonePopup(benchmark::State& state)
{
    MakePopups(state, [](SceneObject& model) -> SceneObject& { return model.Clone(); });
}

// The yardstick: the XML alone, of the popup and of each widget it uses once.
void ReadPopupAsXml(benchmark::State& state)
{
    PopupScreen screen;
    std::vector<std::string> texts{Popup};
    for (const char* name : {"Popup", "DimmedBackground", "Panel", "FlowerClump", "CloseButton", "RoundButton",
                             "ProgressBar", "ItemSlot", "Button", "Shadow"})
        texts.push_back(screen.engine.assets.LoadText(AssetKind::Layout, name));
    for (auto _ : state)
        for (const std::string& text : texts) {
            pugi::xml_document document;
            benchmark::DoNotOptimize(document.load_buffer(text.data(), text.size()));
        }
}

void ReadPopupLayout(benchmark::State& state)
{
    PopupScreen screen;
    for (auto _ : state) {
        ForgetLayouts();
        benchmark::DoNotOptimize(CheckLayout("BenchPopup"));
    }
}

class Busy : public Component {
    void EachFrame() override { benchmark::DoNotOptimize(++frames); }
    int frames = 0;
    FIELDS(Busy, Component)
};

class Still : public Component {
    FIELDS(Still, Component)
};

void UpdateObjects(benchmark::State& state)
{
    Clock clock;
    Scene scene;
    for (int i = 0; i < 1000; ++i) {
        SceneObject& object = scene.Root().AddChild("object");
        object.Add<Still>();
        if (i % 10 == 0)
            object.Add<Busy>();
    }
    auto frame = [&] {
        clock.BeginFrame(1 / 60.0f);
        scene.Update();
        scene.EndFrame();
    };
    frame();
    uint64_t allocations = AllocationsSoFar();
    for (auto _ : state)
        frame();
    state.counters["allocations"] = static_cast<double>(AllocationsSoFar() - allocations);
}

void MoveAndMeasure(benchmark::State& state)
{
    Scene scene;
    SceneObject& board = scene.Root().AddChild("board");
    for (int i = 0; i < 1000; ++i)
        board.AddChild("object").SetPosition({static_cast<float>(i), 0});
    float x = 0;
    for (auto _ : state) {
        board.SetPosition({++x, 0});
        for (SceneObject* object : board.Children())
            benchmark::DoNotOptimize(object->ToWorld());
    }
}

} // namespace

BENCHMARK(MakePopupByHand)->Unit(benchmark::kMicrosecond);
BENCHMARK(MakePopupFromLayout)->Unit(benchmark::kMicrosecond);
BENCHMARK(ClonePopup)->Unit(benchmark::kMicrosecond);
BENCHMARK(ReadPopupAsXml)->Unit(benchmark::kMicrosecond);
BENCHMARK(ReadPopupLayout)->Unit(benchmark::kMicrosecond);
BENCHMARK(UpdateObjects)->Unit(benchmark::kMicrosecond);
BENCHMARK(MoveAndMeasure)->Unit(benchmark::kMicrosecond);
