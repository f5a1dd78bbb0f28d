/*
 * Plays keyed clips on numbered tracks and draws the parts they move. SetClip puts a Playing on a
 * Track, EachFrame and Advance carry time through AdvanceTrack, which tells events and ends, and
 * ShowTracks then lays the first clip of each track over the setup pose. The result is pose, with
 * one entry for each part of the rig; FillMesh makes quads from it through Places, AlphaOf and
 * PictureOf. Setting a rig drops tracks, skins and pose, so it has to come before clips and skins.
 */
#include "engine/motion/Puppet.h"

#include "engine/core/Clock.h"
#include "engine/core/Log.h"

#include <algorithm>
#include <deque>
#include <numbers>
#include <numeric>

COMPONENT(Puppet)

// One clip that plays or waits for its turn.
struct Puppet::Playing {
    std::string name;
    const PuppetClip* clip = nullptr; // null when it does not exist
    bool loops = false;
    ClipOptions options;
    static constexpr float Unbegun = -1; // so that events at its very start are told
    float time = Unbegun;
    bool isComplete = false; // and stays as it ended

    float Length() const { return clip ? clip->length : 0; }
};

struct Puppet::Track {
    std::deque<std::shared_ptr<Playing>> playing; // the first one is on
    std::vector<PartPose> before;                 // what the first one passes from
    float mixed = 0;

    // A clip that has ended alone stands still; with another behind it the track still has to pass
    // on.
    bool IsMoving() const { return playing.size() > 1 || (playing.size() == 1 && !playing.front()->isComplete); }

    void Next(const std::vector<PartPose>& shown)
    {
        playing.pop_front();
        before = shown;
        mixed = 0;
    }
};

namespace {

Matrix PlaceOfPart(const PuppetPart& part, const PartPose& pose)
{
    // Degrees and positions of the pose are added to those of the part, scales are multiplied, as
    // PartPose counts them.
    float angle = (part.rotation + pose.rotation) * std::numbers::pi_v<float> / 180;
    Vec2 scale = part.scale * pose.scale;
    Vec2 position = part.position + pose.position;
    return {std::cos(angle) * scale.x,
            std::sin(angle) * scale.x,
            -std::sin(angle) * scale.y,
            std::cos(angle) * scale.y,
            position.x,
            position.y};
}

} // namespace

void Puppet::WhenCreated()
{
    if (rig.empty() || !tracks.empty()) // or it has been given a clip while it was still hidden
        return;
    TakeShape();
    if (!clip.empty())
        SetClip(clip, loops);
    if (parts)
        for (const std::string& picture : parts->Pictures(skin)) // or they might go before they are seen first
            pictures[picture].SetText(picture);
}

// In the skin of its layout, unless it was given others while it was still hidden.
void Puppet::TakeShape()
{
    // SetRig empties chosenSkins, so what was given has to be taken out first.
    std::vector<std::string> given = std::exchange(chosenSkins, {});
    SetRig(std::string_view(rig));
    if (given.empty() && !skin.empty())
        given = {skin};
    SetSkins(std::move(given));
}

// A rig that cannot be loaded is logged and leaves the puppet without parts. The name stays in
// rig, and SetClip tries it again.
void Puppet::SetRig(std::string_view name)
{
    rig = name;
    std::shared_ptr<const PuppetRig> loaded;
    try {
        loaded = PuppetRig::Load(name);
    } catch (const std::exception& error) {
        LogOnce(LogLevel::Error, "No puppet \"" + std::string(name) + "\": " + error.what());
    }
    SetRig(std::move(loaded));
}

void Puppet::SetRig(std::shared_ptr<const PuppetRig> newRig)
{
    parts = std::move(newRig);
    // Tracks point at clips of the old rig and poses at its sprite names, so both have to go with
    // it.
    tracks.clear();
    chosenSkins.clear();
    ShowSetupPose();
}

// Unless it is queued, the clip drops what the track held and passes from what is shown now. The
// last step shows its start without waiting for a frame, but events at 0 are told by the next
// advance. The track has to be 0 or more.
void Puppet::SetClip(std::string_view name, bool isLoop, ClipOptions options, int track)
{
    // This has to happen before a track is touched, since SetRig clears them all. WhenCreated
    // later finds the track and does not start the layout's clip over it.
    if (!parts && !rig.empty())
        TakeShape();
    auto next = std::make_shared<Playing>();
    next->name = name;
    next->clip = parts ? parts->Find(name) : nullptr;
    next->loops = isLoop;
    next->options = std::move(options);
    if (!next->clip)
        LogOnce(LogLevel::Warning, "The puppet " + rig + " has no clip \"" + std::string(name) + "\"");

    while (static_cast<int>(tracks.size()) <= track)
        tracks.push_back(std::make_shared<Track>());
    Track& on = *tracks[static_cast<size_t>(track)];
    if (!next->options.isQueued) {
        on.playing.clear();
        on.before = pose;
        on.mixed = 0;
    }
    on.playing.push_back(std::move(next));
    ShowTracks();
}

void Puppet::PlayThenLoop(std::string_view first, std::string_view loop)
{
    SetClip(first);
    SetClip(loop, true, {.isQueued = true});
}

std::string Puppet::CurrentClip(int track) const
{
    auto index = static_cast<size_t>(track);
    return index < tracks.size() && !tracks[index]->playing.empty() ? tracks[index]->playing.front()->name : "";
}

bool Puppet::HasClip(std::string_view name) const
{
    return parts && parts->Find(name);
}

float Puppet::ClipLength(std::string_view name) const
{
    return HasClip(name) ? parts->Find(name)->length : 0;
}

std::vector<std::string> Puppet::ClipNames() const
{
    std::vector<std::string> names;
    if (parts)
        for (const PuppetClip& known : parts->clips)
            names.push_back(known.name);
    return names;
}

void Puppet::SetSkins(std::vector<std::string> skins)
{
    for (const std::string& name : skins)
        if (parts && !parts->skins.contains(name))
            LogOnce(LogLevel::Warning, "The puppet " + rig + " has no skin \"" + name + "\"");
    chosenSkins = std::move(skins);
    Redraw();
}

void Puppet::SetClipSpeed(float clipSpeed, int track)
{
    auto index = static_cast<size_t>(track);
    if (index < tracks.size() && !tracks[index]->playing.empty())
        tracks[index]->playing.front()->options.speed = clipSpeed;
}

void Puppet::SetClipTime(float seconds, int track)
{
    auto index = static_cast<size_t>(track);
    if (index >= tracks.size() || tracks[index]->playing.empty())
        return;
    Playing& playing = *tracks[index]->playing.front();
    // An ended clip runs on from here. PassEvents takes only events later than this, so one at
    // exactly this time is passed over in this round.
    playing.time = seconds;
    playing.isComplete = false;
    ShowTracks();
}

void Puppet::ClearTracks()
{
    tracks.clear();
}

void Puppet::ShowSetupPose()
{
    // Without a rig the pose is empty, so that loops over it never reach parts.
    pose.assign(parts ? parts->parts.size() : 0, {});
    Redraw();
}

void Puppet::ShowFrame(std::string_view name, float time)
{
    ClearTracks();
    ShowSetupPose();
    // A time of -0.4 in a clip of 2.4 shows 2.0. As no track is left, ShowTracks keeps its hands
    // off this pose.
    if (const PuppetClip* shown = parts ? parts->Find(name) : nullptr)
        PuppetRig::AddPose(*shown, time < 0 ? shown->length + time : time, pose);
}

// --- The course of time

void Puppet::EachFrame()
{
    const Clock& clock = Clock::Get();
    bool isMoving = std::any_of(tracks.begin(), tracks.end(), [](const auto& track) { return track->IsMoving(); });
    if (isMoving && !isFrozen)
        Advance(ignoresTimeScale ? clock.UnscaledDelta() : clock.Delta());
}

void Puppet::Advance(float seconds)
{
    for (size_t i = 0; i < tracks.size(); ++i) { // callbacks may start other clips
        // The copied pointer keeps the track alive when a callback clears the tracks, and the
        // index still works when one is added.
        std::shared_ptr<Track> track = tracks[i];
        AdvanceTrack(*track, seconds * speed);
    }
    ShowTracks();
}

// Spends the seconds on the first clip. What is left at its end goes to its next round or to the
// next in the queue, so one long frame may pass several ends.
void Puppet::AdvanceTrack(Track& track, float seconds)
{
    while (track.IsMoving()) {
        std::shared_ptr<Playing> playing = track.playing.front();
        if (playing->isComplete) {
            track.Next(pose);
            continue;
        }
        if (!playing->clip && seconds <= 0)
            return; // is over with the next frame, whoever asked for its first picture now
        float from = playing->time;
        // A clip not yet begun counts from 0, while from keeps the -1 that PassEvents needs. The
        // mix below runs in the track's seconds, without the clip's own speed.
        playing->time = std::max(from, 0.0f) + seconds * playing->options.speed;
        track.mixed += seconds;
        float left = playing->time - playing->Length();
        if (left < 0)
            return PassEvents(*playing, from, playing->time);

        PassEvents(*playing, from, playing->Length());
        // A loop of length 0 counts as complete, or it would go round without using up time. The
        // state is settled before onComplete runs, because the callback may well call SetClip on
        // this track.
        bool goesRound = playing->loops && playing->Length() > 0;
        playing->time = goesRound ? Playing::Unbegun : playing->Length();
        playing->isComplete = !goesRound;
        if (playing->options.onComplete)
            Guarded("end of the clip " + playing->name, playing->options.onComplete);
        // The callback has changed the track: what it put there stays at its start until the next
        // advance, and the time left is dropped.
        if (track.playing.empty() || track.playing.front() != playing)
            return;
        // A loop gives way to a queued clip too, but only here, at the end of a round.
        if (track.playing.size() > 1)
            track.Next(pose);
        // Turns clip time back into track time. A clip of 0.5 at speed 2 goes from 0.4 by 0.1
        // seconds to 0.6, so 0.1 is left and 0.05 seconds pass on.
        seconds = playing->clip ? left / playing->options.speed : 0;
    }
}

void Puppet::PassEvents(const Playing& playing, float from, float to)
{
    if (!playing.clip || !playing.options.onEvent)
        return;
    // The start is left out and the end included, so that an event on the border of two frames is
    // told once: the step from 0.48 to 0.5 tells one at 0.5, the step after it does not.
    for (const auto& [time, name] : playing.clip->events)
        if (time > from && time <= to)
            Guarded("event " + name, [&] { playing.options.onEvent(name); });
}

// Builds the pose in nextPose and swaps the two, so that both buffers are used again. When no
// track has a clip to show, the old pose stays, which is why the picture stands after ClearTracks.
void Puppet::ShowTracks()
{
    bool isAnyOn = false;
    std::vector<PartPose>& shown = nextPose;
    shown.assign(pose.size(), {});
    for (const std::shared_ptr<Track>& track : tracks) {
        if (track->playing.empty() || !track->playing.front()->clip)
            continue;
        const Playing& playing = *track->playing.front();
        PuppetRig::AddPose(*playing.clip, std::max(playing.time, 0.0f), shown);
        isAnyOn = true;
        // With a mix of 0.2 and 0.05 seconds gone, t is 0.25 and three quarters of the old pose
        // remain. The blend covers all that lower tracks have laid down so far, as before was a
        // whole pose too.
        if (track->mixed < playing.options.mix)
            for (size_t i = 0; i < shown.size(); ++i)
                shown[i] = PartPose::Mix(track->before[i], shown[i], track->mixed / playing.options.mix);
    }
    if (!isAnyOn)
        return;
    std::swap(pose, shown);
    Redraw();
}

// --- Parts

const std::vector<Matrix>& Puppet::Places() const
{
    places.clear();
    for (size_t i = 0; i < pose.size(); ++i) {
        const PuppetPart& part = parts->parts[i];
        Matrix own = PlaceOfPart(part, pose[i]);
        // A parent has to be listed before its children, so that its place is already known here.
        places.push_back(part.parent < 0 ? own : places[static_cast<size_t>(part.parent)] * own);
    }
    return places;
}

// Multiplies the alphas from the part up to its root: 0.5 within 0.5 gives 0.25. A hidden part
// that no alpha channel has touched gives 0 and so hides everything below it. Eases that overshoot
// are clamped at the end.
float Puppet::AlphaOf(size_t part) const
{
    float alpha = 1;
    for (int i = static_cast<int>(part); i >= 0; i = parts->parts[static_cast<size_t>(i)].parent) {
        const PuppetPart& own = parts->parts[static_cast<size_t>(i)];
        const PartPose& shown = pose[static_cast<size_t>(i)];
        alpha *= own.isHidden && !shown.isShown ? 0 : own.color.a * shown.color.a;
    }
    return std::clamp(alpha, 0.0f, 1.0f);
}

bool Puppet::HasPart(std::string_view part) const
{
    return parts && parts->PartIndex(part) >= 0;
}

float Puppet::PartAlpha(std::string_view part) const
{
    return HasPart(part) ? AlphaOf(static_cast<size_t>(parts->PartIndex(part))) : 0;
}

// Leaves partToWorld as it was when there is no such part.
bool Puppet::PlaceOf(std::string_view part, Matrix& partToWorld) const
{
    if (!HasPart(part))
        return false;
    partToWorld = ToWorld() * Places()[static_cast<size_t>(parts->PartIndex(part))];
    return true;
}

// The part's own sprite gives way to the chosen skins, of which the last that names the part wins,
// and a change by the clip beats them all. Each name is looked up once and then kept in pictures;
// an empty one is kept without a lookup.
const Sprite& Puppet::PictureOf(size_t index)
{
    const PuppetPart& part = parts->parts[index];
    const std::string* key = &part.sprite;
    for (const std::string& chosen : chosenSkins)
        if (auto found = parts->skins.find(chosen); found != parts->skins.end())
            if (auto sprite = found->second.find(part.name); sprite != found->second.end())
                key = &sprite->second;
    if (pose[index].sprite)
        key = pose[index].sprite;
    auto [known, isNew] = pictures.try_emplace(*key);
    if (isNew && !key->empty())
        known->second.SetText(*key);
    return known->second;
}

void Puppet::FillMesh(Mesh& mesh)
{
    static const std::shared_ptr<Material> Glow = Material::Create("Add");
    // Fills places, which the loop below reads by index.
    Places();
    drawn.resize(pose.size());
    std::iota(drawn.begin(), drawn.end(), size_t{0});
    // The index settles equal orders, as std::sort alone would not keep them in place: orders 0,
    // 1, 0 are drawn as parts 0, 2, 1.
    auto orderOf = [&](size_t i) { return std::pair(parts->parts[i].order + pose[i].order, i); };
    std::sort(drawn.begin(), drawn.end(), [&](size_t a, size_t b) { return orderOf(a) < orderOf(b); });

    for (size_t i : drawn) {
        const PuppetPart& part = parts->parts[i];
        const Sprite& sprite = PictureOf(i);
        float alpha = AlphaOf(i);
        if (!sprite || alpha <= 0)
            continue;
        mesh.Use(sprite->texture.get(), part.isGlow ? Glow.get() : nullptr);
        // Only alpha comes down from the parents; a tint colours its own part alone.
        uint32_t color = (part.color * pose[i].color).WithAlpha(alpha).Packed();
        Rect r = sprite->trimmed;
        // Moves the pivot to the part's origin, measured on the whole size and not on the trimmed
        // one. An untrimmed picture of 100 by 80 with pivot 0.5 0 spans -50 to 50 and 0 to 80.
        r.x -= part.pivot.x * sprite->size.x;
        r.y -= part.pivot.y * sprite->size.y;
        const Rect& uv = sprite->uv;
        const Matrix& place = places[i];
        // The texture's y runs against that of the quad, so the edge at r.y takes uv.Top().
        mesh.AddQuad({{place * Vec2{r.x, r.y}, {uv.x, uv.Top()}, color},
                      {place * Vec2{r.x, r.Top()}, {uv.x, uv.y}, color},
                      {place * Vec2{r.Right(), r.Top()}, {uv.Right(), uv.y}, color},
                      {place * Vec2{r.Right(), r.y}, {uv.Right(), uv.Top()}, color}});
    }
}
