#pragma once

#include "engine/core/Question.h"
#include "game/framework/GameFrameworkComponent.h"
#include "game/ui/UIForm.h"
#include "game/ui/UIManager.h"

#include <functional>
#include <string>
#include <vector>

// GameManager::UI(): how every feature opens, hides and finds screens and popups. A form is named by its class, in a
// template or as text.
//
//     GameManager::UI().ShowUIForm<GameSettingPanel>();
//     GameManager::UI().HideUIForm(this);
class GameUIComponent : public GameFrameworkComponent {
public:
    // --- Groups
    int UIGroupCount() const { return Manager().UIGroupCount(); }
    bool HasUIGroup(const std::string& name) const { return Manager().HasUIGroup(name); }
    UIGroup* GetUIGroup(const std::string& name) const { return Manager().GetUIGroup(name); }
    UIGroup* GetUIGroup(UIFormType type) const { return Manager().GetUIGroup(type); }
    std::vector<UIGroup*> GetAllUIGroups() const { return Manager().GetAllUIGroups(); }
    bool AddUIGroup(UIGroup& group) { return Manager().AddUIGroup(group); }
    bool IsHasFormInGroup(const std::string& name) const { return Manager().IsHasFormInGroup(name); }

    // --- Finding
    UIForm* GetUIForm(const std::string& name) const { return Manager().GetUIForm(name); }
    UIForm* GetUIForm(const UIGroup* group, const std::string& name) const { return Manager().GetUIForm(group, name); }
    bool HasUIForm(const std::string& name) const { return GetUIForm(name) != nullptr; }
    bool IsShown(const std::string& name) const; // there, and to be seen
    std::vector<UIForm*> GetAllLoadedUIForms() const { return Manager().GetAllLoadedUIForms(); }
    bool IsLoadingUIForm(const std::string& name) const { return Manager().IsLoadingUIForm(name); }
    bool IsOpening(const std::string& name = "") const { return Manager().IsOpening(name); } // any, when none is named
    bool IsAnythingComing() const; // a form, or prizes: it is about to cover what is seen now
    bool IsAsyncLoading() const { return Manager().IsAsyncLoading(); }
    float AutoReleaseInterval() const { return Manager().AutoReleaseInterval(); }
    void SetAutoReleaseInterval(float seconds) { Manager().SetAutoReleaseInterval(seconds); }

    // --- Showing and hiding
    void ShowUIForm(const std::string& name, UIFormAction showSuccessAction = nullptr, Action showFailAction = nullptr,
                    const Value& userData = {});
    void OnlyShowUI(UIForm* form, UIFormAction showSuccessAction = nullptr, Action showFailAction = nullptr);
    void CreateUIForm(const std::string& name, UIFormAction successAction = nullptr, Action failAction = nullptr);
    void OnInitUIForm(const std::string& name, UIFormAction successAction = nullptr, Action failAction = nullptr);
    void HideUIForm(const std::string& name, Action onHideComplete = nullptr);
    void HideUIForm(UIForm* form, Action onHideComplete = nullptr);
    void ForceHideUIForm(const std::string& name, Action onHideComplete = nullptr);
    void HideAllUIForm(const std::vector<UIForm*>& keep = {}) { Manager().HideAllUIForm(keep); }
    void HideAllOpening() { Manager().HideAllOpening(); }
    void ReleaseAllUIForm(const std::vector<UIForm*>& keep = {}) { Manager().ReleaseAllUIForm(keep); }
    void RefreshUIByFirebaseLogin() { Manager().RefreshAllUIByLogin(); }

    // --- The same by class
    template <class Form> Form* GetUIForm() const { return dynamic_cast<Form*>(GetUIForm(NameOf<Form>())); }
    template <class Form> bool HasUIForm() const { return HasUIForm(NameOf<Form>()); }
    template <class Form>
    void ShowUIForm(UIFormAction successAction = nullptr, Action failAction = nullptr, const Value& userData = {})
    {
        ShowUIForm(NameOf<Form>(), std::move(successAction), std::move(failAction), userData);
    }
    // With what the form says it opens with: ShowUIForm<GameWellDonePanel>({.coinNum = 12, .isFirstWin = true}).
    template <class Form>
    void ShowUIForm(typename Form::Opening opening, UIFormAction successAction = nullptr, Action failAction = nullptr)
    {
        ShowUIForm(NameOf<Form>(), std::move(successAction), std::move(failAction), Value(std::move(opening)));
    }
    template <class Form> void CreateUIForm(UIFormAction successAction = nullptr, Action failAction = nullptr)
    {
        CreateUIForm(NameOf<Form>(), std::move(successAction), std::move(failAction));
    }
    template <class Form> void OnInitUIForm(UIFormAction successAction = nullptr, Action failAction = nullptr)
    {
        OnInitUIForm(NameOf<Form>(), std::move(successAction), std::move(failAction));
    }
    template <class Form> void HideUIForm(Action onHideComplete = nullptr)
    {
        HideUIForm(NameOf<Form>(), std::move(onHideComplete));
    }
    template <class Form> void ForceHideUIForm(Action onHideComplete = nullptr)
    {
        ForceHideUIForm(NameOf<Form>(), std::move(onHideComplete));
    }

    // While it is set, nothing may cover the return to the map: requests to block taps are dropped.
    bool BlockGlobalMaskShow() const { return isGlobalMaskBlocked; }
    void SetBlockGlobalMaskShow(bool blocks) { isGlobalMaskBlocked = blocks; }

    // Tells the queue of popups whom to call when one of them begins and ends. The queue sets it.
    static inline Question<void(Action onStart, Action onEnd)> SetProcessCallBack{[](Action, Action) {}};
    static inline Question<std::string()> CurrentProcessName{[] { return ""; }};

    // Where the layout of a form lies; skins may have their own.
    static inline Question<std::string(const std::string& formName)> GetLoadAddress{
        [](const std::string& formName) { return formName; }};

    void OnInit(); // after each change of language

protected:
    void WhenCreated() override;

private:
    template <class Form> static const std::string& NameOf()
    {
        static const std::string name = ClassOf<Form>().name;
        return name;
    }
    UIManager& Manager() const;
    void BlockTapsDuringProcesses();

    UIManager* uiManager = nullptr;
    Registration rebuilding;
    bool isGlobalMaskBlocked = false;

    FIELDS(GameUIComponent, GameFrameworkComponent)
};
