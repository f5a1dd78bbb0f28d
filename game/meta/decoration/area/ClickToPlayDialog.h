#pragma once

#include "engine/motion/Puppet.h"
#include "game/meta/decoration/area/DialogBubblePlace.h"
#include "game/ui/widgets/DelayButton.h"

class MapDecorationBGPanel;

// Somebody who lives in an area. Tapped, they say something; now and then they do so by themselves, and when a thing is
// done that they have an opinion about.
class ClickToPlayDialog : public Component {
public:
    void Init(MapDecorationBGPanel& inputParentPanel); // silent before
    void OnButtonClicked(bool skipClickSound);
    void Greet(const std::string& term);
    void Cheer();                                                        // about something that was restored
    void PlayDialogue(int inputCharacterIndex, const std::string& term); // when it is theirs to say

protected:
    void WhenStarted() override;

private:
    DialogBubblePlace Place() const { return {dialogBubblePosRef, dialogFaceLeft, useTriangleEdge, useEdgeUp}; }

    int characterIndex = 1;
    Ref<SceneObject> dialogBubblePosRef;
    Ref<DelayButton> clickArea;
    OptionalRef<Puppet> figure;
    bool dialogFaceLeft = false;
    bool useTriangleEdge = false;
    bool useEdgeUp = false;
    Ref<MapDecorationBGPanel> parentPanel;

    FIELDS(ClickToPlayDialog, Component, characterIndex, dialogBubblePosRef, clickArea, figure, dialogFaceLeft,
           useTriangleEdge, useEdgeUp)
};
