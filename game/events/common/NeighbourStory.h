#pragma once

#include "game/framework/language/LocalizedText.h"

// What a neighbour is known for, such as naps in the beans. It goes with the face, so that whoever has met somebody in
// the league knows him again in a duel.
class NeighbourStory : public Component {
public:
    void Show(int headId);

private:
    Ref<LocalizedText> Story_Text;

    FIELDS(NeighbourStory, Component, Story_Text)
};
