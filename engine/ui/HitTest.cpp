#include "engine/ui/HitTest.h"

#include "engine/render/Canvas.h"
#include "engine/scene/Scene.h"

namespace {

struct Hit {
    int order;
    Graphic* graphic;
};

class HitSearch {
public:
    HitSearch(Vec2 point, const Graphic* held) : point(point), held(held) {}

    // What the objects above decide for those below.
    struct Above {
        int order = 0;
        bool takesTaps = true;
        bool isInClip = true;
    };

    void Look(const SceneObject& object, Above above)
    {
        if (!object.IsActive())
            return;
        Graphic* graphic = nullptr;
        for (Component* component : object.Components())
            if (component->IsEnabled())
                Note(*component, above, graphic);
        if (graphic && above.takesTaps && above.isInClip && graphic->TakesTaps() && IsHit(*graphic))
            hits.push_back({above.order, graphic});
        for (const SceneObject* child : object.Children())
            Look(*child, above);
    }

    std::vector<Ref<Graphic>> TopmostFirst()
    {
        std::stable_sort(hits.begin(), hits.end(), [](const Hit& a, const Hit& b) { return a.order < b.order; });
        std::vector<Ref<Graphic>> graphics;
        for (size_t i = hits.size(); i-- > 0;)
            graphics.emplace_back(hits[i].graphic);
        return graphics;
    }

private:
    void Note(Component& component, Above& above, Graphic*& graphic) const
    {
        if (auto* drawn = dynamic_cast<Graphic*>(&component)) {
            graphic = drawn;
        } else if (const auto* group = dynamic_cast<const Group*>(&component)) {
            above.takesTaps = group->TakesTaps() && (above.takesTaps || group->IgnoresParents());
        } else if (const auto* canvas = dynamic_cast<const Canvas*>(&component)) {
            if (canvas->OverridesOrder())
                above.order = canvas->Order();
        } else if (const auto* clip = dynamic_cast<const ClipArea*>(&component)) {
            above.isInClip = above.isInClip && clip->WorldClip().Contains(point);
        }
    }

    bool IsHit(const Graphic& graphic) const { return &graphic == held || graphic.Contains(point); }

    Vec2 point;
    const Graphic* held;
    std::vector<Hit> hits;
};

} // namespace

std::vector<Ref<Graphic>> GraphicsAt(Vec2 world, const Graphic* held)
{
    HitSearch search(world, held);
    search.Look(Scene::Get().Root(), {});
    search.Look(Scene::Get().Lasting(), {});
    return search.TopmostFirst();
}
