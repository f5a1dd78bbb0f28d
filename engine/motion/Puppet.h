#pragma once

#include "engine/motion/PuppetClip.h"
#include "engine/render/Graphic.h"
#include "engine/render/Sprite.h"

#include <functional>
#include <map>
#include <string>
#include <string_view>
#include <vector>

// How one clip is to be played.
struct ClipOptions {
    std::function<void()> onComplete; // at each end of a loop, too
    std::function<void(const std::string& event)> onEvent;
    float speed = 1;
    bool isQueued = false; // after the one that plays on the track
    float mix = 0;         // seconds in which what is shown before passes into it
};

// Plays clips of keyed parts: characters, chests, badges, words that burst in. A clip that does not exist is logged
// once and reports completion on the next frame, so that nothing waits for missing art.
//
//     chest->SetClip("open", false, {.onComplete = [this] { ShowReward(); }, .onEvent = …});
class Puppet : public Graphic {
public:
    void SetRig(std::string_view name); // the text asset of parts, skins and clips
    void SetRig(std::shared_ptr<const PuppetRig> newRig);
    void SetClip(std::string_view clip, bool loops = false, ClipOptions options = {}, int track = 0);
    void PlayThenLoop(std::string_view clip, std::string_view loop);
    std::string CurrentClip(int track = 0) const;
    bool HasClip(std::string_view clip) const;
    float ClipLength(std::string_view clip) const; // 0 when there is none
    std::vector<std::string> ClipNames() const;
    void SetSkins(std::vector<std::string> skins); // laid over each other in order
    void SetSpeed(float newSpeed) { speed = newSpeed; }
    void SetClipSpeed(float clipSpeed, int track = 0); // of what plays there now
    void SetClipTime(float seconds, int track = 0);    // likewise; tells no events on the way
    void ClearTracks();                                // what is shown stays
    void ShowSetupPose();
    void ShowFrame(std::string_view clip, float time); // holds still there; a negative time counts from the end
    void Advance(float seconds);                       // now, besides the frames
    void SetFrozen(bool frozen) { isFrozen = frozen; }
    bool HasPart(std::string_view part) const;
    float PartAlpha(std::string_view part) const; // as it is shown; 0 when there is none
    bool PlaceOf(std::string_view part, Matrix& partToWorld) const;

protected:
    void WhenCreated() override;
    void EachFrame() override;
    void FillMesh(Mesh& mesh) override;

private:
    struct Playing;
    struct Track;

    void TakeShape();
    void AdvanceTrack(Track& track, float seconds);
    void PassEvents(const Playing& playing, float from, float to);
    void ShowTracks();
    const Sprite& PictureOf(size_t part);
    const std::vector<Matrix>& Places() const;
    float AlphaOf(size_t part) const;

    std::shared_ptr<const PuppetRig> parts;
    std::vector<std::shared_ptr<Track>> tracks;
    std::vector<PartPose> pose;
    std::vector<PartPose> nextPose; // these are kept so that a frame allocates nothing
    mutable std::vector<Matrix> places;
    std::vector<size_t> drawn;
    std::vector<std::string> chosenSkins;
    std::map<std::string, Sprite, std::less<>> pictures;
    std::string rig;
    std::string clip; // played from the start, when the layout names one
    std::string skin;
    bool loops = true;
    float speed = 1;
    bool ignoresTimeScale = false;
    bool isFrozen = false;

    FIELDS(Puppet, Graphic, rig, clip, skin, loops, speed, ignoresTimeScale)
};
