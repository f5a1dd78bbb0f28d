#pragma once

#include "engine/motion/Puppet.h"
#include "game/framework/language/LocalizedText.h"
#include "game/ui/PopupMenuForm.h"
#include "game/ui/widgets/BlackBgManager.h"

#include <vector>

class TileDelayButton;
struct TileItem;

// Introduces a special tile: its picture and what it does, and then, for those that need a tap to be understood, a
// finger that points at one on the board. Opened with its number, see Attach.
class ElementUnlockPanel : public PopupMenuForm {
public:
    void OnInit(const Value& userData) override;
    void OnShow() override;
    void OnClose() override;
    void OnHide() override;

private:
    void SetTerms();
    void ShowTip();
    void PointAt(const TileItem& tile);
    void EndWith(const TileItem& tile);
    void Finish() { PopupMenuForm::OnClose(); }

    Ref<SceneObject> body;
    Ref<SceneObject> tipBody;
    Ref<SceneObject> tipBox;
    Ref<Puppet> guideFinger;
    Ref<Image> elementImg;
    Ref<SceneObject> title;
    Ref<LocalizedText> tipText;
    Ref<LocalizedText> infoText;
    Ref<LocalizedText> elementText;
    Ref<BlackBgManager> blackBg;
    Ref<DelayButton> okButton;
    int attachId = 0;
    bool isShowPropInfo = false; // the next close ends it
    std::vector<Ref<TileDelayButton>> targetItems;

    FIELDS(ElementUnlockPanel, PopupMenuForm, body, tipBody, tipBox, guideFinger, elementImg, title, tipText, infoText,
           elementText, blackBg, okButton)
};
