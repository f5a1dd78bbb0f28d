/*
 * Passes requests for forms on to the UIManager and adds the rules for the tap mask and the
 * screen's sides. WhenCreated must run first, as it fetches the manager and registers the groups.
 * OnInit then fills the sides and creates the mask, and runs again whenever the interface is
 * rebuilt. isGlobalMaskBlocked decides whether a process that starts shows the mask or hides it.
 */
#include "game/ui/GameUIComponent.h"

#include "engine/device/Device.h"
#include "engine/platform/Window.h"
#include "game/framework/GameFrameworkEntry.h"
#include "game/framework/Log.h"
#include "game/framework/language/LocalizationManager.h"
#include "game/ui/BackKeyHandler.h"

COMPONENT(GameUIComponent)

namespace {

// Something to see beside the 9:16 band
void FillSides(GameUIComponent& ui)
{
    const Window& window = Window::Get();
    // True when the window is wider than 9:16, worked out without division. 1536x2048 gives
    // 2211840 < 2949120, so the sides are filled; 1080x1920 gives equal products, so they are not.
    if (window.Height() * 1080 < window.Width() * 1920)
        ui.ShowUIForm("FuzzyBoundary");
}

} // namespace

void GameUIComponent::WhenCreated()
{
    GameFrameworkComponent::WhenCreated();
    uiManager = &GameFrameworkEntry::GetModule<UIManager>();
    uiManager->SetUIFormHelper(std::make_unique<DefaultUIFormHelper>());
    // AddUIGroup goes through Manager(), so uiManager must be set by now.
    for (UIGroup* group : GetAllBelow<UIGroup>())
        AddUIGroup(*group);
    if (Device::Exists())
        Device::Get().Resized.Add(WhileAlive(this, [this] { // phones unfold
            // OnInit creates the mask after it has filled the sides, so without a mask there is
            // nothing to correct yet. The second test avoids showing the same form twice.
            if (HasUIForm("GlobalMaskPanel") && !IsShown("FuzzyBoundary"))
                FillSides(*this);
        }));
    rebuilding = LocalizationManager::RebuildInterface.Answer([this] { OnInit(); });
}

UIManager& GameUIComponent::Manager() const
{
    if (!uiManager)
        throw std::logic_error("UI manager is invalid.");
    return *uiManager;
}

bool GameUIComponent::IsShown(const std::string& name) const
{
    UIForm* form = GetUIForm(name);
    // A form that is loaded but hidden counts as not shown.
    return form && form->IsActiveInTree();
}

bool GameUIComponent::IsAnythingComing() const
{
    return IsOpening() || !BackKeyHandler::AreRewardsLoaded();
}

void GameUIComponent::ShowUIForm(const std::string& name, UIFormAction showSuccessAction, Action showFailAction,
                                 const Value& userData)
{
    // While the mask is blocked, a request for it is dropped and neither callback is called.
    if (name != "GlobalMaskPanel")
        Manager().ShowUIForm(name, std::move(showSuccessAction), std::move(showFailAction), userData);
    else if (!isGlobalMaskBlocked) // a mask that came a frame late would let a tap through
        Manager().ShowUIFormByImmediately(name, std::move(showSuccessAction), std::move(showFailAction), userData);
}

void GameUIComponent::OnlyShowUI(UIForm* form, UIFormAction showSuccessAction, Action showFailAction)
{
    Manager().OnlyShowUI(form, std::move(showSuccessAction), std::move(showFailAction));
}

void GameUIComponent::CreateUIForm(const std::string& name, UIFormAction successAction, Action failAction)
{
    Manager().CreateUIForm(name, std::move(successAction), std::move(failAction));
}

void GameUIComponent::OnInitUIForm(const std::string& name, UIFormAction successAction, Action failAction)
{
    Manager().OnlyInitUI(name, std::move(successAction), std::move(failAction));
}

void GameUIComponent::HideUIForm(const std::string& name, Action onHideComplete)
{
    Manager().HideUIForm(name, std::move(onHideComplete));
}

void GameUIComponent::HideUIForm(UIForm* form, Action onHideComplete)
{
    Manager().HideUIForm(form, std::move(onHideComplete));
}

void GameUIComponent::ForceHideUIForm(const std::string& name, Action onHideComplete)
{
    Manager().ForceHideUIForm(name, std::move(onHideComplete));
}

void GameUIComponent::OnInit()
{
    Manager().OnInit();
    FillSides(*this);
    // The process callbacks are set only once the mask has been created; if that fails, they are
    // not set here.
    CreateUIForm("GlobalMaskPanel", [this](UIForm&) { BlockTapsDuringProcesses(); });
}

void GameUIComponent::BlockTapsDuringProcesses()
{
    SetProcessCallBack(WhileAlive(this,
                                  [this] {
                                      // ShowUIForm would drop the request anyway; hiding also
                                      // takes away a mask that is already up.
                                      if (isGlobalMaskBlocked) {
                                          HideUIForm("GlobalMaskPanel");
                                          return;
                                      }
                                      Log::Info("GlobalMask Show by ProcessLock name=" + CurrentProcessName());
                                      ShowUIForm("GlobalMaskPanel");
                                  }),
                       WhileAlive(this, [this] { HideUIForm("GlobalMaskPanel"); }));
}
