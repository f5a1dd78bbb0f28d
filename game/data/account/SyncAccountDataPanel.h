#pragma once

#include "game/data/cloud/FirebaseServiceUtil.h"
#include "game/ui/PopupMenuForm.h"

class UICommonController;

// Two gardens, the one on this device and the one in the cloud: the player keeps one of them. There is no other way
// out.
class SyncAccountDataPanel : public PopupMenuForm {
public:
    struct Opening {
        FirebaseServiceUtil::Summary serviceData;
        FirebaseServiceUtil::Summary localData;
        FirebaseServiceUtil::Choice useServiceData;
        FirebaseServiceUtil::Choice useLocalData;
    };
    void OnInit(const Value& userData) override;
    void OnClose() override {}

private:
    void SetUICommonController(int index, const FirebaseServiceUtil::Summary& data, Action clickAction);
    static void UseServiceData(const FirebaseServiceUtil::Choice& use);
    static void ShowNewProgress();

    std::vector<Ref<UICommonController>> UICommonControllers;

    FIELDS(SyncAccountDataPanel, PopupMenuForm, UICommonControllers)
};
