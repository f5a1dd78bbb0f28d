#pragma once

#include "engine/core/Random.h"
#include "engine/motion/ParticlePreset.h"
#include "engine/render/Graphic.h"
#include "engine/render/Sprite.h"

// Confetti, sparks, dust. Play starts it and everything of its kind below it; Stop and Clear likewise.
class Particles : public Graphic {
public:
    void Play();
    void Stop(); // no new ones; those alive live on
    void Clear();
    void Simulate(float seconds); // now, besides the frames
    bool IsAlive() const;         // something is to be seen or will come
    bool IsPlaying() const { return isPlaying; }
    bool Loops() const; // it would go on for ever
    void SetSeed(uint64_t seed) { random = Random(seed); }
    void SetEffect(std::string_view name);
    void SetEffect(std::shared_ptr<const ParticleEffect> newEffect);

protected:
    void WhenCreated() override;
    void WhenEnabled() override;
    void EachFrame() override;
    void FillMesh(Mesh& mesh) override;

private:
    struct Particle {
        Vec2 position;
        Vec2 speed;
        float age = 0;
        float life = 1;
        float size = 40;
        float rotation = 0;
        float turn = 0;
        float phase = 0; // of its flutter
        Color color;
        int sprite = 0;
    };
    struct Source {
        const ParticlePreset* preset = nullptr;
        std::vector<Sprite> pictures;
        std::vector<Particle> particles;
        float time = 0;
        float owed = 0; // parts of particles that are due
        bool hasBurst = false;
    };

    template <class Action> void ForThisAndBelow(Action action);
    void Restart();
    void Advance(Source& source, float seconds);
    void Emit(Source& source, int count);
    void Move(Source& source, float seconds);
    void StayBehind(Source& source);
    void AddTo(Mesh& mesh, const Source& source, const Particle& particle) const;

    std::shared_ptr<const ParticleEffect> sources;
    std::vector<Source> running;
    std::string effect;
    bool playsAtOnce = true;
    bool isPlaying = false;
    Matrix lastPlace;
    Random random{1};

    FIELDS(Particles, Graphic, effect, playsAtOnce)
};
