/*
 * Measures a crowded level in three ways: a whole frame with its motion, the engine's drawing
 * alone, and SDL drawing the same triangles. Move advances the engine without drawing and Draw
 * renders and shows what Move left. For SDL, Recorded runs one frame of the engine and copies out
 * its triangles and pictures, and SdlScreen turns those pictures into SDL textures, found again by
 * the engine's texture pointers.
 */
#include "bench/Allocations.h"
#include "bench/engine/LevelScreen.h"
#include "engine/render/Camera.h"
#include "engine/render/DrawList.h"

#include <SDL.h>
#include <benchmark/benchmark.h>

// A full level, drawn by us and by SDL's own renderer. "CPU" is what the game's thread spends; the pixels are filled by
// others, and "Time" includes the wait for them.

namespace {

void Move(Engine& engine)
{
    // The step is fixed rather than taken from real time, so that the motion is the same however
    // fast the machine is. The clock goes first because the tweens take their delta from it.
    engine.clock.BeginFrame(1 / 60.0f);
    engine.tweens.Update(engine.clock.Delta(), engine.clock.UnscaledDelta());
    engine.scene.Update();
    engine.scene.EndFrame();
}

void Draw(Engine& engine)
{
    engine.renderer.DrawFrame();
    engine.window.Show();
}

// What SDL is given: the same triangles in the same order, ready to draw, a list for each graphic.
struct Recorded {
    struct Piece {
        const Texture* texture;
        std::vector<SDL_Vertex> vertices;
        std::vector<int> indices;
    };
    std::vector<Piece> pieces;
    std::map<const Texture*, Picture> pictures;
    int width = 0;
    int height = 0;

    Recorded()
    {
        // The level lives only as long as this constructor. Afterwards the texture pointers serve
        // as keys and are not followed, which is why the pictures are kept here as well.
        LevelScreen level;
        Move(level.engine);
        // The draw list is read below, so a frame has to be drawn first.
        Draw(level.engine);
        width = level.engine.window.Width();
        height = level.engine.window.Height();
        for (const DrawList::Entry& entry : DrawList::Current().Entries())
            Add(*entry.graphic);
    }

    void Add(Graphic& graphic)
    {
        const Mesh& mesh = graphic.CurrentMesh();
        for (const Mesh::Run& run : mesh.runs) {
            Piece piece{run.texture, {}, {}};
            // Each piece takes the whole mesh's vertices, even those its run does not use, so the
            // indices can be copied without renumbering. A mesh of two runs gives two pieces with
            // equal vertices.
            for (const Vertex& vertex : mesh.vertices) {
                Vec2 view = Camera::Main().WorldToScreen(graphic.ToWorld() * vertex.position);
                uint32_t c = vertex.color;
                // SDL counts y downward from the top: in a window 1000 high, a y of 990 becomes
                // 10. The color has red in its lowest byte, so 0xff0000ff is opaque red.
                piece.vertices.push_back({{view.x, static_cast<float>(height) - view.y},
                                          {static_cast<uint8_t>(c), static_cast<uint8_t>(c >> 8),
                                           static_cast<uint8_t>(c >> 16), static_cast<uint8_t>(c >> 24)},
                                          {vertex.uv.x, vertex.uv.y}});
            }
            for (int i = 0; i < run.indexCount; ++i)
                piece.indices.push_back(mesh.indices[static_cast<size_t>(run.firstIndex + i)]);
            pieces.push_back(std::move(piece));
            if (!pictures.contains(run.texture))
                pictures[run.texture] = run.texture->source();
        }
    }
};

struct SdlScreen {
    SDL_Window* window = nullptr;
    SDL_Renderer* renderer = nullptr;
    std::map<const Texture*, SDL_Texture*> textures;

    explicit SdlScreen(const Recorded& recorded)
    {
        // Hints count only if they are set before the thing they steer: the first before video
        // starts, the second before the renderer is made.
        SDL_SetHint(SDL_HINT_VIDEODRIVER, "offscreen");
        SDL_SetHint(SDL_HINT_RENDER_DRIVER, "opengles2");
        SDL_InitSubSystem(SDL_INIT_VIDEO);
        window = SDL_CreateWindow("", 0, 0, recorded.width, recorded.height, SDL_WINDOW_OPENGL);
        renderer = SDL_CreateRenderer(window, -1, SDL_RENDERER_ACCELERATED);
        if (!renderer)
            throw std::runtime_error(SDL_GetError());
        // The pixels are already multiplied by their alpha, so the source is added as it is and
        // only the target is dimmed. A source of 128 at half alpha over 200 gives about 128 + 100
        // = 228; SDL's usual blending would multiply by alpha twice.
        SDL_BlendMode premultiplied = SDL_ComposeCustomBlendMode(
            SDL_BLENDFACTOR_ONE, SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA, SDL_BLENDOPERATION_ADD, SDL_BLENDFACTOR_ONE,
            SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA, SDL_BLENDOPERATION_ADD);
        for (const auto& [key, picture] : recorded.pictures) {
            SDL_Texture* texture = SDL_CreateTexture(renderer, SDL_PIXELFORMAT_ABGR8888, SDL_TEXTUREACCESS_STATIC,
                                                     picture.width, picture.height);
            SDL_UpdateTexture(texture, nullptr, InColor(picture).data(), picture.width * 4);
            SDL_SetTextureBlendMode(texture, premultiplied);
            SDL_SetTextureScaleMode(texture, SDL_ScaleModeLinear);
            textures[key] = texture;
        }
    }

    ~SdlScreen()
    {
        // Destroying the renderer frees its textures too, so the map needs no loop of its own. The
        // renderer goes before the window it draws to.
        SDL_DestroyRenderer(renderer);
        SDL_DestroyWindow(window);
        SDL_QuitSubSystem(SDL_INIT_VIDEO);
    }

    static std::vector<uint8_t> InColor(const Picture& picture)
    {
        if (picture.channels == 4)
            return picture.pixels;
        std::vector<uint8_t> pixels;
        // Pictures without four channels are taken as one distance per pixel, which the renderer
        // used here cannot turn into a smooth edge. A distance of 128 or more becomes opaque white
        // and a lower one clear, four equal bytes each, to fit the row length of width * 4.
        for (uint8_t distance : picture.pixels)
            pixels.insert(pixels.end(), 4, distance > 127 ? 255 : 0);
        return pixels;
    }
};

void WholeLevelFrame(benchmark::State& state)
{
    LevelScreen level;
    // Ten frames to warm up, so that what is made or grown at first is neither timed nor counted.
    for (int i = 0; i < 10; ++i) {
        Move(level.engine);
        Draw(level.engine);
    }
    uint64_t allocations = AllocationsSoFar();
    for (auto _ : state) {
        Move(level.engine);
        Draw(level.engine);
    }
    // The average for each frame: 0 means that no frame asked for memory.
    state.counters["allocations"] =
        static_cast<double>(AllocationsSoFar() - allocations) / static_cast<double>(state.iterations());
}

void DrawLevelOurselves(benchmark::State& state)
{
    LevelScreen level;
    Move(level.engine);
    Draw(level.engine);
    for (auto _ : state) {
        // The level stands still here, so the renderer is told that its last frame no longer holds
        // before it draws again.
        level.engine.renderer.Invalidate();
        Draw(level.engine);
    }
    state.counters["draw calls"] = level.engine.renderer.Statistics().drawCalls;
    state.counters["triangles"] = level.engine.renderer.Statistics().triangles;
}

void DrawLevelWithSdl(benchmark::State& state)
{
    // Static, because the benchmark library may call this function several times while it settles
    // on a number of passes. The recording is finished, and its engine gone, before SDL opens its
    // own window.
    static const Recorded recorded;
    SdlScreen screen(recorded);
    for (auto _ : state) {
        SDL_SetRenderDrawColor(screen.renderer, 0, 0, 0, 255);
        SDL_RenderClear(screen.renderer);
        for (const Recorded::Piece& piece : recorded.pieces)
            SDL_RenderGeometry(screen.renderer, screen.textures.at(piece.texture), piece.vertices.data(),
                               static_cast<int>(piece.vertices.size()), piece.indices.data(),
                               static_cast<int>(piece.indices.size()));
        SDL_RenderPresent(screen.renderer);
    }
}

} // namespace

BENCHMARK(WholeLevelFrame)->Unit(benchmark::kMicrosecond);
BENCHMARK(DrawLevelOurselves)->Unit(benchmark::kMicrosecond);
BENCHMARK(DrawLevelWithSdl)->Unit(benchmark::kMicrosecond);
