/*
 * Stands for one chapter's page in the scrolled album and holds a real page only between Spawn and
 * Unspawn. Pages come from a pool: Spawn takes one and initializes it for the chapter, Unspawn
 * releases it and hands it back.
 */
#include "game/meta/decoration/album/DecorationScrollPanel.h"

#include "game/framework/pools/ObjectPoolComponent.h"
#include "game/meta/decoration/album/DecorationPanel.h"
#include "game/ui/widgets/ScrollArea.h"

#include <utility>

namespace {

class AlbumPage : public ObjectBase {};

} // namespace

DecorationScrollPanel::DecorationScrollPanel(ScrollArea& scrollArea, std::string layout, int chapter)
    : ScrollColumn(scrollArea, std::to_string(chapter), Height), targetId(chapter)
{
    name = std::move(layout);
}

DecorationPanel* DecorationScrollPanel::Page() const
{
    // Null while no page is held, which makes Refresh do nothing then.
    return instance ? instance->Get<DecorationPanel>() : nullptr;
}

void DecorationScrollPanel::Spawn(ActionOf<bool> callback)
{
    const bool isNew = !instance;
    if (isNew) {
        const SceneObject& content = scrollArea->Content();
        // The callback has to run within this call, as Page() reads instance right after it.
        GameManager::ObjectPool().SpawnByImmediately<AlbumPage>(name, PoolName + name, content.WorldPosition(), 0,
                                                                &content,
                                                                [this](AlbumPage& page) { instance = page.Target(); });
        if (DecorationPanel* page = Page())
            page->InitializePanel(targetId);
    }
    callback(isNew);
}

void DecorationScrollPanel::Unspawn()
{
    if (!instance)
        return;
    // The page is emptied while instance still points to it; the exchange below then clears
    // instance, so a second Unspawn returns early.
    if (DecorationPanel* page = Page())
        page->OnRelease();
    GameManager::ObjectPool().Unspawn(PoolName + name, *std::exchange(instance, nullptr));
}

void DecorationScrollPanel::Refresh()
{
    if (DecorationPanel* page = Page())
        page->Refresh();
}
