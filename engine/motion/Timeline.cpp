/*
 * Lays a clip's poses over the objects below, relative to where they stood when they were looked
 * up. EachFrame moves the time on, shows the pose, reports the events passed and only then wraps
 * or stops. The targets are found by the first Evaluate after a clip is set and share their order
 * with the rig's parts and the pose. Enabled tracks are shown the same time, even without a clip.
 */
#include "engine/motion/Timeline.h"

#include "engine/core/Clock.h"
#include "engine/core/Log.h"
#include "engine/render/Group.h"
#include "engine/render/Image.h"
#include "engine/scene/SceneObject.h"

#include <algorithm>

COMPONENT(Timeline)

namespace {

Color ColorOf(const SceneObject& object)
{
    if (const Group* group = object.Get<Group>())
        return Color().WithAlpha(group->Alpha());
    const Graphic* graphic = object.Get<Graphic>();
    return graphic ? graphic->GetColor() : Color();
}

void SetColorOf(SceneObject& object, Color color)
{
    if (Group* group = object.Get<Group>())
        group->SetAlpha(color.a);
    else if (Graphic* graphic = object.Get<Graphic>())
        graphic->SetColor(color);
}

} // namespace

void Timeline::WhenCreated()
{
    if (!rigName.empty())
        SetClip(rigName, clipName);
}

void Timeline::WhenEnabled()
{
    if (playsAtOnce)
        Play();
}

void Timeline::SetClip(std::string_view newRigName, std::string_view newClipName)
{
    rigName = newRigName;
    std::shared_ptr<const PuppetRig> loaded;
    try {
        loaded = PuppetRig::Load(newRigName);
    } catch (const std::exception& error) {
        LogOnce(LogLevel::Error, "No timeline \"" + rigName + "\": " + error.what());
    }
    // After a failed load this hands on null, which leaves no clip and a length of 0.
    SetClip(std::move(loaded), newClipName);
}

void Timeline::SetClip(std::shared_ptr<const PuppetRig> newRig, std::string_view newClipName)
{
    rig = std::move(newRig);
    clipName = newClipName;
    clip = rig ? rig->Find(clipName) : nullptr;
    if (rig && !clip)
        LogOnce(LogLevel::Warning, "The timeline " + rig->name + " has no clip \"" + clipName + "\"");
    // The next Evaluate looks the objects up again and takes wherever they stand by then as their
    // resting place.
    targets.clear();
}

void Timeline::FindTargets()
{
    for (const PuppetPart& part : rig->parts) {
        Target target{.object = FindBelow(part.name)};
        if (const SceneObject* object = target.object.Get()) {
            target.position = object->Position();
            target.rotation = object->Rotation();
            target.scale = object->Scale();
            target.color = ColorOf(*object);
        } else {
            LogOnce(LogLevel::Warning, Path() + " has no " + part.name + " for its timeline");
        }
        // Added even when the object is missing, because pose[i] and targets[i] must mean the same
        // part.
        targets.push_back(target);
    }
}

void Timeline::Play()
{
    isPlaying = true;
    if (time >= Length())
        SetTime(0);
    Evaluate(); // or the first frame would show how it ends
}

void Timeline::Stop()
{
    if (std::exchange(isPlaying, false))
        ForEachTrack([](TimelineTrack& track) { track.Pause(); });
}

void Timeline::SetTime(float seconds)
{
    time = std::clamp(seconds, 0.0f, Length());
    // Events count when they lie after told, so -1 lets one at 0 be reported. After a jump to 1.5,
    // one at exactly 1.5 is taken as already told.
    told = time > 0 ? time : -1;
}

void Timeline::Evaluate()
{
    if (clip) {
        if (targets.empty())
            FindTargets();
        // AddPose adds to what is there, so each moment starts from fresh poses.
        pose.assign(targets.size(), {});
        PuppetRig::AddPose(*clip, time, pose);
        for (size_t i = 0; i < targets.size(); ++i)
            if (targets[i].object)
                Show(targets[i], pose[i]);
    }
    ForEachTrack([this](TimelineTrack& track) { track.Show(time); });
}

void Timeline::Show(Target& target, const PartPose& shown)
{
    SceneObject& object = *target.object;
    object.SetPosition(target.position + shown.position);
    object.SetRotation(target.rotation + Vec3(0, 0, shown.rotation));
    object.SetScale(Vec3(target.scale.x * shown.scale.x, target.scale.y * shown.scale.y, target.scale.z));
    SetColorOf(object, target.color * shown.color);
    if (shown.sprite == target.sprite)
        return;
    target.sprite = shown.sprite;
    if (Image* image = object.Get<Image>(); image && shown.sprite)
        image->SetSprite(*shown.sprite);
}

void Timeline::EachFrame()
{
    if (!isPlaying)
        return;
    time += isUnscaled ? Clock::Get().UnscaledDelta() : Clock::Get().Delta();
    float left = time - Length();
    // With length 2, time 1.9 and a delta of 0.25, left is 0.15: the end at 2 is shown and its
    // events told before a loop goes on at 0.15. Those between 0 and 0.15 follow in the next
    // frame, as told is -1 again.
    time = std::min(time, Length());
    Evaluate();
    PassEvents(std::exchange(told, time), time);
    if (left < 0)
        return;
    if (loops) {
        time = Length() > 0 ? std::fmod(left, Length()) : 0;
        told = -1;
    } else {
        Stop();
    }
    // Comes last, so that a listener can call Play or SetTime without being overruled here.
    Finished();
}

void Timeline::PassEvents(float from, float to)
{
    if (!clip)
        return;
    // The loop walks the old clip's events, which would go with their rig if SetClip let go of the
    // last reference.
    std::shared_ptr<const PuppetRig> kept = rig; // a listener may set another clip
    for (const auto& [at, name] : clip->events)
        if (at > from && at <= to)
            Reached(name);
}

template <class Action> void Timeline::ForEachTrack(Action action)
{
    for (TimelineTrack* track : GetAllBelow<TimelineTrack>())
        if (track->IsEnabled())
            action(*track);
}
