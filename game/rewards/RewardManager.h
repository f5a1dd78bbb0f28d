#pragma once

#include "game/data/items/ItemData.h"
#include "game/framework/PerGame.h"
#include "game/rewards/RewardArea.h"
#include "game/rewards/RewardPanelType.h"
#include "game/rewards/RewardShow.h"
#include "game/rewards/panels/RewardPanel.h"

#include <deque>
#include <map>
#include <memory>
#include <vector>

enum class ProductNameType;

// The one way in which features give something to the player. What is given is the player's from that moment on;
// showing it comes later, one show after another, and may break off at any time.
//
//     RewardManager::Instance().ShowNeedGetRewards(RewardPanelType::DefaultRewardPanel, {{TotalItemData::Coin, 100}},
//                                                  {.onGetRewardComplete = WhileAlive(this, [this] { GoOn(); })});
class RewardManager : public Component {
public:
    static RewardManager& Instance() { return **instance; }

    // --- Giving. What is given this way waits for the next show.
    void AddNeedGetReward(const TotalItemData& type, int num, bool isSync = false);
    void AddNeedGetReward(const std::vector<ItemData>& rewards);
    void AddNeedGetReward(const std::vector<TotalItemData>& types, const std::vector<int>& nums);
    bool AddNeedGetReward(ProductNameType package); // true: there is something to show
    // What is given in there was paid for: it waits until it has been seen, also by a player who hurries into a level.
    void GivePaid(const Action& give);
    const std::vector<ItemData>& PaidAndUnseen() const { return paidAndUnseen; }
    void Forget(const std::vector<ItemData>& gone); // before it was shown: the player has chosen another garden
    int NeedGetRewardCount() const { return static_cast<int>(needGetRewards.size()); } // kinds that wait
    // All of it or nothing: what was given before it failed is taken back.
    bool GiveWhole(const std::string& what, const Action& give);
    // Never to be shown. With isSync counters count it at once, else with what is shown next.
    void SaveRewardData(const TotalItemData& type, int num, bool isSync);

    // --- Showing: all that waits. False, and it is complete at once, when nothing does.
    bool ShowNeedGetRewards(RewardPanelType panelType, RewardShow show = {});
    // Gives these and shows no others. With isGiven they were given before, and are only shown.
    bool ShowNeedGetRewards(RewardPanelType panelType, const std::vector<ItemData>& rewards, RewardShow show = {});
    bool SkipGetRewardIfAllowed(); // ends the running show; true: it may be skipped
    void ForgetWaiting();          // nobody shows it any more, but for what was paid
    void DoubleShownRewards();     // gives everything on the stage once more, and shows it

    // Makes a stage before it is needed, so that it opens at once. Answers also when there is none.
    void CreateRewardPanel(RewardPanelType type, Action onCreateComplete);

    // --- The running show
    int GettingRewardCount() const { return shows.empty() ? 0 : static_cast<int>(shows.front()->rewards.size()); }
    static bool HasStage() { return Instance().GetRewardPanel(); }
    bool CheckLoadComplete() const; // false: a stage is about to open, or prizes are on their way over everything
    template <class Panel = RewardPanel> Panel* GetRewardPanel() const
    {
        return dynamic_cast<Panel*>(currentRewardPanel.Get());
    }
    RewardArea& GetRewardArea() const { return currentRewardArea ? *currentRewardArea : *rewardArea; }
    SceneObject& Prizes() const { return rewardArea->ThisObject(); } // they stand in it, over all stages
    bool ForceHideRewardPanelBg() const { return !shows.empty() && shows.front()->how.forceHideRewardPanelBg; }
    void HoldOffTaps(bool isActive); // from what is behind the prizes
    void OnRelease();                // ends all shows and lets the stages go

protected:
    void WhenCreated() override;

private:
    struct Show {
        RewardPanelType panelType;
        std::vector<ItemData> rewards;
        bool isWholeQueue;
        RewardShow how;
        bool isBooked = false;
    };
    using RunningShow = std::shared_ptr<Show>; // a callback may end it

    void Begin(Show show);
    Routine PlayShows();
    Routine Play(RunningShow show);
    Routine LoadStage(RunningShow show);
    void SetStage(Show& show);
    Routine Present(RunningShow show);
    void BookShown(Show& show);
    void Finish();
    void ClearStage();

    static inline PerGame<Ref<RewardManager>> instance;

    Ref<RewardArea> rewardArea;
    Ref<SceneObject> ClearBg;
    std::vector<ItemData> needGetRewards;
    std::vector<ItemData> paidAndUnseen;
    std::deque<RunningShow> shows; // the first is running
    RunningRoutine playing;
    std::map<RewardPanelType, Ref<RewardPanel>> rewardPanels;
    std::map<RewardPanelType, std::vector<Action>> pendingCreateCallbacks; // for those on their way
    Ref<RewardPanel> currentRewardPanel;
    Ref<RewardArea> currentRewardArea;
    bool isLoading = false;

    FIELDS(RewardManager, Component, rewardArea, ClearBg)
};
