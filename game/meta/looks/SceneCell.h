#pragma once

#include "engine/motion/Puppet.h"
#include "engine/render/Image.h"
#include "game/framework/PerGame.h"
#include "game/ui/Borrower.h"
#include "game/ui/widgets/DelayButton.h"
#include "game/ui/widgets/GuardedToggle.h"

// A photo in the album of scenes: a small picture, and whether the scene is locked, has to be downloaded, is on its
// way, can be chosen or is in use.
class SceneCell : public Borrower {
public:
    void Release();

protected:
    virtual bool IsUnlocked() const = 0; // may be used, though perhaps not before it is bought and downloaded
    virtual bool IsCanToggle() = 0;      // a tap chooses it; if not, it has said why
    virtual void ShowState() {}          // what only this kind of photo shows

    void Show(int newBgId);
    void Refresh();
    void Choose(); // it is in use from now on
    bool IsInUse() const;
    int BgId() const { return bgId; }

    Ref<Image> BgImage;
    Ref<SceneObject> LockObj;
    Ref<GuardedToggle> Toggle;

private:
    void InitDownload();
    void ShowProgress(float part);
    void Download();
    void OnToggled(bool isOn);
    void ShowChosen(bool isOn);
    void ClearRedPoint();
    void PressDown();
    void OnDownloadSuccess();
    void OnDownloadFailure();

    // Of those that are being downloaded: it is put to use as soon as it is there, unless another one was chosen.
    static inline PerGame<int> lastWanted;

    Ref<SceneObject> Norm_F;
    Ref<Puppet> Ok_Anim;
    Ref<SceneObject> RedPoint_Obj;
    Ref<DelayButton> Download_Btn;
    Ref<SceneObject> ProgressRoot;
    Ref<Image> ProgressImage;
    int bgId = 0;
    std::string bigImageName;

    FIELDS(SceneCell, Borrower, BgImage, LockObj, Toggle, Norm_F, Ok_Anim, RedPoint_Obj, Download_Btn, ProgressRoot,
           ProgressImage)
};
