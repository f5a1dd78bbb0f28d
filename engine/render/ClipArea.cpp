/*
 * Shrinks the object's rectangle by the padding before turning it into world bounds, so the
 * padding scales with the object.
 */
#include "engine/render/ClipArea.h"

COMPONENT(ClipArea)

Rect ClipArea::WorldClip() const
{
    Rect rect = LocalRect();
    rect = {rect.x + padding.left, rect.y + padding.bottom, rect.width - padding.left - padding.right,
            rect.height - padding.top - padding.bottom};
    return ToWorld().Bounds(rect);
}
