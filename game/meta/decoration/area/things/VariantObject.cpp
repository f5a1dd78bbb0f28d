/*
 * Loads a variant into the slots of a thing and reports once when all slots have answered. Each
 * slot either keeps an instance that already has the right name, or asks for a new one, which
 * takes the slot over when it arrives. The template name links the two: it is what gets loaded,
 * and it is written on the instance so that a later load can recognise it. SetPlace has to come
 * first, as the name is built from area and position.
 */
#include "game/meta/decoration/area/things/VariantObject.h"

#include "engine/core/Format.h"
#include "engine/motion/Puppet.h"
#include "game/framework/AnviloUtility.h"
#include "game/framework/GameManager.h"
#include "game/framework/resources/ResourceComponent.h"

#include <algorithm>

void VariantObject::SetPlace(int area, int position)
{
    areaID = area;
    positionID = position;
}

std::string VariantObject::TemplateName(int variant, size_t slot) const
{
    // Area 3, variant 1, position 4 gives "Area3_1_4"; with several parents the first slot gives
    // "Area3_1_4_1".
    const std::string name = Format("Area{0}_{1}_{2}", areaID, variant, positionID);
    return Parents().size() > 1 ? name + "_" + std::to_string(slot + 1) : name;
}

void VariantObject::LoadVariant(int variant, Action callBack)
{
    decorationPrefabGOs.resize(Parents().size());
    // Shared by all copies of the countdown, so that answers in any order lower the same number.
    auto missing = std::make_shared<size_t>(SlotCount());
    Action countDown = WhileAlive(this, [missing, callBack = std::move(callBack)] {
        if (--*missing == 0)
            AnviloUtility::InvokeSafely(callBack);
    });
    // With no slots nothing would ever count down, and lowering a size_t from 0 would wrap round.
    // Setting it to 1 lets the single call below reach 0 and report.
    if (SlotCount() == 0) {
        *missing = 1;
        return countDown();
    }
    for (size_t slot = 0; slot < SlotCount(); ++slot) {
        const std::string name = TemplateName(variant, slot);
        // A matching name is not enough: Reuse has the last word, and the base refuses. A kept
        // slot counts at once, so the callback can run before this method returns.
        if (SceneObject* shown = Shown(slot); shown && shown->Name() == name && Reuse(*shown)) {
            countDown();
            continue;
        }
        asyncOperationHandles.push_back(GameManager::Resource().InstantiateAsync(
            name, &*Parents()[slot],
            WhileAlive(this,
                       [=, this](SceneObject& instance) {
                           Take(instance, name, slot);
                           countDown();
                       }),
            [countDown](LoadResourceStatus, const std::string&) { countDown(); }));
    }
}

void VariantObject::Take(SceneObject& instance, const std::string& name, size_t slot)
{
    if (SceneObject* former = Shown(slot))
        Replace(*former, static_cast<int>(slot));
    // LoadVariant compares this name with the one it wants next time.
    instance.SetName(name);
    decorationPrefabGOs[slot] = instance;
    WhenLoaded(instance);
}

void VariantObject::MarkComplete(const Action& onFinished)
{
    isInitComplete = true;
    AnviloUtility::InvokeSafely(onFinished);
}

void VariantObject::OnRelease()
{
    // The list is emptied as it is handed over, so a second release does not pass the same handles
    // again.
    GameManager::Resource().Release(std::exchange(asyncOperationHandles, {}));
    isInitComplete = false;
}

SceneObject* VariantObject::Look(const SceneObject& instance)
{
    return instance.Children().empty() ? nullptr : instance.Children().front();
}

float VariantObject::PlayActiveAnim(int animationIndex)
{
    return Play(Format("active{0}", animationIndex), false);
}

void VariantObject::PlayIdleAnim(int animationIndex)
{
    Play(Format("idle{0}", animationIndex), true);
}

float VariantObject::Play(const std::string& clip, bool loops)
{
    // Stays 0 when no figure has the clip. Otherwise all figures that have it start together, and
    // the longest decides: lengths of 1.2 and 2 seconds answer 2.
    float longest = 0;
    for (size_t slot = 0; slot < SlotCount(); ++slot)
        if (const SceneObject* instance = Shown(slot))
            for (Puppet* figure : instance->GetAllBelow<Puppet>(true))
                if (figure->HasClip(clip)) {
                    figure->SetClip(clip, loops);
                    longest = std::max(longest, figure->ClipLength(clip));
                }
    return longest;
}
