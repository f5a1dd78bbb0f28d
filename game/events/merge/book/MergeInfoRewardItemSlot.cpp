/*
 * Marks one part of a page's prize as given, by fading its picture and showing a tick.
 */
#include "game/events/merge/book/MergeInfoRewardItemSlot.h"

#include "engine/render/Group.h"
#include "engine/scene/SceneObject.h"

COMPONENT(MergeInfoRewardItemSlot)

void MergeInfoRewardItemSlot::ShowTaken(bool isTaken)
{
    constexpr float Pale = 0.5f;
    itemImage->Get<Group>()->SetAlpha(isTaken ? Pale : 1);
    tick->SetActive(isTaken);
}
