#pragma once

#include "game/events/common/EventModel.h"
#include "game/events/common/Ladder.h"

#include <optional>

struct ChristmasSmallTownData {
    static constexpr int Buildings = 5;

    bool isPopStartMenu = false;         // the player has not been invited yet
    bool isShowedTutorial = false;       // knows how to build
    bool isShowedRewardTutorial = false; // and where the gifts are listed
    bool isCompleteAllTask = false;
    int currentActivityId = 0;  // 0: none has begun
    int currentTaskId = 0;      // the gift that comes next, from 1; the last one stays
    int consumedHarmmerNum = 0; // for that gift; what is too much counts for the one after it
    int lateHammers = 0;        // bought, and delivered after the end
    DateTime endTime;
    std::vector<int> decorateStateList = std::vector<int>(Buildings); // how many stages of each stand, up to 5
    std::vector<int> finishedActivityIdList;                          // they do not begin again

    FIELDS(ChristmasSmallTownData, void, isPopStartMenu, isShowedTutorial, isShowedRewardTutorial, isCompleteAllTask,
           currentActivityId, currentTaskId, consumedHarmmerNum, lateHammers, endTime, decorateStateList,
           finishedActivityIdList)
};

// The little town of a winter: hammers found in levels build five things in five stages each, and all of them together
// earn gifts. When the snow melts, so do the hammers that are left, but for those that were delivered too late.
class ChristmasSmallTownModel : public EventModel<ChristmasSmallTownModel, ChristmasSmallTownData> {
public:
    static constexpr int Buildings = ChristmasSmallTownData::Buildings;
    static constexpr const char* Bundle = "ChristmasSmallTown"; // its pictures and forms

    void Begin(int activityId, DateTime end); // with a few hammers
    bool IsUnlocked() const;                  // for this player: it has begun, or will with its winter
    bool IsOn() const { return IsHere() && DateTime::Now() < Data.endTime; }
    bool IsOver() const { return IsHere() && DateTime::Now() >= Data.endTime; } // and waits for its farewell
    std::vector<ItemData> Settle(); // gifts that were earned and not handed out

    // --- Hammers
    static int HammerNum();
    static void AddHammer(int num);
    void NoteBought(int num);                                                 // they are the player's already
    bool NeedsHammers() const { return IsHere() && !Data.isCompleteAllTask; } // then won levels bring some

    // --- Building
    int StageOf(int building) const { return Data.decorateStateList.at(static_cast<size_t>(building)); }
    int GetTargetStateConsumeNum(int building) const; // hammers for its next stage; -1: it is finished
    bool IsCanDecorate(int building) const;
    bool CheckCanDecorate_All() const; // any of them
    bool Build(int building);

    // --- Gifts
    Ladder Gifts() const;
    std::optional<RewardTask> GetCurrentTask() const;
    bool IsGiftEarned() const;
    bool CheckCanCompleteCurrentTask() const; // the next stage of some building would earn it
    std::vector<ItemData> TakeGift();         // once earned; the next one takes its place

protected:
    void FollowCalendar(DateTime now) override;

private:
    bool IsHere() const;
    static void UseHammer(int num);
    bool AccpetNextTaskDatas();

    FIELDS(ChristmasSmallTownModel, void)
};
