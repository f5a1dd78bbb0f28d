/*
 * Borrows a part of the pond from an object pool while its column is needed and returns it
 * afterwards. Spawn keeps a part that is already there, and Unspawn does nothing without one, so
 * either can be called twice in a row.
 */
#include "game/events/seasonal/frog/FrogJumpColumn.h"

#include "game/events/seasonal/frog/FrogJumpScrollPanel.h"
#include "game/framework/GameManager.h"
#include "game/framework/pools/ObjectPoolComponent.h"
#include "game/ui/widgets/ScrollArea.h"

#include <utility>

namespace {

// Empty: it only names the type of object asked of the pool.
class PartOfPond : public ObjectBase {};

} // namespace

FrogJumpColumn::FrogJumpColumn(ScrollArea& scrollArea, std::string columnName, int part)
    : ScrollColumn(scrollArea, std::to_string(part), Height), part(part)
{
    name = std::move(columnName);
}

void FrogJumpColumn::Spawn(ActionOf<bool> callback)
{
    const bool isNew = !instance;
    if (isNew) {
        const SceneObject& content = scrollArea->Content();
        GameManager::ObjectPool().SpawnByImmediately<PartOfPond>(
            name, PoolName + name, content.WorldPosition(), 0, &content,
            [this](PartOfPond& made) { instance = made.Target(); });
        if (instance) {
            instance->SetAsFirstSibling(); // the frog sits on it
            instance->Get<FrogJumpScrollPanel>()->Init(part);
        }
    }
    callback(isNew);
}

void FrogJumpColumn::Unspawn()
{
    if (!instance)
        return;
    // The reset comes first, while the part still belongs to this column.
    instance->Get<FrogJumpScrollPanel>()->OnReset();
    GameManager::ObjectPool().Unspawn(PoolName + name, *std::exchange(instance, nullptr));
}
