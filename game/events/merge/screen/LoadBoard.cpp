/*
 * Clears the root, builds the layout below it and returns the MergeBoard inside; if either is
 * missing, the caller gets an exception after the root has already been emptied.
 */
#include "game/events/merge/screen/LoadBoard.h"

#include "game/framework/AnviloUtility.h"
#include "game/framework/GameManager.h"
#include "game/framework/resources/ResourceComponent.h"
#include "game/ui/UIExtension.h"

#include <stdexcept>

MergeBoard& LoadBoard(const std::string& layout, SceneObject& root)
{
    AnviloUtility::DestroyAllChild(root);
    SceneObject* made = GameManager::Resource().InstantiateSync(layout, &root);
    MergeBoard* board = made ? made->GetBelow<MergeBoard>(true) : nullptr;
    if (!board) {
        UIExtension::ShowWeakHint("Download.Download failed");
        throw std::runtime_error(layout + " is missing");
    }
    return *board;
}
