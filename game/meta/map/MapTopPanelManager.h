#pragma once

#include "game/framework/events/CommonEventArgs.h"
#include "game/framework/events/GameEvents.h"
#include "game/meta/map/HomeButtons.h"
#include "game/meta/map/MapLevelBtn.h"
#include "game/meta/map/entrances/MapEntrance.h"
#include "game/rewards/IItemFlyReceiver.h"
#include "game/ui/CenterForm.h"

#include <string>
#include <vector>

// What stands over the home on the map: what the player owns, the live events at both sides, and the way into the next
// level. Events bring their buttons with them: see MapEntrance.
class MapTopPanelManager : public CenterForm, public IItemFlyReceiver {
public:
    SceneObject* GetEntrance(const std::string& name) const; // null: it is not there
    std::vector<MapEntrance*> Entrances() const;             // from the top, those on the left first
    void BringEntrances();                                   // those that are open, and no others

    void OnInit(const Value& userData) override;
    bool CheckInitComplete() override;
    void OnShowInit() override;
    void OnShow() override;
    void OnReveal() override { homeButtons->UpdateHelpBtn(); }
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;
    void OnPause() override;
    void OnResume() override;
    void OnHide() override;
    void OnRelease() override;
    bool IsAutoRelease() const override { return false; }

    // What has no place of its own lands on the level button: there it is of use.
    SceneObject* GetReceiverGameObject() const override { return &ThisObject(); }
    Vec3 GetItemTargetPos(const TotalItemData& type) const override;
    void OnFlyHit(const TotalItemData& type) override;
    void OnFlyEnd(const TotalItemData& type) override;

    MapLevelBtn& LevelBtn() const { return *levelBtn; }
    HomeButtons& WaysHome() const { return *homeButtons; }
    DelayButton& NextStep() const; // for a player who does not know what to do
    DelayButton& SettingBtn() const { return *Setting_Btn; }
    DelayButton& ChangeBgBtn() const { return *ChangeBG_Btn; }

    // Its buttons rest while something happens of which the player should see the end.
    void DelayActiveBtn(); // for a moment
    void EnableMapButtonsNow() { SetBtnActive(true); }
    void SetBtnActive(bool isActive);

private:
    std::vector<std::string> NewEntrances() const;
    void BringDownloadedEvents();
    bool BringEntrance(const std::string& name, const MapEntrance::Place& place); // true: it was not there before
    void SnapEntrances();
    void FitColumns();

    void OnCommonEvent(const CommonEventArgs& e);
    void OnDecorationAreaChange(const ChangeDecorationAreaEventArgs&) { homeButtons->UpdateHelpBtn(); }
    void StarNumRefresh(const StarNumRefreshEventArgs& e);
    void RewardAdEarned(const RewardAdEarnedRewardEventArgs& e);

    void BtnEvent();
    void StartLevel();
    void OpenSettings();
    void OpenThemes();
    void ThemesAreSeen(UIForm& themes);
    void ShowRedPoints();
    void ShowBtnShinnyAnim(bool isShow);

    Ref<SceneObject> TopTrans;
    Ref<SceneObject> LeftTrans;
    Ref<SceneObject> RightTrans;
    Ref<SceneObject> BottomTrans;
    Ref<SceneObject> AboveBanner;
    Ref<SceneObject> Left_Root;
    Ref<SceneObject> Right_Root;
    Ref<DelayButton> Setting_Btn;
    Ref<SceneObject> SettingRedPoint_Obj;
    Ref<DelayButton> ChangeBG_Btn;
    Ref<SceneObject> changeImgRedPoint;
    Ref<DelayButton> DaliyGift_Btn;
    std::vector<Ref<SceneObject>> Btn_ShinnyAnims;
    Ref<SceneObject> CenterMaskObj;
    Ref<HomeButtons> homeButtons;
    Ref<MapLevelBtn> levelBtn;
    Registration receiver;
    Registration snap;
    Tween shine;
    int framesUntilFit = 0;
    float fittedBanner = 0; // its height when the columns were fitted
    int entrancesBrought = 0;
    bool arePicturesThere = false; // of those to be brought

    FIELDS(MapTopPanelManager, CenterForm, TopTrans, LeftTrans, RightTrans, BottomTrans, AboveBanner, Left_Root,
           Right_Root, Setting_Btn, SettingRedPoint_Obj, ChangeBG_Btn, changeImgRedPoint, DaliyGift_Btn,
           Btn_ShinnyAnims, CenterMaskObj, homeButtons, levelBtn)
};
