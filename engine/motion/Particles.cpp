/*
 * Makes, moves and draws the particles of an effect. SetEffect turns each preset into a Source
 * with its own time, pictures and living particles. In a frame, Advance first moves and ages what
 * lives, then lets new particles be born while isPlaying holds; FillMesh draws one quad for each.
 * Positions are in the object's own space, so lastPlace is kept to let particles stay behind when
 * the object moves. Stopping only ends births: frames go on until the last particle has died.
 */
#include "engine/motion/Particles.h"

#include "engine/core/Clock.h"
#include "engine/core/Log.h"
#include "engine/scene/SceneObject.h"

#include <algorithm>
#include <cmath>
#include <numbers>

COMPONENT(Particles)

namespace {

constexpr float Pi = std::numbers::pi_v<float>;
constexpr size_t MostOfOneSource = 400;

Vec2 Direction(float degrees)
{
    return {std::cos(degrees * Pi / 180), std::sin(degrees * Pi / 180)};
}

} // namespace

template <class Action> void Particles::ForThisAndBelow(Action action)
{
    for (Particles* particles : GetAllBelow<Particles>(true))
        action(*particles);
}

void Particles::WhenCreated()
{
    // The seeds are 1, 2, 3 and so on in the order of creation, so the same order gives the same
    // looks.
    static uint64_t made = 0; // each looks a little different, and the same in every run
    random = Random(++made);
    takesTaps = false;
    if (!effect.empty())
        SetEffect(std::string_view(effect));
}

void Particles::WhenEnabled()
{
    // Without this, particles that stay behind would be shifted by all the way the object went
    // while it was disabled.
    lastPlace = ToWorld();
    if (playsAtOnce)
        Restart();
}

void Particles::SetEffect(std::string_view name)
{
    effect = name;
    try {
        SetEffect(LoadEffect(name));
    } catch (const std::exception& error) {
        LogOnce(LogLevel::Error, "No effect \"" + std::string(name) + "\": " + error.what());
        // An empty effect takes the place of one that fails to load, so the object shows nothing
        // and the game goes on.
        SetEffect(std::make_shared<ParticleEffect>());
    }
}

void Particles::SetEffect(std::shared_ptr<const ParticleEffect> newEffect)
{
    // The sources in running hold plain pointers to these presets, so both must be replaced
    // together; the shared pointer keeps the presets alive.
    sources = std::move(newEffect);
    running.clear();
    for (const ParticlePreset& preset : *sources) {
        Source source{.preset = &preset};
        // Sprites that cannot be set are left out. If none remains, AddTo draws small rectangles.
        for (const std::string& key : preset.sprites)
            if (Sprite sprite; sprite.SetText(key) && sprite)
                source.pictures.push_back(std::move(sprite));
        running.push_back(std::move(source));
    }
    Redraw();
}

bool Particles::Loops() const
{
    return sources && std::ranges::any_of(*sources, &ParticlePreset::loops); // none before it is first seen
}

void Particles::Play()
{
    // Calls Restart and not Play, which would walk down again from every one below.
    ForThisAndBelow([](Particles& particles) { particles.Restart(); });
}

void Particles::Restart()
{
    isPlaying = true;
    for (Source& source : running) {
        source.time = source.owed = 0;
        source.hasBurst = false;
    }
}

void Particles::Stop()
{
    ForThisAndBelow([](Particles& particles) { particles.isPlaying = false; });
}

void Particles::Clear()
{
    // Leaves isPlaying as it is, so an effect that still plays goes on making new particles.
    ForThisAndBelow([](Particles& particles) {
        for (Source& source : particles.running)
            source.particles.clear();
        particles.Redraw();
    });
}

bool Particles::IsAlive() const
{
    return isPlaying ||
           std::any_of(running.begin(), running.end(), [](const Source& s) { return !s.particles.empty(); });
}

void Particles::EachFrame()
{
    if (!IsAlive())
        return;
    const Clock& clock = Clock::Get();
    for (Source& source : running)
        Advance(source, source.preset->ignoresTimeScale ? clock.UnscaledDelta() : clock.Delta());
    lastPlace = ToWorld();
    Redraw();
}

void Particles::Simulate(float seconds)
{
    // Long spans are cut up, so that births and movement spread as they would over frames: 0.05
    // seconds become a step of 0.033 and one of 0.017.
    constexpr float Step = 1 / 30.0f;
    for (; seconds > 0; seconds -= Step)
        for (Source& source : running)
            Advance(source, std::min(seconds, Step));
    Redraw();
}

// --- Life

void Particles::Advance(Source& source, float seconds)
{
    const ParticlePreset& preset = *source.preset;
    if (preset.staysBehind && lastPlace != ToWorld())
        StayBehind(source);
    // Comes before the check of isPlaying, so that living particles finish after Stop, and before
    // Emit, so that new ones are first drawn at age 0.
    Move(source, seconds);
    if (!isPlaying)
        return;
    source.time += seconds;
    if (source.time < preset.delay)
        return;
    if (!std::exchange(source.hasBurst, true))
        Emit(source, preset.burst);
    if (source.time - preset.delay <= preset.duration) {
        // Carries the fraction over to the next frame. At a rate of 50 and 0.016 seconds, 0.8 is
        // owed and none is born; the next frame makes it 1.6, so one is born and 0.6 remains.
        source.owed += preset.rate * seconds;
        Emit(source, static_cast<int>(source.owed));
        source.owed -= std::floor(source.owed);
    } else if (preset.loops) {
        // Goes back to the end of the delay, not to 0, so the delay is waited for only once, while
        // the burst comes in every round.
        source.time = preset.delay;
        source.hasBurst = false;
    } else {
        // A source that is done must not end the others: playing stops when none loops and all are
        // past their delay and duration.
        isPlaying = std::any_of(running.begin(), running.end(), [](const Source& other) {
            return other.preset->loops || other.time <= other.preset->delay + other.preset->duration;
        });
    }
}

void Particles::Emit(Source& source, int count)
{
    const ParticlePreset& preset = *source.preset;
    auto between = [this](Vec2 range) { return random.Range(range.x, range.y); };
    // What goes beyond the limit is dropped and not made up for later.
    for (int i = 0; i < count && source.particles.size() < MostOfOneSource; ++i) {
        // With an angle of 90 and a spread of 360 this lies between -90 and 270, which is all
        // round.
        float angle = preset.angle + random.Range(-0.5f, 0.5f) * preset.spread;
        Particle particle;
        particle.position = Vec2{random.Range(-0.5f, 0.5f), random.Range(-0.5f, 0.5f)} * preset.area;
        particle.position += Direction(angle) * preset.ring;
        particle.speed = Direction(angle) * between(preset.speed);
        // AddTo divides by life, so it must not be 0.
        particle.life = std::max(between(preset.life), 0.01f);
        particle.size = between(preset.size);
        particle.rotation = between(preset.tilt);
        particle.turn = between(preset.turn) * (random.Chance(0.5f) ? 1.0f : -1.0f);
        particle.phase = random.Unit();
        if (!preset.colors.empty())
            particle.color =
                preset.colors[static_cast<size_t>(random.Range(0, static_cast<int>(preset.colors.size())))];
        particle.sprite = random.Range(0, static_cast<int>(source.pictures.size()));
        source.particles.push_back(particle);
    }
}

void Particles::Move(Source& source, float seconds)
{
    const ParticlePreset& preset = *source.preset;
    // Exponential, so that the loss does not depend on the frame rate: two half steps keep as much
    // as one whole step.
    float kept = std::exp(-preset.drag * seconds);
    for (Particle& particle : source.particles) {
        particle.age += seconds;
        particle.speed = particle.speed * kept + preset.gravity * seconds;
        particle.position += particle.speed * seconds;
        particle.rotation += particle.turn * seconds;
    }
    std::erase_if(source.particles, [](const Particle& particle) { return particle.age >= particle.life; });
}

void Particles::StayBehind(Source& source)
{
    // From the old place out to the world and from there into the new place. If the object went 10
    // to the right, its particles go 10 to the left within it.
    Matrix moved = ToWorld().Inverse() * lastPlace;
    for (Particle& particle : source.particles)
        particle.position = moved * particle.position;
}

// --- Looks

void Particles::FillMesh(Mesh& mesh)
{
    static const std::shared_ptr<Material> Glow = Material::Create("Add");
    for (const Source& source : running)
        for (const Particle& particle : source.particles) {
            const Texture* texture = source.pictures.empty()
                                         ? nullptr
                                         : source.pictures[static_cast<size_t>(particle.sprite)]->texture.get();
            mesh.Use(texture, source.preset->isGlow ? Glow.get() : nullptr);
            AddTo(mesh, source, particle);
        }
}

void Particles::AddTo(Mesh& mesh, const Source& source, const Particle& particle) const
{
    const ParticlePreset& preset = *source.preset;
    float age = particle.age / particle.life;
    float size = particle.size * (preset.growth.IsEmpty() ? 1 : preset.growth.At(age));
    // Runs between 1 and -1 and narrows the upright side: at 0 the particle is seen edge on, below
    // 0 it is mirrored. A flutter of 2 makes two full rounds a second.
    float flip = preset.flutter > 0 ? std::cos((particle.phase + particle.age * preset.flutter) * 2 * Pi) : 1;
    float angle = particle.rotation;
    // The upright side is the tip, hence the 90 degrees less: flying right gives -90, which turns
    // up into right.
    if (preset.isAimed)
        angle += std::atan2(particle.speed.y, particle.speed.x) * 180 / Pi - 90;
    uint32_t color =
        particle.color.WithAlpha(particle.color.a * std::clamp(preset.fading.At(age), 0.0f, 1.0f)).Packed();

    // Sizes are those of the longer side.
    Rect place{-0.5f, -0.32f, 1, 0.64f};
    Rect uv;
    if (!source.pictures.empty()) {
        const SpriteData& sprite = *source.pictures[static_cast<size_t>(particle.sprite)];
        float longer = std::max(sprite.size.x, sprite.size.y);
        // Keeps the trimmed part where it lay in the whole picture, around its middle. An
        // untrimmed picture of 100 by 50 gives -0.5, -0.25, 1 and 0.5.
        place = {(sprite.trimmed.x - sprite.size.x / 2) / longer, (sprite.trimmed.y - sprite.size.y / 2) / longer,
                 sprite.trimmed.width / longer, sprite.trimmed.height / longer};
        uv = sprite.uv;
    }
    Vec2 right = Direction(angle) * size;
    Vec2 up = Vec2{-right.y, right.x} * flip;
    auto corner = [&](float x, float y) { return particle.position + right * x + up * y; };
    // The lower corners take the top of uv, as the two run in opposite directions.
    mesh.AddQuad({{corner(place.x, place.y), {uv.x, uv.Top()}, color},
                  {corner(place.x, place.Top()), {uv.x, uv.y}, color},
                  {corner(place.Right(), place.Top()), {uv.Right(), uv.y}, color},
                  {corner(place.Right(), place.y), {uv.Right(), uv.Top()}, color}});
}
