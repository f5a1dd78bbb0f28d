/*
 * Compares the names of the active forms with those of the last look, and saves and proofreads one
 * picture if some are new. A form that has closed drops out of what was seen, so it counts as new
 * when it comes back.
 */
#include "game/tools/Album.h"

#include "engine/platform/Engine.h"
#include "engine/platform/Script.h"
#include "game/data/PlayerDataComponent.h"
#include "game/ui/GameUIComponent.h"

#include <sstream>

// Taken a moment after something new has come, and named for it.
void Album::Look()
{
    if (folder.empty())
        return;
    std::string fresh;
    std::istringstream names(OpenForms());
    for (std::string name; names >> name;)
        if (seen.find(name + " ") == std::string::npos)
            fresh += "-" + name;
    if (!fresh.empty()) {
        Script("wait 1").Play(engine); // until it has unfolded
        // Starting at 1001 keeps the numbers equally wide, so files sort in the order they were
        // taken.
        engine.SaveScreenshot(folder + std::to_string(1000 + ++pictures) + "-" +
                              std::to_string(GameManager::PlayerData().NowLevel()) + fresh + ".png");
        Script("proofread").Play(engine);
    }
    seen = OpenForms();
}

std::string Album::OpenForms()
{
    std::string names;
    for (const UIForm* form : GameManager::UI().GetAllLoadedUIForms())
        if (form->IsActiveInTree())
            names += form->UIFormName() + " ";
    return names;
}
