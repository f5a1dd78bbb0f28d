/*
 * Shows a thing by loading the variant for its state, and marks it complete once the loading has
 * answered for all slots. When a new instance replaces a former one, the style decides how the
 * former goes: normal things shrink away, while people are removed at once.
 */
#include "game/meta/decoration/area/things/NewDecorationObject.h"

#include "game/meta/decoration/DecorationModel.h"
#include "game/meta/decoration/area/things/NewCharacterPrefab.h"
#include "game/meta/decoration/area/things/ThingMotion.h"

COMPONENT(NewDecorationObject)

using Style = NewDecorationObjectUpgradeEffectType;

void NewDecorationObject::OnInit(int state, Action onFinished)
{
    LoadAsset(state, [this, onFinished = std::move(onFinished)] { MarkComplete(onFinished); });
}

// People stay who they are; only their clips change.
void NewDecorationObject::LoadAsset(int state, Action callBack)
{
    // For people, state 1 asks for variant 0, so states 0 and 1 share one template name; other
    // states keep their own number.
    LoadVariant(upgradeEffect == Style::Character && state == 1 ? 0 : state, std::move(callBack));
}

void NewDecorationObject::Replace(SceneObject& former, int)
{
    SceneObject* target = Look(former);
    // ShrinkAway releases the parent of the look, which is the former instance, so this path needs
    // no Remove. An empty instance has nothing to shrink and is removed below.
    if (target && upgradeEffect == Style::Normal)
        return ThingMotion::ShrinkAway(*target);
    ThingMotion::Remove(former);
    ShowDressUpAnim();
}

void NewDecorationObject::ShowDressUpAnim()
{
    constexpr int FamilyPosition = 4;
    const SceneObject* instance = Shown(0);
    auto* family = instance ? instance->Get<NewCharacterPrefab>() : nullptr;
    // Just the Character style at position 4 goes on, and there only counts of 3 and 4 have an
    // effect.
    if (!family || positionID != FamilyPosition || upgradeEffect != Style::Character)
        return;
    const int finished = DecorationModel::Instance().GetTargetAreaFinishedDecorationCount(areaID);
    if (finished == 3)
        family->DressUpMom();
    else if (finished == 4)
        family->DressUpGirl();
}
