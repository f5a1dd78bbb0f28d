/*
 * Gives one look its red glow and the plain way in which it goes and comes. Turning the glow on
 * first passes through the reset, so an earlier pulse and its images are let go before new ones
 * are taken. The state that was asked for is recorded, and being enabled again reads it to bring
 * the glow back. Looks with a way of their own override the two animation methods.
 */
#include "game/meta/decoration/area/things/DecorationObjectPrefab.h"

#include "engine/render/Image.h"
#include "game/meta/decoration/area/things/ThingMotion.h"

COMPONENT(DecorationObjectPrefab)

void DecorationObjectPrefab::SetToNormalMaterial()
{
    recordAnimIndex = Shown::Normal;
    pulse.Kill();
    for (const Ref<Graphic>& graphic : std::exchange(shining, {}))
        if (graphic)
            graphic->SetMaterial(nullptr);
}

void DecorationObjectPrefab::SetToRedShineMaterial()
{
    constexpr Color Red{181 / 255.0f, 52 / 255.0f, 52 / 255.0f, 1};
    // Must come before the record is set, because the reset writes Normal there.
    SetToNormalMaterial();
    recordAnimIndex = Shown::RedShine;
    if (!shine)
        shine = Material::Create("Rim");
    shine->Set("_LightColor", Red).Set("_Size", 10.0f).Set("_Step", static_cast<float>(shaderStep));
    for (Image* image : GetAllBelow<Image>()) {
        image->SetMaterial(shine);
        shining.emplace_back(image);
    }
    // Starts from the full red set above, so its alpha swings between 1 and 0.6.
    pulse = shine->ColorTo("_LightColor", Red.WithAlpha(0.6f), 1, this).Loops(-1, LoopKind::Yoyo);
}

// A light that was on before the thing was hidden is on again.
void DecorationObjectPrefab::WhenEnabled()
{
    if (recordAnimIndex == Shown::RedShine)
        SetToRedShineMaterial();
}

void DecorationObjectPrefab::AnimateOldDecorationObjectPrefab(int)
{
    ThingMotion::ShrinkAway(Look());
}

float DecorationObjectPrefab::AnimateNewDecorationObjectPrefab(int)
{
    ShowLookAfter(0.3f);
    return 0.03f;
}

void DecorationObjectPrefab::ShowLookAfter(float seconds)
{
    // Hides the child and not the root, whose component runs the timer that shows it again.
    Look().SetActive(false);
    After(seconds, [this] { Look().SetActive(true); });
}
