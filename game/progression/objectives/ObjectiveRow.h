#pragma once

#include "engine/render/Group.h"
#include "engine/render/Image.h"
#include "game/framework/language/LocalizedText.h"
#include "game/framework/motion/SimpleSlider.h"
#include "game/ui/widgets/ClockBar.h"
#include "game/ui/widgets/DelayButton.h"

class Borrower;
struct ObjectiveData;

// A goal in a list: what to do, how far it has come, and its prize, which a tap takes once it is reached. Today's goals
// begin with a clock in place of one. What the prize looks like is up to those who derive from it.
class ObjectiveRow : public Component {
public:
    struct Content {
        const ObjectiveData* objective = nullptr;
        bool isAllTime = false;
        int progress = 0;
        int tier = 0; // of today's; the others only need different ones
        bool isClaimed = false;

        static Content Of(int id, bool isAllTime); // as things stand
        bool IsReached() const;
    };
    void ShowClock(); // until the next day
    virtual void Show(const Content& newContent);
    const Content& Shown() const { return content; }

    virtual bool CanBeClaimed() const { return content.IsReached() && !content.isClaimed; }
    virtual Routine ShowClaim(Borrower& form) = 0; // the prize is taken; ends when the row may go
    DelayButton& ClaimButton() const { return *m_ClaimButton; }

    void SlideIn(float delay); // from beyond the right side
    void StayOutside();        // until then
    void SetBodyOffsetY(float y) { m_Body->SetPosition({0, y}); }
    void Collapse(float part); // 1: nothing of it is left

protected:
    Ref<::Group> m_Body;
    Ref<DelayButton> m_ClaimButton;
    Ref<SimpleSlider> m_Slider;

private:
    Content content;
    Ref<SceneObject> m_Top;
    Ref<ClockBar> m_ClockBar;
    Ref<SceneObject> m_NormalBgImage;
    Ref<SceneObject> m_CompletedBgImage;
    Ref<Image> m_ObjectiveImage;
    Ref<LocalizedText> m_TitleText;

    FIELDS(ObjectiveRow, Component, m_Body, m_ClaimButton, m_Slider, m_Top, m_ClockBar, m_NormalBgImage,
           m_CompletedBgImage, m_ObjectiveImage, m_TitleText)
};
