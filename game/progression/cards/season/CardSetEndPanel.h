#pragma once

#include "game/framework/language/LocalizedText.h"
#include "game/ui/PopupMenuForm.h"
#include "game/ui/widgets/CountdownTimer.h"

// The album closes soon: how much time is left. When it has closed: what was found.
class CardSetEndPanel : public PopupMenuForm {
public:
    static void ShowResult(); // closes the album for good

    void OnInit(const Value& userData) override;
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;
    void OnClose() override;

private:
    void ShowFound(LocalizedText& label, int found, int all);

    Ref<DelayButton> greenButton;
    Ref<LocalizedText> buttonText;
    Ref<SceneObject> countdown;
    Ref<CountdownTimer> countdownTimer;
    Ref<Text> hour;
    Ref<Text> minute;
    Ref<Text> second;
    Ref<SceneObject> end;
    Ref<LocalizedText> cardText;
    Ref<LocalizedText> cardSetText;
    Action whenRead;

    FIELDS(CardSetEndPanel, PopupMenuForm, greenButton, buttonText, countdown, countdownTimer, hour, minute, second,
           end, cardText, cardSetText)
};
