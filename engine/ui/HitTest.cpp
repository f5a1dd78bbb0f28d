/*
 * Brings the draw list's alphas and clips up to date, then walks it from its end and collects what
 * takes taps at the point.
 */
#include "engine/ui/HitTest.h"

#include "engine/render/DrawList.h"

std::vector<Ref<Graphic>> GraphicsAt(Vec2 world, const Graphic* held)
{
    DrawList& list = DrawList::Current();
    list.UpdateAlphasAndClips();
    std::vector<Ref<Graphic>> hits;
    for (size_t i = list.Entries().size(); i-- > 0;) {
        const DrawList::Entry& entry = list.Entries()[i];
        const Graphic* graphic = entry.graphic.Get();
        const Rect* clip = list.ClipOf(entry);
        // The held graphic is spared only the test of its own bounds; its clip still counts.
        if (graphic && graphic->TakesTaps() && list.TakesTaps(entry) && (!clip || clip->Contains(world)) &&
            (graphic == held || graphic->Contains(world)))
            hits.push_back(entry.graphic);
    }
    return hits;
}
