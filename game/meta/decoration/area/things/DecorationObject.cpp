/*
 * Changes the look of one thing and plays the passage from the old look to the new in the style
 * that upgradeEffect names. ChangeUseAnim notes how a figure is to stand and has the look loaded;
 * WhenLoaded poses it by those notes, and Replace sends the old look away. ShowUpgradeAnim then
 * brings in the new parts slot by slot and calls afterAnimPlay when the longest wait is over. The
 * times of old and new are matched within a style, so a change to one side needs the other
 * checked.
 */
#include "game/meta/decoration/area/things/DecorationObject.h"

#include "engine/render/Group.h"
#include "game/framework/AnviloUtility.h"
#include "game/framework/GameManager.h"
#include "game/framework/device/SystemInfoManager.h"
#include "game/framework/motion/AnimationExtension.h"
#include "game/framework/pools/Effects.h"
#include "game/framework/sound/SoundExtension.h"
#include "game/meta/decoration/area/RestoringScreen.h"
#include "game/meta/decoration/area/things/ThingMotion.h"

#include <algorithm>

COMPONENT(DecorationObject)

using Style = DecorationObjectUpgradeEffectType;

void DecorationObject::OnInit(int nowUseAnimFlag, Action onFinished)
{
    ChangeUseAnim(
        nowUseAnimFlag, true, [this, onFinished = std::move(onFinished)] { MarkComplete(onFinished); }, 1);
}

void DecorationObject::OnRelease()
{
    VariantObject::OnRelease();
    shownType.clear();
}

void DecorationObject::ChangeUseAnim(int animationType, bool isEnd, Action callBack, float timescale)
{
    if (std::find(shownType.begin(), shownType.end(), animationType) == shownType.end())
        shownType.push_back(animationType);
    // Both notes are set before loading, because WhenLoaded reads them when it poses the figure.
    isPosedAtEnd = isEnd;
    poseSpeed = timescale;
    LoadVariant(animationType, std::move(callBack));
}

void DecorationObject::ShowUpgradeAnim(int animationType, float timeScale, bool isQuick)
{
    // This has to stand before the load: the old look reads it too when it times its going.
    isQuickUpgrade = isQuick;
    SetDecorationObjectPrefabToNormalMaterial(); // it has been chosen
    auto appear = [this] {
        if (upgradeEffect != Style::BackgroundStyle_AlphaUp || isQuickUpgrade) // the broom says when it is finished
            SoundExtension::PlayAudio(SoundType::SFX_DecorationObjectFinished);
        // The slots run side by side, so the longest counts and not the sum: waits of 0.8 and 2.3
        // seconds give 2.3.
        float wait = 0; // until the last part is there
        for (size_t slot = 0; slot < SlotCount(); ++slot)
            if (SceneObject* instance = Shown(slot))
                if (SceneObject* target = Look(*instance))
                    wait = std::max(wait, AnimateNewDecorationPrefab(*instance, *target, static_cast<int>(slot)));
        // The callback is taken out before it runs, so it comes once, and may itself set a new
        // one.
        After(wait, [this] { AnviloUtility::InvokeSafely(std::exchange(afterAnimPlay, nullptr)); });
    };
    ChangeUseAnim(animationType, false, appear, timeScale);
}

// --- Looks with a figure

bool DecorationObject::Reuse(SceneObject& instance)
{
    // A look without a figure cannot be reused, as there is no clip to change; one with a figure
    // is just posed anew.
    if (!instance.Get<Puppet>())
        return false;
    WhenLoaded(instance);
    return true;
}

void DecorationObject::WhenLoaded(SceneObject& instance)
{
    auto* figure = instance.Get<Puppet>();
    if (!figure)
        return;
    // At rest the idle clip loops, or without one the figure stands at the end of its clip. For an
    // upgrade it waits at the first frame, with the speed already set.
    if (isPosedAtEnd && figure->HasClip("idle"))
        return figure->SetClip("idle", true);
    if (isPosedAtEnd)
        return AnimationExtension::SetToEnd(*figure);
    AnimationExtension::SetToFirst(*figure);
    figure->SetSpeed(poseSpeed);
}

void DecorationObject::PlayRigformCharacterActiveAnim()
{
    // Once a type above 0 has been shown, the active clip no longer plays from here.
    const bool hasChanged = std::any_of(shownType.begin(), shownType.end(), [](int type) { return type > 0; });
    if (upgradeEffect != Style::CharacterRigformStyle_DisableEnable || hasChanged)
        return;
    if (skeletonGraphicCacheList.empty())
        for (size_t slot = 0; slot < SlotCount(); ++slot)
            if (SceneObject* instance = Shown(slot))
                for (Puppet* figure : instance->GetAllBelow<Puppet>())
                    skeletonGraphicCacheList.emplace_back(figure);
    for (const Ref<Puppet>& figure : skeletonGraphicCacheList)
        if (figure && figure->HasClip("active"))
            figure->PlayThenLoop("active", "idle");
}

// --- Light

void DecorationObject::SetDecorationObjectPrefabToRedShineMaterial()
{
    // Weak phones get the normal material in place of the glow.
    if (SystemInfoManager::IsLowPerformanceMachine())
        return SetDecorationObjectPrefabToNormalMaterial();
    for (size_t slot = 0; slot < SlotCount(); ++slot)
        if (SceneObject* instance = Shown(slot))
            if (auto* look = instance->Get<DecorationObjectPrefab>())
                look->SetToRedShineMaterial();
}

void DecorationObject::SetDecorationObjectPrefabToNormalMaterial()
{
    for (size_t slot = 0; slot < SlotCount(); ++slot)
        if (SceneObject* instance = Shown(slot))
            if (auto* look = instance->Get<DecorationObjectPrefab>())
                look->SetToNormalMaterial();
}

// --- The old look goes

void DecorationObject::Replace(SceneObject& former, int slot)
{
    if (SceneObject* target = Look(former))
        AnimateOldDecorationPrefab(former, *target, slot);
    else
        ThingMotion::Remove(former);
}

void DecorationObject::AnimateOldDecorationPrefab(SceneObject& former, SceneObject& target, int index)
{
    constexpr float Fading = 1.5f, LongestStay = 10, Stay = 5;
    auto* look = former.Get<DecorationObjectPrefab>();
    switch (upgradeEffect) {
    case Style::FurnitureStyle_ScaleDownScaleUp:
        return ThingMotion::ShrinkAway(target);
    case Style::CharacterRigformStyle_DisableEnable:
        // The cloud hangs on the parent of the old look, so it can last 5 seconds although the
        // look itself goes after 0.3.
        VanishInCloud(former, target, look ? look->effectName : DecorationObjectPrefab().effectName, 5);
        if (look && !look->audioName.empty())
            SoundExtension::PlayAudio(look->audioName);
        return ThingMotion::RemoveAfter(former, 0.3f);
    case Style::BackgroundStyle_AlphaUp:
        if (index == 0) { // what the new one does not cover goes with the last of the dust
            // These are the times SweepIn returns. The fade takes 0.75 seconds and ends just then:
            // it starts at 3.75 of 4.5, or at 0.95 of 1.7 when quick.
            const float covered = isQuickUpgrade ? 1.7f : 4.5f;
            former.After(covered - Fading / 2, [&target] { ThingMotion::FadeOut(target, Fading / 2); });
            former.After(covered, [&former] { ThingMotion::MuteSounds(former); });
            return ThingMotion::RemoveAfter(former, LongestStay);
        }
        ThingMotion::FadeOut(target, Fading);
        return ThingMotion::RemoveAfter(former, Stay);
    case Style::Special_19_4:
        // The cloud comes at 0.5 seconds and the old part goes at 0.8, just when AppearLate shows
        // the new one. Other slots stay for 1.5 seconds while the new part fades in, then fade out
        // themselves.
        if (index == 0) {
            former.After(0.5f, [this, &former, &target] {
                VanishInCloud(former, target, DecorationObjectPrefab().effectName, 1);
            });
            return ThingMotion::RemoveAfter(former, 0.8f);
        }
        former.After(Fading, [&target] { ThingMotion::FadeOut(target, Fading); });
        return ThingMotion::RemoveAfter(former, Stay);
    case Style::CustomBehaviour:
        return look ? look->AnimateOldDecorationObjectPrefab(index) : ThingMotion::ShrinkAway(target);
    }
}

void DecorationObject::VanishInCloud(const SceneObject& former, const SceneObject& target,
                                     const std::string& effectName, float life)
{
    const auto* look = former.Get<DecorationObjectPrefab>();
    // A look that names no place for the effect gets no cloud; without a look component the target
    // itself is the place.
    const SceneObject* anchor = look ? look->effectRootForRigformDisappear.Get() : &target;
    if (!anchor)
        return;
    Effects::Show(effectName, life, anchor->WorldPosition(), former.Parent(), [](SceneObject& cloud) {
        auto* figure = cloud.GetBelow<Puppet>();
        if (!figure)
            return;
        // Tracks and pose are cleared first, so that nothing of an earlier clip shows in the
        // cloud.
        figure->ClearTracks();
        figure->ShowSetupPose();
        figure->SetClip("active");
    });
}

// --- The new one comes

float DecorationObject::AnimateNewDecorationPrefab(SceneObject& instance, SceneObject& target, int index)
{
    // The result is the seconds until this part is in place; a custom style without its component
    // has nothing to play and gives 0.
    switch (upgradeEffect) {
    case Style::FurnitureStyle_ScaleDownScaleUp:
        return Grow(instance, target, index);
    case Style::CharacterRigformStyle_DisableEnable:
        return ChangeClothes(instance, target);
    case Style::BackgroundStyle_AlphaUp:
        return SweepIn(target, index);
    case Style::Special_19_4:
        return AppearLate(target, index);
    case Style::CustomBehaviour:
        if (auto* look = instance.Get<DecorationObjectPrefab>())
            return look->AnimateNewDecorationObjectPrefab(index);
    }
    return 0;
}

float DecorationObject::Grow(const SceneObject& instance, SceneObject& target, int index)
{
    ThingMotion::GrowIn(target);
    ThingMotion::ResumeSounds(instance);
    // One burst is enough for the whole thing, so slot 0 alone sets it off. The timer belongs to
    // this object and not to the target, which may be gone by then, hence the Ref.
    if (index == 0)
        After(0.25f, [this, target = Ref<SceneObject>(target)] {
            if (!target)
                return;
            const SceneObject* middle = target->Children().empty() ? target.Get() : target->Children().front();
            if (upgradeEffectOverrideTransform)
                middle = upgradeEffectOverrideTransform.Get();
            ThingMotion::Celebrate(middle->WorldPosition(), &ThisObject(), upgradeEffectOverrideScale);
        });
    // This is shorter than the 0.25 seconds above: what follows the upgrade does not wait for the
    // burst.
    return 0.03f;
}

float DecorationObject::ChangeClothes(const SceneObject& instance, SceneObject& target)
{
    constexpr float InCloud = 0.3f, Happy = 3;
    target.SetActive(false);
    auto* figure = target.GetBelow<Puppet>(true);
    const auto* look = instance.Get<DecorationObjectPrefab>();
    const Ref<SceneObject> glitter = look ? look->activeEffect.Get() : nullptr;
    // The new figure stays hidden for 0.3 seconds, until the old one is removed behind the cloud.
    target.After(InCloud, [&target, figure, glitter] {
        target.SetActive(true);
        if (!figure)
            return;
        if (!figure->HasClip("active"))
            return figure->HasClip("idle") ? figure->SetClip("idle", true) : void();
        if (glitter) {
            glitter->SetActive(true);
            glitter->After(Happy, [&glitter = *glitter] { glitter.SetActive(false); });
        }
        figure->ClearTracks();
        figure->PlayThenLoop("active", figure->HasClip("idle") ? "idle" : "active");
    });
    // An active clip of 2 seconds gives 2.3, as it starts when the figure comes out of the cloud.
    return InCloud + (figure ? figure->ClipLength("active") : 0);
}

float DecorationObject::SweepIn(SceneObject& target, int index)
{
    constexpr float Fading = 1.5f, Moment = 0.2f;
    // The part is made transparent at once, or it would cover the old one before its fade begins.
    target.GetOrAdd<Group>().SetAlpha(0);
    auto fadeIn = [&target](float delay) { target.After(delay, [&target] { ThingMotion::FadeIn(target, Fading); }); };
    if (index > 0) {
        fadeIn(isQuickUpgrade ? Moment : 3.4f);
    } else if (isQuickUpgrade) {
        RestoringScreen::PlayBgUpgradeEffect();
        fadeIn(Moment);
    } else {
        // The fade waits for the broom, and is dropped if the target goes in the meantime. With no
        // screen to sweep, swept is called directly, since the part would otherwise stay
        // transparent.
        const Action swept = WhileAlive(&target, [fadeIn] {
            RestoringScreen::PlayBgUpgradeEffect();
            fadeIn(Moment);
        });
        if (!RestoringScreen::PlayBroom(swept))
            swept();
    }
    // The time is fixed and does not follow the broom. When quick it fits exactly: 0.2 seconds of
    // waiting and 1.5 of fading.
    return isQuickUpgrade ? 1.7f : 4.5f;
}

float DecorationObject::AppearLate(SceneObject& target, int index)
{
    constexpr float InCloud = 0.8f;
    if (index > 0) {
        ThingMotion::FadeIn(target, 1.5f);
    } else {
        target.SetActive(false);
        target.After(InCloud, [&target] { target.SetActive(true); });
    }
    // Later slots give 0.8 as well, although their fade runs for 1.5 seconds, so it may still be
    // going on when the upgrade counts as finished.
    return InCloud;
}
