/*
 * Reads a list of objects with delays when created, hides them all when enabled, and shows each
 * once the running time has passed its delay.
 */
#include "game/framework/motion/SetDelayTime.h"

#include "engine/core/Clock.h"
#include "engine/scene/SceneObject.h"
#include "game/framework/Log.h"

#include <sstream>

COMPONENT(SetDelayTime)

void SetDelayTime::WhenCreated()
{
    for (const std::string& delay : delays) {
        std::istringstream words(delay);
        std::string name;
        std::string loop;
        DelayObject entry;
        // The third word may be missing, which leaves loop empty. A delay that is not a number
        // reads as 0, and EachFrame never shows such an entry.
        words >> name >> entry.delayTime >> loop;
        entry.delayObject = FindBelow(name);
        entry.isLoop = loop == "loop";
        if (!entry.delayObject)
            Log::Warning(Path() + " has no " + name + " to show");
        delayObj.push_back(entry);
    }
}

void SetDelayTime::WhenEnabled()
{
    t = 0;
    for (const DelayObject& entry : delayObj)
        if (entry.delayObject)
            entry.delayObject->SetActive(false);
}

void SetDelayTime::EachFrame()
{
    t += Clock::Get().Delta();
    for (size_t i = 0; i < delayObj.size(); ++i) {
        const DelayObject entry = delayObj[i];
        if (entry.delayTime <= 0 || !entry.delayObject || t <= entry.delayTime)
            continue;
        if (isLoop && !entry.delayObject->IsActive()) {
            // With delays 0.5, 1 and 1.5, passing 0.5 shows the first and hides the second, and
            // passing 1.5 shows the third, hides the first and sets the time to 0.
            if (const DelayObject& next = delayObj[(i + 1) % delayObj.size()]; next.delayObject)
                next.delayObject->SetActive(false);
            if (i + 1 == delayObj.size())
                t = 0;
        } else if (!isLoop && entry.isLoop) {
            t = 0;
        }
        entry.delayObject->SetActive(true);
    }
}
