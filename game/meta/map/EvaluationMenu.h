#pragma once

#include "game/ui/PopupMenuForm.h"

#include <vector>

class LocalizedText;

// Asks for one to five stars. Five lead to the store, and end the asking until the next version.
class EvaluationMenu : public PopupMenuForm {
public:
    void OnInit(const Value& userData) override;
    void OnClose() override;

private:
    void Choose(int stars);
    void OnRateButtonClick();
    static void AskStore();

    int starNum = 0;
    Ref<DelayButton> Rate_Btn;
    Ref<DelayButton> GrayRate_Btn;
    std::vector<Ref<DelayButton>> Star_Btns;
    std::vector<Ref<Image>> Stars;
    Ref<SceneObject> Hander_Obj;
    Ref<LocalizedText> Star_Text;

    FIELDS(EvaluationMenu, PopupMenuForm, Rate_Btn, GrayRate_Btn, Star_Btns, Stars, Hander_Obj, Star_Text)
};
