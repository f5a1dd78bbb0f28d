/*
 * Paints a camera's view into a picture and passes it through the running effects, the last of
 * which draws to the target or the screen. Paint sets output and isOver before each effect, and
 * Draw relies on them. Textures lent by Temporary go back to the pool when the chain is done.
 */
#include "engine/render/EffectChain.h"

#include "engine/core/Log.h"
#include "engine/render/Camera.h"
#include "engine/render/Painter.h"

void EffectChain::FindEffects(const Camera& camera)
{
    effects.clear();
    for (Component* component : camera.Components())
        if (auto* effect = dynamic_cast<CameraEffect*>(component); effect && effect->IsRunning())
            effects.push_back(effect);
}

void EffectChain::Paint(Camera& camera, const Texture* target, Vec2 targetSize)
{
    FindEffects(camera);
    if (effects.empty())
        return painter.PaintView(camera, target);
    // Width and Height read this, so it has to be set before the first picture is made.
    size = targetSize;
    std::shared_ptr<Texture> picture = Temporary(Width(), Height());
    painter.PaintView(camera, picture.get());
    for (CameraEffect* effect : effects) {
        const bool isLast = effect == effects.back();
        std::shared_ptr<Texture> next = isLast ? nullptr : Temporary(Width(), Height());
        output = isLast ? target : next.get();
        // Only the last effect can reach the screen, and with a clear background it must leave
        // what earlier cameras drew there.
        isOver = isLast && !target && camera.Background().a <= 0;
        Apply(*effect, *picture);
        picture = std::move(next);
    }
    // Returned only now, so no texture is lent twice within one chain, whether to Paint or to an
    // effect.
    for (std::shared_ptr<Texture>& texture : lent)
        free[{texture->Width(), texture->Height()}].push_back(std::move(texture));
    lent.clear();
}

// One that fails or draws nothing is passed over.
void EffectChain::Apply(CameraEffect& effect, const Texture& picture)
{
    hasDrawn = false;
    Guarded(effect.Name(), [&] { effect.Apply(picture, *this); });
    // The plain copy keeps the chain going; without it the next effect would start from whatever
    // its reused texture still held.
    if (!hasDrawn)
        Draw(picture, nullptr);
}

void EffectChain::Draw(const Texture& picture, const Material* material)
{
    // The first draw of an effect replaces the output unless isOver is set; further draws go on
    // top of it.
    painter.PaintPicture(picture, material, output, isOver || hasDrawn);
    hasDrawn = true;
}

void EffectChain::DrawInto(Texture& temporary, const Texture& picture, const Material* material)
{
    painter.PaintPicture(picture, material, &temporary, false);
}

std::shared_ptr<Texture> EffectChain::Temporary(int width, int height)
{
    std::vector<std::shared_ptr<Texture>>& fitting = free[{width, height}];
    if (fitting.empty()) {
        lent.push_back(std::make_shared<Texture>(width, height, 4));
    } else {
        lent.push_back(std::move(fitting.back()));
        fitting.pop_back();
    }
    return lent.back();
}

void EffectChain::ForgetPictures()
{
    free.clear();
}
