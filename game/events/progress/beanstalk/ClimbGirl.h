#pragma once

#include "engine/motion/Puppet.h"
#include "game/guides/GlyphicAdapterBox.h"

// Posy on her cloud. Now and then she says what she thinks of it all.
class ClimbGirl : public Component {
public:
    enum class Mood { NewDay, NoRoses, NewRoses, Prize };
    void Say(Mood mood);
    void Cheer() { topGirl->SetClip("active3", true); }
    void Rest();

private:
    Routine Speak(int mood);

    Ref<Puppet> topGirl;
    Ref<GlyphicAdapterBox> adapterBox;

    FIELDS(ClimbGirl, Component, topGirl, adapterBox)
};
