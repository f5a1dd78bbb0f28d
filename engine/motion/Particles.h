#pragma once

#include "engine/core/Random.h"
#include "engine/motion/Ease.h"
#include "engine/render/Graphic.h"
#include "engine/render/Sprite.h"

// What an effect looks like: numbers in canvas units and seconds. Presets are text assets in content/effects/.
struct ParticlePreset {
    std::vector<std::string> sprites;
    float duration = 1;
    bool loops = false;
    float rate = 0; // a second
    int burst = 0;  // at the start
    float lifeMin = 0.5f, lifeMax = 1;
    float speedMin = 0, speedMax = 0;
    float angle = 90, spread = 360; // degrees
    Vec2 area;                      // born within
    Vec2 gravity;
    float drag = 0;
    float sizeMin = 40, sizeMax = 40;
    Curve sizeOverLife;
    float turnMin = 0, turnMax = 0; // degrees a second
    Color colorStart, colorEnd;
    Curve alphaOverLife;
    bool isAdditive = false;
    bool ignoresTimeScale = false;
    FIELDS(ParticlePreset, void, sprites, duration, loops, rate, burst, lifeMin, lifeMax, speedMin, speedMax, angle,
           spread, area, gravity, drag, sizeMin, sizeMax, sizeOverLife, turnMin, turnMax, colorStart, colorEnd,
           alphaOverLife, isAdditive, ignoresTimeScale)
};

// Confetti, sparks, dust. Play starts it and everything of its kind below it.
class Particles : public Graphic {
public:
    void Play();
    void Stop(); // no new ones; those alive live on
    void Clear();
    void Simulate(float seconds);
    bool IsAlive() const;
    void SetPreset(const ParticlePreset& newPreset);
    void SetPreset(std::string_view name);

protected:
    void WhenCreated() override;
    void WhenEnabled() override;
    void EachFrame() override;
    void FillMesh(Mesh& mesh) override;

private:
    struct Particle {
        Vec2 position, speed;
        float age = 0, life = 1, size = 40, rotation = 0, turn = 0;
        int sprite = 0;
    };
    std::vector<Particle> particles;
    std::vector<Sprite> pictures;
    ParticlePreset settings;
    std::string preset;
    bool playsAtOnce = true;
    bool isPlaying = false;
    float time = 0;
    float owed = 0;
    Random random{1};
    FIELDS(Particles, Graphic, preset, playsAtOnce)
};
