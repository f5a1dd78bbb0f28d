#pragma once

#include "engine/core/Geometry.h"
#include "engine/motion/Ease.h"
#include "engine/render/Sprite.h"

#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

ENUM(PuppetProperty, X, Y, Rotation, ScaleX, ScaleY, Alpha, Order, Red, Green, Blue)

struct PuppetKey {
    float time = 0;
    float value = 0;
    Ease ease = Ease::InOutSine; // on the way to the next key
};

struct PuppetChannel {
    int part = 0;
    PuppetProperty property = PuppetProperty::X;
    std::vector<PuppetKey> keys;
};

struct PuppetClip {
    std::string name;
    float length = 0;
    std::vector<PuppetChannel> channels;
    std::vector<std::pair<float, std::string>> events;
    std::vector<std::pair<float, std::pair<int, std::string>>> pictures; // a part changes its sprite
};

struct PuppetPart {
    std::string name;
    int parent = -1;
    std::string sprite; // empty for a joint
    Vec2 position;
    float rotation = 0;
    Vec2 scale{1, 1};
    Vec2 pivot{0.5f, 0.5f};
    float alpha = 1;
};

// What a puppet is made of, read from a text asset in content/clips/.
struct PuppetRig {
    std::string name;
    std::vector<PuppetPart> parts;
    std::map<std::string, std::map<std::string, std::string>> skins; // skin, part, sprite
    std::vector<PuppetClip> clips;

    const PuppetClip* Find(std::string_view clip) const;
    int PartIndex(std::string_view name) const;                          // -1 when there is none
    static std::shared_ptr<const PuppetRig> Load(std::string_view name); // cached; throws with line and word
    static PuppetRig Parse(std::string_view text, std::string_view name);
};
