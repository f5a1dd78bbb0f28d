/*
 * Reads a target's count; a missing one gives 0, with a warning only if other targets have been
 * counted.
 */
#include "game/framework/tasks/TaskManagerBase.h"

#include "game/framework/Log.h"

int TaskTargetCollection::GetTargetCollectNum(TaskTarget target) const
{
    auto found = targetCollectDic.find(target);
    if (found != targetCollectDic.end())
        return found->second;
    if (!targetCollectDic.empty())
        Log::Warning("task target not match");
    return 0;
}
