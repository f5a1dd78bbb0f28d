#pragma once

#include "game/framework/PerGame.h"
#include "game/framework/events/CommonEventArgs.h"
#include "game/framework/events/DownloadEventArgs.h"
#include "game/framework/events/GameEvents.h"
#include "game/meta/decoration/area/ClickToPlayDialog.h"
#include "game/meta/decoration/area/DecorationBGDialogBubble.h"
#include "game/meta/decoration/area/IDecorationArea.h"
#include "game/ui/UIForm.h"

// The home that is being restored, behind the buttons of the map: one area at a time, with the people who live in it.
// The decoration screen and the album drive the area through it. Without an area all of that does nothing.
class MapDecorationBGPanel : public UIForm {
public:
    // The area that is on the screen; empty while there is none.
    static inline PerGame<std::string> DisplayedAreaResourceName;
    static bool IsOperatingAreaShown(); // the one that is being decorated, and not another until that is there

    bool IsAutoRelease() const override { return false; }
    void OnInit(const Value& userData) override;
    bool CheckInitComplete() override { return initAreaFinished; }
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;
    void OnHide() override;
    void OnRelease() override;

    void RefreshForOperatingAreaChange();

    // --- The area's things
    std::vector<Vec3> GetAllUnlockBtnPosition() const; // in the world
    void ChangeAllDecorationObjectPrefabMaterial();    // what could be bought now glows
    void ChangeAllDecorationObjectPrefabToNormalMaterial();
    void Hear(); // not the area before, which still lies behind it for a moment
    void FirstTimeDecorate(int positionFlag, bool isQuick, Action afterAnimOverride = nullptr);

    // --- Its people
    void PlayCharacterAction();
    void InitClickToPlayDialogScript();  // finds them anew, after some have come
    void Greet(const std::string& term); // somebody who lives there says it
    void PlayDialogueForSpecificCharacter(int characterIndex, const std::string& term);
    void PlayDialogBubble(int characterIndex, const DialogBubblePlace& place,
                          bool skipClickSound); // any line of theirs
    void PlayDialogBubble(const std::string& specificTerm, const DialogBubblePlace& place, bool skipClickSound);
    void HideDialogBubble() { dialogBubble->Hide(); }

private:
    void ChangeArea(const ChangeDecorationAreaEventArgs&) { RefreshForOperatingAreaChange(); }
    void OnChangeSize(const CommonEventArgs& e);
    void OnDownloaded(const DownloadSuccessEventArgs& e);
    void Zoom(float scale);

    void ShowDecorationArea();
    void ChangeDecorationArea();
    void TryInstantiateDecorationArea(const std::string& areaName);
    void TryInstantiateFallbackArea(const std::string& failedAreaName);
    void TakeArea(const std::string& areaName, SceneObject& object);
    void AnnounceArea();
    static void Release(const Ref<IDecorationArea>& area);

    bool IsMapOnTop() const;
    void SpeakAfterSilence(float elapseSeconds);
    const IdleDialogueData* GetARandomIdleDialog(int characterIndex);

    static constexpr int Area5FallbackId = 5;
    static constexpr int Area1FallbackId = 1;

    Ref<SceneObject> decorationAreaRoot;
    Ref<DecorationBGDialogBubble> dialogBubble;
    Ref<IDecorationArea> recentDecorationArea;
    std::vector<Ref<ClickToPlayDialog>> ctpdScriptInThisAreaList;
    std::string nowAreaResourceName; // shown, or on its way
    AssetHandle loading;
    int lastWish = 0;
    bool initAreaFinished = false;
    std::vector<IdleDialogueData> idleDialogTermList;
    int lastIdleDialogueDataID = 0;
    float accumulatedTime = 0; // without a tap
    float autoPlayDialogBubbleInterval = 60;
    float timeToCheckPanelState = 1;

    FIELDS(MapDecorationBGPanel, UIForm, decorationAreaRoot, dialogBubble, autoPlayDialogBubbleInterval)
};
