#pragma once

#include "engine/render/Group.h"
#include "game/ui/PopupMenuForm.h"

// What the screens of a new scene or tile skin have in common: it is used at once, or goes into the album. A scene that
// is not on the device yet is downloaded first, as soon as the player wants to use it.
class NewLookPanel : public PopupMenuForm {
public:
    void OnClose() override { Collect(); } // the back key keeps it, too

protected:
    virtual void Use() = 0;
    virtual void Collect() = 0;

    void ShowScene(int bgID); // the small picture, and the large one as soon as it is there
    void BindButtons();
    void ForgetDownload(); // it goes on, but is not waited for
    void ShrinkWords();    // the title, the buttons and the friends make room
    // The photo or the thing flies there and is gone; what it flew to swells.
    void FlyInto(Placed& thing, Placed& goal, float seconds, Ease ease, float punch);

    Ref<::Group> CanvasGroup;
    Ref<DelayButton> Use_Btn;
    Ref<DelayButton> Collect_Btn;
    Ref<Image> Collect_Icon;
    Ref<SceneObject> Title_Trans;
    Ref<SceneObject> Btn_Trans;
    Ref<SceneObject> BG_Parent;

private:
    void InitDownload();
    void DownloadOrUse();
    void StartDownload();
    void ShowFullPicture();
    void OnDownloadSuccess();
    void OnDownloadFailure();

    Ref<SceneObject> Friends;
    Ref<Image> BG_Image;
    Ref<Image> BG_Full;
    Ref<SceneObject> DownloadRoot;
    Ref<SceneObject> ProgressRoot;
    Ref<Image> ProgressImage;
    Ref<SceneObject> DownloadText1;
    std::string bigImageName; // empty: nothing is waited for
    bool isAskedFor = false;  // by the player, who waits for it

    FIELDS(NewLookPanel, PopupMenuForm, CanvasGroup, Use_Btn, Collect_Btn, Collect_Icon, Title_Trans, Btn_Trans,
           BG_Parent, Friends, BG_Image, BG_Full, DownloadRoot, ProgressRoot, ProgressImage, DownloadText1)
};
