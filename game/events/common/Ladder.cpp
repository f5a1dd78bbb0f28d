/*
 * Works out everything from the stages' own amounts, adding them up anew for each question. With
 * stages of 5, 10 and 20, a total of 17 fills two, since 15 is reached and 35 is not, and leaves 2
 * in the third.
 */
#include "game/events/common/Ladder.h"

#include <algorithm>

const RewardTask* Ladder::Stage(int index) const
{
    return index > 0 && index <= Count() ? &stages[static_cast<size_t>(index - 1)] : nullptr;
}

int Ladder::GetNeedCollectNum(int index) const
{
    int sum = 0;
    // An index beyond the last stage gives the sum of the whole ladder, one below 1 gives 0.
    for (int i = 1; i <= index && Stage(index); ++i)
        sum += Stage(i)->TargetNum;
    return sum;
}

int Ladder::CanReachIndex(int total) const
{
    int index = 0;
    while (Stage(index + 1) && total >= GetNeedCollectNum(index + 1))
        ++index;
    return index;
}

int Ladder::CountIn(int index, int total) const
{
    return std::max(0, total - GetNeedCollectNum(index - 1));
}

int Ladder::AtLeastPaid(int index, int total) const
{
    // With stages of 5, 10 and 20 and the third one current, a total of 12 is raised to 15.
    return std::max(total, GetNeedCollectNum(index - 1));
}

std::vector<ItemData> Ladder::Climb(int& index, int total) const
{
    std::vector<ItemData> rewards;
    // The index ends one past the last full stage, so a second call with the same total brings
    // nothing.
    for (const int last = CanReachIndex(total); index <= last; ++index)
        for (const ItemData& reward : Stage(index)->Reward)
            AddTo(rewards, reward);
    return rewards;
}
