#pragma once

#include "engine/core/Delegate.h"
#include "engine/render/Graphic.h"
#include "engine/render/Group.h"
#include "engine/scene/Component.h"
#include "engine/tween/Tween.h"

#include <optional>
#include <vector>

ENUM(UIEntryType, Pop = 0, DropFromTop, RiseFromBottom, SlideFromLeft, SlideFromRight, Fade)

// Lets the parts of a form arrive one after another when it is shown. However it ends, by itself, by a tap or because
// the form goes, every part is left exactly where it belongs, and the caller hears of it once.
class UIEntryAnimator : public Component {
public:
    struct Item {
        Ref<SceneObject> Target;
        UIEntryType Type = UIEntryType::Pop;
        float Delay = 0;
        float Duration = 0.35f;
        float From = 0;       // of Pop and Fade: the first scale or alpha, as a part of the last
        float Distance = 300; // of the others: how far away it starts
        std::optional<::Ease> Ease;
        Ref<Graphic> FadedGraphic; // in place of everything below the target
        bool Children = false;     // the target's active children in place of itself
        float Stagger = 0.05f;     // one after the other
        int MaxChildren = 8;
    };

    bool IsPlaying() const { return playing; }
    bool HasItems() const { return !items.empty(); }
    bool FadeRoot() const { return fadeRoot; }
    void SetFadeRoot(bool fades) { fadeRoot = fades; }

    UIEntryAnimator& Add(SceneObject* target, UIEntryType type, float delay = 0, float duration = 0.35f, float from = 0,
                         std::optional<::Ease> ease = {});
    UIEntryAnimator& AddChildren(SceneObject* parent, UIEntryType type, float delay = 0, float stagger = 0.05f,
                                 float duration = 0.35f, int maxChildren = 8);
    UIEntryAnimator& Clear();

    bool Play(const std::vector<Item>& extra, Action finished, bool allowRootFade); // false: there is nothing to play
    void Complete();

protected:
    void LateInFrame() override;
    void WhenDisabled() override { Complete(); }

private:
    // A part on its way, and how it looks at rest.
    struct Entry {
        Item item;
        Ref<SceneObject> target;
        float delay = 0;
        Vec3 scale;
        Vec2 position;
        float alpha = 1;
    };

    static constexpr int WarmupFrames = 2; // the first frames of a form are long; what starts later is seen

    void Capture(const Item& item);
    void Capture(const Item& item, SceneObject& target, float delay);
    static void Restore(const Entry& entry);
    static void PutToStart(const Entry& entry);
    static Tween Arrive(const Entry& entry);
    Routine WarmUpAndStart();
    void StartSequence();

    bool fadeRoot = true;
    float fadeRootDuration = 0.2f;
    bool skipOnClick = true;
    std::vector<Item> items;
    std::vector<Entry> entries;
    Ref<Group> rootGroup;
    float rootAlpha = 1;
    bool rootFading = false;
    Tween seq;
    RunningRoutine warmup;
    Action onFinished;
    bool playing = false;

    FIELDS(UIEntryAnimator, Component, fadeRoot, fadeRootDuration, skipOnClick)
};
