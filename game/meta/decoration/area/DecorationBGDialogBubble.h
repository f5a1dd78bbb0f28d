#pragma once

#include "engine/text/Text.h"
#include "game/data/tables/DTIdleDialogue.h"
#include "game/framework/language/LocalizedText.h"
#include "game/meta/decoration/area/DialogBubblePlace.h"

// The bubble with what somebody in the area says. It pops in beside the speaker, leans towards the middle of the
// screen, and goes by itself; a newer line takes its place. The map has one, and so has the decoration screen, which
// lies over it.
class DecorationBGDialogBubble : public Component {
public:
    void ShowTalk(const IdleDialogueData& dialogueData, const DialogBubblePlace& place); // with its sound
    void ShowTalk(const std::string& term, const DialogBubblePlace& place);
    void Hide(); // at once

private:
    void Write(const std::string& term);
    void StandBetweenButtons();
    void Face(const DialogBubblePlace& place);
    void LeanInwards(bool facesLeft);

    Ref<SceneObject> scaleRoot;
    Ref<SceneObject> bg;
    Ref<SceneObject> edge;
    Ref<SceneObject> edgeUp;
    Ref<SceneObject> triangleEdge;
    Ref<LocalizedText> talkText;

    FIELDS(DecorationBGDialogBubble, Component, scaleRoot, bg, edge, edgeUp, triangleEdge, talkText)
};
