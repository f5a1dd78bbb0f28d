#pragma once

#include "engine/core/Clock.h"
#include "engine/core/Registry.h"
#include "game/framework/GameFrameworkModule.h"
#include "game/framework/PerGame.h"
#include "game/ui/RecycledForms.h"
#include "game/ui/UIFormHelper.h"
#include "game/ui/UIGroup.h"

#include <map>
#include <memory>
#include <set>
#include <string>
#include <string_view>
#include <vector>

// Owns every screen and popup: makes them, shows and hides them, and keeps hidden ones for a while, so that a form
// shown again soon needs no loading. The rest of the game reaches it through GameUIComponent.
//
// A form is loading, parked (kept, not in its group), shown (in its group), or recycled (hidden, waiting for its end).
class UIManager : public GameFrameworkModule, RecycledForms::Owner {
public:
    void Update(float elapseSeconds, float realElapseSeconds) override;
    void Shutdown() override;

    // --- Groups
    int UIGroupCount() const { return static_cast<int>(uiGroups.size()); }
    bool HasUIGroup(const std::string& name) const { return GetUIGroup(name) != nullptr; }
    UIGroup* GetUIGroup(const std::string& name) const;
    UIGroup* GetUIGroup(UIFormType type) const { return GetUIGroup(ToText(type)); }
    std::vector<UIGroup*> GetAllUIGroups() const;
    bool AddUIGroup(UIGroup& group); // false when the name is taken
    bool IsHasFormInGroup(const std::string& groupName) const;

    // --- Forms by name
    void SetUIFormHelper(std::unique_ptr<IUIFormHelper> helper);
    UIForm* GetUIForm(const std::string& name) const;
    UIForm* GetUIForm(const UIGroup* group, const std::string& name) const;
    std::vector<UIForm*> GetAllLoadedUIForms() const;
    bool IsLoadingUIForm(const std::string& name) const;
    bool IsOpening(const std::string& name = "") const; // any form, when none is named
    bool IsAsyncLoading() const { return !uiFormsBeingLoaded.empty(); }
    float AutoReleaseInterval() const { return recycled.interval; }
    void SetAutoReleaseInterval(float seconds) { recycled.interval = seconds; }

    void CreateUIForm(const std::string& name, UIFormAction successAction, Action failAction);
    void ShowUIForm(const std::string& name, UIFormAction successAction, Action failAction, const Value& userData);
    void ShowUIFormByImmediately(const std::string& name, UIFormAction successAction, Action failAction,
                                 const Value& userData);
    void OnlyInitUI(const std::string& name, UIFormAction successAction, Action failAction);
    void OnlyShowUI(UIForm* form, UIFormAction successAction, Action failAction);
    void HideUIForm(const std::string& name, Action onHideComplete = nullptr);
    void HideUIForm(UIForm* form, Action onHideComplete = nullptr);
    void ForceHideUIForm(const std::string& name, Action onHideComplete = nullptr);
    void HideAllUIForm(const std::vector<UIForm*>& keep = {});
    void HideAllOpening(); // those that are not seen yet
    void ReleaseAllUIForm(const std::vector<UIForm*>& keep = {});
    void RefreshAllUIByLogin(); // open forms begin again in their places, for another player
    void OnInit();              // after a change of language; open forms go on

    // Whoever shows how things stand, such as the buttons of the map: what a form has done is done when it goes.
    static inline Registry<Action> WhenGone;

    static void LogUIRecycleStatic(const std::string& message);
    static inline PerGame<bool, true> EnableUIRecycleLog;

private:
    struct NamedGroup {
        std::string name;
        Ref<UIGroup> group;
    };
    struct Indexed {
        std::string name;
        Ref<UIForm> form;
    };

    // A form on its way to be shown. Whoever asked for it hears of one of the two: it is there, or it will not come.
    struct Showing {
        std::string name;
        UIFormAction successAction;
        Action failAction;
        Value userData;
        bool waitsForFrames = true;
        bool keepsPlace = false; // in its layer; else it goes on top
        double since = Clock::Get().RealTime();
    };

    void Show(Showing showing);
    int Begin(Showing showing);
    Action GiveUp(const std::string& name); // what is to be called then
    bool IsStillWanted(const Ref<UIForm>& form, int showing);
    void InitThenShow(UIForm& form, int showing);
    void PrepareThenEnter(UIForm& form, int showing);
    void PrepareShow(UIForm& form);
    void EnterGroupAndShow(UIForm& form, int showing);
    bool Init(UIForm& form, const std::string& name, const Value& userData, Action complete);
    void ThrowAway(UIForm& broken);

    UIForm* TakeCachedForm(const std::string& name);
    void Discard(const std::string& name, UIForm& form);
    void LoadForm(const std::string& name, UIFormAction successAction, Action failAction);
    void TakeLoadedForm(const std::string& name, int serialId, UIForm& form, const UIFormAction& successAction);
    void ParkCreatedForm(const std::string& name, UIForm& form);
    void RecordLoadingHide(const std::string& name);
    static bool LeaveGroup(UIForm& form, bool revealsOthers = true);
    static void PutAway(UIForm& form);
    static void TellThatGone(const Ref<UIForm>& form, const Action& failed);

    bool IsRegistered(const UIForm& form) const override;
    static bool IsInItsGroup(const UIForm& form);
    bool IsActivatable(const UIForm* form) const;
    void Forget(const std::string& name) override;
    void Destroy(UIForm& form) override;
    std::vector<Ref<UIForm>> IndexedForms() const; // to walk while they come and go

    void PollInitOfParked(Ref<UIForm> form);

    std::vector<NamedGroup> uiGroups;
    std::vector<Indexed> formIndex;
    std::set<std::string> uiFormsBeingLoaded;
    std::set<std::string> recordNeedRecycleList; // to be hidden as soon as they are loaded
    std::map<int, Showing> showings;             // by number, the oldest first
    RecycledForms recycled{*this};
    std::unique_ptr<IUIFormHelper> uiFormHelper;
    static inline PerGame<int> s_SerialId;
    int lastShowing = 0;
};
