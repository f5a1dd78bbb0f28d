/*
 * Declares the overlay that the main menu opens with Show; canSkipAnim ties the running Celebrate
 * routine to EachFrame, which ignores taps until both texts have come in.
 */
#pragma once

#include "engine/motion/Puppet.h"
#include "engine/render/Group.h"
#include "game/framework/language/LocalizedText.h"

// Another thousand metres! It goes by itself, or at a tap.
class MergeDigCelebrateMenu_BeachAdventure : public Component {
public:
    void Show(int depth);

protected:
    void EachFrame() override;

private:
    Routine Celebrate();

    Ref<LocalizedText> m_CelebrationText;
    Ref<LocalizedText> m_ReachedText;
    Ref<Puppet> m_CelebrateEffect;
    Ref<Group> m_CanvasGroup;
    bool canSkipAnim = false;

    FIELDS(MergeDigCelebrateMenu_BeachAdventure, Component, m_CelebrationText, m_ReachedText, m_CelebrateEffect,
           m_CanvasGroup)
};
