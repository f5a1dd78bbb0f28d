/*
 * Works out how the parts of a rig stand at a moment of a clip. AddPose asks each channel for its
 * value through At and lays it on the part's PartPose with Add, while Mix blends two finished
 * poses.
 */
#include "engine/motion/PuppetClip.h"

#include "engine/motion/PuppetReader.h"

#include <algorithm>

float PuppetChannel::At(float time) const
{
    // There has to be at least one key, in rising time. This finds the first one later than time,
    // so of two keys at one moment the second counts, and the pair mixed below is never at the
    // same time, which would divide by 0.
    auto after =
        std::upper_bound(keys.begin(), keys.end(), time, [](float t, const PuppetKey& key) { return t < key.time; });
    if (after == keys.begin())
        return after->value;
    if (after == keys.end())
        return keys.back().value;
    const PuppetKey& before = *(after - 1);
    return Mix(before.value, after->value, Eased(before.ease, (time - before.time) / (after->time - before.time)));
}

void PartPose::Add(PuppetProperty property, float value)
{
    switch (property) {
    case PuppetProperty::X:
        position.x += value;
        break;
    case PuppetProperty::Y:
        position.y += value;
        break;
    case PuppetProperty::Rotation:
        rotation += value;
        break;
    case PuppetProperty::ScaleX:
        scale.x *= value;
        break;
    case PuppetProperty::ScaleY:
        scale.y *= value;
        break;
    case PuppetProperty::Alpha:
        color.a *= value;
        // Whatever the value, the clip has now spoken about alpha, and a hidden part may be seen.
        isShown = true;
        break;
    case PuppetProperty::Order:
        order += value;
        break;
    case PuppetProperty::Red:
        color.r *= value;
        break;
    case PuppetProperty::Green:
        color.g *= value;
        break;
    case PuppetProperty::Blue:
        color.b *= value;
        break;
    }
}

PartPose PartPose::Mix(const PartPose& a, const PartPose& b, float t)
{
    // Order, sprite and isShown are not blended but change over at the half.
    PartPose mixed = t < 0.5f ? a : b;
    mixed.position = ::Mix(a.position, b.position, t);
    mixed.rotation = ::Mix(a.rotation, b.rotation, t);
    mixed.scale = ::Mix(a.scale, b.scale, t);
    mixed.color = ::Mix(a.color, b.color, t);
    return mixed;
}

const PuppetClip* PuppetRig::Find(std::string_view clip) const
{
    auto found = std::find_if(clips.begin(), clips.end(), [&](const PuppetClip& c) { return c.name == clip; });
    return found == clips.end() ? nullptr : &*found;
}

int PuppetRig::PartIndex(std::string_view part) const
{
    auto found = std::find_if(parts.begin(), parts.end(), [&](const PuppetPart& p) { return p.name == part; });
    return found == parts.end() ? -1 : static_cast<int>(found - parts.begin());
}

PuppetRig PuppetRig::Parse(std::string_view text, std::string_view name)
{
    return PuppetReader(text, name).Read();
}

void PuppetRig::AddPose(const PuppetClip& clip, float time, std::vector<PartPose>& pose)
{
    for (const PuppetChannel& channel : clip.channels)
        pose[static_cast<size_t>(channel.part)].Add(channel.property, channel.At(time));
    // Pictures are sorted by time, so the last one reached wins. The pose only points at the name,
    // so the clip has to outlive it.
    for (const PuppetPicture& picture : clip.pictures)
        if (picture.time <= time)
            pose[static_cast<size_t>(picture.part)].sprite = &picture.sprite;
}
