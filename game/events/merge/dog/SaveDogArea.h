#pragma once

#include "engine/motion/Particles.h"
#include "engine/motion/Puppet.h"
#include "engine/render/Image.h"
#include "engine/scene/SceneObject.h"
#include "game/ui/widgets/DelayButton.h"
#include "game/ui/widgets/TextPromptBox.h"

// Biscuit above his board. He shows how far the player has come: each new find of the main line does him good, and the
// last one is a home.
class SaveDogArea : public Component {
public:
    static constexpr int MaxDogStage = 10;

    void Initialize(int stage);
    void Release();
    void WakeUp(); // by the first thing that comes onto the board, or by a tap
    // Where the find of a stage lands on him.
    const Placed& TargetOf(int stage) const { return m_TargetPosList->Child(stage - 1); }
    void Care(int stage);
    bool IsCaredFor() const { return care.IsRunning(); }

protected:
    void EachFrame() override;

private:
    struct Remedy;

    void ShowStage();
    Routine Apply(const Remedy& remedy, int stage);
    Routine Rejoice();
    Routine MoveIn();
    Routine KillBee();
    void HoverBee();
    void Sparkle(const Remedy& remedy, int stage);
    void OnDogButtonClick();

    Ref<Image> m_OldBg;
    Ref<Image> m_NewBg; // in the sun, once he has a home
    Ref<Puppet> m_OldDog;
    Ref<Puppet> m_NewDog;
    Ref<Puppet> m_Bee;
    Ref<Puppet> m_Prop; // what helps him
    Ref<Particles> m_InsecticideEffect;
    Ref<Particles> m_HairEffect;
    Ref<Particles> m_StarEffect;
    Ref<DelayButton> m_DogButton;
    Ref<TextPromptBox> m_DogDialogBubble;
    Ref<SceneObject> m_TargetPosList;
    int curDogStage = 0;
    RunningRoutine care;

    FIELDS(SaveDogArea, Component, m_OldBg, m_NewBg, m_OldDog, m_NewDog, m_Bee, m_Prop, m_InsecticideEffect,
           m_HairEffect, m_StarEffect, m_DogButton, m_DogDialogBubble, m_TargetPosList)
};
