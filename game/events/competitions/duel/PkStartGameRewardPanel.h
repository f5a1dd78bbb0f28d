#pragma once

#include "engine/text/Text.h"
#include "game/framework/language/LocalizedText.h"
#include "game/ui/PopupMenuForm.h"

// What this level brings in the duel, and at which try. It comes down from above the screen, and goes again.
class PkStartGameRewardPanel : public PopupMenuForm {
public:
    void OnInit(const Value& userData) override;
    void OnShow() override;
    bool UseEntryAnim() const override { return false; }

private:
    Routine ShowAnim();

    std::vector<Ref<LocalizedText>> TittleTexts; // first, second, third, later
    Ref<Text> NumText;
    Ref<SceneObject> RootTransform;

    FIELDS(PkStartGameRewardPanel, PopupMenuForm, TittleTexts, NumText, RootTransform)
};
