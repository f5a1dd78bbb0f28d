#pragma once

#include "game/framework/events/CommonEventArgs.h"
#include "game/ui/CenterForm.h"
#include "game/ui/widgets/ScrollArea.h"

class DecorationPanel;

// The album of all places, the newest at the top. From here the player goes to restore one, or to look at one that is
// done. It also closes a finished chapter and opens the next.
class DecorationViewPanel : public CenterForm {
public:
    bool ShowUnlockNewAreaAnim() const { return showUnlockNewAreaAnim; } // it is about to do so

    void OnInit(const Value& userData) override;
    bool CheckInitComplete() override;
    void OnShow() override;
    void OnClose() override;
    void OnRelease() override;

    void GoTo(int chapter, bool isVisit); // to restore it, or only to look at it

private:
    void FillAlbum(bool isLastFinished);
    DecorationPanel* PageOf(int chapter) const;
    Routine UnlockNewArea();
    Routine Leave(int chapter, bool isVisit);
    void SetMapShown(bool isShown);
    void OnCommonEvent(const CommonEventArgs& e);

    Ref<ScrollArea> scrollArea;
    Ref<DelayButton> closeBtn;
    bool inAnim = false; // pages and the back key do nothing meanwhile
    bool showUnlockNewAreaAnim = false;

    FIELDS(DecorationViewPanel, CenterForm, scrollArea, closeBtn)
};
