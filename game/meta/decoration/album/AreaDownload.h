#pragma once

#include "engine/render/Image.h"
#include "engine/text/Text.h"
#include "engine/ui/Slider.h"
#include "game/framework/PerGame.h"
#include "game/framework/language/LocalizedText.h"
#include "game/ui/Borrower.h"
#include "game/ui/widgets/DelayButton.h"

#include <set>
#include <string>

// The download button of a page of the album, and how far the download has come. What comes by itself in the background
// says nothing here; what the player has asked for does.
class AreaDownload : public Borrower {
public:
    // Whether the page offers its area for download. If not, the area is there, or not to be had yet.
    bool Show(const std::string& newAreaName, bool mayDownload, bool isNext);
    void OnRelease();
    static void Forget() { ManualDownloadNames->clear(); } // nobody waits any more

    Event<> Changed; // it has ended, one way or the other: the page looks different now
    Event<> Arrived; // and the player has waited for it

private:
    void OnDownloadUpdate(float part);
    void OnDownloadSuccess();
    void OnDownloadFailure();
    bool EndWait();
    void Download();
    void StartManualDownload();
    void OfferRetry();
    void ShowWaiting(bool isWaiting);
    bool IsWaitedFor() const { return ManualDownloadNames->contains(areaName); }

    static inline PerGame<std::set<std::string>> ManualDownloadNames;

    Ref<DelayButton> DownloadBtn;
    Ref<Image> DownloadBtn_UIEffect;
    Ref<LocalizedText> Download_Text;
    Ref<Slider> Downloading_Slider;
    Ref<Text> Downloading_Text;
    Ref<SceneObject> DownloadArrow;
    std::string areaName;

    FIELDS(AreaDownload, Borrower, DownloadBtn, DownloadBtn_UIEffect, Download_Text, Downloading_Slider,
           Downloading_Text, DownloadArrow)
};
