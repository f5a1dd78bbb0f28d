#pragma once

#include "engine/motion/PuppetClip.h"
#include "engine/render/Graphic.h"

#include <functional>
#include <string>
#include <string_view>
#include <vector>

// How one clip is to be played.
struct ClipOptions {
    std::function<void()> onComplete; // at each end of a loop, too
    std::function<void(const std::string& event)> onEvent;
    float speed = 1;
    bool isQueued = false; // after the one that plays on the track
};

// Plays clips of keyed parts: characters, chests, badges, words that burst in. A clip that does not exist is logged
// once and reports completion on the next frame, so that nothing waits for missing art.
class Puppet : public Graphic {
public:
    void SetRig(std::string_view name); // the text asset of parts, skins and clips
    void SetClip(std::string_view clip, bool loops = false, ClipOptions options = {}, int track = 0);
    void PlayThenLoop(std::string_view clip, std::string_view loop);
    std::string CurrentClip(int track = 0) const;
    bool HasClip(std::string_view clip) const;
    float ClipLength(std::string_view clip) const; // 0 when there is none
    void SetSkins(std::vector<std::string> skins); // laid over each other in order
    void SetSpeed(float speed);
    void ClearTracks();
    void ShowSetupPose();
    void ShowFrame(std::string_view clip, float time); // holds still there; a negative time counts from the end
    void Advance(float seconds);                       // now, besides the frames
    void SetFrozen(bool frozen);
    bool PlaceOf(std::string_view part, Matrix& partToWorld) const;

protected:
    void WhenCreated() override;
    void EachFrame() override;
    void FillMesh(Mesh& mesh) override;

private:
    struct Track;
    std::shared_ptr<const PuppetRig> parts;
    std::vector<std::shared_ptr<Track>> tracks;
    std::vector<std::string> chosenSkins;
    std::string rig;
    std::string clip; // played from the start, when the layout names one
    std::string skin;
    bool loops = true;
    float speed = 1;
    bool isFrozen = false;

    FIELDS(Puppet, Graphic, rig, clip, skin, loops, speed)
};
