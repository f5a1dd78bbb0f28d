#pragma once

#include "engine/core/Delegate.h"
#include "engine/scene/Component.h"

class DecorationOperationPanel;
class UIForm;
class UnlockDecorationItemBtn;

// Leads a new player to the first thing at home, and shows with a finger where to go on whenever nothing happens for a
// while. Both end with the first place.
class FirstThingGuide : public Component {
public:
    void Register();                 // as a step of the queue, unless it has been seen
    void TryFinishHelpSecondGuide(); // the player knows how it is done
    void Follow(const Action& move); // goes along with the things, as when a phone is folded
    void Rest();

protected:
    void EachFrame() override;

private:
    static bool IsAtFirstPlace();
    void ShowHelpGuide();
    void PointAtFirstThing(UIForm& form);
    void EndStep();
    void ShowIdleFinger();
    void HideIdleFinger();

    DecorationOperationPanel& Panel() const;

    bool helpGuideActive = false;
    double lastInputTime = 0; // 0: not begun
    Ref<SceneObject> guideFingerObject;

    FIELDS(FirstThingGuide, Component)
};
