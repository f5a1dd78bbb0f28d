#include "game/meta/map/entrances/EntranceFlyObjectManager.h"

#include "game/flow/ProcessComponent.h"
#include "game/framework/AnviloUtility.h"
#include "game/framework/Log.h"
#include "game/framework/pools/ObjectPoolComponent.h"
#include "game/framework/sound/SoundExtension.h"
#include "game/framework/tasks/TaskComponent.h"

#include <algorithm>

COMPONENT(EntranceFlyObjectManager)

namespace {

constexpr const char* Pool = "EntranceFlyObjectPool";

void EndStep()
{
    if (GameManager::HasProcess())
        GameManager::Process().EndProcess(ProcessType::EntranceFlyObjects);
}

} // namespace

void EntranceFlyObjectManager::Init()
{
    ++run;
    isShowingFlyObjectsAnim = false;
    flyCount = finishedFlyCount = 0; // a button may have reacted after its flight was skipped
}

void EntranceFlyObjectManager::RegisterEntranceFlyEvent(EntranceFlyObjectEvent event)
{
    EntranceFlyObjectEvent& known = allFlyEvents.emplace_back(std::move(event));
    if (isShowingFlyObjectsAnim)
        return StartSoon(known);
    const auto isLess = [&known](const EntranceFlyObjectEvent* each) { return each->priority < known.priority; };
    flyEvents.insert(std::ranges::find_if(flyEvents, isLess), &known);
}

void EntranceFlyObjectManager::ShowEntranceFlyObjectsAnim()
{
    if (Count() < 1)
        return EndStep();
    isShowingFlyObjectsAnim = true;
    flyCount = 0;
    for (EntranceFlyObjectEvent* event : flyEvents)
        StartSoon(*event);
    EndInAnyCase();
}

// An event may end, and its button go, while something flies into it.
void EntranceFlyObjectManager::EndInAnyCase()
{
    constexpr float Longest = 12; // seconds
    GameManager::Task().AddDelayTriggerTask(Longest, WhileAlive(this, [this, now = run] {
                                                if (now != run || !isShowingFlyObjectsAnim)
                                                    return;
                                                SkipApplyData();
                                                EndStep();
                                            }));
}

// One after another, in a ripple.
void EntranceFlyObjectManager::StartSoon(EntranceFlyObjectEvent& event)
{
    constexpr float Apart = 0.15f; // seconds
    GameManager::Task().AddDelayTriggerTask(Apart * static_cast<float>(flyCount++),
                                            WhileAlive(this, [this, &event, now = run] {
                                                if (now == run)
                                                    EntranceFlyObjectAnim(event);
                                            }));
}

void EntranceFlyObjectManager::EntranceFlyObjectAnim(EntranceFlyObjectEvent& event)
{
    if (!event.targetEntance) {
        Log::Error("Fly Event is invalid");
        return EndEntranceFlyEvent();
    }
    GameManager::ObjectPool().Spawn<EffectObject>(
        "NormalEntranceFlyObject", Pool, event.targetEntance->WorldPosition(), 0, &*event.targetEntance,
        [manager = Ref<EntranceFlyObjectManager>(this), &event, now = run](const EffectObject& spawned) {
            if (manager && now == manager->run)
                manager->Fly(event, *spawned.Target());
            else
                GameManager::ObjectPool().Unspawn(Pool, *spawned.Target());
        });
}

void EntranceFlyObjectManager::Fly(EntranceFlyObjectEvent& event, SceneObject& object)
{
    const float side = event.targetEntance->WorldPosition().x > 0 ? -1.0f : 1.0f;
    const Vec3 start{side * std::abs(event.startPos.x), event.startPos.y, event.startPos.z}; // always within the screen
    auto& flyObject = *object.Get<NormalEntranceFlyObject>();
    flyObjects.emplace_back(&flyObject);
    object.SetActive(true);
    object.SetScale(1);
    flyObject.OnInit(event.spriteKey, event.isDouble ? event.objectNum / 2 : event.objectNum);
    flyObject.onAllAnimComplete = [this, &event, &flyObject] { Land(event, flyObject); };
    AnviloUtility::InvokeSafely([&event] { event.Begin(); });
    if (event.isDouble)
        flyObject.ShowDoubledAnim(start, event.endPos, event.targetEntance.Get());
    else
        flyObject.ShowFlyToTargetAnim(start, event.endPos, event.targetEntance.Get(), 0);
}

void EntranceFlyObjectManager::Land(const EntranceFlyObjectEvent& event, NormalEntranceFlyObject& flyObject)
{
    std::erase(flyObjects, &flyObject);
    SoundExtension::PlayAudio(SoundType::SFX_itemget);
    AnviloUtility::InvokeSafely(event.endAction);
    flyObject.OnRelease();
    GameManager::ObjectPool().Unspawn(Pool, flyObject);
}

void EntranceFlyObjectManager::EachFrame()
{
    if (Count() == 0 || finishedFlyCount < Count())
        return;
    finishedFlyCount = 0;
    flyEvents.clear();
    isShowingFlyObjectsAnim = false;
    EndStep();
}

void EntranceFlyObjectManager::SkipApplyData()
{
    const auto skipped = std::exchange(allFlyEvents, {});
    DropFlyObjects();
    for (EntranceFlyObjectEvent event : skipped) {
        AnviloUtility::InvokeSafely([&event] { event.Begin(); });
        AnviloUtility::InvokeSafely(event.skipAction);
    }
}

void EntranceFlyObjectManager::Clear()
{
    const bool wasFlying = isShowingFlyObjectsAnim;
    DropFlyObjects();
    allFlyEvents.clear();
    if (wasFlying)
        EndStep();
}

void EntranceFlyObjectManager::DropFlyObjects()
{
    ++run;
    isShowingFlyObjectsAnim = false;
    finishedFlyCount = 0;
    flyEvents.clear();
    for (const Ref<NormalEntranceFlyObject>& flyObject : std::exchange(flyObjects, {}))
        if (flyObject)
            flyObject->OnRelease();
    if (GameManager::HasObjectPool())
        GameManager::ObjectPool().DestroyObjectPool(Pool);
}

void EntranceFlyObjectManager::WhenDisabled()
{
    if (PendingEventCount() > 0)
        Clear();
}
