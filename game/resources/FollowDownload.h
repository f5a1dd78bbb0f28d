#pragma once

#include "game/ui/Borrower.h"

// What somebody who waits for a download does about its news.
struct DownloadAnswers {
    std::function<void(float part)> onUpdate; // 0 to 1
    Action onSuccess;
    Action onFailure;
};

// Tells a borrower how one download goes, and nothing of the others, until it gives back.
//
//     FollowDownload(*this, "BG_12", {.onUpdate = [this](float part) { ProgressImage->SetFill(part); }, ...});
void FollowDownload(Borrower& borrower, const std::string& key, DownloadAnswers answers);
