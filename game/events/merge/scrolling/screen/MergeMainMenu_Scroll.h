#pragma once

#include "game/events/merge/screen/MergeMainMenuBase.h"
#include "game/events/merge/scrolling/screen/ScrollingBoard.h"

// The screen of a board that goes on for ever. Whenever the player has done something and all is quiet again, a key
// opens the next cloud, or the board comes down.
class MergeMainMenu_Scroll : public MergeMainMenuBase {
public:
    void OnInit(const Value& userData) override;
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;

    std::unique_ptr<Chessboard> MakeBoard(const MergeActivityBase& activity) override;
    bool TryHandleCloudClick(Square& square) override;
    void OnPropTapped(Prop& prop, bool wasSelected) override;
    bool IsBusy() const override { return MergeMainMenuBase::IsBusy() || Window().IsScrolling(); }

    void OnBoardChanged() override { untilNextStep = Calm; }

protected:
    ScrollingBoard& Window() const { return static_cast<ScrollingBoard&>(Board()); }
    ScrollingChessboard& Layers() const { return static_cast<ScrollingChessboard&>(Rules()); }

private:
    bool TryOpenCloud();

    static constexpr float Calm = 0.45f; // seconds, until a merge has been seen
    float untilNextStep = Calm;          // 0: nothing has changed since the last one

    FIELDS(MergeMainMenu_Scroll, MergeMainMenuBase)
};
