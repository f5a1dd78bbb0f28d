#pragma once

#include "engine/motion/Puppet.h"
#include "engine/ui/HoleMask.h"
#include "game/events/merge/board/ChessboardWitness.h"
#include "game/events/merge/data/PeriodValue.h"
#include "game/events/merge/guides/DRMergeGuide.h"
#include "game/ui/widgets/DelayButton.h"
#include "game/ui/widgets/TextPromptBox.h"

class MergeMainMenuBase;

inline constexpr PeriodMarks SeenGuides{"GuideIsCompleted_"}; // by their ids

// The hero of a merge event explains the board, one thing at a time: the screen goes dark, what matters stays in the
// light, and nothing else can be done. The table of the theme says what comes when (see DRMergeGuide).
class MergeGuideMenu : public Component, public ChessboardWitness {
public:
    void Begin(MergeMainMenuBase& newMenu);
    void End(); // a guide that is left comes again
    void Update(float seconds);

    void OnPropsMerged(Prop& moved, Prop& onto, Prop& made) override;
    void OnPropCame(Prop& prop, const PropEntry& entry) override;
    void OnPropLeaves(Prop& prop, PropExit exit) override;
    void OnBoardChanged() override { untilNext = Calm; }

private:
    // Where it is, in the world, and what lies there.
    struct Subject {
        Rect light;
        Ref<Prop> prop;
        Ref<Prop> onto;
        Ref<SceneObject> control;
    };

    void OnTap(bool isInLight);
    void ShowNext();
    bool Find(const DRMergeGuide& guide);
    Prop* FindProp(const DRMergeGuide& guide);
    bool FindPair(const DRMergeGuide& guide);
    void Show(const DRMergeGuide& guide);
    void PlaceSkipButton();
    void LeadHand();
    void Speak();
    void Talk();
    Button* ButtonInLight() const;
    void ShowFinger();
    void ShowArrow();
    Routine MoveFinger(Vec3 from, Vec3 to);
    void Finish(); // the player knows it now
    void Rest();

    static constexpr float Calm = 1;         // seconds, until things have come to rest
    static constexpr float UntilSeen = 0.6f; // likewise: a tap before that was meant for something else

    Ref<HoleMask> m_RaycastMask;
    Ref<SceneObject> m_UncleTrans; // the hero
    Ref<TextPromptBox> m_PromptBox;
    Ref<SceneObject> m_Arrow;
    Ref<SceneObject> m_Finger;
    Ref<Puppet> m_FingerRigform;
    Ref<DelayButton> m_SkipButton;

    Ref<MergeMainMenuBase> menu;
    Registration listening;
    const DRMergeGuide* current = nullptr;
    Subject subject;
    float untilNext = 0; // 0: nothing has changed, so nothing can be due
    float shownFor = 0;
    Vec2 shownOn; // a screen of this size
    float heroSide = 0;

    FIELDS(MergeGuideMenu, Component, m_RaycastMask, m_UncleTrans, m_PromptBox, m_Arrow, m_Finger, m_FingerRigform,
           m_SkipButton)
};
