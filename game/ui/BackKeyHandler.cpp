/*
 * Decides what one press of the back key does, by going through the layers of the interface from
 * the most urgent down and stopping at the first that answers. Features take part through the
 * questions declared in the header, which have harmless answers until somebody sets them. If
 * nothing can be closed, the player is asked whether to quit, or gets the settings in a level.
 */
#include "game/ui/BackKeyHandler.h"

#include "game/framework/GameManager.h"
#include "game/framework/Log.h"
#include "game/ui/GameUIComponent.h"

namespace {

UIForm* Top(UIFormType type)
{
    UIGroup* group = GameManager::UI().GetUIGroup(type);
    return group ? group->CurrentUIForm() : nullptr;
}

// Hints and other small things may lie over the screen that the key is meant for.
ICustomOnEscapeBtnClicked* ScreenOverPopups()
{
    const UIGroup* group = GameManager::UI().GetUIGroup(UIFormType::GeneralUI);
    // The first active form in the group's list that handles the key itself is taken.
    for (UIForm* form : group ? group->GetAllUIForms() : std::vector<UIForm*>())
        if (auto* custom = dynamic_cast<ICustomOnEscapeBtnClicked*>(form); custom && form->IsActiveInTree())
            return custom;
    return nullptr;
}

void AskWhetherToQuit()
{
    GameManager::UI().ShowUIForm("TopSureQuitPanel");
}

} // namespace

void BackKeyHandler::HandleBack()
{
    // When closing something throws, the question about quitting is shown, so the key still has an
    // effect.
    try {
        CloseUppermost();
    } catch (const std::exception& error) {
        Log::Warning("Back key: " + std::string(error.what()));
        AskWhetherToQuit();
    }
}

void BackKeyHandler::CloseUppermost()
{
    GameUIComponent& ui = GameManager::UI();
    if (ui.IsOpening() || IsAnswerDue())
        return; // it would close what lies below the newcomer
    for (const char* wait : Waits)
        if (ui.IsShown(wait) || ui.IsLoadingUIForm(wait))
            return;
    // Comes before the checks below, so that a second press takes the question back even while
    // rewards are loading.
    if (ui.IsShown("TopSureQuitPanel"))
        return ui.GetUIForm("TopSureQuitPanel")->OnClose();
    if (!AreRewardsLoaded() || IsLevelDecided())
        return;
    if (AdvanceRewards())
        return;
    if (UIForm* guide = Top(UIFormType::GuideUI); guide && guide->IsActiveInTree())
        return;
    if (ICustomOnEscapeBtnClicked* screen = ScreenOverPopups())
        return screen->OnEscapeBtnClicked();
    // An active popup uses up the key in either case. One that is not active lets it through to
    // the screen in the center.
    if (UIForm* popup = Top(UIFormType::PopupUI); popup && popup->IsActiveInTree()) {
        if (!popup->IsGuideForm())
            popup->OnClose();
        else
            LeaveGuidePopup(*popup);
        return;
    }

    UIForm* center = Top(UIFormType::CenterUI);
    if (!center || center->IsGuideForm()) {
        if (ui.IsShown("PlinketPanel")) // one that was left stays loaded for a while
            ui.ShowUIForm("GameSettingPanel");
        else
            AskWhetherToQuit();
    } else if (center->IsActiveInTree()) {
        if (auto* custom = dynamic_cast<ICustomOnEscapeBtnClicked*>(center))
            custom->OnEscapeBtnClicked();
        else
            center->OnClose();
    }
}
