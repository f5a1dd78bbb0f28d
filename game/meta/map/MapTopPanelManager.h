#pragma once

#include "game/meta/map/MapEntrance.h"
#include "game/meta/map/MapLevelBtn.h"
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

    void OnInit(const Value& userData) override;
    void OnShowInit() override;
    void OnShow() override;
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;
    void OnHide() override;
    void OnRelease() override;
    bool IsAutoRelease() const override { return false; }

    // What has no place of its own lands on the level button: there it is of use.
    SceneObject* GetReceiverGameObject() const override { return &ThisObject(); }
    Vec3 GetItemTargetPos(const TotalItemData& type) const override;
    void OnFlyHit(const TotalItemData& type) override;
    void OnFlyEnd(const TotalItemData& type) override;

    MapLevelBtn& LevelBtn() const { return *levelBtn; }
    void DelayActiveBtn(); // for a moment
    void EnableMapButtonsNow() { SetBtnActive(true); }
    void SetBtnActive(bool isActive);

private:
    void BringEntrances();
    void SnapEntrances();
    void BtnEvent();
    void CommonHandle(const class CommonEventArgs& e);
    void StartLevel();
    void FitColumns();
    void ShowIdleFinger();
    void HideFinger();

    Ref<SceneObject> TopTrans;
    Ref<SceneObject> LeftTrans;
    Ref<SceneObject> RightTrans;
    Ref<SceneObject> BottomTrans;
    Ref<SceneObject> Left_Root;
    Ref<SceneObject> Right_Root;
    Ref<DelayButton> Setting_Btn;
    Ref<SceneObject> SettingRedPoint_Obj;
    Ref<SceneObject> CenterMaskObj;
    Ref<MapLevelBtn> levelBtn;
    Ref<SceneObject> guideFingerObject;
    double lastInputTime = 0;
    Registration receiver;
    Registration snap;
    int frame = 0;

    FIELDS(MapTopPanelManager, CenterForm, TopTrans, LeftTrans, RightTrans, BottomTrans, Left_Root, Right_Root,
           Setting_Btn, SettingRedPoint_Obj, CenterMaskObj, levelBtn)
};
