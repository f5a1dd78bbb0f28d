#include "engine/render/Image.h"
#include "engine/scene/SceneObject.h"
#include "engine/text/Text.h"
#include "game/events/competitions/cup/WorldCupBracket.h"

// A place for somebody in the cup, with face, frame, name and badges. It shows what its layout says, and nothing by
// itself: the screens of the cup have faces of their own.
class WorldCupPlayer : public Component {
public:
    void OnInit(const WorldCupContestant&) {}
    void ShowStatus(const WorldCupContestant&) {}

private:
    OptionalRef<Image> Head;
    OptionalRef<Image> HeadFrame;
    OptionalRef<Text> PlayerName;
    OptionalRef<SceneObject> LockObj;
    OptionalRef<SceneObject> LoseObj;

    FIELDS(WorldCupPlayer, Component, Head, HeadFrame, PlayerName, LockObj, LoseObj)
};
COMPONENT(WorldCupPlayer)
