#pragma once

#include "engine/scene/Component.h"
#include "game/ui/UIFormType.h"

#include <list>
#include <string>
#include <string_view>
#include <vector>

class UIForm;

// What a group notes about one of its forms.
struct UIFormInfo {
    Ref<UIForm> Form;
    bool Paused = false;
    bool Covered = true; // until the first refresh
};

// A layer of the screen, and the forms shown in it as a stack, the newest first. It decides which of them are covered
// and which are paused, in which order they lie, and gives them their frames. Forms are children of its object.
class UIGroup : public Component {
public:
    virtual std::string_view GroupName() const = 0;
    virtual UIGroupType GroupType() const = 0;

    bool Init() const { return isInit; }
    bool Pause() const { return isPause; }
    void SetPause(bool pause);
    bool Cover() const { return isCover; }
    void SetCover(bool cover);

    int UIFormCount() const { return static_cast<int>(uiFormInfos.size()); }
    UIForm* CurrentUIForm() const;
    bool HasUIForm(std::string_view name) const { return GetUIForm(name) != nullptr; }
    UIForm* GetUIForm(std::string_view name) const;
    std::vector<UIForm*> GetAllUIForms() const; // the newest first
    bool Contains(const UIForm& form) const;
    const UIFormInfo* GetUIFormInfo(const UIForm* form) const;

    void AddUIForm(UIForm* form); // on top, or back to the top
    bool RemoveUIForm(UIForm* form);
    void Refresh(bool isRefresh); // true also tells forms that come to light again

    virtual void OnInit();
    virtual void OnUpdate(float elapseSeconds, float realElapseSeconds);
    virtual void OnReset();
    virtual void OnRelease();
    virtual void OnShow() {}
    virtual void OnHide(bool skipAnim) {}
    virtual void RefreshLayout() {}

    void ShowAllLoadedUIForms();
    void RefocusAllLoadedUIForms();
    void RemoveAllCoveredUIForms();

private:
    using Infos = std::list<UIFormInfo>;

    Infos::iterator FindInfo(const UIForm* form);
    void RefreshStatic(bool isRefresh);
    void RefreshDynamic(bool isRefresh);
    // By form and not by record: every hook they call may take forms out of the group.
    void SetCovered(const UIForm& form, bool covered, bool tells = true);
    void SetPaused(const UIForm& form, bool paused);
    template <class Visit> void ForEachForm(Visit visit);

    Infos uiFormInfos;
    Infos::iterator cachedNode = uiFormInfos.end(); // where OnUpdate goes on; a removal moves it along
    bool isInit = false;
    bool isPause = false;
    bool isCover = false;

    FIELDS(UIGroup, Component)
};
