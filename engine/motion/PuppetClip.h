#pragma once

#include "engine/core/Geometry.h"
#include "engine/tween/Ease.h"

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

// Moves one thing about one part, counted from how the part is put together: lengths and degrees are added, scales,
// alpha and colours multiplied. Several may move the same thing, so that a part breathes while it hops.
struct PuppetChannel {
    int part = 0;
    PuppetProperty property = PuppetProperty::X;
    std::vector<PuppetKey> keys;

    float At(float time) const;
};

// A part changes its sprite.
struct PuppetPicture {
    float time = 0;
    int part = 0;
    std::string sprite;
};

struct PuppetClip {
    std::string name;
    float length = 0;
    std::vector<PuppetChannel> channels;
    std::vector<std::pair<float, std::string>> events;
    std::vector<PuppetPicture> pictures;
};

struct PuppetPart {
    std::string name;
    int parent = -1;
    std::string sprite; // empty for a joint
    Vec2 position;
    float rotation = 0;
    Vec2 scale{1, 1};
    Vec2 pivot{0.5f, 0.5f};
    float order = 0; // parts are drawn by order, then as they are listed
    Color color;
    bool isGlow = false;   // adds its light to what is behind
    bool isHidden = false; // unless a clip says how visible it is
};

// How a part stands at one moment, counted like a channel.
struct PartPose {
    Vec2 position;
    float rotation = 0;
    Vec2 scale{1, 1};
    float order = 0;
    Color color;
    bool isShown = false;
    const std::string* sprite = nullptr; // null: its own

    void Add(PuppetProperty property, float value);
    static PartPose Mix(const PartPose& a, const PartPose& b, float t);
};

// What a puppet is made of, and the clips it can play. Written by hand in content/clips/, see docs/clips.md:
//
//     parts
//         chest           Kit[chest]        pivot 0.5 0
//             lid         Kit[chest_lid]    at 0 96   pivot 0.5 0
//     clip idle 2.4
//         chest breathe
//     clip open
//         chest hop 40
//         lid   turn   0.3:0 OutBack 0.6:-110
//         event 0.5 Opened
struct PuppetRig {
    std::string name;
    std::vector<PuppetPart> parts;
    std::map<std::string, std::map<std::string, std::string>> skins; // skin, part, sprite
    std::vector<PuppetClip> clips;

    const PuppetClip* Find(std::string_view clip) const;
    int PartIndex(std::string_view part) const;                          // -1 when there is none
    std::vector<std::string> Pictures(std::string_view skin) const;      // the names of all its sprites
    static std::shared_ptr<const PuppetRig> Load(std::string_view name); // cached; throws with line and word
    static PuppetRig Parse(std::string_view text, std::string_view name);

    // How all parts stand at a moment of a clip, laid over what the pose already holds.
    static void AddPose(const PuppetClip& clip, float time, std::vector<PartPose>& pose);
};
