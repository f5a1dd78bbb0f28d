#pragma once

#include "game/guides/GlyphicAdapterBox.h"
#include "game/ui/widgets/DelayButton.h"

// The speech box of all guides.
//
//     tipBox->SetText("Story.Guide.Tap here to restore her home");
//     tipBox->SetOkButton(false);
//     tipBox->OnShow({0, -300});
class GuideTipBox : public Component {
public:
    void SetText(const std::string& term) { adapterBox->SetText(term); }
    void SetOkButton(bool isShown);
    void SetNoBtnBoxBottomPadding(int padding) { noBtnBoxBottomPadding = padding; }
    void OnShow(Vec3 localPosition); // pops in there, once its words have been laid out
    void OnHide();
    Vec2 BoxSize(); // with the words it has now
    DelayButton& OkButton() const { return *okButton; }

private:
    Ref<DelayButton> okButton;
    Ref<GlyphicAdapterBox> adapterBox;
    int noBtnBoxBottomPadding = 70;
    Tween entrance;

    FIELDS(GuideTipBox, Component, okButton, adapterBox, noBtnBoxBottomPadding)
};
