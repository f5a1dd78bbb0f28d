#pragma once

#include "engine/core/Question.h"
#include "game/level/screen/PlinketPanel.h"

// How a level begins and how it is decided: the steps before the first tap, the win with all that counts for it, and
// the loss with the offer to go on.
class LevelEnding : public LevelPart {
public:
    using LevelPart::LevelPart;

    static inline Question<int()> ContinuePrice{[] { return 900; }}; // in coins, of the offer that is being made
    static inline Question<std::string()> ContinueForm{[] { return "ShopBuyItemPanel"; }};
    static inline Question<void(Action then)> BeforeWinPanel{[](Action then) { then(); }}; // what a day's tasks show
    static inline Question<std::vector<std::string>()> LayoutsBeforeWinPanel{[] { return std::vector<std::string>(); }};

    void OnStart() override;
    void OnEvent(const LevelEvent& event, TotalItemData source) override;
    void OnBooster() override;
    void OnUpdate(float seconds) override;
    void OnRelease() override;

    void GameWinProcess(bool isForceWin); // forced: by those who develop the game
    void GameFailProcess(bool isForceLose);
    void GiveUp(); // the player leaves: nothing counts any more while what follows is on its way
    // It is known how it ends: nothing else opens before the win, the offer to go on, or the way out.
    bool IsDecided() const { return isOfferDue || Run().CheckIsWin(); }

private:
    bool IsWinSeen() const;
    void SetOfferDue(bool is);
    void Lose();
    void ShowLoseItemPanel();
    void ShowWin(int wonLevel);
    void ShowChallengeWin(); // of the calendar
    void PlayWinAnimWithAds(int wonLevel);
    void WinAnim(int wonLevel);

    bool isLossDue = false; // it is shown once nothing in the rack is a secret any more
    bool isOfferDue = false;
    float sinceLastClear = 0;
};
