#pragma once

#include "game/events/merge/screen/ProgressBoard.h"
#include "game/framework/language/LocalizedText.h"

// The shelf of the ball in pages of four. It can be looked through as far as the player has come; who pulls it further
// is told to merge on.
class MakeupProgressBoard : public ProgressBoard {
public:
    void ShowNextPage(); // the one with what is to be made next

protected:
    void EachFrame() override { HoldBack(true); }
    void ScrollTo(int stage, float seconds) override;
    Routine Reach(int stage) override;

private:
    int PageOf(int stage) const;
    float PositionOf(int first) const; // the strip begins with that stage
    bool IsInView(int stage) const;
    void OpenPageOf(int stage); // and all before it
    void HoldBack(bool tells);

    Ref<LocalizedText> stageText;
    float furthest = 0; // position that the strip may be pulled to
    double toldAt = -999;

    FIELDS(MakeupProgressBoard, ProgressBoard, stageText)
};
