#pragma once

#include "engine/motion/Particles.h"
#include "engine/render/Image.h"
#include "engine/text/Text.h"
#include "game/ui/widgets/DelayButton.h"

class MergeMainMenuBase;

// Opens the book of an event, and counts what is in it. Whatever is found for the first time flies there.
class TradeInfo : public DelayButton {
public:
    void Begin(MergeMainMenuBase& newMenu);
    void Refresh();
    void Greet(Vec3 place); // something new lies there

private:
    Ref<Image> m_InfoImage;
    Ref<Text> m_InfoText;
    Ref<Particles> m_InfoHitEffect;
    std::string newest; // its picture is that of the newest find, when it names one "…{0}"
    Ref<MergeMainMenuBase> menu;

    FIELDS(TradeInfo, DelayButton, m_InfoImage, m_InfoText, m_InfoHitEffect, newest)
};
