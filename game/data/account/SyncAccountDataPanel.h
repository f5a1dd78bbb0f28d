#pragma once

#include "game/data/cloud/FirebaseServiceUtil.h"
#include "game/ui/PopupMenuForm.h"

class UICommonController;

// Two gardens, the one on this device and the one in the cloud: the player keeps one of them. Whoever has come here by
// a wrong profile logs out, and both stay. It comes unasked, so the first tap may be meant for what was there before,
// and does not count.
class SyncAccountDataPanel : public PopupMenuForm {
public:
    struct Opening {
        FirebaseServiceUtil::Summary serviceData;
        FirebaseServiceUtil::Summary localData;
        FirebaseServiceUtil::Choice useServiceData;
        FirebaseServiceUtil::Choice useLocalData;
    };
    void OnInit(const Value& userData) override;
    void OnShow() override;
    void OnClose() override {}

private:
    void SetUICommonController(int index, const FirebaseServiceUtil::Summary& data, Action clickAction);
    static void UseServiceData(const FirebaseServiceUtil::Choice& use);
    static void ShowNewProgress();

    std::vector<Ref<UICommonController>> UICommonControllers;
    Ref<DelayButton> Quit_Btn;
    bool isSeen = false;

    FIELDS(SyncAccountDataPanel, PopupMenuForm, UICommonControllers, Quit_Btn)
};
