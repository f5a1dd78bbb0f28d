#pragma once

#include "engine/motion/Particles.h"
#include "engine/motion/Puppet.h"
#include "game/meta/decoration/album/AreaDownload.h"

class DecorationViewPanel;

// A page of the album: a chapter's picture, its story, and what can be done there. The same pages are used again and
// again for other chapters. The one above the last says only that more will come.
class DecorationPanel : public Borrower {
public:
    void InitializePanel(int areaId);
    void Refresh();
    void OnRelease();
    bool CheckInitComplete() const { return waitingCount == 0; } // its pictures are there

    Routine PlayLastChapterFinishAnim();   // the old picture is wiped away
    Routine PlayRecentChapterUnlockAnim(); // the padlock opens

private:
    void Prepare();
    void ShowLocked(bool isLocked);
    void SetHeadingPreset(MaterialPresetName preset);
    void ShowPictures(int area, bool isCompleted);
    void LoadPicture(const Ref<Image>& image, const std::string& name);
    void ShowFinishDate();
    DecorationViewPanel& Album() const;

    Ref<DelayButton> helpButton;
    Ref<SceneObject> arrowGOOnButton;
    Ref<DelayButton> viewButton;
    Ref<SceneObject> finishedRoot;
    Ref<Image> backgroundImage;
    Ref<Image> backgroundImageOldVersionMask; // how it was, over how it is
    Ref<SceneObject> souvenir;                // a small photo, while how it is has not been fetched
    Ref<Image> souvenirImage;
    Ref<Puppet> unlockLockRigform;
    Ref<SceneObject> unlockLockRigformBackEffect;
    Ref<Particles> unlockEffect;
    Ref<LocalizedText> numberText; // by which scenes and postcards name the chapter
    Ref<LocalizedText> titleText;
    Ref<LocalizedText> chapterDescriptionText;
    Ref<LocalizedText> helpBtnText;
    Ref<SceneObject> UIEffectToControlList; // all that is grey while it is locked
    Ref<Text> finishTimeStampText;
    Ref<SceneObject> bodyScaleTrans;
    Ref<SceneObject> finishedRootScaleTrans;
    Ref<Particles> panelFinishEffect;

    Ref<AreaDownload> download;
    std::shared_ptr<Material> grey;
    std::string currentUseId; // the picture
    int currentAreaId = 0;    // 0: it is free
    int waitingCount = 0;

    FIELDS(DecorationPanel, Borrower, helpButton, arrowGOOnButton, viewButton, finishedRoot, backgroundImage,
           backgroundImageOldVersionMask, souvenir, souvenirImage, unlockLockRigform, unlockLockRigformBackEffect,
           unlockEffect, numberText, titleText, chapterDescriptionText, helpBtnText, UIEffectToControlList,
           finishTimeStampText, bodyScaleTrans, finishedRootScaleTrans, panelFinishEffect)
};
