#pragma once

#include "engine/motion/Particles.h"
#include "engine/motion/Puppet.h"
#include "engine/scene/SceneObject.h"
#include "engine/text/Text.h"

#include <string>

// How a rack marker looks: the thing itself, and the counter at the side to which it leaps when it is found. It appears
// in its place by the clip "appear" and waits by "idle"; one that "fliesIn" comes from the edge of the screen, and so
// does its counter. Its layout also has the words that explain both.
class RackMarkerView : public Component {
public:
    struct Words {
        std::string text, button, speaker;
    };

    void Begin(int countersBefore); // of other events, beside which its own stands
    void Appear(int newSlot, Vec3 place);
    void Leave() { slot = -1; }
    void Leap(int found); // the counter shows so many when it has arrived
    void FlyOut();

    int Slot() const { return slot; } // over which it waits; -1: over none
    bool IsWaiting() const { return slot >= 0; }
    SceneObject& Marker() const { return *marker; }
    SceneObject& Counter() const { return *counter; }
    Words AboutMarker() const { return {markerWords, markerButton, speaker}; }
    Words AboutCounter() const { return {counterWords, counterButton, speaker}; }

private:
    void SlideIn();
    void FlyTo(Vec3 place);
    void Arrive(int found);

    Ref<SceneObject> marker;
    OptionalRef<Puppet> puppet;
    Ref<SceneObject> counter;
    Ref<SceneObject> icon;
    Ref<Text> countText;
    Ref<Particles> effect;
    bool fliesIn = false;
    std::string sound;
    std::string markerWords, markerButton, counterWords, counterButton;
    std::string speaker = "CommonGuideMenu";
    int slot = -1;

    FIELDS(RackMarkerView, Component, marker, puppet, counter, icon, countText, effect, fliesIn, sound, markerWords,
           markerButton, counterWords, counterButton, speaker)
};
