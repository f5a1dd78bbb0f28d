#pragma once

#include "engine/motion/Particles.h"
#include "engine/render/Image.h"
#include "engine/text/Text.h"
#include "game/ui/widgets/DelayButton.h"

class MergeMainMenuBase;
class Prop;

// The way from a board to the book of its finds: how many there are by now, and whether one of them pays. New ones fly
// into it.
class BookButton : public Component {
public:
    void Begin(MergeMainMenuBase& newMenu);
    void Refresh();
    void Receive(const Prop& prop);
    void Receive(int propId, Vec3 from);

private:
    void Open();
    void ShowFullPage(int propId);

    Ref<Text> bookText;
    Ref<SceneObject> bookRedPoint;
    Ref<Particles> bookHitEffect;
    OptionalRef<SceneObject> fullPage; // for a moment, when the last one of a page has been found
    OptionalRef<Image> bookImage;
    std::string newest;     // where the book shows how far it is: that picture, by the number of finds
    bool showsFind = false; // on its way; otherwise it comes as a light
    Ref<MergeMainMenuBase> menu;

    FIELDS(BookButton, Component, bookText, bookRedPoint, bookHitEffect, fullPage, bookImage, newest, showsFind)
};
