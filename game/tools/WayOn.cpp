/*
 * Finds one thing to press that leads on from whatever is on the screen. Take tries a tile of the
 * story, then the buttons listed in Ways, and only after several idle calls the back key and
 * TouchAnything. It keeps no state of its own: the caller counts the idle calls and passes the
 * count in, and an empty answer means that no button or tile is known to have been pressed.
 */
#include "game/tools/WayOn.h"

#include "engine/device/Device.h"
#include "engine/render/Camera.h"
#include "engine/ui/Button.h"
#include "game/data/PlayerDataComponent.h"
#include "game/events/competitions/duel/PkGameModel.h"
#include "game/framework/GameManager.h"
#include "game/level/screen/PlinketPanel.h"
#include "game/level/tiles/TileDelayButton.h"
#include "game/level/tiles/TileItemView.h"
#include "game/rewards/panels/RewardPanel.h"
#include "game/tools/Finger.h"
#include "game/ui/GameUIComponent.h"
#include "services/ForeignScreen.h"

#include <ranges>
#include <span>
#include <string_view>

namespace {

// What a player presses to go on, the best first.
constexpr std::string_view Ways[]{"PkGameStartPanel/PreeStartBtn",
                                  "PkGameStartPanel/StartBtn",
                                  "LavaDungeonStartMenu/playButton",
                                  "LavaDungeonTeamMenu/okBtn",
                                  "BalloonRiseStartMenu/startButton",
                                  "PersonRankWinPanel/playButton",
                                  "PersonRankName/Close_Btn",
                                  "ChristmasSmallTownQuitMenu/quitBtn",
                                  "DeleteAccountFailPanel/Close_Btn",
                                  "smashButton",
                                  "Home_Btn",
                                  "HomeSmall_Btn",
                                  "ClaimBtn",
                                  "Claim_Btn",
                                  "okButton",
                                  "Ok_Btn",
                                  "OK_Btn",
                                  "OkBtn",
                                  "Agree_Btn",
                                  "Decline_Btn",
                                  "Retry_Btn",
                                  "ContinueBtn",
                                  "TryAgain_Btn",
                                  "Collect_Btn",
                                  "useButton",
                                  "m_GiveUpButton",
                                  "Close_Btn",
                                  "closeButton",
                                  "CloseBtn",
                                  "closeBtn",
                                  "m_CloseButton",
                                  "SureButton",
                                  "BackBtn",
                                  "Back_Btn",
                                  "No_Btn",
                                  "Exit_Btn",
                                  "Quit_Btn",
                                  "cancelButton",
                                  "TilePassEnsureMenu/quitButton",
                                  "TilePassEnsureMenu_Travel_PassCard/quitButton",
                                  "Use_Btn",
                                  "Btns",
                                  "GuideUIPanel/button",
                                  "m_OpenChestButton",
                                  "claimButton",
                                  "CalendarChallengeWin/claimBtn"};

// Who can't pay the stake of a duel would come from its start to the shop and back for ever.
std::span<const std::string_view> AffordableWays()
{
    // Counts the duel entries at the head of Ways: subspan(2) leaves out both buttons of
    // PkGameStartPanel. Another duel entry there, or a change of order, must change this number
    // too.
    constexpr size_t Duels = 2;
    const bool canPay = GameManager::PlayerData().CoinNum() >= PkGameModel::Instance().NeedCoinStartPkGame();
    return std::span(Ways).subspan(canPay ? 0 : Duels);
}

// Says first what it is: it may be gone afterwards.
std::string Press(const Button& button)
{
    const UIForm* form = button.GetAbove<UIForm>();
    const ForeignScreen* screen = button.GetAbove<ForeignScreen>();
    const RewardPanel* stage = button.GetAbove<RewardPanel>();
    // A stage of prizes goes before the form, and the form before a foreign screen; with none of
    // them the answer is a slash and the button's name.
    const std::string where = stage ? stage->Name() : form ? form->UIFormName() : screen ? screen->Name() : "";
    const std::string what = where + "/" + button.Name();
    Finger::Tap(button);
    return what;
}

} // namespace

bool WayOn::TapTileOfStory()
{
    const UIForm* board = GameManager::UI().GetUIForm("GuideLevelPanel");
    if (!board || !board->IsActiveInTree())
        return false;
    // One tile a call. It must both accept presses and be in reach; if none does, false lets Take
    // try the buttons.
    for (const TileItemView* tile : board->GetAllBelow<TileItemView>())
        if (tile->Get<TileDelayButton>()->IsInteractable() && Finger::Reaches(*tile)) {
            Finger::Tap(*tile);
            return true;
        }
    return false;
}

std::string WayOn::Take(int idle)
{
    // Counted from 0: idle 5, 11, 17 and so on touch anything, and 39, 79 and so on press back. At
    // 119 both happen, back first, as 119 leaves 39 by 40 and 5 by 6.
    constexpr int Patience = 6, Lost = 40;
    if (TapTileOfStory())
        return "a tile of the story";
    if (const Button* button = Finger::FindButton(AffordableWays()))
        return Press(*button);
    // Going back does not count as a press, so the answer can still be empty.
    if (idle % Lost == Lost - 1)
        Device::Get().BackPressed();
    return idle % Patience == Patience - 1 ? TouchAnything() : "";
}

// A guide wants a certain button, and a stage of prizes any tap.
std::string WayOn::TouchAnything()
{
    for (UIForm* form : GameManager::UI().GetAllLoadedUIForms())
        if (form->GetUIType() == UIFormType::GuideUI && form->IsActiveInTree())
            for (const Button* button : form->GetAllBelow<Button>() | std::views::reverse) // what it points at is last
                if (button->IsInteractable() && Finger::Reaches(*button))
                    return Press(*button);
    // A level that takes input, with nothing in the group PopupUI, is left alone, as a blind tap
    // in the middle could take a tile.
    const PlinketPanel* level = PlinketPanel::Current();
    if (level && level->IsPlaying() && !level->IsInputLocked() && !GameManager::UI().IsHasFormInGroup("PopupUI"))
        return "";
    // The middle of the world as the main camera sees it. The answer stays empty, since nothing
    // tells what the tap hit, and the caller's idle count can go on towards the back key.
    Finger::Tap(Camera::Main().WorldToScreen({0, 0}));
    return "";
}
