#include "engine/platform/Engine.h"
#include "engine/platform/Script.h"
#include "engine/render/Camera.h"
#include "engine/ui/Button.h"
#include "game/data/PlayerDataComponent.h"
#include "game/framework/Log.h"
#include "game/level/screen/PlinketPanel.h"
#include "game/level/tiles/TileItemView.h"
#include "game/tools/Finger.h"
#include "game/ui/GameUIComponent.h"

#include <algorithm>
#include <sstream>
#include <string_view>

// Plays on and on, as somebody who sees through all tiles and presses whatever leads on, whatever pops up:
//
//     journey 100               wins so many levels, from wherever the game stands
//     journey 100 album/        keeps a picture of each screen on the way, and proofreads it
namespace {

class Journey {
public:
    Journey(Engine& engine, std::string album) : engine(engine), album(std::move(album)) {}

    void Win(int levels)
    {
        const int goal = Level() + levels;
        while (Level() < goal) {
            const int level = Level();
            KeepPicture();
            const bool isSomethingDone = TapTile() || PressOn() || TouchAnything() || GoBack();
            Wait(isSomethingDone ? BetweenTaps : Patience);
            idle = isSomethingDone ? 0 : idle + 1;
            if (++steps > MostSteps || idle > MostIdle)
                throw std::runtime_error("stuck in level " + std::to_string(level) + " under " + obstacle + ": " +
                                         Forms());
            if (Level() == level)
                continue;
            Log::Info("[Journey] won level {0} in {1} steps", level, steps);
            steps = idle = 0;
        }
    }

private:
    static constexpr float BetweenTaps = 0.1f, Patience = 0.25f; // seconds
    static constexpr int MostSteps = 3000, MostIdle = 160;       // without a win, and without anything to do

    // What a player presses to go on, the best first.
    static constexpr std::string_view Ways[]{"Level_Btn", "Home_Btn",     "HomeSmall_Btn", "ClaimBtn",    "Claim_Btn",
                                             "okButton",  "Ok_Btn",       "OK_Btn",        "Agree_Btn",   "Decline_Btn",
                                             "Retry_Btn", "ContinueBtn",  "TryAgain_Btn",  "Collect_Btn", "useButton",
                                             "Close_Btn", "closeButton",  "CloseBtn",      "No_Btn",      "Exit_Btn",
                                             "Quit_Btn",  "cancelButton", "Use_Btn",       "Btns"};

    static int Level() { return GameManager::PlayerData().NowLevel(); }
    void Wait(float seconds) { Script("wait " + std::to_string(seconds)).Play(engine); }

    bool TapTile()
    {
        if (!Finger::IsLevelWaiting())
            return false;
        const TileItem* tile = Finger::ChooseTile(random);
        if (!tile || !Finger::Reaches(*tile->View)) {
            const SceneObject* under = tile ? engine.pointer.Under(Finger::MiddleOf(*tile->View)) : nullptr;
            obstacle = under ? under->Path() : "nothing";
            return false;
        }
        Finger::Tap(*tile->View);
        return true;
    }

    bool PressOn()
    {
        std::vector<Button*> buttons = engine.scene.Root().GetAllBelow<Button>(); // also of what covers the game
        std::ranges::copy(engine.scene.Lasting().GetAllBelow<Button>(), std::back_inserter(buttons));
        for (const std::string_view way : Ways)
            for (const Button* button : buttons)
                if (button->Name() == way && button->IsInteractable() && Finger::Reaches(*button)) {
                    Finger::Tap(*button);
                    return true;
                }
        return false;
    }

    // A guide wants a certain button, and a stage of prizes any tap.
    bool TouchAnything()
    {
        if (++untouched < PatientSteps)
            return false;
        untouched = 0;
        for (UIForm* form : GameManager::UI().GetAllLoadedUIForms())
            if (form->GetUIType() == UIFormType::GuideUI && form->IsActiveInTree())
                for (const Button* button : form->GetAllBelow<Button>())
                    if (button->IsInteractable() && Finger::Reaches(*button)) {
                        Finger::Tap(*button);
                        return true;
                    }
        if (!PlinketPanel::Current() || GameManager::UI().IsHasFormInGroup("PopupUI") ||
            !PlinketPanel::Current()->IsPlaying() || PlinketPanel::Current()->IsInputLocked())
            Finger::Tap(Camera::Main().WorldToScreen({0, 0}));
        return false;
    }

    // The last resort of anybody who is lost.
    bool GoBack() const
    {
        constexpr int Lost = 40;
        if (idle % Lost == Lost - 1)
            engine.device.BackPressed();
        return false;
    }

    // Taken a moment after something new has come, and named for it.
    void KeepPicture()
    {
        constexpr float Unfolding = 1; // seconds
        if (album.empty())
            return;
        std::string fresh;
        std::istringstream names(Forms());
        for (std::string name; names >> name;)
            if (seen.find(name + " ") == std::string::npos)
                fresh += "-" + name;
        if (!fresh.empty()) {
            Wait(Unfolding);
            engine.SaveScreenshot(album + std::to_string(1000 + ++pictures) + "-" + std::to_string(Level()) + fresh +
                                  ".png");
            Script("proofread").Play(engine);
        }
        seen = Forms();
    }

    static std::string Forms()
    {
        std::string names;
        for (const UIForm* form : GameManager::UI().GetAllLoadedUIForms())
            if (form->IsActiveInTree())
                names += form->UIFormName() + " ";
        return names;
    }

    static constexpr int PatientSteps = 6;

    Engine& engine;
    Random random{1};
    int steps = 0;
    int idle = 0;
    int untouched = 0;
    std::string obstacle; // over the tile that was to be tapped
    std::string album;
    std::string seen; // forms, at the last look
    int pictures = 0;
};

const Registration journey = Script::OwnSteps.Add(0, "journey", [](Engine& engine, const std::string& words) {
    std::string levels, album;
    std::istringstream(words) >> levels >> album;
    Journey(engine, album).Win(std::stoi(levels));
});

} // namespace
