/*
 * Holds the motions, sounds and sparks that the looks share. Growing and shrinking work on the
 * child that moves, whereas removal works on the instance around it. Instances are released
 * through the resource manager, which also creates them.
 */
#include "game/meta/decoration/area/things/ThingMotion.h"

#include "engine/render/Group.h"
#include "game/framework/GameManager.h"
#include "game/framework/pools/Effects.h"
#include "game/framework/resources/ResourceComponent.h"
#include "game/meta/decoration/area/AutoPlaySound.h"

void ThingMotion::GrowIn(SceneObject& look)
{
    // An earlier scale tween would otherwise pull against the sequence below.
    look.KillTweens();
    look.SetScale(0.2f);
    // The scale runs from 0.2 to 1.15, 0.9 and 1, in 0.7 seconds altogether.
    Sequence()
        .Append(look.ScaleTo(1.15f, 0.3f).Ease(Ease::InOutSine))
        .Append(look.ScaleTo(0.9f, 0.2f).Ease(Ease::InOutSine))
        .Append(look.ScaleTo(1, 0.2f).Ease(Ease::InOutSine))
        .OwnedBy(&look);
}

void ThingMotion::ShrinkAway(SceneObject& look, float delay)
{
    // Pass the look and not its instance, because the parent is what gets released. It is held as
    // a Ref and checked at the end, since it may be gone by then.
    look.ScaleTo(0.1f, 0.1f).Delay(delay).OnComplete([instance = Ref<SceneObject>(look.Parent())] {
        if (instance)
            Remove(*instance);
    });
}

void ThingMotion::Remove(SceneObject& instance)
{
    GameManager::Resource().ReleaseInstance(&instance);
}

void ThingMotion::RemoveAfter(SceneObject& instance, float seconds)
{
    instance.After(seconds, [&instance] { Remove(instance); });
}

void ThingMotion::FadeOut(SceneObject& look, float seconds)
{
    // The fade goes through a group, so that one alpha serves all that lies below and the parts
    // keep their own colours.
    look.GetOrAdd<Group>();
    look.FadeTo(0, seconds);
}

void ThingMotion::FadeIn(SceneObject& look, float seconds)
{
    // Set to nothing first, so that the fade starts there whatever the alpha was.
    look.GetOrAdd<Group>().SetAlpha(0);
    look.FadeTo(1, seconds);
}

void ThingMotion::ResumeSounds(const SceneObject& instance)
{
    for (AutoPlaySound* sound : instance.GetAllBelow<AutoPlaySound>(true))
        sound->ResumeSound();
}

void ThingMotion::MuteSounds(const SceneObject& instance)
{
    for (AutoPlaySound* sound : instance.GetAllBelow<AutoPlaySound>(true))
        sound->MuteSound();
}

void ThingMotion::Celebrate(Vec3 position, const SceneObject* parent, float scale)
{
    constexpr float Life = 1;
    // The scale is applied in the callback that receives the sparks, once there is an instance.
    Effects::Show("DecorationObjectFinishEffect", Life, position, parent,
                  [scale](SceneObject& sparks) { sparks.SetScale(scale); });
}
