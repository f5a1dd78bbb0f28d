#pragma once

#include "engine/render/Group.h"
#include "engine/render/Image.h"
#include "game/events/merge/halloween/GuestRows.h"
#include "game/framework/language/LocalizedText.h"
#include "game/ui/OnceAction.h"
#include "game/ui/widgets/DelayButton.h"

class MergeActivityBase;

// The guests tell what has happened, line by line. Whoever begins stands on the left, and each new speaker on the other
// side.
class HalloweenStoryPanel : public Component {
public:
    // The story that belongs to so many sewn pieces, once in an event. What follows comes at once when there is none.
    void Tell(const MergeActivityBase& event, int stage, Action newThen);
    void Skip();

protected:
    void WhenDisabled() override { then = {}; }

private:
    void Next();
    void ShowLine();
    void ShowSpeaker();

    Ref<DelayButton> skipButton;
    Ref<DelayButton> nextButton;
    Ref<LocalizedText> nameText;
    Ref<LocalizedText> contentText;
    Ref<Image> avatarImage;
    Ref<Image> bg;
    Ref<SceneObject> avatar;
    Ref<SceneObject> next; // an arrow
    Ref<Group> content;

    std::vector<DRCharacterHelp> lines;
    size_t line = 0;
    std::string atlas;
    float side = -1;
    Tween typing;
    Tween leaving;
    OnceAction then;

    FIELDS(HalloweenStoryPanel, Component, skipButton, nextButton, nameText, contentText, avatarImage, bg, avatar, next,
           content)
};
