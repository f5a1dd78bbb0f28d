#pragma once

#include "engine/scene/SceneObject.h"
#include "game/framework/language/LocalizedText.h"
#include "game/ui/widgets/DelayButton.h"

// A page of the album that shows a row of photos, and all of them when it is opened.
class ExpandableBGItem : public Component {
protected:
    static constexpr int InRow = 5;

    virtual void Fill(int count) = 0; // that many photos
    void Show(int all, bool opens = false);

    Ref<SceneObject> BGParent_Rect;

private:
    void SetMore(bool expanded, int all);

    Ref<DelayButton> More_Btn;
    Ref<SceneObject> Parent_Rect;
    Ref<SceneObject> MaskImage_Rect;
    Ref<SceneObject> MoreImage_Tran;
    Ref<LocalizedText> More_Text;
    bool isMore = false;

    FIELDS(ExpandableBGItem, Component, BGParent_Rect, More_Btn, Parent_Rect, MaskImage_Rect, MoreImage_Tran, More_Text)
};
